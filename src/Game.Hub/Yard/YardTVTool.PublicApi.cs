namespace Davo3VScene;

public sealed partial class YardTVTool
{
    /// <summary>Does nothing, as everything ends with the scene.</summary>
    [PublicAPI]
    public void OnRemove() { }
}
