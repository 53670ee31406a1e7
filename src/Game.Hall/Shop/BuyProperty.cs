using ClientDefine;
using Engine;
using KVX;

public sealed partial class DialogManager
{
    public Review.BuyProperty ShowBuyPropertyDialog() => _NewDialog<Review.BuyProperty>("Prefabs/BuyProperty/BuyProperty");
}

namespace Review
{
    /// <summary>Lets the player stand the house a round of any zodizi. The till gets what it costs on the menu.</summary>
    public sealed class BuyProperty : Zodizi.BaseDialog
    {
        protected override void OnDialogAwake() => AddClick_Close("btn_close");

        protected override void OnDialogStart()
        {
            var rounds = ResourceManager.Instance.ZodiziEditData!.datas
                .Join(ShopOffers.OnSale(RMBShopType.Coin), drink => drink.id, offer => offer.productId, (drink, offer) => (drink, offer)).ToList();
            Object.Need<ListView>("list").Show(rounds.Count, row =>
            {
                var (drink, offer) = rounds[row.Index];
                row.Object.Draw("img", ResourceManager.GameStore.LoadZodiziPicture(drink.id));
                row.Object.Write("countText", drink.name);
                row.Object.Write("Text", $"入账{offer.rewardNums[0]}金币");
                OfferLooks.ShowTerms(row.Object.Need("buttonPanel"), offer, () => Checkout.PayPack(offer));
            });
        }
    }
}
