public sealed partial class DialogManager
{
    public Review.GameShopDialog ShowGameShopDialog() => _NewDialog_TopMode<Review.GameShopDialog>("Prefabs/GameShop/GameShopDialog");

    public Review.GameShopDialog1 ShowGameShopDialog1() => _NewDialog_TopMode<Review.GameShopDialog1>("Prefabs/GameShop/v2/GameShopDialog");
}
