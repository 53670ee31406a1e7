using System.Text.Json;
using Engine;
using Hub;

namespace Gallery;

/// <summary>Fills the cafe that the hub shows now, as it looks in play.</summary>
internal sealed class Cafe(World world)
{
    private static readonly int[] cats = [1, 2, 9, 6, 17, 12, 24, 7];
    private static readonly int[] guests = [5, 1, 12, 31, 28, 16, 54];

    public int Shop => world.Find("House/Cold") is { Active: true } ? 2 : 1;

    private SceneObject House => world.Find(Shop == 2 ? "House/Cold" : "House/Zodizi")!;

    /// <summary>Puts the furniture of a series on all places; 0 takes what a new shop has.</summary>
    public void Furnish(int series)
    {
        var table = world.Content.ReadText(Shop == 2 ? "Davo3V/Config/furniture2" : "Davo3V/Config/furniture")!;
        var folder = Shop == 2 ? "bingjilingdian1" : "kafeiting1";
        foreach (var row in JsonDocument.Parse(table).RootElement.GetProperty("datas").EnumerateArray())
        {
            var wanted = series == 0 ? row.GetProperty("defaultWidget").GetInt32() == 1 : row.GetProperty("sort").GetInt32() == series;
            if (wanted) Put(row.GetProperty("place").GetInt32(), $"3d/Prefab/{folder}/{row.GetProperty("prefabName").GetString()}");
        }
    }

    /// <summary>People on all seats, at the bar and at work, and cats between the tables.</summary>
    public void Invite()
    {
        foreach (var (place, i) in Waypoints.All[(Shop, "seat")].Take(11).Select((p, i) => (p, i)))
            Add(Person("cust", guests[i % guests.Length]), "Models/Guest", i % 2 == 0 ? "eat" : "chat", place, i);
        foreach (var (place, i) in Waypoints.All[(Shop, "bar")].Where((_, i) => i % 3 == 1).Select((p, i) => (p, i)))
            Add(Person("cust", guests[(i + 2) % guests.Length]), "Models/Guest", "idle", place, i);
        foreach (var (place, i) in Waypoints.All[(Shop, "cook")].Where((_, i) => i is 1 or 3).Select((p, i) => (p, i)))
            Add(Person("clerk", i + 1), "Models/Guest", "cook", place, i);
        for (var i = 0; i < cats.Length; i++)
        {
            var place = new Waypoint(-84 + i * 5.6f, .5f, i % 2 == 0 ? 4 : -11, i * 50);
            Add(ModelOf($"3d/Prefab/Rig/cat{cats[i]}"), "Models/Cat", (i % 3) switch { 0 => "sit", 1 => "walk", _ => "idle" }, place, i);
        }
    }

    /// <summary>Lays the floor of the open shop, blocked by all the tables that it can have.</summary>
    public void LayFloor()
    {
        foreach (var shop in (int[])[1, 2]) world.Find($"navmesh/navMesh_Store{shop}")?.ActiveSelf = shop == Shop;
        foreach (var table in world.Find($"navmesh/navMesh_Store{Shop}/position")?.Children ?? []) table.ActiveSelf = true;
    }

    private static SceneObject? OfPlace(SceneObject holder, int place) =>
        holder.Children.FirstOrDefault(child => child.Name.StartsWith($"{place}_", StringComparison.Ordinal));

    private string Person(string kind, int number) => ModelOf($"3d/Prefab/Char/Girl/new/{kind}{number}");

    private string ModelOf(string template) => world.Templates.Get(template)!.Find("model")!.Get<ModelView>()!.Model;

    private void Put(int place, string template)
    {
        if (OfPlace(House.Need("position"), place) is not { } anchor) return;
        var furniture = House.Need("Furniture");
        OfPlace(furniture, place)?.DestroyNow();
        var piece = world.Templates.Make(template, furniture);
        (piece.Position, piece.LocalRotation, piece.LocalScale) = (anchor.Position, anchor.LocalRotation, anchor.LocalScale);
    }

    private void Add(string model, string clips, string clip, Waypoint place, float at)
    {
        var someone = new SceneObject("someone", null, world) { Position = place.At, Angles = new(0, place.Yaw, 0) };
        var view = someone.Add<ModelView>();
        (view.Model, view.Shadow) = (model, ShadowKind.Moving);
        var player = someone.Add<ClipPlayer>();
        (player.Clips, player.Play, player.At) = (clips, clip, at);
    }
}
