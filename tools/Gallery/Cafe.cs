using System.Text.Json;
using Engine;
using Hub;

namespace Gallery;

/// <summary>Fills the cafe that the hub shows now, as it looks in play.</summary>
internal sealed class Cafe(World world)
{
    private static readonly string[] cats =
    [
        "", "pattern=tabby fur=#c9a07a wears=bell tone=#e86f5c", "pattern=calico fur=#fffaf2 belly=#ffffff", "pattern=siamese fur=#f6e7cf iris=#6fb4dd",
        "pattern=tuxedo fur=#4b4450 iris=#e8b84a", "fur=#9aa0ac", "pattern=patches fur=#f7dcb4", "pattern=tabby fur=#a8a2a0",
    ];

    private static readonly string[] guests =
    [
        "style=bob", "gender=boy hair=#3b2a24 top=#7fb4dd", "style=long hair=#2f2a33 skirt=#b6a1e0 top=#fff8ee",
        "style=tail hair=#a8643c skirt=#f29c8e top=#f7c873", "style=twins hair=#e0a45a skirt=#8ecbb4 top=#fff3e0 sleeve=short",
        "gender=boy hair=#8a5a3c top=#f7c873 wears=glasses", "style=bun hair=#c9744a top=#f08f86 legs=#6d7fa8",
    ];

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
            Add($"Models/Guest {guests[i % guests.Length]}", "Models/Guest", i % 2 == 0 ? "eat" : "chat", place, i);
        foreach (var (place, i) in Waypoints.All[(Shop, "bar")].Where((_, i) => i % 3 == 1).Select((p, i) => (p, i)))
            Add($"Models/Guest {guests[(i + 2) % guests.Length]}", "Models/Guest", "idle", place, i);
        foreach (var (place, i) in Waypoints.All[(Shop, "cook")].Where((_, i) => i is 1 or 3).Select((p, i) => (p, i)))
            Add("Models/Clerk", "Models/Guest", "cook", place, i);
        for (var i = 0; i < cats.Length; i++)
            Add($"Models/Cat {cats[i]}", "Models/Cat", i % 3 == 0 ? "sit" : i % 3 == 1 ? "walk" : "idle", new(-84 + i * 5.6f, .5f, i % 2 == 0 ? 4 : -11, i * 50), i);
    }

    private void Put(int place, string template)
    {
        if (House.Find("position")!.Children.FirstOrDefault(c => c.Name.StartsWith($"{place}_", StringComparison.Ordinal)) is not { } anchor) return;
        var piece = world.Templates.Make(template, House.Find("Furniture"));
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
