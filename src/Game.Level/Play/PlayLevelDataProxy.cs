using QVFW;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>The level that is being played, with the cats and dishes that the player has chosen for it.</summary>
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
