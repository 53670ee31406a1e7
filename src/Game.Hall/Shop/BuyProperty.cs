/*
 * Matches the coin offers on sale with the drinks by productId, shows a row for each pair and
 * sends a tap on its button to the payment dialog. The list is built once, when the dialog starts.
 */
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using static Definition.Store;

namespace Review;

/// <summary>Lets the player buy a round of drinks for all customers. The shop earns their price on the menu.</summary>
public sealed class BuyProperty : Zodizi.BaseDialog
{
    protected override void OnDialogAwake() => AddClick_Close("btn_close");

    protected override void OnDialogStart()
    {
        // The join drops drinks without an offer and offers that match no drink. It keeps the
        // order of the drinks, and a drink with two offers gets two rows.
        var rounds = ResourceManager.Instance.ZodiziEditData!.datas
            .Join(ShopOffers.OnSale(RMBShopType.Coin), drink => drink.id,
                offer => offer.productId, (drink, offer) => (drink, offer)).ToList();
        Object.Need<ListView>("list")
            .Show(rounds.Count, row => SetItemPicture(row.Object, rounds[row.Index].drink, rounds[row.Index].offer));
    }

    private static void SetItemPicture(SceneObject row, ZodiziProperty drink, ShopGiftData offer)
    {
        row.Draw("img", ResourceManager.GameStore.LoadZodiziPicture(drink.id));
        row.Write("countText", drink.name);
        row.Write("Text", $"入账{offer.rewardNums[0]}金币");
        OfferLooks.ShowTerms(row.Need("buttonPanel"), offer, () => Checkout.PayDialog(offer));
    }
}
