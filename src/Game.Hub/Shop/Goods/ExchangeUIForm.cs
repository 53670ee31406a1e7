using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Rule = Gloabal.Rule;
using Time = KVX.Rule.Time;

namespace Davo3VScene;

/// <summary>Cats and dishes that the player misses, for golden dried fish.</summary>
public sealed class ExchangeUIForm : DesignPage<ExchangeUIFormMediator>
{
    public ViewHoder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHoder : StallViewHolder;
}

public sealed class ExchangeUIFormMediator : StallMediator<ExchangeUIForm>
{
    private readonly ExchangeScrollAdapter cards = new();

    protected override OfferAdapter Offers => cards;

    protected override string RefreshCommand => Define.Notify.Exchange_Refresh;

    private ExchangeUIForm.ViewHoder holder => view.viewHolder;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.Exchange_InitData] = typeof(ExchangeInitCommand),
        [Define.Notify.Exchange_Refresh] = typeof(ExchangeRefreshCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Exchange_InitData] = told => ShowPage((GoodsShopViewData)told.Body!),
        [Define.Notify.Exchange_Buy] = told => Exchanged((GoodsViewData)told.Body!),
        [ProConst.Notify.Notify_UpdateMoney] = _ => holder.ownedCoin.Refresh(),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddGridAdapter(holder.goodsGridView, cards);
        view.AddClickEvent(holder.closeBtn, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(holder.refreshBtn, () => Redraw(holder.refreshBtn, ExchangeRefreshCommand.Price));
        SendCommand(Define.Notify.Exchange_InitData);
        timer.OnTick(_ => Tick());
        timer.StartTimer(0, true);
    }

    private void ShowPage(GoodsShopViewData page)
    {
        RefreshIn(page.time - Time.current);
        holder.ShowCounter(page);
        holder.goodsGridView.Get<RowsView>()!.ScrollToStart();
        cards.Restock(page.goodsList);
    }

    private void Tick()
    {
        if (refreshAt <= 0) return;
        long seconds = refreshAt - Time.current;
        if (seconds < 0)
        {
            SendCommand(RefreshCommand, true);
        }
        else
        {
            holder.time.Text = TimeHelper.GetSecondString((int)(seconds % Time.TIME_ONE_DAY_HOURS));
        }
    }

    private void Exchanged(GoodsViewData goods)
    {
        if (goods.goodsType == GoodsBigType.FoodMenu)
        {
            SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.NewFoodMenu, goods.id);
        }
        else
        {
            SendInstanceCommand<GetRewardCommand>(null, goods);
        }
        ProxyCollection.moneyConsumptionProxy.Record(goods.goodsType, goods.id, goods.moneyType, goods.price);
    }
}

/// <summary>The cards of the exchange shop, and of shops like it that take crystals.</summary>
public sealed class ExchangeScrollAdapter : OfferAdapter
{
    protected override string StampOfBought => "已兑换";

    protected override void Fill(SceneObject content, GoodsViewData goods)
    {
        bool isDish = goods.goodsType == GoodsBigType.FoodMenu;
        (float scale, float y) = goods.moneyType == MoneyType.Crystal ? (isDish ? (1, 40) : (0.9f, 15)) : (1, isDish ? 47 : 25);
        var picture = content.Need<Image>("stand/img");
        picture.Picture = goods.imgSprite;
        picture.Object.LocalScale = new(scale);
        picture.Object.Rect!.Offset = new(0, y);
        content.Need<Image>("bg").Picture = Rule.LoadQualityBGSprite($"{Math.Max(1, goods.quality)}");
        content.Need<Image>("quality").ShowQuality(goods.quality);
        content.Need("maxTag").ActiveSelf = goods.maxTag.Length > 0;
        content.Need<Text>("maxTag/Text").Text = goods.maxTag;
    }

    protected override void SavePurchase(GoodsViewData goods) => Exchange.BuyExchangeData(goods.place);

    protected override void Announce(GoodsViewData goods) => SendNotification(Define.Notify.Exchange_Buy, goods, "TypeUI");
}
