using MiniGames;
using QVFW;

namespace HrdCatScene;

/// <summary>What the sliding game knows of the run that is played: its level, and whether the cat is out.</summary>
public sealed class HrdCatData : PlayData
{
    public bool isLevelFinish; // its result has been shown
}

public sealed class HrdCatDataProxy() : BaseDataProxy(NAME, new HrdCatData())
{
    public new const string NAME = nameof(HrdCatDataProxy);

    public bool switchOpen; // the cat has reached the door
    public bool passed;
    public bool bPause; // stops the countdown, but not the blocks
    public int currentLevelIdx = 1;

    public static HrdCatDataProxy Current => global::Facade.GetInstance().InstanceProxy<HrdCatDataProxy>();

    public HrdCatData HrdCat_Data => (HrdCatData)Data!;
}
