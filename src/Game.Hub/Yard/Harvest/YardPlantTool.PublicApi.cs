namespace Davo3VScene;

public sealed partial class YardPlantTool
{
    [PublicAPI]
    public void OnPlantClick() => OnClick();
}
