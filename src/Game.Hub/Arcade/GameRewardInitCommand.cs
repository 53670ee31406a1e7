using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;
using Names = Davo3VScene.Define.Notify;

namespace Davo3VScene;

/// <summary>Lists the rewards of the selected game.</summary>
public sealed class GameRewardInitCommand : LoggedCommand
{
    private GameViewDataProxy Game => Facade.InstanceProxy<GameViewDataProxy>();
    private GameRewardSourceDataProxy GameRewardTable => Facade.InstanceProxy<GameRewardSourceDataProxy>();
    private GameRewardViewDataProxy GameReward => Facade.InstanceProxy<GameRewardViewDataProxy>();

    /// <summary>Registers both commands. The game machine and the reward dialog use them, so neither removes them when it closes.</summary>
    public static void RegisterBoth()
    {
        Facade.GetInstance().RegisterCommand<GameRewardInitCommand>(Names.GameReward_Init);
        Facade.GetInstance().RegisterCommand<GameRewardGetCommand>(Names.GameReward_Get);
    }

    protected override void Run(INotification notification)
    {
        if (Game.data.clickItem is not { } game)
            return;

        long progress = CheckDot.GetGameProgress(game.id);
        var rows = GameRewardTable.datas.FindAll(row => row.gameId == game.id);
        GameReward.UpdateGameRewardViewData(new GameRewardViewData
        {
            fillmoument = rows.Count(row => progress >= row.level) / (float)Math.Max(1, rows.Count),
            rewardList = rows.ConvertAll(row => Show(row, game.recordType, progress)),
        }, Names.GameReward_Init);
    }

    private static GameRewardItemViewData Show(GameRewardSourceData row, int recordType, long progress)
    {
        var reward = BigRewardOutput.Parse(row.rewards);
        bool countsScore = recordType == GameItemViewData.ScoreGame;
        return new GameRewardItemViewData
        {
            id = row.id,
            imgSprite = Gloabal.Rule.LoadGoodsSpriteById(reward.type, reward.id),
            goodsType = reward.type,
            rewardId = reward.id,
            count = reward.num,
            recordType = recordType,
            score = countsScore ? $"{row.level}" : "",
            level = countsScore ? "" : $"{row.level}",
            status = CheckDot.IsGameRewardTaken(row.id) ? GameRewardStatus.Claimed
                : progress >= row.level ? GameRewardStatus.Reached
                : GameRewardStatus.Unreached,
        };
    }
}

/// <summary>Gives the reward whose id is the body, once.</summary>
public sealed class GameRewardGetCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var row = Facade.InstanceProxy<GameRewardSourceDataProxy>().datas.Find(row => row.id == (string?)notification.Body);
        if (row == null || CheckDot.IsGameRewardTaken(row.id))
            return;

        var owned = Facade.InstanceProxy<OwnedGameDataProxy>();
        owned.data.gameList.Add(
            new OwnedGameRewardItemData { id = row.id, gameId = row.gameId, level = row.level, rewards = row.rewards });
        owned.UpdateOwnedGameData(owned.data);

        var reward = BigRewardOutput.Parse(row.rewards);
        BigRewardCommand.GetReward(reward);
        SendInstanceCommand<ShowDialogCommand>(ProConst.UIForm.GetReward_Form,
            new RewardViewData { list = [new RewardViewInfo { id = reward.id, type = reward.type, count = reward.num }] });
        SendCommand(Names.GameReward_Init);
        SendNotification(Names.GameReward_Get, row.gameId, "TypeUI");
    }
}
