using ClientDefine;
using Engine;
using static Definition.Store;

namespace Review;

/// <summary>A shop that sells packs for money, with a row for each.</summary>
public abstract class BaseGameShopDialog : Zodizi.BaseDialog
{
    private List<ShopGiftData> listed = [];

    public SceneObject giftItemContent { get; set; } = null!;

    protected virtual bool HasCustomerService => true;

    /// <summary>Whether the rules for minors are asked before a payment.</summary>
    protected virtual bool GuardsMinors => false;

    private static List<ShopGiftData> OnSale => ShopOffers.OnSale(RMBShopType.Gift, RMBShopType.Star, RMBShopType.Coin);

    public void OnClickCustomer() =>
        Facade.GetInstance().SendInstanceCommand<Gloabal.PlayerSupportCommand>("OpenURL", AppInfo.GetUrl_ContactService());

    protected override void OnDialogAwake()
    {
        AddClick_Close("btn_close");
        Object.Need("customService").ActiveSelf = HasCustomerService && AppInfo.GetUrl_ContactService().Length > 0;
        Object.Need<Button>("customService/Button").AddClickMethod(OnClickCustomer);
    }

    // A new day brings back packs whose limit was reached. In other hours the rows stay, as the player may be pressing a button of theirs.
    protected override void OnHourBegan()
    {
        ShopOffers.SetLimitCount();
        if (!OnSale.SequenceEqual(listed))
            AddListData();
    }

    /// <summary>Fills all rows again, as a purchase can end one offer and open another.</summary>
    protected virtual void AddListData()
    {
        listed = OnSale;
        foreach (var row in giftItemContent.Children.ToArray())
            row.DestroyNow();
    }

    protected SceneObject AddOffer(Template template, SceneObject parent, ShopGiftData offer)
    {
        var made = template.Make(parent);
        OfferLooks.ShowTerms(made.Need("buttonPanel"), offer,
            () => Checkout.PayDialog(offer, () => this.Alive()?.AddListData(), GuardsMinors));
        return made;
    }
}
