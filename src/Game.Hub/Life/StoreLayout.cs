using System.Numerics;
using Gloabal;
using static CustomerState;

namespace Davo3VScene;

/// <summary>Where people stand, sit and work in a shop. The scenery is built around these places; their numbers count from 1.</summary>
public sealed class StoreLayout
{
    /// <summary>Places of the first cook; those of the second have <see cref="SecondCook"/> more.</summary>
    public const int Waiting = 1, Machine = 2, Freezer = 3, Serving = 5, SecondCook = 10;

    /// <summary>Places of the clerk at the door, who calls guests in.</summary>
    public const int Door = 21, Shelves = 22, Showcase = 24, Pavement = 25;

    /// <summary>The highest number of a place for pastimes, where guests do something else than eat.</summary>
    public const int EventCount = 16;

    private const float Behind = 1.5f, Before = -1.5f;

    /// <summary>How far before the middle of a seat guests stand before they sit down: beside a chair, but in front of a sofa.</summary>
    private const float BesideChair = 0.49f, BeforeSofa = 1.7f;

    public static readonly StoreLayout Warm = new()
    {
        Bar =
        [
            new(-48.3f, 14.3f, 73), new(-47.3f, 12.2f, 58.6f), new(-45.6f, 10.3f, 45), new(-43.9f, 8.9f, 33),
            new(-41.7f, 8, 12), new(-39.6f, 7.7f, 0), new(-37.5f, 7.7f, 0), new(-35.5f, 7.7f, 0),
        ],
        PickUp = new(-43.8f, 4.75f, 12.8f),
        Seats =
        [
            .. Table(-89.76f, -1.86f, Behind), .. Table(-89.76f, -5.94f, Before), .. Table(-89.76f, -11.72f, Behind),
            .. Table(-89.76f, -15.8f, Before),
            .. Table(-71.6f, -1.85f, Behind), .. Table(-71.6f, -7.87f, Behind), .. Table(-71.4f, -14.68f, Behind),
            .. Table(-58.6f, -1.85f, Behind), .. Table(-58.6f, -7.87f, Behind), .. Table(-58.8f, -14.68f, Behind),
            .. HighTable(-72.04f), .. HighTable(-83.06f),
        ],
        Events = new()
        {
            [1] = new(-86.3f, 17.2f, -45), [2] = new(-89.5f, 10.5f, 0), [3] = new(-87, 11.5f, -25), [4] = new(-84, 13, -50),
            [5] = new(-60.9f, 15.7f, 0), [6] = new(-59.6f, 12, 0), [7] = new(-78.5f, 16, 0), [8] = new(-68, 16, 0),
            [9] = new(-37.3f, 6, 0), [10] = new(-33, 6, 0),
            [11] = new(-33, 1, 150), [12] = new(-42, -1, 120), [13] = new(-44, -13, 90),
            [14] = new(-57, 15.7f), [15] = new(-77, 8), [16] = new(-45, 4),
        },
        OpenEvents = [4, 5, 9, 10, 14, 15, 16],
        Pastimes = [PlayPiano, LookPiano, PlayArcGame, LookArcGame, LookOrder, LookCatTree],
        Clerks = new()
        {
            [1] = new(-38.4f, 14.7f, 180), [2] = new(-41.3f, 16.6f, 0), [5] = new(-43.1f, 16.2f, 240),
            [11] = new(-34.7f, 14.7f, 180), [12] = new(-32.3f, 16.6f, 0), [15] = new(-42, 14, 240),
            [Door] = new(-50.44f, 17.55f, 250), [Shelves] = new(-78.5f, 16, 180), [Showcase] = new(-33, 6, 250),
            [Pavement] = new(-54, 34, 270),
        },
        Furniture = new()
        {
            [3] = new() { Events = [11, 12, 13] },
            [4] = new(2, "zhuoyi4", 15, 16), [5] = new(2, "zhuoyi5", 17, 18), [6] = new(2, "zhuoyi6", 9, 10),
            [7] = new(2, "zhuoyi7", 11, 12), [8] = new(2, "zhuoyi8", 19, 20), [9] = new(2, "zhuoyi9", 13, 14),
            [11] = new(2, "shafa_position11", 2, 4), [12] = new(2, "shafa_position12", 6, 8),
            [29] = new(2, "shafa_position29", 1, 3), [30] = new(2, "shafa_position30", 5, 7),
            [19] = new(1, "zhuoyi19", 21, 22), [20] = new(1, "zhuoyi20", 23, 24),
            [15] = new() { Events = [1, 2, 3, 4], Lure = PlayPiano },
            [17] = new() { Events = [7], Blocker = "zhijia" },
            [31] = new() { Events = [5, 6], Lure = PlayArcGame, Blocker = "youxiji" },
        },
    };

