using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using SkiaSharp;
using Rule = Gloabal.Rule;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

/// <summary>The shelves of the goods shop, three offers to a board.</summary>
public sealed class ShopGoodsScrollAdapter : OfferAdapter
{
    public const int Columns = 3;

    /// <summary>Decorations that are white until the kitchen tints them; on the shelf they are drawn black.</summary>
    public static readonly IReadOnlySet<string> BIdList = (
        "1026,1028,1033,1044,1045,1046,1047,1048,1049,1050,1051,1052,1053,1054,1055,1056,1057,1058,1059,1060,1062,1063,1064,1065,1066,"
        + "1067,1068,1069,1070,1071,2007,2008,2009,2010,2011,2012,2013,2015,2016,2017,2018,2019,2020,2021,2054,2055,3023,3024,3025,3026,"
        + "3027,3028,3029,3030,3031,3037,3038").Split(',').ToHashSet();

    /// <summary>How large the picture of clothes is, below which stands what they do for a cat.</summary>
    private const float SizeAboveBonuses = 0.74f;

    private static readonly string[] shelfPieces = ["left", "centre", "right"];

    protected override string StampOfBought => "已购买";

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        foreach (var (column, piece) in shelfPieces.Index())
            itemView.Need(piece).ActiveSelf = column == position % Columns;

        return base.GetView(position, itemView);
    }

    protected override void Fill(SceneObject content, GoodsViewData goods)
    {
        bool isGraded = goods.goodsType is GoodsBigType.Cat or GoodsBigType.Waiter or GoodsBigType.FoodMenu or GoodsBigType.CatCloth;
        string ground = goods.goodsType switch { GoodsBigType.Cat => "c", GoodsBigType.Waiter => "p", _ => "" };
        content.Need<Image>("bg").Picture = isGraded ? Rule.LoadQualityBGSprite(ground + goods.quality) : Rule.Load("Shop/", "tray");
        content.Need<Image>("quality").ShowQuality(isGraded ? goods.quality : 0);

        var picture = content.Need<Image>("img");
        picture.Picture = goods.imgSprite;
        picture.Tint = goods.goodsType == GoodsBigType.Adorn && BIdList.Contains(goods.id) ? SKColors.Black : SKColors.White;
        content.Need<Text>("label").Text = isGraded ? "" : goods.qualityStr;

        bool isCloth = goods.goodsType == GoodsBigType.CatCloth;
        picture.Object.LocalScale = new Vector3(isCloth ? SizeAboveBonuses : 1);
        content.Need<Text>("bonuses").Text = isCloth && goods.IsForSale ? ClothBonuses.InOneLine(goods.id) : "";
        content.Need<Text>("count").Text = !isCloth && goods.count > 1 ? "x" + goods.count : "";
        content.Need<Text>("owned").Text = TellOwned(goods);
        SetTime(content.Need("CardTime"), goods);
        content.Need("ad").ActiveSelf = goods is { isAD: true, IsForSale: true };
        content.Need("reddot").ActiveSelf = goods is { goodsType: GoodsBigType.GiftBox, IsForSale: true };
    }

    /// <summary>How many the player has of what is kept for good and can be had several times.</summary>
    private static string TellOwned(GoodsViewData goods)
    {
        bool isKept = goods is { IsForSale: true, goodsType: GoodsBigType.CatCloth or GoodsBigType.CatToy or GoodsBigType.Furniture };
        long owned = isKept ? ProxyCollection.bagProxy.CountPieces(goods.goodsType, goods.id) : 0;
        return owned > 0 ? $"已有{owned}" : "";
    }

    /// <summary>Shows how long the lorry of a shopping card is away; other goods have no time.</summary>
    public static void SetTime(SceneObject badge, GoodsViewData goods) => badge.ShowCardTime(goods.goodsType, goods.id, minuteUnit: "分");

    protected override void SavePurchase(GoodsViewData goods) => GoodsShop.BuyGoodsShopData((int)goods.shopType, goods.place);

    protected override void Announce(GoodsViewData goods)
    {
        SendNotification(Define.Notify.GoodsShop_Buy, goods, "TypeUI");
        Task.MakeStatistics(TaskType.Count_BuyInShop, 1);
    }
}
