namespace RareviZudiriMatchScene;

/// <summary>A contest that is being cooked for, waits for its upload, or for its result.</summary>
[Serializable]
public class DesignMatch
{
    /// <summary>The number of the theme, its title, and the hint that the kitchen shows.</summary>
    public string? matchId;
    public string? mathcName;
    public string? matchTip;

    /// <summary>The picture that a new design takes the place of; empty for a first one.</summary>
    public string? imgPath;

    /// <summary>The tickets that it costs, the kitchen ("1" to "5"), and the prize for taking part.</summary>
    public string? nTicket;
    public string? maketype;
    public string? joinedPrize;

    /// <summary>When the time for designs is over and the votes begin.</summary>
    public long vtEndTime;

    /// <summary>When the server took the design.</summary>
    public long designTime;

    /// <summary>Designs for the theme come too late. Unknown for some that older versions have saved.</summary>
    internal bool HasEnded => vtEndTime > 0 && KVX.Rule.Time.current >= vtEndTime;
}
