namespace LevelScene;

/// <summary>What the play screen offers for the three requirements, and what was chosen.</summary>
public class PlayLevelData
{
    public const int Slots = 3;

    /// <summary>The scores for one, two and three stars, and one that lies a tenth above the last.</summary>
    public int star1Score;
    public int star2Score;
    public int star3Score;
    public int star4Score;

    public bool hadMoved; // the power has been charged
    public List<OwnedInfo> ownedRequire1List = []; // best first
    public List<OwnedInfo> ownedRequire2List = [];
    public List<OwnedInfo> ownedRequire3List = [];
    public SelectOwnedInfo selectOwnedInfo = new();

    /// <summary>The candidates of the slot that is being chosen; none after the last.</summary>
    public List<OwnedInfo> OnOffer => CandidatesOf(selectOwnedInfo.process);

    public List<OwnedInfo> CandidatesOf(int slot) =>
        slot switch { 0 => ownedRequire1List, 1 => ownedRequire2List, 2 => ownedRequire3List, _ => [] };

    public OwnedInfo? ChosenFor(int slot) => CandidatesOf(slot).ElementAtOrDefault(selectOwnedInfo.IndexOf(slot));
}
