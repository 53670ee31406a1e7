using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>The two materials of a snack, which may be the same, and how many of each one portion takes.</summary>
public readonly record struct SnackRecipe(string First, int FirstCount, string Second, int SecondCount)
{
    public int FirstNeed => First == Second ? FirstCount + SecondCount : FirstCount;

    /// <summary>The portions that the bag's materials allow.</summary>
    public int Portions => Math.Min(Owned(First) / FirstNeed, Owned(Second) / SecondCount);

    /// <param name="cookRule">Such as "4001,2#3001,1".</param>
    public static SnackRecipe Parse(string cookRule)
    {
        string[] parts = cookRule.Split('#', ',');
        return new(parts[0], Math.Max(1, Cell.NumberAt(parts, 1)), parts.ElementAtOrDefault(2) ?? "", Math.Max(1, Cell.NumberAt(parts, 3)));
    }

    public static int Owned(string material) => (int)ProxyCollection.bagProxy.GetCount(GoodsBigType.CookingMaterial, material);
}
