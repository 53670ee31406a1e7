using ClientDefine;
using Engine;
using Gloabal;
using KVX.Rule;
using Time = KVX.Rule.Time;

namespace Dialog3D;

/// <summary>Suggests one gift: a paid one that suits the moment, or a small one for an advert.</summary>
public sealed class GiftTipUI : LiveDialog<GiftTipUIMediator>
{
    public SceneObject card { get; set; } = null!;

    public Toggle notToday { get; set; } = null!;

    public SceneObject noMoney { get; set; } = null!;
}

public sealed class GiftTipUIMediator : LiveMediator<GiftTipUI, GiftTipUIMediator>
{
    private GiftTipInput input = new();
    private GiftTipData? record;

    private static RmbGiftProxy Gifts => ProxyCollection.rmbGiftProxy;

    public override void Dismiss()
    {
        if (record != null)
        {
            record.closeCount++;
            Gifts.Save();
        }
        base.Dismiss();
    }

    protected override void Open(object? data)
    {
        input = data as GiftTipInput ?? new GiftTipInput { inputType = GiftTipInputType.Ad };
        view.notToday.Object.ActiveSelf = view.noMoney.ActiveSelf = input.inputType == GiftTipInputType.Gift;
        if (input.tipSourceData is not { } tip) return;
        input.giftData ??= PaidGifts.Find(tip.id);
        record = Gifts.GetGiftTipData(tip.id);
        (record.showTime, record.lastShopLevel) = (Time.current, ShopUnlock.Level);
        Gifts.Save();
        view.AddToggleEvent(view.notToday, isOn =>
        {
            (record.giftTipChecked, record.checkedTime) = (isOn, Time.current);
            Gifts.Save();
        });
    }

    protected override void Refresh() => (input.inputType == GiftTipInputType.Ad ? AdvertOffer() : GiftOffer()).ShowIn(view.card);

    private Offer GiftOffer()
    {
        var tip = input.tipSourceData;
        var offer = new Offer(tip?.name ?? "", "Gift/box", []) { Note = tip?.description ?? "", Label = "暂未开售" };
        return input.giftData is not { } gift || PaidGifts.CountLeft(gift) < 1 ? offer
            : (offer with { Picture = RmbGiftUI3Mediator.PictureOf(gift), Goods = gift.rewards })
                .SoldAs(PaidGifts.ItemOf(gift), base.Dismiss);
    }

    private Offer AdvertOffer() => new Offer("路过的小礼物", "Shop/Gift/2", FreeRewards.AdvertGift) { Note = "看一段广告，它就是你的啦。" }
        .ForAdvert(AdPlace.LimitAd, () =>
        {
            Dismiss();
            BigRewardCommand.GetReward(FreeRewards.AdvertGift);
            Announce(FreeRewards.AdvertGift);
        });
}
