using System.Collections;
using Engine;
using Gloabal;
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>
/// Settles the selected level and shows the result. Stars, rewards and unlocks are saved in the same tick, so that closing the game
/// can't part them; only the screen waits.
///
/// The order "FinishLevel" comes from the board, with its <see cref="PlayGameScore"/>, or from a page that passes the level without a
/// play. <see cref="Settlement"/> saves the result that is made of it. The result screen gets that together with all else that it shows,
/// as <see cref="FinishLevelData"/>, by news that is called "FinishLevel", too.
/// </summary>
public sealed class FinishLevelCommand : LevelCommand
{
    private static FinishLevelInfo Cheated => new() { state = FinishLevelState.Win, starCount = StarComponent.Most, score = 10_000_000 };

    /// <summary>The board's result.</summary>
    public class PlayGameScore
    {
        public FinishLevelState state;
        public int starCount;
        public long score;
        public float delayTime; // seconds until the result screen opens

        /// <summary>
        /// For each of the three things that the guest asked for, the pieces of its first label that were still missing. 0 after a win.
        /// </summary>
        public int label1LackCount;
        public int label2LackCount;
        public int label3LackCount;

        public int[] secondLackCounts = [0, 0, 0]; // the same for the second label of each requirement
    }

    protected override void Run(INotification notification)
    {
        var played = notification.Type == COMMAND_NormalFinishLevel ? notification.Body as PlayGameScore : null;
        var settlement = PlayLevelCommand.Board?.Get<WinKeeper>()?.Settlement ?? new Settlement(LevelProxies.Selected);
        var data = new FinishLevelData
        {
            isQuickFinish = notification.Type == COMMAND_QuickFinishLevel,
            isShowNextLevel = played != null && settlement.LeadsOn,
        };
        var result = data.finishLevelInfo = played != null ? TakeFromBoard(played)
            : data.isQuickFinish ? PassQuickly(settlement.Best)
            : notification.Type == COMMAND_CheatFinishLevel ? Cheated
            : new();
        data.shopLv = LevelProxies.Player.shopLevel;
        data.shopIcon = LoadSprite($"shop{((data.shopLv - 1) / 16) + 1}");
        data.shopLvBg = LoadSprite($"shopbg{((data.shopLv - 1) % 16 / 4) + 1}");

        bool isWon = result.state == FinishLevelState.Win;
        AudioComponent.PlayClipAtPoint(isWon ? SoundAudio3DEnum.Level_Win : SoundAudio3DEnum.Level_Fail);

        var level = LevelProxies.Selected;
        long best = settlement.Best.maxScore;
        LogInfo($"FinishLevelCommand {(isWon ? "Win" : "Failed")} {level.mapLv}-{level.bigLv}-{level.smallLv}");
        LogInfo($"FinishLevelCommand score = {result.score}- maxScore = {best}");

        if (isWon)
        {
            settlement.Win(result);
            settlement.ShowWin();
            data.rewardList = Rule.ChangeRewardList([.. settlement.Rewards]);
            data.unlockCustomerId = settlement.Customer;
            if (settlement.IsLastOfChapter)
                data.finishedPlace = LevelProxies.Chapters.GetBigLevelInfo(level.mapLv, level.bigLv)!.bigLevelName;
            if (settlement.IsLastOfMap)
                data.finishedMap = level.mapLv;
        }
        else
        {
            settlement.Lose(result);
        }

        // The preparation shows the best result, which this one need not be.
        LevelProxies.Prepared.finishLevelInfo.state = settlement.Best.finishState;
        LevelProxies.Need<PrepareLevelDataProxy>().UpdateScore(settlement.Best.maxScore, settlement.Best.maxStar);
        KVX.VantorFunction.Instance.Run(ShowFinish(data, played?.delayTime ?? 0));
    }

    private static FinishLevelInfo TakeFromBoard(PlayGameScore played)
    {
        QuiteLevelCommand.WakeFormsBeneath(onEdge: true);
        var result = new FinishLevelInfo { state = played.state, starCount = played.starCount, score = played.score };
        var play = LevelProxies.Find<PlayLevelDataProxy>()?.PlayLevel_Data;
        foreach (var (slot, lack) in ((int[])[played.label1LackCount, played.label2LackCount, played.label3LackCount]).Index())
        {
            if (play?.ChosenFor(slot) is { } item)
                result.gameInfoDataList.Add(GetPlayInfo(lack, item, played.secondLackCounts[slot]));
        }

        LevelProxies.Find<PlayLevelServerDataProxy>()?.UpdateServerDataIsFinishLevel(played.state == FinishLevelState.Win ? 1 : 0);
        return result;
    }

    /// <param name="secondLackCount">What is left of the second label, where the guest asks for two.</param>
    public static GameInfoData GetPlayInfo(int lackCount, OwnedInfo item, int secondLackCount = 0)
    {
        var labels = item.ownedRequireInfoList.FindAll(label => label.showStar);
        var label = labels.FirstOrDefault();
        var second = labels.ElementAtOrDefault(1);
        return new GameInfoData
        {
            id = item.id,
            icon = item.headImage,
            rarityLevel = item.rarityLevel,
            rarityLevelSprite = item.rarityLevelSprite,
            level = item.level,
            lackCount = lackCount,
            fg = label?.bg,
            labelName = label?.labelDescription ?? "",
            secondLackCount = secondLackCount,
            secondFg = second?.bg,
            secondLabelName = second?.labelDescription ?? "",
        };
    }

    private FinishLevelInfo PassQuickly(LevelDataInfo best)
    {
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Level_QuickPassScuccess, 1);
        SendCommand(COMMAND_UpdatePower, LevelProxies.Prepared.power, COMMAND_CostPower);
        return new FinishLevelInfo { state = best.finishState, starCount = best.maxStar, score = best.maxScore };
    }

    public static Picture? LoadSprite(string name) => GameFactory.GetAssetFactory().LoadSpriteResource(@"Davo3V\Textures\shop\", name);

    public IEnumerator ShowFinish(FinishLevelData data, float delay)
    {
        var playScreen = Forms.GetForm(ProConst.UIForm.PLAYLEVEL_FROMS);
        yield return Wait.Seconds(delay);

        // The player may have left the level in the meantime.
        if (playScreen is { IsDestroyed: true })
            yield break;

        DoDavo3VSomethingAfter();
        Forms.ShowUIForms(ProConst.UIForm.FINISHLEVEL_FROMS);
        LevelProxies.Need<FinishLevelDataProxy>().UpdateFinishLevelData(data);
        SendCommand(Gloabal.ProConst.Notify.COMMAND_Guide);
    }

    public void DoDavo3VSomethingAfter() => QuiteLevelCommand.Leave();
}
