using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;

namespace Dialog3D;

/// <summary>Fills the looks that the dialogs of the hub share.</summary>
public static class HubLooks
{
    /// <summary>The outline of the times on shopping cards.</summary>
    public static readonly IReadOnlyDictionary<GoodsSmallType, SKColor> CargoColours = new Dictionary<GoodsSmallType, SKColor>
    {
        [GoodsSmallType.PrimaryMaterial] = 0xffbb5605,
        [GoodsSmallType.SecondaryMaterial] = 0xff38598b,
        [GoodsSmallType.CollocationMaterial] = 0xff3b6d3f,
        [GoodsSmallType.Other] = 0xff67516c,
        [GoodsSmallType.All] = 0xff1396c1,
        [GoodsSmallType.AllHighQuality] = 0xff8617c6,
        [GoodsSmallType.AllNormalQuality] = 0xff7f552f,
    };

    /// <summary>For "hub-progress"; without a text of its own it shows both numbers.</summary>
    public static void ShowProgress(this SceneObject bar, long count, long goal, string? words = null)
    {
        bar.Need<Image>("Fill").FillAmount = goal > 0 ? Math.Clamp((float)count / goal, 0, 1) : 0;
        bar.Need<Text>("Text").Text = words ?? TextOfProgress(count, goal);
    }

    /// <summary>Both numbers. Those of gold soon grow too long for their place, and are shortened as amounts are.</summary>
    public static string TextOfProgress(long count, long goal)
    {
        const long Longest = 99_999;
        return goal <= Longest ? $"{count}/{goal}" : $"{MoneyCostOutput.ToText(count)}/{MoneyCostOutput.ToText(goal)}";
    }

    /// <summary>For "hub-goods".</summary>
    public static void ShowGoods(this SceneObject slot, GoodsBigType type, string id, long count)
    {
        slot.Need<Image>("img").Picture = Rule.LoadGoodsSpriteById(type, id);
        slot.Need<Text>("num").Text = "x" + MoneyCostOutput.ToCountText(count);
        slot.Find("CardTime")?.ShowCardTime(type, id);
    }

    /// <summary>For the template "GoodsCard": what some goods are, and how many of them the player has.</summary>
    public static void ShowGoodsCard(this SceneObject card, GoodsBigType type, string id, long count)
    {
        card.ShowGoodsCard(type, Rule.GetGoodsDetailInfo((int)type, id), count, ProxyCollection.bagProxy.CountPieces(type, id));
        card.Need<Image>("slot/icon").Tint = TintedAdorn.TintOf(type, id);

        // The table of decorations has no texts.
        if (type == GoodsBigType.Adorn)
            card.Need<Text>("description").Text = "做甜点的时候，用它来装饰";
        if (KVX.Rule.WareUses.Describe(type, id) is { Length: > 0 } use)
            card.Need<Text>("description").Text += $"\n{use}";
        if (type == GoodsBigType.GiftBox)
            card.Need<Text>("description").Text += $"\n内有：{ListContents(id)}";

        if (type == GoodsBigType.Goods && BagProxy.GivesPower((GoodsType)Cell.Number(id)))
            card.Need<Text>("owned").Text = $"当前体力{MoneyCostOutput.ToCountText(KVX.Rule.SceneNews.CountPower())}";

        if (type == GoodsBigType.Goods && BagProxy.WorksAtOnce((GoodsType)Cell.Number(id)))
            card.Need<Text>("owned").Text = "一到手就用上";

        card.Need("slot/CardTime").ShowCardTime(type, id);
    }

    private static string ListContents(string box) => string.Join("、", KVX.Rule.Gift.ContentsOf(box)
        .Select(goods => $"{Rule.GetGoodsDetailInfo((int)goods.type, goods.id).name}×{MoneyCostOutput.ToText(goods.num)}"));

    /// <summary>Leaves the time of a shopping card to the caller.</summary>
    public static void ShowGoodsCard(this SceneObject card, GoodsBigType type, Rule.GoodsDetailInfo goods, long count, long owned)
    {
        card.Need<Image>("slot/icon").Picture = Rule.LoadGoodsIcon(type, goods.spriteName);
        card.Need<Text>("title").Text = count > 1 ? $"{goods.name} ( x{count} )" : goods.name;
        card.Need<Text>("description").Text = goods.description;
        card.Need<Text>("owned").Text = $"当前拥有{MoneyCostOutput.ToCountText(owned)}个";
    }

    /// <summary>For "hub-card-time": how long the lorry of a shopping card is away. Other goods have no such badge.</summary>
    public static void ShowCardTime(this SceneObject badge, GoodsBigType type, string id, string minuteUnit = "分钟")
    {
        var card = type == GoodsBigType.ShoppingCard ? ProxyCollection.shoppingCardSourceProxy.GetData(id) : null;
        badge.ActiveSelf = card != null;
        if (card != null)
            badge.Get<Text>()!.ShowCardTime(card.time, (GoodsSmallType)card.outputType, minuteUnit);
    }

    public static void ShowCardTime(this Text badge, int seconds, GoodsSmallType cargo, string minuteUnit = "分钟")
    {
        TimeHelper.SecondToHour(seconds, out int hours, out int minutes, out _);
        badge.Text = hours > 0 ? hours + "小时" : Math.Max(1, minutes) + minuteUnit;
        badge.Outline = ColourOf(cargo);
    }

    /// <summary>Goods without a grade have no badge.</summary>
    public static void ShowQuality(this Image badge, int quality)
    {
        badge.Object.ActiveSelf = quality > 0;
        if (quality < 1)
            return;

        badge.Picture = Rule.LoadQualitySprite($"{quality}");
        Rule.AddShiny(badge.Object, quality);
    }

    /// <summary>Upgrade materials have no colour of their own, and take the plainest.</summary>
    public static SKColor ColourOf(GoodsSmallType cargo) =>
        CargoColours.GetValueOrDefault(cargo, CargoColours[GoodsSmallType.AllNormalQuality]);
}
