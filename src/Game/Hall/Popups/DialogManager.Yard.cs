using Zodizi;

// The flat yard: its cats, their shop, and what grows, swims and is found there.
public sealed partial class DialogManager
{
    public BaseDialog ShowFishingDialog() => WithoutOverlay(_NewPage<BaseDialog>("Prefabs/Yard/Fishing/FishingUI"));
}
