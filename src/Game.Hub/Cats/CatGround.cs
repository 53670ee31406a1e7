using System.Numerics;
using Engine;
using Gloabal;
using KVX;

namespace Davo3VScene;

/// <summary>The floor of the cats: where they stroll on each side of the flap, and what they walk around.</summary>
public sealed class CatGround(CatCyc3D director)
{
    /// <summary>As a coordinate for <see cref="GetStoreCatPosition"/>: a random one.</summary>
    public const float Any = -99;

    /// <summary>The x of the wall. The yard lies to the right of it.</summary>
    public const float WallX = -26.4f;

    public const string CafeArea = "cat", YardArea = "catYardArea", BothSides = CafeArea + "," + YardArea;

    private const int Tries = 50, CatsInFirstView = 2;
    private const float PerchSize = 3.2f, ToyMargin = 0.4f, Elbowroom = 3;

    /// <summary>Guests kneel down to the left or right of the cat with which they play.</summary>
    private const float BesidePlayers = 5;

    private static readonly Vector3 flap = new(-27.6f, 0.5f, 0);

    /// <summary>A cat so near to the first view's place has taken it.</summary>
    private const float PlaceSize = 2;

    /// <summary>Furniture stands on a point to which no way leads nearer than this.</summary>
    private const float FreeWithin = 0.5f;

    /// <summary>How much larger a cat looks at that place than from this distance on.</summary>
    private const float Closeness = 0.7f, ClosenessRange = 6;

    /// <summary>The same behind the tables, where a cat must not look taller than the guests who sit nearer.</summary>
    private const float ClosenessInAisle = 0.15f;

    // The places in the first view of each shop. They lie beside the tables: what floats over a cat would else hide the coins, and take
    // the taps meant for them. And they lie above the box with the rarer entrances, which the cat itself pulls out to show a letter.
    private static readonly Vector3 besideTable = new(-49.2f, 0.5f, -8.2f);
    private static readonly Vector3 coldMat = new(-59.4f, 0.5f, -6.2f);

    // Where sofas and a tree may come to stand before the mat of the ice cream shop. They would hide a cat behind them, and it sits in the
    // aisle then.
    private static readonly Vector3[] beforeColdMat = [new(-60.9f, 0.5f, -9.6f), new(-57.4f, 0.5f, -9.6f)];
    private static readonly Vector3 coldAisle = new(-59.6f, 0.5f, 6.8f);

    // Parts of the floor that the player sees on entering a shop or the yard, where neither buttons nor furniture hide a cat.
    private static readonly RegionInfo rug = new(new Vector2(-41, -3.5f), new Vector2(-34, -10.5f), "rug");
    private static readonly RegionInfo besideTree = new(new Vector2(-36, 5.5f), new Vector2(-33.8f, 0.6f), "beside the cat tree");
    private static readonly RegionInfo coolShopView = new(new Vector2(-67, 8.5f), new Vector2(-60, 5.5f), "cool shop");
    private static readonly RegionInfo yardView = new(new Vector2(-21.5f, 0), new Vector2(-16.5f, -7), "yard");

    private readonly List<RegionInfo> toyViews = [];
    private readonly List<NavigationBlock> toyBlocks = [];
    private readonly List<NavigationBlock> climberBlocks = [];
    private readonly List<Vector3> corners = [];
    private Vector3? front;

    private ShopType Shop => (ShopType)director.StoreID;
    private NavigationMap Map => director.World.Navigation;

    /// <summary>The part of the shop's floor that the player sees first. A cat tree takes most of the rug.</summary>
    private RegionInfo ViewOfShop => Shop switch
    {
        ShopType.Cold => coolShopView,
        _ when director.Climber == 0 => rug,
        _ => besideTree,
    };

    public static float FloorAt(Vector3 point) => point.X > WallX ? 0 : 0.5f;

    /// <summary>The ground that a toy covers.</summary>
    public static RegionInfo GetToyView(SceneObject toy, Vector3 size)
    {
        var half = new Vector3(-size.X, 0, size.Z) / 2;
        return new RegionInfo(toy.Position + half, toy.Position - half, toy.Name);
    }

    public bool IsCover(Vector3 point) => toyViews.Exists(view => view.Contains(new Vector2(point.X, point.Z)));

    /// <summary>A point of the cafe's aisle that no other cat is heading for, if there is one.</summary>
    public Vector3 GetStoreCatPosition(float x = Any, float z = Any)
    {
        // Where the aisle lies. Its width and depth are in tenths, in which the points are drawn. In the cold shop it ends before the
        // platform at the window, as a cat that sat closer would stand with its paws in the wood.
        const int Near = 3;
        var (left, width, depth) = Shop switch
        {
            ShopType.Zodizi => (-83, 330, 120),
            ShopType.Cold => (-60, 240, 80),
            _ => (0, 0, 0),
        };
        var point = new Vector3(x, 0.5f, z);
        for (int i = 0; i < Tries && width > 0; i++)
        {
            point.X = x == Any ? left + (0.1f * director.World.Random.Next(width)) : x;
            point.Z = z == Any ? Near + (0.1f * director.World.Random.Next(depth)) : z;
            if (!PosHadCat(point))
                break;
        }

        return point;
    }

    /// <summary>Where one cat sits in front of the player who opens the shop.</summary>
    public Vector3 FirstPlace => front ??= FindFirstPlace();

    public bool IsFirstPlaceTaken => director.Cats.Any(cat => IsFirstPlace(cat.stopPos));

    public bool IsFirstPlace(Vector3 point) => point.X < WallX && Vector3.Distance(point, FirstPlace) < PlaceSize;

