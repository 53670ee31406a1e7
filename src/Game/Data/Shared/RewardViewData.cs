using Engine;

namespace Gloabal;

/// <summary>The rewards that a screen shows.</summary>
public sealed class RewardViewData
{
    public List<RewardViewInfo> list { get; set; } = [];

    public string title { get; set; } = "恭喜获得";

    /// <summary>Where the rewards come from, when the player can't know.</summary>
    public string Note { get; set; } = "";

    /// <summary>The player has seen the cats on cards of their own, so they take no more room than the other rewards.</summary>
    public bool HasMetCats { get; set; }

    /// <summary>Called once when the screen closes.</summary>
    public Action? CloseCallBack { get; set; }
}

public sealed class RewardViewInfo
{
    public GoodsBigType type { get; set; }

    public string id { get; set; } = "";

    public Picture? imgSprite { get; set; }

    /// <summary>The size of the picture; 1 is usual.</summary>
    public int scale { get; set; } = 1;

    public string name { get; set; } = "";

    public long count { get; set; }

    public string description { get; set; } = "";
}
