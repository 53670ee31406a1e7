/*
 * Checks the shipped scene and its data against each other, without the hub's game logic: walkable
 * paths, furniture tables, toy templates and the holders in the scene tree. xUnit makes a new
 * instance for each test case, so the constructor loads a fresh scene each time, and what Open
 * switches on or off can't reach another test. The path tests go through Missed, which collects
 * the places that Leads can't reach, and so a failure lists them. The tests of a shop call Open
 * before they look at anything in it.
 */
using System.Numerics;
using System.Text.Json;
using Davo3VScene;
using Engine;
using Modules;

namespace Hub.Tests;

/// <summary>The scenery and the places that people and cats know by heart must fit together.</summary>
public sealed class HubSceneTests : IDisposable
{
    /// <summary>
    /// A shop's entry stands at its number minus one: shop 2 is shops[1]. Door is where paths for
    /// people begin, Table the list of furniture and Folder the place of its templates.
    /// </summary>
    private static readonly (int Shop, string House, Vector3 Door, string Table, string Folder)[] shops =
    [
        (1, "House/Zodizi", new(-53.5f, .55f, 32), "Davo3V/Config/furniture", "kafeiting1"),
        (2, "House/Cold", new(-59, .55f, 32), "Davo3V/Config/furniture2", "bingjilingdian1"),
    ];

    // An index of its own, as the shared one also lists the problems that other tests have met.
    private readonly World world = new(ContentIndex.Locate());
    /// <summary>
    /// One list for the answers of FindPath. It holds only the latest path, so its end has to be
    /// read before the next search.
    /// </summary>
    private readonly List<Vector3> path = [];

