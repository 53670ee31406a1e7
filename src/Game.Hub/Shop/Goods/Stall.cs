using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Zodizi;

namespace Davo3VScene;

/// <summary>The widgets that the goods shop and the exchange share: both redraw their offers daily or for a price.</summary>
public abstract class StallViewHolder
{
    public Button closeBtn { get; set; } = null!;

    public Button refreshBtn { get; set; } = null!;

    public Image RefreshCoinImg { get; set; } = null!;

    public Text RefreshCoin { get; set; } = null!;

    public Text RefreshText { get; set; } = null!;

    public SceneObject costFree { get; set; } = null!;

    public Text time { get; set; } = null!;

    public PurseView ownedCoin { get; set; } = null!;

    public SceneObject goodsGridView { get; set; } = null!;

    /// <summary>Shown when nothing is left to sell.</summary>
    public SceneObject soldOut { get; set; } = null!;

    /// <summary>Shows everything of a page except its goods and its countdown.</summary>
    public void ShowCounter(GoodsShopViewData page)
    {
        bool isFree = page.refreshCoin < 1;
        refreshBtn.Object.ActiveSelf = page.refreshMoneyType != MoneyType.None;
        RefreshCoinImg.Object.ActiveSelf = RefreshCoin.Object.ActiveSelf = RefreshText.Object.ActiveSelf = !isFree;
        costFree.ActiveSelf = isFree;
        RefreshCoinImg.Picture = page.refreshCoinSprite;
        RefreshCoin.Text = $"{page.refreshCoin}";
        TurningPrice.Of(refreshBtn).Show(page.refreshMoneyType, isFree);
        ownedCoin.Show(page.moneyType);
        soldOut.ActiveSelf = page.goodsList.Count == 0;
    }
}

/// <summary>What the goods shop and the exchange have in common: they draw new offers each day, and sooner for a price.</summary>
public abstract class StallMediator<TView> : BaseDialogMediator<TView> where TView : class
{
    protected readonly TimerTool timer = new();

    /// <summary>When the next day's offers come.</summary>
    protected long refreshAt { get; private set; }

    protected abstract OfferAdapter Offers { get; }

    /// <summary>The command that draws new offers: with true those of a new day, with false others for a price.</summary>
    protected abstract string RefreshCommand { get; }

    public override void OnRemove()
    {
        timer.StopTimer();
        base.OnRemove();
    }

    /// <summary>A gift pack that was bought above the shop may hold what the shop still offers.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what)) Offers.ShowOwned();
    }

    /// <summary>
    /// Sets when the next day's offers come. A whole day is left only on the stroke of midnight, when those of the new day are still due.
    /// </summary>
    protected void RefreshIn(long seconds) => refreshAt = Time.current + (seconds % Time.TIME_ONE_DAY_HOURS);

    /// <summary>In the first second of a day nobody pays, as the new day's goods are about to come for free.</summary>
    /// <param name="price">Of the next redraw.</param>
    protected void Redraw(Button button, long price) => TurningPrice.Of(button).Pay(price, () =>
    {
        if (Time.current < refreshAt) SendCommand(RefreshCommand, false);
    });
}
