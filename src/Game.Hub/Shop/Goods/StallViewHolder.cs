using Dialog3D;
using Engine;
using Gloabal;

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