    public static readonly StoreLayout Cold = new()
    {
        Bar = [.. Enumerable.Range(0, 8).Select(i => new Spot(-69 - (2.5f * i), 8, 0))],
        PickUp = new(-70, 5.5f, 10.6f),
        Seats =
        [
            .. Table(-89.9f, -2.15f, Behind, BeforeSofa), .. Table(-89.9f, -8.88f, Behind, BeforeSofa),
            .. Table(-89.9f, -15.64f, Before, BeforeSofa),
            .. Table(-71.42f, -2.45f, Behind), .. Table(-71.42f, -8.88f, Behind), .. Table(-71.42f, -14.96f, Before),
            .. Table(-56.84f, -2.45f, Behind), .. Table(-56.84f, -8.88f, Behind), .. Table(-56.84f, -14.96f, Before),
            Stool(-51.91f, -49.76f), Stool(-47.61f, -49.76f), Stool(-43.37f, -45.46f),
        ],
        Events = new()
        {
            [5] = new(-36.4f, 15.5f, 0), [6] = new(-33.7f, 15.5f, 0),
            [7] = new(-35.2f, 12.3f, 0), [9] = new(-84.8f, 7.5f, 0), [10] = new(-79.6f, 7.5f, 0),
            [11] = new(-43, 0, 135), [12] = new(-43, -8, 90), [13] = new(-43, -14, 90),
            [14] = new(-63, 15.7f, 0), [15] = new(-77, 8, 0), [16] = new(-45, 4, 0),
        },
        OpenEvents = [7, 14, 15, 16],
        Pastimes = [PlayArcGame_2, LookArcGame_2, LookOrder, LookCatTree],
        Clerks = new()
        {
            [1] = new(-75.5f, 15, 180), [2] = new(-73.8f, 16.2f, 0), [3] = new(-78.8f, 16.2f, 0), [5] = new(-70.5f, 14, 120),
            [11] = new(-85, 15, 180), [12] = new(-90.5f, 16, 0), [13] = new(-83, 16.2f, 0), [15] = new(-86.5f, 14, 180),
            [Door] = new(-63, 17.4f, 90), [Pavement] = new(-60, 34, 90),
        },
        Furniture = new()
        {
            [203] = new() { Events = [11, 12, 13] },
            [204] = new(2, "zhuoyi4", 13, 14), [205] = new(1, "zhuoyi5", 16), [206] = new(2, "zhuoyi6", 7, 8),
            [207] = new(1, "zhuoyi7", 9), [208] = new(1, "zhuoyi8", 18), [209] = new(1, "zhuoyi9", 11),
            [211] = new(2, "geduan10", 15, 17), [212] = new(2, "geduan10", 10, 12),
            [215] = new(1, "zhuoyi15", 2), [216] = new(1, "zhuoyi16", 4), [217] = new(1, "zhuoyi17", 6),
            [219] = new(0, "caidanpai"), [220] = new(3, "zhuoyi19", 19, 20, 21),
            [225] = new(0, "pingfeng"), [229] = new(3, "changshafa", 1, 3, 5),
            [230] = new() { IsPlatform = true },
            [231] = new() { Events = [5, 6, 7], Lure = PlayArcGame_2, Blocker = "youxiji" },
        },
    };

    /// <summary>The tea shop has the room of the warm one. No furniture is made for it yet, so its seats stay missing.</summary>
    public static readonly StoreLayout Tea = new()
    {
        Bar = Warm.Bar,
        PickUp = Warm.PickUp,
        Seats =
        [
            .. Table(-90.41f, -2.1f, Behind), .. Table(-90.41f, -6.12f, Before),
            .. Table(-90.41f, -11.44f, Behind), .. Table(-90.41f, -15.46f, Before),
            .. OpenTable(-72.19f, -2.5f, -2.6f), .. OpenTable(-72.19f, -15.12f, 2.6f),
            .. OpenTable(-56.8f, -2.5f, -2.6f), .. OpenTable(-56.8f, -15.12f, 2.6f),
            .. Table(-38.95f, -2.21f, Behind), .. Table(-38.95f, -8.83f, Behind), .. Table(-38.95f, -15.5f, Behind),
        ],
        Events = Warm.Events,
        OpenEvents = [1, 2, 3, 4, 7, 8, 14, 15, 16],
        Pastimes = [PlayArcGame, LookArcGame, LookOrder, LookCatTree],
        Clerks = Warm.Clerks.ToDictionary(
            place => place.Key is Serving or Serving + SecondCook ? place.Key - Serving + Freezer : place.Key, place => place.Value),
    };

    private static readonly StoreLayout unbuilt = new();

    /// <summary>
    /// Where guests wait who find no place at the bar or no seat, within a few steps. Those who have just come in wait at the first place.
    /// </summary>
    public static IReadOnlyList<Spot> Lobby { get; } = [new(-58, 7), new(-68, 7), new(-78, -10)];

    public IReadOnlyList<Spot> Bar { get; init; } = [];

    /// <summary>Where dishes are put on the bar.</summary>
    public Vector3 PickUp { get; init; }

