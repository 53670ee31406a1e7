/*
 * Keeps a circle of friends per player in one dictionary, loaded at construction. Requests are
 * settled lazily when Of is called, and those changes stay in memory until Save is called.
 */
namespace LocalServer;

/// <summary>The friends of everybody who plays here.</summary>
internal sealed class Circles(Back back)
{
    private const string Name = "friends";

    private readonly Dictionary<string, Circle> all = back.Load<Dictionary<string, Circle>>(Name);

    /// <summary>Lets those neighbours agree whose time to think is over.</summary>
    public Circle Of(int player)
    {
        string key = Feature.Text(player);
        if (!all.TryGetValue(key, out var circle))
        {
            all[key] = circle = new Circle();
        }

        foreach (var (id, time) in circle.Asked.ToArray())
        {
            // The wait is 3 to 89 minutes, seeded by the friend's id and the day of asking, so
            // repeated calls agree.
            int thinks = Town.Draw(int.Parse(id), time / Feature.Day).Next(3, 90) * 60;
            if (back.Now >= time + thinks)
            {
                circle.Asked.Remove(id);
                circle.Since.TryAdd(id, time + thinks);
            }
        }

        return circle;
    }

    public void Save() => back.Save(Name, all);
}
