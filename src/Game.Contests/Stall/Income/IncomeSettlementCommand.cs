using Dialog3D;
using Gloabal;
using LevelScene;
using static StallMatchScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>What the stall earned while the player was away.</summary>
public class IncomeSettlementData
{
    public List<IncomeSettlementInfo> incomeSettlementInfos = []; // newest first
    public long gold;
    public int adPlayTimes; // today
    public int maxAdPlayTimes;
    public long ownGold; // before the income
    public bool hadGotGold = true; // the buttons have done their work
}

public class IncomeSettlementInfo
{
    public int index;
    public string playerString = "";
    public string timeString = "";
    public string goldString = "";
}

/// <summary>Pays the income as soon as it is shown. An advert pays it a second time.</summary>
public sealed class IncomeSettlementCommand : LevelCommand
{
    private const int AdvertsADay = 3, LinesOfEvent = 3;
    private const float CloseDelay = 2;

    private static StallMatchDataArchiveProxy Archive => StallMatchDataArchiveProxy.Instance;
    private static BagProxy Bag => ProxyCollection.bagProxy;

    private static IncomeSettlementDataProxy Proxy => LevelProxies.Need<IncomeSettlementDataProxy>();

    private static StallIncomeSettlementUIForm? Dialog =>
        Forms.GetForm(ProConst.UIForm.StallIncomeSettlement_FROMS) as StallIncomeSettlementUIForm;

    /// <summary>Gives an open dialog the adverts of the day that has begun.</summary>
    public static void FollowDay()
    {
        Archive.SaveInComeTimestampArchive();
        Proxy.UpdateAdPlayTimes(Archive.StallMatch_DataArchive.incomePlayTimes);
        Dialog?.SetADTimesText(Proxy.IncomeSettlement_Data!.adPlayTimes, AdvertsADay);
    }

    protected override void Run(INotification notification)
    {
        switch (notification.Type)
        {
            case COMMAND_GetIncomeWithAD:
                ShowAdTip();
                break;
            case COMMAND_GetIncomeWithNormal:
                Take("OKButton", Proxy.IncomeSettlement_Data!.gold);
                break;
            default:
                Settle();
                break;
        }
    }

    private static void Settle()
    {
        var tower = ShowStallMainCommand.pKScript;
        var log = tower.hanguptext;
        if (GuideCommand.GetCurrentGuide() == GuideType.StallMatch || log.Count == 0)
            return;

        long gold = tower.inCome;

        Archive.SaveInComeTimestampArchive();
        var data = new IncomeSettlementData
        {
            gold = gold,
            maxAdPlayTimes = AdvertsADay,
            adPlayTimes = Archive.StallMatch_DataArchive.incomePlayTimes,
            ownGold = Bag.GetMoney(MoneyType.Gold),
            hadGotGold = false,
            incomeSettlementInfos =
            [
                .. log.Chunk(LinesOfEvent).Where(lines => lines.Length == LinesOfEvent).Select((lines, index) =>
                    new IncomeSettlementInfo { index = index, playerString = lines[0], timeString = lines[1], goldString = lines[2] })
                    .Reverse(),
            ],
        };
        Bag.UpdateMoney(MoneyType.Gold, gold);
        tower.NotePaid();
        Forms.ShowUIForms(ProConst.UIForm.StallIncomeSettlement_FROMS);
        Proxy.UpdateIncomeSettlementData(data);
    }

    private static void ShowAdTip() => AdTipInput.Offer(ClientDefine.AdPlace.StallGetIncome, () =>
    {
        long gold = Proxy.IncomeSettlement_Data!.gold;
        Bag.UpdateMoney(MoneyType.Gold, gold);
        Archive.SaveInComePlayTimesArchive();
        Take("ADButton", 2 * gold);
    });

    /// <summary>Lets the gold fly from a button to the purse, and closes the dialog.</summary>
    private static void Take(string button, long gold)
    {
        Proxy.UpdateGotGlodState(true);
        Dialog?.ShowMoneyFly(button, Proxy.IncomeSettlement_Data!.ownGold, gold);
        Dialog?.AutoCloseUIForms(CloseDelay);
    }
}
