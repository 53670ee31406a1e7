using Engine;
using Gloabal;
using LevelScene;

namespace Economy.Sources;

/// <summary>Prints what the best dishes and cats of a well-kept shop bring for each trait.</summary>
internal static class OwnedItems
{
    public static void Print(IEnumerable<int> levels)
    {
        foreach (int level in levels)
        {
            using var shop = new KeptShop(level);
            Console.WriteLine($"{level} expects {Wishes.ValueAt(level)}");
            foreach (var kind in (RequireType[])[RequireType.Zodizi, RequireType.Food, RequireType.Cold, RequireType.Cat])
            {
                var line = Enumerable.Range(1, 9).Select(label =>
                    (label, items: LevelScene.Rule.GetRequireList(kind == RequireType.Cat ? 3 : 1, kind, [label], null!).OrderByDescending(i => i.totalExperience).ToList()));
                Console.WriteLine($"   {kind}: " + string.Join("  ", line.Where(l => l.items.Count > 0).Select(l => $"{l.label}:{string.Join("/", l.items.Take(3).Select(i => i.totalExperience))}")));
            }
        }
    }
}
