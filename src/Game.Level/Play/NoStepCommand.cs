using ClientDefine;
using Dialog3D;
using Engine;
using Gloabal;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public enum PlayMode { Level = 0, StallMatch = 1, Competition = 2, Challenge = 3 }

/// <summary>An offer of more steps.</summary>
public class NoStepData
{
    public int diamondCount; // owned
    public int adPlayTimes; // watched today
    public int maxAdPlayTimes;

    /// <summary>How many steps an advert brings, and how many the diamonds do.</summary>
    public int adAddStepCount;
    public int diamondAddStepCount;

    public int addStepTimes; // offers taken in this play
    public string extraReq = ""; // the special piece that comes with the steps

    /// <summary>The price in diamonds.</summary>
    public int useDiamondCount;

    public string lack = ""; // what keeps the player from winning
    public (Picture? Picture, long Count)[] openTags = []; // the same in pictures, for levels
    public bool isNearlyWon; // the steps on offer may well be enough
}

/// <summary>Answers a board that is out of steps: with an offer while there is one, else with the loss.</summary>
public sealed partial class NoStepCommand : LevelCommand
{
    public const int LevelAdAddStepCount = 5;
    public const int LevelDiamondAddStepCount = 5;
    public const int StallAdAddStepCount = 3;
    public const int StallDiamondAddStepCount = 3;

    private const int AdvertsADay = 5;

    private static readonly (int Price, string Extra)[] levelOffers = [(80, ""), (80, "33"), (100, "34")];
    private static readonly PerWorld<PlayMode> mode = new(() => PlayMode.Level);
    private static readonly PerWorld<Match3?> match3 = new(() => null);
    private static readonly PerWorld<(Func<int> Watched, Action Count)> stallAdverts = new(() => (() => 0, () => { }));

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>Set by whoever starts a board.</summary>
    public static PlayMode playMode
    {
        get => mode.Value;
        set => mode.Value = value;
    }

    /// <summary>The stall match counts the day's adverts in an archive of its own, and sets how.</summary>
    public static (Func<int> Watched, Action Count) StallAdverts
    {
        get => stallAdverts.Value;
        set => stallAdverts.Value = value;
    }

    private static bool IsLevel => playMode == PlayMode.Level;

    private static int AdvertsToday => IsLevel ? LevelProxies.MapArchive.StepAdvertsToday : StallAdverts.Watched();

    private static int Diamonds => (int)Math.Min(int.MaxValue, Bag.GetMoney(MoneyType.Diamond));

    private static NoStepDataProxy Proxy => LevelProxies.Need<NoStepDataProxy>();

    /// <summary>Gives the board steps; none end the play as lost.</summary>
    public static void BuySuccess(int steps) => match3.Value.Alive()?.AddStep(steps);

    /// <summary>Brings the open offer up to date with a day that has begun.</summary>
    public static void FollowDay()
    {
        Proxy.NoStep_Data.diamondCount = Diamonds;
        Proxy.NoStep_Data.adPlayTimes = AdvertsToday;
        Proxy.UpdateNoStepData(Proxy.NoStep_Data);
    }

    public void BuyStepCost(int price)
    {
        if (!Bag.UpdateMoney(MoneyType.Diamond, -price))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, price);
            return;
        }

        TakeOffer(Proxy.NoStep_Data.diamondAddStepCount);
        match3.Value.Alive()?.SetExtraReq(Proxy.NoStep_Data.extraReq);
    }

    public void ShowAdTip() => AdTipInput.Offer(IsLevel ? AdPlace.AddStep : AdPlace.StallAddStep, () =>
    {
        (IsLevel ? LevelProxies.MapArchive.SaveLevelNoStepADPlayTimesArchive : StallAdverts.Count)();
        TakeOffer(Proxy.NoStep_Data.adAddStepCount);
    });

    protected override void Run(INotification notification)
    {
        switch (notification.Type)
        {
            case COMMAND_BuyStepAD:
                ShowAdTip();
                break;
            case COMMAND_BuyStepDiamond:
                BuyStepCost(Proxy.NoStep_Data.useDiamondCount);
                break;
            case COMMAND_BuyStepSkip:
                BuySuccess(0);
                break;
            default:
                match3.Value = notification.Body as Match3;
                Offer();
                break;
        }
    }

    private static void Offer()
    {
        int offers = playMode switch { PlayMode.Level => levelOffers.Length, PlayMode.StallMatch => 1, _ => 0 };
        int taken = LevelProxies.Find<NoStepDataProxy>()?.NoStep_Data.addStepTimes ?? offers;

        PlayReturnCommand.EndQuestions();

        if (taken >= offers)
        {
            BuySuccess(0);
            return;
        }

        var hud = match3.Value.Alive()?.View.Hud;
        var shortfall = hud?.Shortfall;
        int steps = IsLevel ? LevelAdAddStepCount : StallAdAddStepCount;
        Forms.ShowUIForms(ProConst.UIForm.NoStep_FROMS);
        Proxy.UpdateNoStepData(new NoStepData
        {
            diamondCount = Diamonds,
            adPlayTimes = AdvertsToday,
            maxAdPlayTimes = AdvertsADay,
            adAddStepCount = steps,
            diamondAddStepCount = IsLevel ? LevelDiamondAddStepCount : StallDiamondAddStepCount,
            addStepTimes = taken,
            extraReq = levelOffers[taken].Extra,
            useDiamondCount = levelOffers[taken].Price,
            lack = shortfall?.Text ?? "",
            openTags = hud?.OpenTags ?? [],
            isNearlyWon = shortfall?.CanBeMadeUpIn(steps) ?? false,
        });
    }

    private static void TakeOffer(int steps)
    {
        BuySuccess(steps);
        Proxy.UpdateAddStepTimes(Proxy.NoStep_Data.addStepTimes + 1);
        Forms.CloseUIForms(ProConst.UIForm.NoStep_FROMS);
    }
}
