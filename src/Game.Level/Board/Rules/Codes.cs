namespace MatchBoard;

/// <summary>The numbers of pieces and effects. Layered obstacles carry their remaining hits in the last digit.</summary>
public static class Codes
{
    public const int Empty = -1;
    public const int RabbitCandy = 26;

    public const int RowClearer = 31, Flyer = 32, Bomb = 33, ColourBomb = 34, ColumnClearer = 35;

    /// <summary>Exist only while a colour bomb goes off together with another special piece.</summary>
    public const int SpentColourBomb = 37, BombFlash = 38, LoneFlyer = 39;

    public const int Chocolate = 41, Blocker = 51, Drop = 52, BeanJar = 53, Blank = 54, Marshmallow = 55, Ice = 81, Honey = 86;
    public const int CandyBoxPart = 98, Part = 99, FoodBoxes = 120, Snowball = 131, Hat = 143;
    public const int StorageBox = 1001, CandyBox = 1021, Cabinet = 1034, Lolly = 1045, IceShaver = 1050;

    /// <summary>Effect ids besides the special pieces' own codes and <see cref="Pair"/>.</summary>
    public const int PlainMatch = -1, FlyerHit = 32999, TwoBombs = 3333, TwoColourBombs = 3434;

    /// <summary>The piece of each colour index.</summary>
    public static readonly int[] typelist = [1, 2, 13, 14, 25, 26];

    public static bool IsColour(int code) => code is >= 1 and <= 29;

    public static bool IsSpecial(int code) => code is >= 31 and <= 39;

    public static bool IsPart(int code) => code is CandyBoxPart or Part;

    public static bool IsHat(int code) => code is >= 141 and <= 149;

    public static bool IsShaver(int code) => code is >= 1051 and <= 1089;

    /// <summary>The effect id of two special pieces that are swapped with each other.</summary>
    public static int Pair(int one, int other) => (Math.Min(one, other) * 100) + Math.Max(one, other);

    /// <summary>The way in which an ice shaver reaches out from its anchor.</summary>
    public static Cell ShaverStep(int code) =>
        (code / 10) switch { 105 => new(-1, 0), 106 => new(0, 1), 107 => new(1, 0), _ => new(0, -1) };

    /// <summary>The further cells that an obstacle covers, those off the board included.</summary>
    public static IEnumerable<Cell> PartsOf(int code, Cell anchor) =>
        code <= 1000 ? []
        : IsShaver(code) ? Enumerable.Range(1, Math.Max(0, (code % 10) - 1)).Select(step => anchor + (step * ShaverStep(code)))
        : [anchor.Plus(1, 0), anchor.Plus(0, 1), anchor.Plus(1, 1)];

    /// <summary>The code under which a requirement is shown.</summary>
    public static int ShownAs(int code) => code switch
    {
        StorageBox => 82,
        CandyBox => 83,
        Cabinet => 84,
        Lolly => 85,
        IceShaver => 87,
        Snowball => 132,
        Hat => 140,
        _ => code,
    };

    public static string LabelOf(int shown) => shown switch
    {
        41 => "巧克力砖",
        52 => "水滴",
        53 => "糖豆",
        55 => "棉花糖",
        61 => "包装箱",
        71 => "草莓",
        81 => "冰层",
        82 => "收纳盒",
        83 => "糖盒",
        84 => "调料柜",
        85 => "雪糕",
        86 => "蜂蜜",
        101 => "百香果",
        111 => "西瓜",
        120 => "彩色食盒",
        132 => "雪球",
        140 => "兔子糖",
        _ => "",
    };

    internal static (Traits Traits, int Layers) NatureOf(int code)
    {
        const Traits inert = Traits.NoMatch, loose = inert | Traits.Spread, solid = inert | Traits.Fix, brittle = solid | Traits.Spread;
        return code switch
        {
            >= 31 and <= 39 => (inert | Traits.Effect, 1),
            >= 41 and <= 49 or CandyBoxPart or >= 1021 and <= 1029 => (solid, code % 10),
            Blocker or Blank => (solid | Traits.NoDel, 1),
            Drop => (inert | Traits.NoDel, 0),
            BeanJar => (brittle | Traits.NoDel, 1000),
            Marshmallow => (inert, 1),
            >= 61 and <= 69 or Part or >= 1041 and <= 1049 => (brittle, code % 10),
            >= 71 and <= 79 or >= 101 and <= 109 or >= 111 and <= 119 or >= 131 and <= 139 => (loose, code % 10),
            >= 121 and <= 129 => (brittle, 1),
            >= 141 and <= 149 => (brittle | Traits.NoDel, 23),
            >= 1001 and <= 1019 => (brittle, code - 1000),
            Cabinet => (brittle, 4),
            >= 1051 and <= 1089 => (brittle, (code % 10) - 1),
            _ => (Traits.None, 1),
        };
    }
}

[Flags]
internal enum Traits { None = 0, Fix = 1, Spread = 2, NoMatch = 4, NoDel = 8, Effect = 16 }