    public HubSceneTests()
    {
        GameModule.LoadAll();
        world.Scenes.LoadNow("Davo3V");
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void EverybodyReachesTheirPlaces(int shop)
    {
        Open(shop);
        var door = shops[shop - 1].Door;
        var layout = StoreLayout.Of((Gloabal.ShopType)shop);
        // Splits the clerks by their key: true holds those below StoreLayout.Door, who work behind
        // the counter, false the others, who must be reached from the door.
        var staff = layout.Clerks.ToLookup(place => place.Key < StoreLayout.Door, place => place.Value);
        var places = layout.Bar.Concat(layout.Events.Values).Concat(StoreLayout.Lobby).Concat(staff[false])
            .Select(spot => spot.Place).Concat(layout.Seats.Select(seat => seat.Beside));
        Assert.Empty(Missed(door, places, "people"));

        // The cooks are measured from the first of them, as no path may lead to them from the
        // door. The last check makes sure that guests stay out of there.
        var cooks = staff[true].Select(spot => spot.Place).ToList();
        Assert.Empty(Missed(cooks[0], cooks, "people"));
        Assert.False(Leads(door, cooks[0], "people"));
    }

    [Fact]
    public void CatsGoFromTheCafeIntoTheYard()
    {
        // The list begins in the cafe and ends in the yard, so the later places are only reached
        // if the two cat areas join.
        Vector3[] places =
        [
            new(-75, .51f, 8), new(-66, .51f, 12), new(-55, .51f, 10), new(-43, .51f, 2),
            new(-77, .51f, 1), new(-58, .51f, 6), new(-50, .51f, 7), new(-12, 0, -5.5f), new(3, 0, 43), new(24, 0, 48),
        ];
        Assert.Empty(Missed(places[0], places, "cat,catYardArea"));

        // Places drawn at random find gaps that a fixed list would miss. A failure names the
        // place.
        for (int i = 0; i < 100; i++)
        {
            Assert.True(world.Navigation.TryFindRandom("catPlace", world.Random, out var stroll));
            Assert.True(Leads(places[0], stroll, "cat,catYardArea"), $"{stroll}");
        }
    }

    /// <summary>A piece named by the tables without template, place or marker would leave a hole in the cafe.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void EveryPieceOfFurnitureHasItsModelAndPlace(int shop)
    {
        var (_, house, _, table, folder) = shops[shop - 1];
        Open(shop);
        // A piece needs its number twice: below the position node and below the markers inside it.
        var anchors = Places(world.Find(house + "/position")!);
        var markers = Places(world.Find(house + "/position/FurnitruePlace")!);
        foreach (var row in JsonDocument.Parse(world.Content.ReadText(table)!).RootElement.GetProperty("datas").EnumerateArray())
        {
            int place = row.GetProperty("place").GetInt32();
            Assert.Contains(place, anchors);
            Assert.Contains(place, markers);
            var template = world.Templates.Get($"3d/Prefab/{folder}/{row.GetProperty("prefabName").GetString()}");
            // Null at any link fails here: no template, no model view below it, or a view without
            // a loaded model.
            Assert.NotNull(template?.GetBelow<ModelView>()?.Instance);
        }

        Assert.Empty(world.Content.Problems);
    }

    [Fact]
    public void ToysTellTheirSizeAndWhereTheirCatGoes()
    {
        for (int toy = 1; toy <= 18; toy++)
        {
            // A missing toy, spot for the cat or size marker breaks the test, and the marker has
            // to be wider than 1, so an unscaled one isn't accepted.
            var template = world.Templates.Get($"Prefabs/Davo3V/Toy/{toy}")!;
            Assert.NotNull(template.Find("cat_pos/loop_cat_pos"));
            Assert.True(template.Find("propsize")!.LocalScale.X > 1);
        }
    }

    /// <summary>Code mixes places in the world with places below these.</summary>
    [Theory]
    [InlineData("House/store/Frame_Cust")]
    [InlineData("House/store/Frame_Clerk")]
    [InlineData("House/store/Frame_Guide")]
    [InlineData("House/store/plateRoot")]
    [InlineData("ground/Frame_Cat")]
    [InlineData("ground/Frame_Toy/_virtual")]
    [InlineData("ShopOutdoor/outDoor_person/Frame_Person")]
    public void HoldersLieAtTheOrigin(string holder) => Assert.Equal(Matrix4x4.Identity, world.Find(holder)!.Matrix);

    /// <summary>Shows a shop with all its tables.</summary>
    private void Open(int shop)
    {
        // Goes through both shops so that one is shown and the other hidden, together with their
        // walkable ground.
        foreach (var (number, house, _, _, _) in shops)
        {
            world.Find(house)!.ActiveSelf = number == shop;
            world.Find($"navmesh/navMesh_Store{number}")!.ActiveSelf = number == shop;
        }

        // Shows the tables that the scene may keep hidden, so paths are sought in the fullest
        // cafe.
        foreach (var table in world.Find($"navmesh/navMesh_Store{shop}/position")!.Children)
            table.ActiveSelf = true;
    }

    private List<Vector3> Missed(Vector3 from, IEnumerable<Vector3> places, string areas) =>
        [.. places.Where(place => !Leads(from, place, areas))];

    /// <summary>
    /// A path may be found and still end short of its goal, so its last point is compared, too.
    /// Height is left out: for a goal of (3, 0, 43) an end at (3.05, .2, 43) counts, one at (3, 0,
    /// 43.5) doesn't. The end is read only if a path was found.
    /// </summary>
    private bool Leads(Vector3 from, Vector3 to, string areas) =>
        world.Navigation.FindPath(from, to, world.Navigation.AreasOf(areas), path)
        && Vector2.Distance(new(path[^1].X, path[^1].Z), new(to.X, to.Z)) < .1f;

    /// <summary>
    /// Reads the number before the first underscore: "12_a" gives 12. Names without one give 0, and
    /// the set keeps a single 0 for them.
    /// </summary>
    private static HashSet<int> Places(SceneObject holder) =>
        [.. holder.Children.Select(child => int.TryParse(child.Name.Split('_')[0], out int place) ? place : 0)];
}
