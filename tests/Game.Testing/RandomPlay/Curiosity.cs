using System.Numerics;
using Engine;

namespace Game.Testing;

/// <summary>Chooses what to tap next: of a few things in sight the one that was tapped least.</summary>
/// <param name="nameOf">Things with the same name count as one.</param>
public sealed class Curiosity(Func<World> world, Random random, Func<SceneObject, Vector2, string> nameOf)
{
    private const int Choice = 4, MostTries = 40;

    private readonly Dictionary<string, int> tried = [];

    /// <summary>Null when nothing was found.</summary>
    public (string Name, Vector2 At)? Next()
    {
        var controls = world().FindAll<IPointerHandler>().OfType<Component>().ToList();
        (string Name, Vector2 At)? best = null;
        for (int tries = 0, found = 0; tries < MostTries && found < Choice && controls.Count > 0; tries++)
        {
            var thing = controls[random.Next(controls.Count)].Object;
            if (world().PlaceToTap(thing) is not { } at)
                continue;

            string name = nameOf(thing, at);
            found++;
            if (best == null || tried.GetValueOrDefault(name) < tried.GetValueOrDefault(best.Value.Name))
                best = (name, at);
        }

        if (best is var (chosen, _))
            tried[chosen] = tried.GetValueOrDefault(chosen) + 1;

        return best;
    }
}
