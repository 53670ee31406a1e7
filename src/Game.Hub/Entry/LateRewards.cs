using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// What the player has got without seeing it. It is in the bag already, and one box tells of all of it, as a second box isn't shown while
/// the first is open. The counters leave its money out until then, so that it arrives before the player's eyes.
/// </summary>
/// <param name="missed">
/// What the player hadn't seen when the game was closed. Kept here, as a box that opens before this one may hold the same, and then the
/// save forgets it.
/// </param>
internal sealed class LateRewards(List<BigRewardOutput> missed)
{
    private readonly List<BigRewardOutput> late = [];
    private readonly HashSet<string> sources = [];

    private static Facade Game => Facade.GetInstance();
    private static BagProxy Bag => ProxyCollection.bagProxy;

    public bool HasAny => missed.Count + late.Count > 0;

    /// <summary>Adds what was paid without the player. It is told at the next start if the game is closed before the box opens.</summary>
    /// <param name="source">Where it comes from, as the box says it.</param>
    public void Gather(string source, List<BigRewardOutput> goods)
    {
        if (goods.Count == 0)
            return;

        late.AddRange(goods);
        sources.Add(source);
        Unseen.Add(goods);
    }

    /// <summary>Sets the counters to what the player had before.</summary>
    public void HoldBackMoney()
    {
        foreach (var money in missed.Concat(late).Where(goods => goods.type == GoodsBigType.Money).GroupBy(goods => goods.id))
        {
            long owned = Bag.GetMoney((MoneyType)Cell.Number(money.Key));
            long seen = money.Aggregate(owned, (left, goods) => Math.Max(0, left - goods.num));
            Game.SendNotification(ProConst.Notify.Notify_UpdateMoneyText, seen, money.Key);
        }
    }

    /// <summary>Opens the box. Once it is closed, the counters run up to all that the player has.</summary>
    public void Show()
    {
        var notes = new List<string>();
        if (sources.Count > 0)
            notes.Add("给你留着的" + string.Join('和', sources));
        if (missed.Count > 0)
            notes.Add("上次离开前刚得到的");

        Game.SendDisposableCommand<GetRewardDialogCommand>(RewardViews.Sum([.. missed, .. late]), string.Join("，还有", notes));
        VantorFunction.Instance.Run(CountUp());
    }

    private static IEnumerator CountUp()
    {
        yield return Wait.While(() => Whereabouts.IsInHub && UIManager.GetInstance().FrontPopup != null);
        Bag.UpdateMoney();
    }
}
