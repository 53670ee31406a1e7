using Engine;

namespace Davo3VScene;

/// <summary>Counts down to the next harvest, and sells an hour's output meanwhile.</summary>
public sealed class GetFishAndPlantUIFormNew : HarvestForm<GetFishAndPlantUIFormMediatorNew>
{
    public Text timelbl { get; set; } = null!;

    public Text Hour1Text { get; set; } = null!;

    public Text Hour2Text { get; set; } = null!;

    public Text Minute1Text { get; set; } = null!;

    public Text Minute2Text { get; set; } = null!;

    public Text Second1Text { get; set; } = null!;

    public Text Second2Text { get; set; } = null!;

    public Text popText { get; set; } = null!;

    public Text diamondText { get; set; } = null!;
}
