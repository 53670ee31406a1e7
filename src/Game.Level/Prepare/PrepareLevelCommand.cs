using ClientDefine;
using Dialog3D;
using Engine;
using Gloabal;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Opens the preparation of the level in the body, or offers a start with a bonus for an advert.</summary>
public sealed class PrepareLevelCommand : LevelCommand
{
    private const int AdvertStartsADay = 3;

    protected override void Run(INotification notification)
    {
        if (notification.Type == COMMAND_LevelStartAD)
        {
            OfferAdvertStart();
            return;
        }

        int level = (int)notification.Body!;
        LevelProxies.Selection.UpdateSelectSmallLv(level);
        LevelProxies.ChapterArchive.SaveTimeArchive(LevelProxies.Selected.bigLv, level);

        var data = Describe(LevelProxies.SelectedRow, LevelProxies.ChapterArchive.GetSmallLevelArchive(level) ?? new LevelDataInfo());
        data.closeForm = notification.Type != COMMAND_InitPrepareLevel4Task;
        data.prepareButtonState = BuyPlayCardCommand.ButtonsOf(data);
        Forms.ShowUIForms(ProConst.UIForm.PREPARELEVEL_FROMS);
        LevelProxies.Need<PrepareLevelDataProxy>().UpdatePrepareLevelData(data);
        PowerComponent.Announce();

        var selected = LevelProxies.Selected;
        int board = LevelSourceDataProxy.GetEditGameLevel(selected.mapLv, selected.bigLv, selected.smallLv);
        BoardRehearsal.Begin(World.Current.Content, board);
    }

    private static PrepareLevelData Describe(LevelSourceInfo row, LevelDataInfo best)
    {
        var data = new PrepareLevelData
        {
            power = row.userPower,
            bigLevel = LevelProxies.Selected.bigLv,
            smallLevel = LevelProxies.Selected.smallLv,
            levelTitle = row.smallLevelName,
            finishLevelInfo =
                new() { state = best.finishState, starCount = best.maxStar, score = best.maxScore, playTimes = best.playTimes },
            levelRequireInfo = new LevelRequireInfo
            {
                gameVisitor = row.gameVisitor,
                gameVisitorImage = Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Customer, row.gameVisitor),
                gameVisitorName = ProxyCollection.customerSourceProxy.GetData(row.gameVisitor)?.name ?? "",
                require1 = GameRequireInfo.Parse(row.Label1, row.label1Score),
                require2 = GameRequireInfo.Parse(row.Label2, row.label2Score),
                require3 = GameRequireInfo.Parse(row.Label3, row.label3Score),
            },
            maxADPlayTimes = AdvertStartsADay,
            adPlayTimes = LevelProxies.MapArchive.StartAdvertsToday,
        };
        Rule.GetRewardList(row.rewards, ref data.rewardList, -1);
        data.normalRewardCount = data.rewardList.Count;
        Rule.GetRewardList(row.Star3Rewards, ref data.rewardList, -1);
        data.star3RewardCount = data.rewardList.Count - data.normalRewardCount;
        return data;
    }

    private void OfferAdvertStart()
    {
        // Nobody should watch an advert for a level that can't start.
        if (!CheckPlayCommand.HasPowerOrOffersIt() || ItemsForLevel.FindOrExplain() == null)
            return;

        AdTipInput.Offer(AdPlace.LevelStartGame, () =>
        {
            LevelProxies.MapArchive.SaveLevelStartADPlayTimesArchive();
            SendCommand(COMMAND_CheckPlay, CheckPlayCommand.StartBonus);

            // Over the hub the screen stays open, and must not offer more adverts than are left.
            SendCommand(COMMAND_BuyPlayCard);
        });
    }
}