    /// <summary>
    /// How large a cat looks on the floor there. The camera is so far away that a cat in front would be as small as all others, so it
    /// grows on its way to the first place.
    /// </summary>
    public float SizeAt(Vector3 point)
    {
        float distance = Vector3.Distance(point, FirstPlace);
        float most = FirstPlace.Z > 0 ? ClosenessInAisle : Closeness;
        return distance > ClosenessRange ? 1 : 1 + (most * (1 - (distance / ClosenessRange)));
    }

    public Vector3 GetYardCatPosition() => Roomy(() => GetRandomLocation("catPlace"));

    public Vector3 GetRandomLocation(string area) => Map.TryFindRandom(area, director.World.Random, out var point) ? point : Vector3.Zero;

    public bool PosHadCat(Vector3 point)
    {
        foreach (var entry in director.cat_list)
        {
            if (entry.Cat is { } cat && Vector3.DistanceSquared(cat.stopPos, point) < 1.5f)
                return true;
        }

        return false;
    }

    /// <summary>
    /// Where a strolling cat of the cafe or yard goes next. The part that the player sees first is filled before any other.
    /// </summary>
    public Vector3 StrollPoint(bool inYard, YardCat3D? asker = null)
    {
        // The first place is looked for anew, as furniture may stand on the old one by now.
        front = null;
        if (!inYard && !IsFirstPlaceTaken)
            return FirstPlace;

        var view = inYard ? yardView : ViewOfShop;
        int there = director.Cats.Count(cat => cat != asker && view.Contains(new(cat.stopPos.X, cat.stopPos.Z)));
        if (there >= CatsInFirstView)
            return inYard ? GetYardCatPosition() : Roomy(() => GetStoreCatPosition());

        return Roomy(() => new Vector3(
            (float)Function.RandomDoubleNum(view.Corner_x.X, view.Corner_y.X), inYard ? 0 : 0.5f,
            (float)Function.RandomDoubleNum(view.Corner_y.Y, view.Corner_x.Y)), asker);
    }

    /// <summary>The nearest point to which a way leads from the flap: not behind the bar, nor in a pocket between toys.</summary>
    public Vector3 Reachable(Vector3 point, string areas = BothSides) =>
        Map.FindPath(flap, point, Map.AreasOf(areas), corners) ? corners[^1] : point with { Y = FloorAt(point) };

    /// <summary>Lets cats walk around all toys in the yard, also around those that they don't use.</summary>
    public void BlockToys(SceneObject toyFrame)
    {
        Unblock(toyBlocks);
        toyViews.Clear();

        foreach (var toy in toyFrame.Children)
        {
            if (!toy.ActiveSelf || toy.Find("propsize")?.LocalScale is not { } size)
                continue;

            toyViews.Add(GetToyView(toy, size + new Vector3(2)));
            toyBlocks.Add(Map.AddBlock(new GroundRectangle(toy.Position, new Vector2(size.X + ToyMargin, size.Z + ToyMargin))));
        }
    }

    public void BlockClimber(int mode)
    {
        Unblock(climberBlocks);
        foreach (var perch in CatClimbers.PerchesOf(mode))
            climberBlocks.Add(Map.AddBlock(new(perch, new Vector2(PerchSize))));
        foreach (var body in CatClimbers.BodiesOf(mode))
            climberBlocks.Add(Map.AddBlock(body));
    }

    /// <summary>Removes all blocks from the navigation map, which outlives the scene.</summary>
    public void Clear()
    {
        Unblock(toyBlocks);
        Unblock(climberBlocks);
    }

    private Vector3 FindFirstPlace()
    {
        if (Shop != ShopType.Cold)
            return Reachable(besideTable);

        bool isInSight = Array.TrueForAll(beforeColdMat, point => Vector3.Distance(Reachable(point), point) < FreeWithin);
        return Reachable(isInSight ? coldMat : coldAisle);
    }

    private static void Unblock(List<NavigationBlock> blocks)
    {
        blocks.ForEach(block => block.Remove());
        blocks.Clear();
    }

    /// <summary>Points next to a waiting point or a bowl stay free for the cats and guests who come there.</summary>
    private bool IsByMeetingPoint(Vector3 point) => Enumerable.Range(0, director.Spots.playArea_InUse.Length)
        .Select(spot => CatSpots.GetWaitPoint(director.StoreID, spot)).Concat(CatSpots.bowl_Position)
        .Any(place => MathF.Abs(place.X - point.X) < BesidePlayers && MathF.Abs(place.Z - point.Z) < Elbowroom);

    /// <summary>
    /// The distance to the nearest other cat as it looks on the screen, where the camera shortens depth to less than half. It counts for
    /// little beside a meeting point, so that one is only taken where nothing else is free, and still at some distance from other cats.
    /// </summary>
    private float RoomAt(Vector3 point, YardCat3D? asker)
    {
        const float InTheWay = 0.1f;
        if (IsCover(point))
            return 0;

        float room = director.Cats.Where(cat => cat != asker)
            .Select(cat => ((cat.stopPos - point) * new Vector3(1, 0, 0.45f)).Length()).Append(Elbowroom).Min();
        return IsByMeetingPoint(point) ? room * InTheWay : room;
    }

    /// <summary>Draws random points until one is far enough from other cats. If none is, returns the one with the most room.</summary>
    private Vector3 Roomy(Func<Vector3> draw, YardCat3D? asker = null)
    {
        var best = Vector3.Zero;
        float most = -1f;
        for (int i = 0; i < Tries && most < Elbowroom; i++)
        {
            var point = draw();
            if (RoomAt(point, asker) is var room && room > most)
            {
                best = point;
                most = room;
            }
        }

        return best;
    }
}
