using ClientDefine;
using Engine;
using QVFW;

namespace Review;

/// <summary>
/// A reward: a kind of thing, its id and a count. Each source of rewards has its own numbers for the kinds; an unknown number gives a null
/// ware.
/// </summary>
internal readonly record struct Reward(Ware? Ware, string Id, int Count)
{
    /// <summary>Whether this is half an hour of endless power, and not a whole hour.</summary>
    public bool IsHalfAnHour => Ware == Ware.EndlessPower && Id == "1";

    public Picture? Picture => Ware?.PictureOf(Id);

    public string Name => Ware?.NameOf(Id) ?? "";

    /// <summary>What the player can do with it; empty for money, which everybody knows.</summary>
    public string Use => Ware?.UseOf(Id) ?? "";

    public void Give() => Ware?.Give(Id, Count);

    /// <param name="times">The sign before the count.</param>
    public string Amount(string times) =>
        IsHalfAnHour ? "0.5h"
        : Ware == Ware.EndlessPower ? "1 h"
        : $"{times}{Count}";

    /// <summary>Reads a reward written as "row_count", with a row of the mail rewards.</summary>
    public static Reward OfMail(string text, char separator = '_')
    {
        string[] parts = ThisFunction.SplitTrim(text, separator);
        var (ware, id) = Ware.OfMail(parts.FirstOrDefault(""));
        return new(ware, id, Cell.Number(parts.ElementAtOrDefault(1)));
    }

    public static Reward OfMasterChallenge(string text) =>
        Read(
            text,
            kind => kind switch { -1 => Ware.MasterBox, 1 => Ware.Coin, 2 => Ware.CatFood, 3 => Ware.Snack, 4 => Ware.Goods, _ => null });

    public static Reward OfDay(string text) => Read(text, kind => kind switch
    {
        1 => Ware.Star,
        2 => Ware.Coin,
        3 => Ware.CatFood,
        4 => Ware.Snack,
        5 => Ware.Goods,
        6 => Ware.Clean,
        _ => null,
    });

    /// <summary>Reads a reward written as "kind_id", which is one piece, or for money as "kind_amount".</summary>
    public static Reward OfDayGoods(string text)
    {
        var reward = OfDay(text);
        bool isMoney = reward.Ware == Ware.Coin || reward.Ware == Ware.Star;
        return !isMoney && ThisFunction.SplitTrim(text, '_') is [_, var id] ? reward with { Id = id, Count = 1 } : reward;
    }

    public static Reward OfAdvert(string text) =>
        Read(text, kind => kind switch { 1 => Ware.Bottle, 2 => Ware.Crop, 3 => Ware.Bait, 4 => Ware.Snack, _ => null });

    public static Reward OfPetShopBox(int type, string code, int count) =>
        new(type switch { GameRule.Cat.FoodInBox => Ware.CatFood, GameRule.Cat.SnacksInBox => Ware.Snack, _ => null }, code, count);

    /// <summary>Reads a toy written as "kind_id". Toys come one at a time.</summary>
    public static Reward OfToy(string text)
    {
        string[] parts = ThisFunction.SplitTrim(text, '_');
        var ware = (ShopDayGiftType)Cell.Number(parts.FirstOrDefault()) switch
        {
            ShopDayGiftType.toy => Ware.Toy,
            (>= ShopDayGiftType.Translator and <= ShopDayGiftType.TV) or ShopDayGiftType.FlowerBox => Ware.SpecialToy,
            _ => null,
        };
        return new(ware, parts.ElementAtOrDefault(1) ?? "", 1);
    }

    /// <summary>Reads "kind_id_count", or "kind_count" of what has no id.</summary>
    private static Reward Read(string text, Func<int, Ware?> wareOf) => ThisFunction.SplitTrim(text, '_') switch
    {
        [var kind, var id, var count, ..] => new(wareOf(Cell.Number(kind)), id, Cell.Number(count)),
        [var kind, var count] => new(wareOf(Cell.Number(kind)), "", Cell.Number(count)),
        _ => new(null, "", 1),
    };
}
