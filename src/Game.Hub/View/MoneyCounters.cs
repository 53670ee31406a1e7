using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// The hub's money counters. They run to each new amount, but wait for what the player is about to see: coins that still fly towards them,
/// and the prizes of a lottery.
/// </summary>
internal sealed class MoneyCounters(MainView view)
{
    private const float CountingTime = 1.2f;

    /// <summary>Forms that put prizes into the bag before they show them.</summary>
    private static readonly string[] lotteries =
        [Define.UI.FruitMachineDialog, Define.UI.CatTreasureDialog, Define.UI.TreviFountainDialog, Define.UI.LuckyBoxDetailDialog];

    private readonly Dictionary<MoneyType, long> shown = [];

    /// <summary>What still flies to each counter. It is in the bag already.</summary>
    private readonly Dictionary<MoneyType, long> flying = [];

    /// <summary>Whether an amount has changed behind a lottery.</summary>
    private bool isLate;
    private bool isCatchingUp;

    private static UIManager Forms => UIManager.GetInstance();
    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>Lets a counter run up or down to what the bag holds now. The first amount is shown at once.</summary>
    public void Show(MoneyType type, long amount)
    {
        if (Array.Exists(lotteries, Forms.HasUI) && !isCatchingUp)
            isLate = true;
        else if (shown.TryGetValue(type, out long before) && before != amount)
            Count(type, before, amount);
        else
            Write(type, amount);
    }

    /// <summary>Shows the prizes of a lottery once it has shown them itself. To be called often.</summary>
    public void CatchUp()
    {
        if (!isLate || Array.Exists(lotteries, IsDrawing))
            return;

        // The bag sends a message for each amount, which leads back to Show. The lottery may still be open.
        isLate = false;
        isCatchingUp = true;
        Bag.UpdateMoney();
        isCatchingUp = false;
    }

    private static bool IsDrawing(string lottery) => Forms.GetForm(lottery) switch
    {
        null => false,
        IShowsDraws form => form.IsDrawing,
        _ => true, // it doesn't say when it is done
    };

    /// <summary>Whether gains of this money arrive at a counter of the hub, which then counts up.</summary>
    public static bool TakesGains(MoneyType type) =>
        type is MoneyType.Diamond or MoneyType.SmallDriedFish or MoneyType.Gold or MoneyType.Heart;

    /// <summary>Lets a gain fly to its counter, which counts up when it has landed.</summary>
    public void FlyIn(FlyMoneyInfo flight)
    {
        var (type, gain) = (flight.money.type, flight.money.num);
        if (!TakesGains(type))
            return;

        flying[type] = flying.GetValueOrDefault(type) + gain;

        // Dried fish are on their way already: the very fish that were picked up fly.
        if (type != MoneyType.SmallDriedFish && ButtonOf(type)!.Object.Find("Image") is { } target)
            AnimationUtil.FlyNum(Forms.PopUpTrans, flight, target.Position);

        // A hub that a small game hides stops its own routines, and the gain would count as still flying for ever.
        VantorFunction.Instance.Run(Land(type, gain));
    }

    /// <summary>The counter is shown until it has counted, even if it belongs to the other one of cafe and yard.</summary>
    private IEnumerator Land(MoneyType type, long gain)
    {
        view.ShowMoney(ofCafe: type != MoneyType.SmallDriedFish);
        yield return Wait.Seconds(flymoney.ArrivalTime);
        if (view.IsDestroyed)
            yield break;

        flying[type] -= gain;

        // Several gains may land at once, and their swellings would add up.
        if (ButtonOf(type)?.Object.Find("Image") is { } counted && !counted.World.Tweens.IsRunning(counted))
            AnimationUtil.Swell(counted, by: 0.35f);

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Money_Arrives);

        // Something may have been bought meanwhile. A gain never lets the counter run down.
        long landed = Bag.GetMoney(type) - flying[type];
        if (shown.TryGetValue(type, out long before) && before < landed)
            Count(type, before, landed);

        if (type == MoneyType.Gold && view.IsAtHome)
            Davo3V4GuideCommand.CheckWhetherTableCanBePaid();

        yield return Wait.Seconds(CountingTime);
        if (!view.IsDestroyed)
            view.ShowMoney(ofCafe: !view.viewHolder.yard.root.ActiveSelf);
    }

    private void Count(MoneyType type, long from, long to)
    {
        TextOf(type)?.Object.GetOrAdd<TextAni>().PlayAni(from, to);
        shown[type] = to;
    }

    private void Write(MoneyType type, long amount)
    {
        TextOf(type)?.Text = MoneyCostOutput.ToText(amount);
        shown[type] = amount;
    }

    /// <summary>The text of a counter; null for money that has none.</summary>
    public Text? TextOf(MoneyType type) => ButtonOf(type)?.Object.Find("Text")?.Get<Text>();

    private Button? ButtonOf(MoneyType type) => type switch
    {
        MoneyType.Diamond => view.viewHolder.btnMoney_stone,
        MoneyType.SmallDriedFish => view.viewHolder.btnMoney_smallDriedFish,
        MoneyType.SilverDriedFish => view.viewHolder.btnMoney_silverDriedFish,
        MoneyType.GoldenDriedFish => view.viewHolder.btnMoney_goldenDriedFish,
        MoneyType.Redemptionticket => view.viewHolder.btnMoney_redemptionticket,
        MoneyType.Gold => view.viewHolder.btnMoney_goldCoin,
        MoneyType.Heart => view.viewHolder.btnMoney_heart,
        _ => null,
    };
}
