using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Time = KVX.Rule.Time;

namespace Davo3VScene;

/// <summary>The exchange, where the player swaps one kind of money for goods. New offers can be drawn for a price.</summary>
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
        timer.StartTimer(0, thisUpdate: true);
    }

    private void ShowPage(GoodsShopViewData page)
    {
        RefreshAtMidnight();
        holder.ShowCounter(page);
        holder.goodsGridView.Get<RowsView>()!.ScrollToStart();
        cards.Restock(page.goodsList);
    }

    private void Tick()
    {
        if (refreshAt <= 0)
            return;

        long seconds = refreshAt - Time.current;
        if (seconds < 0)
            SendCommand(RefreshCommand, true);
        else
            holder.time.Text = TimeHelper.GetSecondString((int)seconds);
    }

    private void Exchanged(GoodsViewData goods)
    {
        if (goods.goodsType == GoodsBigType.FoodMenu)
            SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.NewFoodMenu, goods.id);
        else
            SendInstanceCommand<GetRewardCommand>(null, goods);

        ProxyCollection.moneyConsumptionProxy.Record(goods.goodsType, goods.id, goods.moneyType, goods.price);
    }
}
