/*
 * Builds the list of floor rewards and pays out single ones. The notification's type picks the
 * branch: showing opens the form and gives its proxy a fresh list, taking looks up a row in that
 * list and hands it to Take. The archive records what was taken, and GetViewData derives each
 * reward's flags from it.
 */
using Davo3VScene;
using LevelScene;
using QVFW;
using static StallMatchScene.ProConst.Notify;
using static StallMatchScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>The rewards of all floors.</summary>
public class StallMatchRewardData
{
    public List<StallMatchRewardDataInfo> stallMatchRewardDataInfos = [];
    public int currentLevel; // the highest floor that was won
    public int currentIndex; // the row to begin with
}

/// <summary>Lists the floors' rewards, or gives the one in the body's row.</summary>
public sealed class StallMatchRewardCommand : LevelCommand
{
    private static StallMatchDataArchiveProxy Archive => StallMatchDataArchiveProxy.Instance;

    private static StallMatchRewardDataProxy Proxy => LevelProxies.Need<StallMatchRewardDataProxy>();

    protected override void Run(INotification notification)
    {
        switch (notification.Type)
        {
            case COMMAND_ShowStallReward:
                // The form creates the proxy, so it must be shown before Proxy is used.
                Forms.ShowUIForms(ProConst.UIForm.StallReward_FROMS);
                Proxy.UpdateStallMatchRewardData(GetViewData());
                break;
            // The body is a position in the list on show, counted from 0, not a floor. A body that
            // isn't an int is ignored.
            case COMMAND_GetStallReward when notification.Body is int row:
                Take(Proxy.StallMatchReward_Data!.stallMatchRewardDataInfos[row]);
                break;
        }
    }

    private static StallMatchRewardData GetViewData()
    {
        var data = new StallMatchRewardData
        {
            currentLevel = Archive.StallMatch_DataArchive.stallMatchDataInfo.maxLevel,
            currentIndex = StallProxies.List.StallMatchList_Data.rewardInfo?.index ?? 0,
        };
        foreach (var row in StallProxies.Rewards.StallMatchRewardSource_Data!.datas)
        {
            var reward = ShowStallMainCommand.GetRewardSourceInfo(Cell.Number(row.id))!;
            reward.isEnableGet = data.currentLevel >= reward.level;
            reward.hadGot = Archive.HadGotReward(reward.level);
            data.stallMatchRewardDataInfos.Add(reward);
            // Overrides the starting row if the highest floor won has a reward itself. With
            // rewards at floors 3, 5 and 8, a maxLevel of 5 starts at the row of floor 5, while 6
            // keeps the index set above.
            if (reward.level == data.currentLevel)
                data.currentIndex = reward.index;
        }

        return data;
    }

    private void Take(StallMatchRewardDataInfo reward)
    {
        var goods = GoodsViewData.Of(reward.bigGoodType, reward.goodId, reward.count, reward.quality);
        // A reward that is out of reach or already taken is only displayed; nothing is recorded or
        // paid.
        if (!reward.isEnableGet || reward.hadGot)
        {
            SendInstanceCommand<Davo3VScene.ShowRewardCommand>("", goods);
            return;
        }

        Archive.GetReward(reward.level);
        ProxyCollection.bagProxy.Buy(reward.bigGoodType, reward.goodId, reward.count);
        SendInstanceCommand<GetRewardCommand>("", goods);
        // Marks the entry in the list on show and redraws it; the archive was updated separately
        // above.
        Proxy.GetReward(reward.level);
        SendCommand(COMMAND_ShowStallMatchMain, null, COMMAND_UpdateMainReward);
    }
}
