using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>The rewards that the takeout activity's money buys.</summary>
public sealed class TakeoutActivityGiftScrollAdapter : Adapter<TakeoutActivityGiftViewData>
{
    private const int MostSingleExchanges = 10;

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var gift = dataList![position];
        bool isOwned = Gift.IsOwned(gift.giftType, gift.giftId);
        bool isLeft = gift.exchangeCount < gift.limitCount && Gift.WouldArrive(gift.giftType, gift.giftId);
        bool isAffordable = gift.montyCount >= gift.montyNeedCount;
        bool canExchange = isLeft && isAffordable && (gift.activityType is ActivityType.Active or ActivityType.Settlement);
        bool canEarn = isLeft && !isAffordable && gift.activityType == ActivityType.Active;

        itemView.Need("GoButton/goPanel").ActiveSelf = canEarn;
        itemView.Need("GoButton/exchangePanel").ActiveSelf = canExchange;
        itemView.Need("GoButton/limitPanel").ActiveSelf = !canEarn && !canExchange;
        itemView.Need<Text>("GoButton/limitPanel/Text").Text =
            gift.exchangeCount >= gift.limitCount ? "已兑完"
            : isOwned ? "已拥有"
            : "不可兑换";

        itemView.Need<Image>("money/img").Picture = Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{gift.montyType:D}");
        itemView.Need<Text>("money/num").Text = $"{MoneyCostOutput.ToCountText(gift.montyCount)}/{gift.montyNeedCount}";
        itemView.Need("giftArea").ShowGoods(gift.giftType, gift.giftId, gift.giftCount);
        itemView.Need<Text>("limit").Text = $"兑换次数限制{gift.exchangeCount}/{gift.limitCount}";

        SelfFunction.AddClickListener(itemView.Need<Button>("touchArea"), () =>
        {
            if (canExchange)
                Exchange(gift);
            else if (canEarn)
                GoToBoard();
        });
        SelfFunction.AddClickListener(itemView.Need<Button>("giftArea"), () => KVX.Rule.Base.ShowDetailDialog(
            new BigRewardOutput { type = gift.giftType, id = gift.giftId, num = gift.giftCount }, BuyGoodsFrom.Wheel));
        return itemView;
    }

    private void Exchange(TakeoutActivityGiftViewData gift)
    {
        gift.addCount = 1;
        if (gift.limitCount > MostSingleExchanges)
            SendInstanceCommand<ShowDialogCommand>(Define.UI.ManyExchangeDialog, gift);
        else
            SendCommand(Define.Notify.TakeoutActivity_GetReward, gift);
    }

    private void GoToBoard()
    {
        SendInstanceCommand<CloseDialogCommand>(Define.UI.TakeoutActivityDialog);
        SendInstanceCommand<ShowDialogCommand>(Define.UI.TakeoutDialog);
    }
}
