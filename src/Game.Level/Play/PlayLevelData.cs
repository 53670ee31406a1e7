using QVFW;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>What the play screen offers for the three requirements, and what was chosen.</summary>
public class PlayLevelData
{
    public const int Slots = 3;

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

public sealed class PlayLevelDataProxy() : BaseDataProxy(NAME, new PlayLevelData())
{
    public new const string NAME = nameof(PlayLevelDataProxy);

    public PlayLevelData? PlayLevel_Data => Data as PlayLevelData;

    public void UpdatePlayLevelData(PlayLevelData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_PlayLevel, data, COMMAND_InitPlayLevel);
    }

    public void UpdateMoveStep() => PlayLevel_Data!.hadMoved = true;

    /// <summary>Chooses a candidate for the open slot.</summary>
    public void UpdateSelectPlayLevelOwendInfoData(int index)
    {
        var data = PlayLevel_Data!;
        var choice = data.selectOwnedInfo;
        if (data.OnOffer.ElementAtOrDefault(index) is { } item)
        {
            data.OnOffer.ForEach(other => other.isSelected = other == item);
            choice.Choose(index, item);
            choice.currentRequireType = data.OnOffer.FirstOrDefault()?.requireType ?? choice.currentRequireType;
        }
        SendNotification(ProConst.Notify.COMMAND_PlayLevel, data, COMMAND_SelectPlayLevelItem);
    }
}
