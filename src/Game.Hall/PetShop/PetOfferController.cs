/*
 * Ties a row to its offer: InitData looks the offer up and has SetPicture draw it, and a click
 * opens the subclass's dialog with the callbacks for payment and redrawing attached. InitData must
 * run first, because Price, SetPicture and a click all read Offer, which is null until then.
 */
using ClientDefine;
using Engine;
using KVX;

namespace Review;

/// <summary>A row of the pet shop. It opens the dialog that sells its offer, and reports the result of the purchase to the page.</summary>
public abstract class PetOfferController : BaseBuyerController
{
    /// <summary>
    /// The shop attaches its purchase callbacks once per cell and they read this when they run, so
    /// a reused row gives the price of its present offer.
    /// </summary>
    internal int Price => Offer.price;

    protected PetShopOffer Offer { get; private set; } = null!;

    public void InitData(string id, PetShopGoodsType type)
    {
        Offer = PetShopOffer.Of(id, type);
        SetPicture();
    }

    /// <summary>Shows the offer's present state.</summary>
    public abstract void SetPicture();

    protected abstract BasePetBuyerDialog1 OpenDialog();

    protected virtual void OnItemClick()
    {
        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Yard_ShopGoodsSound);
        var dialog = OpenDialog();
        dialog.SetCallBuy(Offer.CostsStars ? OnBuyByStarResult : OnBuyResult);
        dialog.SetCallRefresh(SetPicture);
    }

    protected override void Created() => Object.Need<Button>("Button").AddClickMethod(OnItemClick, system: false);

    protected T Part<T>(string path) where T : Component => Object.Need<T>("Button/" + path);

    protected void ShowPanel(string name, bool isShown, string? text = null)
    {
        var panel = Object.Need("Button/" + name);
        panel.ActiveSelf = isShown;
        if (text != null)
            panel.GetBelow<Text>()!.Text = text;
    }
}

public sealed class PetCatItemController : PetOfferController
{
    public override void SetPicture()
    {
        Part<Image>("bg").Picture = ResourceManager.GameStore.LoadCatItemBg(GameRule.Cat.GetCatRow(Offer.id)!.petType);
        Part<Image>("catImg").Picture = Offer.picture;
        Part<Text>("namebg/Text").Text = Offer.name;
        // Exactly one of the three panels shows, since IsLocked implies not owned: an unowned cat
        // with Day 5 shows the lock on day 4 and its price from day 5.
        ShowPanel("starPanel", !Offer.IsOwned && !Offer.IsLocked, $"{Offer.price}");
        ShowPanel("lockPanel", Offer.IsLocked, $"第{Offer.Day}天解锁");
        ShowPanel("adoptPanel", Offer.IsOwned);
    }

    protected override BasePetBuyerDialog1 OpenDialog()
    {
        var dialog = DialogManager.Instance.ShowBuyCatDialog();
        dialog.InitData(Offer.id, canBuy: true);
        return dialog;
    }
}
