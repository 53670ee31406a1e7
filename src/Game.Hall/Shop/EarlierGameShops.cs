// Older versions of the shop for stars and gift packs. The game doesn't open them any more.
public static class EarlierGameShopEntries
{
    extension(DialogManager dialogs)
    {
        public Review.GameShopDialog ShowGameShopDialog() =>
            dialogs._NewDialog_TopMode<Review.GameShopDialog>("Prefabs/GameShop/GameShopDialog");

        public Review.GameShopDialog1 ShowGameShopDialog1() =>
            dialogs._NewDialog_TopMode<Review.GameShopDialog1>("Prefabs/GameShop/v2/GameShopDialog");
    }
}
