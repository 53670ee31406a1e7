using ClientDefine;
using KVX.Rule;
using Time = KVX.Rule.Time;

namespace Dialog3D;

/// <summary>Shows up with an offer that suits the moment: a gift pack, or some of the cafe's income for an advert.</summary>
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
        if (input.inputType == GiftTipInputType.Ad)
            KVX.Rule.Yard.CheckBusiness();
        if (input.tipSourceData is not { } tip)
            return;

        input.giftData ??= PaidGifts.Find(tip);
        record = Gifts.GetGiftTipData(tip.id);
        record.showTime = Time.current;
        record.lastShopLevel = ShopUnlock.Level;
        Gifts.Save();
        view.AddToggleEvent(view.notToday, isOn =>
        {
            record.giftTipChecked = isOn;
            record.checkedTime = Time.current;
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

    private Offer AdvertOffer()
    {
        int left = FreeRewards.AdvertGiftsLeft;
        var offer = new Offer("经营奖励", "Shop/Heap/9-6", FreeRewards.AdvertGift)
        {
            Note = "恭喜您获得一次机会，观看广告立即获得30分钟经营收益",
            Tag = $"剩余{left}/{Davo3VScene.IncomeDataProxy.Income_Business_RefreshCount}次",
        };
        return left < 1 ? offer with { Note = "今天的经营奖励都领完啦", Label = "明天再来" } : offer.ForAdvert(AdPlace.Business, () =>
        {
            Dismiss();
            Announce(FreeRewards.TakeAdvertGift());
        });
    }
}
