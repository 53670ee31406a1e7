using ClientDefine;
using Engine;
using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>Offers a decoration for cooking, for money or for an advert.</summary>
public sealed class BuyAdornUIMediator : AdvertMediator<BuyAdornUI>
{
    private BuyGoodsInput input = new();

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new(base.ListNotification()) { [BuyAdornCommand.Bought] = _ => OnBought() };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        input = (BuyGoodsInput)data;
        view.icon.Picture = Rule.LoadGoodsSpriteById(GoodsBigType.Adorn, input.id);
        view.icon.Tint = TintedAdorn.TintOf(input.id);
        view.adornName.Text = ProxyCollection.adornSourceProxy.GetData(input.id)?.name ?? "";
        ShowMoney(view.btn_buy.Object, input.money.num);
        ShowPurse();
        ShowAdverts();
        view.AddClickEvent(view.btn_buy, () => SendDisposableCommand<BuyAdornCommand>(input));
        view.AddClickEvent(view.btn_ad, PlayAd);
        view.AddClickEvent(view.btn_card, () => SendInstanceCommand<ShowDialogCommand>(Define.UIName.VIPCard, RMBShopType.SpecialCard));
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        LoadAd(AdPlace.SaleShop);
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (what == DialogBroadcast.HourBegan)
            ShowAdverts();
        if (!DialogBroadcast.MayBringGoods(what))
            return;

        ShowPurse();
        if (obj is Define.UIName.VIPCard && KVX.Rule.Gift.HasAllAdorns)
            Dismiss();
    }

    public override void Dismiss()
    {
        base.Dismiss();
        input.OnClose?.Invoke();
    }

    protected override void OnAdEnded(bool isSeen)
    {
        if (isSeen)
            SendDisposableCommand<BuyAdornCommand>(input, BuyAdornCommand.ForAdvert);
    }

    private void OnBought()
    {
        AudioComponent.PlayClipAtPoint("Purchase_Finish");
        base.Dismiss();
        input.OnSuccess?.Invoke();
    }

    private void ShowAdverts()
    {
        view.adsLeft.Text = $"今日剩余 {BuyAdornCommand.AdsLeft}/{BuyAdornCommand.AdsADay}";
        view.btn_ad.Interactive = BuyAdornCommand.AdsLeft > 0;
    }

    private void ShowPurse() => ShowMoney(view.purse, ProxyCollection.bagProxy.GetCount(GoodsBigType.Money, $"{input.money.type:D}"));

    private void ShowMoney(SceneObject place, long amount)
    {
        place.Need<Image>("Image").Picture = Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{input.money.type:D}");
        place.Need<Text>("Text").Text = MoneyCostOutput.ToText(amount);
    }
}
