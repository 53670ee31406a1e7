using ClientDefine;
using Definition;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using Zodizi;
using Time = KVX.Rule.Time;

namespace Dialog3D;

/// <summary>Sells a decoration: for diamonds, for an advert, or along with all others for the play card.</summary>
public sealed class BuyAdornUI : BaseDialog<BuyAdornUIMediator>
{
    public Image icon { get; set; } = null!;

    public Text adornName { get; set; } = null!;

    public SceneObject purse { get; set; } = null!;

    public Button btn_buy { get; set; } = null!;

    public Button btn_ad { get; set; } = null!;

    public Text adsLeft { get; set; } = null!;

    public Button btn_card { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}

public sealed class BuyAdornUIMediator : AdvertMediator<BuyAdornUI>
{
    private const int AdsADay = 3;

    private BuyGoodsInput input = new();

    private static int AdsSeenToday =>
        ProxyCollection.yardProxy.data is { } yard && !Time.IsNewDay(yard.adornResetCountTime) ? yard.adornAdCount : 0;

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        input = (BuyGoodsInput)data;
        (view.icon.Picture, view.icon.Tint) = (Rule.LoadGoodsSpriteById(GoodsBigType.Adorn, input.id), TintedAdorn.TintOf(input.id));
        view.adornName.Text = ProxyCollection.adornSourceProxy.GetData(input.id)?.name ?? "";
        ShowMoney(view.btn_buy.Object, input.money.num);
        ShowPurse();
        view.adsLeft.Text = $"今日剩余 {AdsADay - AdsSeenToday}/{AdsADay}";
        view.btn_ad.Interactive = AdsSeenToday < AdsADay;
        view.AddClickEvent(view.btn_buy, Buy);
        view.AddClickEvent(view.btn_ad, PlayAd);
        view.AddClickEvent(view.btn_card, () => SendInstanceCommand<ShowDialogCommand>(Define.UIName.VIPCard, RMBShopType.SpecialCard));
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        LoadAd(AdPlace.SaleShop);
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (what != DialogBroadcast.DialogClosed) return;
        ShowPurse();
        if (obj is Define.UIName.VIPCard && ProxyCollection.userProxy.HasSpecialCard(SpecialCardType.Play)) Dismiss();
    }

    public override void Dismiss()
    {
        base.Dismiss();
        input.OnClose?.Invoke();
    }

    protected override void OnAdEnded(bool isSeen)
    {
        if (!isSeen)
        {
            ToastAnimTool2.ShowTip(view.Object, "播放广告失败");
            return;
        }
        var yard = ProxyCollection.yardProxy;
        (yard.data!.adornAdCount, yard.data.adornResetCountTime) = (AdsSeenToday + 1, Time.currentStamp);
        yard.Save();
        input.money.num = 0;
        Buy();
    }

    private void Buy()
    {
        if (!KVX.Rule.Yard.BuyGoods(input))
        {
            SendInstanceCommand<MoneyNotEnoughCommand>(MoneyNotEnoughCommand.MoneyNotEnough_InitData, input.money.type);
            return;
        }
        AudioComponent.PlayClipAtPoint("Purchase_Finish");
        base.Dismiss();
        input.OnSuccess?.Invoke();
    }

    private void ShowPurse() => ShowMoney(view.purse, ProxyCollection.bagProxy.GetCount(GoodsBigType.Money, $"{input.money.type:D}"));

    private void ShowMoney(SceneObject place, long amount)
    {
        place.Need<Image>("Image").Picture = Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{input.money.type:D}");
        place.Need<Text>("Text").Text = MoneyCostOutput.ToText(amount);
    }
}