    /// <summary>The seats. Each two that follow each other belong to one table.</summary>
    public IReadOnlyList<Seat> Seats { get; init; } = [];

    /// <summary>
    /// The places for pastimes, by their numbers. <see cref="CustomerCyc3D.GetEmptyEvent"/> says what is done at each. All but
    /// <see cref="OpenEvents"/> need furniture.
    /// </summary>
    public Dictionary<int, Spot> Events { get; init; } = [];

    /// <summary>The places for pastimes that need no furniture.</summary>
    public int[] OpenEvents { get; init; } = [];

    /// <summary>The pastimes that this shop can offer, once the furniture for them is there.</summary>
    public CustomerState[] Pastimes { get; init; } = [];

    /// <summary>The places of the staff, by the numbers above.</summary>
    public Dictionary<int, Spot> Clerks { get; init; } = [];

    /// <summary>
    /// What a piece of furniture provides for guests, by the number of its place. So <c>[4] = new(2, "zhuoyi4", 15, 16)</c> is a table with
    /// the seats 15 and 16. It lets two more guests into the shop, and everybody walks around its obstacle "zhuoyi4".
    /// </summary>
    public Dictionary<int, Furnishing> Furniture { get; init; } = [];

    public static StoreLayout Of(ShopType shop) => shop switch
    {
        ShopType.Zodizi => Warm,
        ShopType.Cold => Cold,
        ShopType.MilkTea => Tea,
        _ => unbuilt,
    };

    private static Seat[] Table(float x, float z, float from, float ahead = BesideChair)
    {
        var coins = new Vector3(x + 3.2f, 3.6f, z - 1);
        return [Chair(x, 1), Chair(x + 6.4f, -1)];

        Seat Chair(float at, int way) =>
            new(new(at, z, 90 * way), new(at + (ahead * way), Spot.Floor, z + from), new(at + (2.27f * way), 3.58f, z + 0.3f), coins);
    }

    /// <summary>Two chairs that are turned towards the player.</summary>
    private static Seat[] OpenTable(float x, float z, float coinsZ)
    {
        var coins = new Vector3(x + 2.7f, 3.65f, z + coinsZ);
        return [Chair(x, 1), Chair(x + 5.2f, -1)];

        Seat Chair(float at, int way) => new(
            new(at, z, 180 - (55 * way)), new(at + (0.49f * way), Spot.Floor, z + Before),
            new(at + (1.64f * way), 3.65f, z - 1.15f), coins);
    }

    /// <summary>Two stools at a table so small that one guest has it alone.</summary>
    private static Seat[] HighTable(float x)
    {
        const float Z = 17.77f;
        var plate = new Vector3(x + 1.76f, 4.61f, Z + 1);
        var coins = new Vector3(x + 1.76f, 4.63f, Z + 2);
        return [High(x, 1), High(x + 3.52f, -1)];

        Seat High(float at, int way) =>
            new(new(new Vector3(at, 1.35f, Z), 55 * way), new(at + (1.27f * way), Spot.Floor, Z - 0.94f), plate, coins, TakesTable: true);
    }

    private static Seat Stool(float x, float coinsX) =>
        new(new(new Vector3(x, 1.65f, 16.71f), 0), new(x - 1.65f, 0.85f, 17.21f), new(x, 4.73f, 18.71f), new(coinsX, 4.75f, 20.21f));
}

/// <param name="Beside">Where a guest stands before getting onto the seat.</param>
/// <param name="Coins">Where the coins lie on the seat's table.</param>
/// <param name="TakesTable">Whether the other seat of the table stays empty while this one is taken.</param>
public sealed record Seat(Spot Spot, Vector3 Beside, Vector3 Plate, Vector3 Coins, bool TakesTable = false)
{
    public bool IsHigh => Spot.Place.Y > Spot.Floor;

    /// <summary>The side from which a guest gets onto the seat: 1 for its right, 2 for its left.</summary>
    public int Side => MathF.IEEERemainder(Spot.Facing(Spot.Place, Beside).Yaw!.Value - Spot.Yaw!.Value, 360) > 0 ? 1 : 2;

    /// <summary>Beside the seat, half turned to it.</summary>
    public Spot Approach => new(Beside, Spot.Yaw + (Side == 1 ? -45 : 45));
}

/// <param name="Guests">How many more guests the shop can hold with this piece.</param>
/// <param name="Blocker">The name of the obstacle that people have to walk around.</param>
/// <param name="Seats">The numbers of the seats that this piece makes available.</param>
public sealed record Furnishing(int Guests = 0, string? Blocker = null, params int[] Seats)
{
    /// <summary>The numbers of the places for pastimes that this piece makes available.</summary>
    public int[] Events { get; init; } = [];

    /// <summary>The pastime to which this piece tempts guests before they leave.</summary>
    public CustomerState Lure { get; init; }

    /// <summary>Whether this piece is the platform, which has a floor of its own.</summary>
    public bool IsPlatform { get; init; }
}
