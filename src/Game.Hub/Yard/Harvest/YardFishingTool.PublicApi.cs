namespace Davo3VScene;

public sealed partial class YardFishingTool
{
    [PublicAPI]
    public void OnFishingClick() => OnClick();
}
