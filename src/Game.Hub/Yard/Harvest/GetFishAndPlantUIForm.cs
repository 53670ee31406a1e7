using Engine;

namespace Davo3VScene;

/// <summary>Lists what the pond or the flower box has ready.</summary>
public sealed class GetFishAndPlantUIForm : HarvestForm<GetFishAndPlantUIFormMediator>
{
    public Text rewardCount { get; set; } = null!;

    public Text lbl { get; set; } = null!;

    public Text FinishButtonText { get; set; } = null!;

    public GridView goodsGridView { get; set; } = null!;
}
