using ClientDefine;
using Definition;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Shows goods that the player lacks, and the way to get them.</summary>
public sealed class BuyGoodsUIMediator : BaseDialogMediator<BuyGoodsUI>
{
    private BuyGoodsInput input = new();

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        input = (BuyGoodsInput)data;
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        Show();
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what))
            Show();
    }

    public override void Dismiss()
    {
        base.Dismiss();
        input.OnClose?.Invoke();
    }

    private void Show()
    {
        view.card.ShowGoodsCard(input.goodsType, input.id, input.count);
        var way = KVX.Rule.Task.ParseRedirect(Rule.GetGoodsDetailInfo((int)input.goodsType, input.id).redirectType);
        bool isThere = input.from == BuyGoodsFrom.RMBShop && way.type == RedirectionType.DiamondShop;
        if (KVX.Rule.Gift.IsOwned(input.goodsType, input.id))
            Offer("已拥有", null, Dismiss);
        else if (input.isAD)
            Offer(input.goodsType == GoodsBigType.Adorn ? "免费得拼搭" : "免费领取", Rule.Load("Icon/", "video"), WatchAdvert);
        else if (input.money.type != 0)
            Offer(MoneyCostOutput.ToText(input.money.num), Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{input.money.type:D}"), Buy);
        else if (way.type != RedirectionType.None && !isThere
            && Global.g_UnlockRedirection.GetValueOrDefault(way.type, int.MaxValue) <= KVX.Rule.ShopUnlock.Level)
            Offer("去获取", Rule.LoadRedirectionSprite($"{way.type:D}"), () => Fetch(way));
        else
            Offer("知道了", null, Dismiss);
    }

    /// <summary>The page of a material lists the levels that drop it. The map shows only those that still lack stars.</summary>
    private void Fetch(RedirectInfo way)
    {
        bool isDroppedByLevels = input.goodsType == GoodsBigType.UpgradeMaterial && way.type == RedirectionType.Level;
        bool isInHub = UIManager.GetInstance().CurrentScene == ProConst.GameScene.SCENE_YARD;
        if (isDroppedByLevels && isInHub && Davo3VScene.UpgradeMaterialInitCommand.KnowsMoreThanMap(input.id))
        {
            Dismiss();
            SendInstanceCommand<ShowDialogCommand>(Davo3VScene.Define.UI.UpgradeMaterialDialog, input.id);
            return;
        }

        LinkScrollAdapter.Go(new LinkViewInfo { redirectInfo = way });
    }

    private void Offer(string words, Picture? picture, Action choose)
    {
        var icon = view.btn_ok.Object.Need<Image>("Image");
        icon.Picture = picture;
        icon.Object.ActiveSelf = picture != null;
        view.btn_ok.Object.Need<Text>("Text").Text = words;
        view.AddClickEvent(view.btn_ok, choose);
    }

    private void WatchAdvert() => AdTipInput.Offer(AdPlace.SaleShop, () =>
    {
        input.money.num = 0;
        Buy();
    });

    private void Buy()
    {
        if (!KVX.Rule.Yard.BuyGoods(input))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(input.money.type, input.money.num);
            return;
        }

        base.Dismiss();
        input.OnSuccess?.Invoke();
    }
}
