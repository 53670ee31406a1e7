/*
 * Serves the requests of the score ladder. Showing only opens the dialog; the other requests read
 * the ladder from the archive, let Take hand out what is allowed, and publish a newly read ladder
 * through the proxy.
 */
using Dialog3D;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Opens the ladder of the shop's score and, while it is open, hands out its rewards. The message's type says what to do.</summary>
public sealed class ShopScoreRewardCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (notification.Type == Define.Notify.ShopScoreRewardShow)
        {
            SendInstanceCommand<ShowDialogCommand>(Define.UI.ShopScoreRewardDialog);
            return;
        }
        // The proxy exists only with the dialog, so without it the request is dropped before any
        // reward is given.
        if (Facade.RetrieveProxy<ShopScoreRewardDataProxy>() is not { } proxy) return;
        var ladder = ShopScoreRewardData.Read();
        // A type without a case, such as the ShopScoreRewardVipUpdate that the dialog sends, takes
        // nothing and only gets the refresh below.
        switch (notification.Type)
        {
            case Define.Notify.ShopScoreRewardGet when notification.Body is RewardSelectItem item:
                Take(ladder, [item]);
                break;
            case Define.Notify.ShopScoreMaxRewardGet:
                Take(ladder, [ladder.Top]);
                break;
            case Define.Notify.ShopScoreRewardGetAll:
                // Offers each step of both sides, the free side first, and leaves it to Take to
                // drop those that can't be taken.
                Take(ladder, ((bool[])[false, true]).SelectMany(isVip => Enumerable.Range(0, ladder.totalLevel).Select(i => new RewardSelectItem(i, isVip))));
                break;
            case Define.Notify.ShopScoreMaxRewardShow:
                SendInstanceCommand<ShowDialogCommand>(Define.UI.ShopScoreMaxVipRewardUIForm);
                break;
        }
        // Read again, because the ladder above still holds the state from before the taking.
        proxy.UpdateShopScoreRewardData(ShopScoreRewardData.Read());
    }

    /// <summary>Those that may be taken go into the bag, and the same goods are shown as one.</summary>
    private void Take(ShopScoreRewardData ladder, IEnumerable<RewardSelectItem> wanted)
    {
        var items = wanted.Where(ladder.CanTake).ToList();
        if (items.Count == 0) return;
        // The archive is told the score level, not the item's place in the list.
        items.ForEach(item => ProxyCollection.playerProxy.GetVipReward(ladder[item].index, item.isVip));
        // Two steps that give 50 and 100 of the same goods become one entry of 150.
        var goods = items.SelectMany(item => ladder[item].goods).GroupBy(reward => (reward.type, reward.id))
            .Select(same => new BigRewardOutput { type = same.Key.type, id = same.Key.id, num = same.Sum(reward => reward.num) }).ToList();
        BigRewardCommand.GetReward(goods);
        SendDisposableCommand<GetRewardDialogCommand>(goods);
    }
}
