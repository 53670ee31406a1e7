using Davo3VScene;

/// <summary>
/// What happens in the cafe between the start and the end of a scene that introduces a feature. The steps in a guide's table call these
/// methods by way of <see cref="Davo3V4GuideCommand"/>. Further steps stand in the file beside this one: no table names them now.
/// </summary>
public sealed partial class CustomerCyc3D
{
    public void CatDesign_PutCatWork() => cyc3D?.CatDesign_PutCatWork_Guide();
}
