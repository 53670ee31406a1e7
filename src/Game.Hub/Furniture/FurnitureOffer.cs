using Dialog3D;
using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>
/// The button in the place of 确定 while a piece is tried that the player hasn't got. It says what the piece costs and buys it, or tells
/// where else it is sold.
/// </summary>
public sealed class FurnitureOffer(Button button)
{
    private readonly Image icon = button.Object.Need<Image>("icon");
    private readonly Text label = button.Object.Need<Text>("Text");

    public void Show(HousePuttingOutput piece, Action buy)
    {
        button.Clicked.Clear();
        if (!piece.needBuy || piece.moneyList is not [var price, ..])
            return;

        icon.Picture = Gloabal.Rule.LoadGoodsIcon(GoodsBigType.Money, $"{price.type:D}");
        icon.IsOn = !piece.isFromShop;
        label.Text = piece.isFromShop ? "杂货铺有售" : $"{price.priceText} 买下";
        TurningPrice.Of(button).Show(price.type);
        button.Clicked.Add(piece.isFromShop ? () => ShowTipCommand.Show("这件在杂货铺里，用兑奖券换") : buy);
    }
}
