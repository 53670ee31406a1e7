namespace MatchBoard;

/// <summary>What a piece is, whatever layers it has left.</summary>
public enum PieceKind
{
    None, Colour, Special, Chocolate, Blocker, Drop, BeanJar, Blank, Marshmallow, PackingBox, Strawberry, PassionFruit, Watermelon, FoodBox,
    Snowball, Hat, StorageBox, CandyBox, Cabinet, Lolly, IceShaver, Part,
}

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
    public const int PackingBox = 61, Strawberry = 71, PassionFruit = 101, Watermelon = 111, FirstFoodBox = 121;

    /// <summary>With its doors shut. The first hit opens them, however many of its cells are hit.</summary>
    public const int ShutStorageBox = 1011;

    /// <summary>Effect ids besides the special pieces' own codes and <see cref="Pair"/>.</summary>
    public const int PlainMatch = -1, FlyerHit = 32999;

    /// <summary>The effect ids of two special pieces, as <see cref="Pair"/> makes them.</summary>
    public const int TwoRows = 3131, RowAndFlyer = 3132, RowAndBomb = 3133, RowAndColourBomb = 3134, RowAndColumn = 3135,
        TwoFlyers = 3232, FlyerAndBomb = 3233, FlyerAndColourBomb = 3234, FlyerAndColumn = 3235,
        TwoBombs = 3333, BombAndColourBomb = 3334, BombAndColumn = 3335,
        TwoColourBombs = 3434, ColourBombAndColumn = 3435, TwoColumns = 3535;

    /// <summary>Fruits before the first hit, and a watermelon after it.</summary>
    public const int WholePassionFruit = 102, CutWatermelon = 112, WholeWatermelon = 113;

    /// <summary>Level files name a colour by its place among those in play, up to this one. Greater numbers are codes.</summary>
    public const int LastColourPlace = 5;

    /// <summary>From here on come obstacles, and whatever else no match clears.</summary>
    public const int FirstObstacle = Chocolate;

    /// <summary>The codes under which requirements are shown whose own codes have no picture.</summary>
    private const int ShownStorageBox = 82, ShownCandyBox = 83, ShownCabinet = 84, ShownLolly = 85, ShownIceShaver = 87,
        ShownSnowball = 132, ShownHat = 140;

    /// <summary>The piece of each colour index.</summary>
    public static readonly int[] typelist = [1, 2, 13, 14, 25, 26];

    public static PieceKind KindOf(int code) => code switch
    {
        >= 1 and <= 29 => PieceKind.Colour,
        >= 31 and <= 39 => PieceKind.Special,
        >= 41 and <= 49 => PieceKind.Chocolate,
        Blocker => PieceKind.Blocker,
        Drop => PieceKind.Drop,
        BeanJar => PieceKind.BeanJar,
        Blank => PieceKind.Blank,
        Marshmallow => PieceKind.Marshmallow,
        >= 61 and <= 69 => PieceKind.PackingBox,
        >= 71 and <= 79 => PieceKind.Strawberry,
        CandyBoxPart or Part => PieceKind.Part,
        >= 101 and <= 109 => PieceKind.PassionFruit,
        >= 111 and <= 119 => PieceKind.Watermelon,
        >= 121 and <= 129 => PieceKind.FoodBox,
        >= 131 and <= 139 => PieceKind.Snowball,
        >= 141 and <= 149 => PieceKind.Hat,
        >= 1001 and <= 1019 => PieceKind.StorageBox,
        >= 1021 and <= 1029 => PieceKind.CandyBox,
        Cabinet => PieceKind.Cabinet,
        >= 1041 and <= 1049 => PieceKind.Lolly,
        >= 1051 and <= 1089 => PieceKind.IceShaver,
        _ => PieceKind.None,
    };

    public static bool IsColour(int code) => KindOf(code) == PieceKind.Colour;

    public static bool IsSpecial(int code) => KindOf(code) == PieceKind.Special;

    public static bool IsPart(int code) => code is CandyBoxPart or Part;

    public static bool IsHat(int code) => KindOf(code) == PieceKind.Hat;

    public static bool IsShaver(int code) => KindOf(code) == PieceKind.IceShaver;

    /// <summary>An obstacle of several cells, which stands in its lower left one.</summary>
    public static bool IsLarge(int code) => code >= StorageBox;

    /// <summary>The effect id of two special pieces that are swapped with each other.</summary>
    public static int Pair(int one, int other) => (Math.Min(one, other) * 100) + Math.Max(one, other);

    /// <summary>The way in which an ice shaver reaches out from its anchor.</summary>
    public static Cell ShaverStep(int code) =>
        (code / 10) switch { 105 => new(-1, 0), 106 => new(0, 1), 107 => new(1, 0), _ => new(0, -1) };

    /// <summary>The further cells that an obstacle covers, those off the board included.</summary>
    public static IEnumerable<Cell> PartsOf(int code, Cell anchor) =>
        !IsLarge(code) ? []
        : IsShaver(code) ? Enumerable.Range(1, Math.Max(0, (code % 10) - 1)).Select(step => anchor + (step * ShaverStep(code)))
        : [anchor.Plus(1, 0), anchor.Plus(0, 1), anchor.Plus(1, 1)];

    /// <summary>The code under which a requirement is shown.</summary>
    public static int ShownAs(int code) => code switch
    {
        StorageBox => ShownStorageBox,
        CandyBox => ShownCandyBox,
        Cabinet => ShownCabinet,
        Lolly => ShownLolly,
        IceShaver => ShownIceShaver,
        Snowball => ShownSnowball,
        Hat => ShownHat,
        _ => code,
    };

    public static string LabelOf(int shown) => shown switch
    {
        Chocolate => "巧克力砖",
        Drop => "水滴",
        BeanJar => "糖豆",
        Marshmallow => "棉花糖",
        PackingBox => "包装箱",
        Strawberry => "草莓",
        Ice => "冰层",
        ShownStorageBox => "收纳盒",
        ShownCandyBox => "糖盒",
        ShownCabinet => "调料柜",
        ShownLolly => "雪糕",
        Honey => "蜂蜜",
        PassionFruit => "百香果",
        Watermelon => "西瓜",
        FoodBoxes => "彩色食盒",
        ShownSnowball => "雪球",
        ShownHat => "兔子糖",
        _ => "",
    };

    internal static (Traits Traits, int Layers) NatureOf(int code)
    {
        const Traits inert = Traits.NoMatch, loose = inert | Traits.Spread, solid = inert | Traits.Fix, brittle = solid | Traits.Spread;
        return KindOf(code) switch
        {
            PieceKind.Special => (inert | Traits.Effect, 1),
            PieceKind.Chocolate or PieceKind.CandyBox => (solid, code % 10),
            PieceKind.Part => (code == CandyBoxPart ? solid : brittle, code % 10),
            PieceKind.Blocker or PieceKind.Blank => (solid | Traits.NoDel, 1),
            PieceKind.Drop => (inert | Traits.NoDel, 0),
            PieceKind.BeanJar => (brittle | Traits.NoDel, 1000),
            PieceKind.Marshmallow => (inert, 1),
            PieceKind.PackingBox or PieceKind.Lolly => (brittle, code % 10),
            PieceKind.Strawberry or PieceKind.PassionFruit or PieceKind.Watermelon or PieceKind.Snowball => (loose, code % 10),
            PieceKind.FoodBox => (brittle, 1),
            PieceKind.Hat => (brittle | Traits.NoDel, 23),
            PieceKind.StorageBox => (brittle, code - StorageBox + 1),
            PieceKind.Cabinet => (brittle, 4),
            PieceKind.IceShaver => (brittle, (code % 10) - 1),
            _ => (Traits.None, 1),
        };
    }
}

[Flags]
internal enum Traits { None = 0, Fix = 1, Spread = 2, NoMatch = 4, NoDel = 8, Effect = 16 }
