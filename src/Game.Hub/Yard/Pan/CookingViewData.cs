using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>A snack's card, in the cooking dialog and when a cat is trained.</summary>
public sealed class SnacksViewData
{
    public string id = "";
    public Picture? imgSprite;
    public string name = "";
    public string description = "";
    public int exp;
    public int num;
    public bool isChecked;
    public int lockLevel; // of the pan
    public string cookRule = "";
    public int ownedCount;
    public int multiple = 1;
}

public sealed class CookingViewData
{
    public List<SnacksViewData> snacksList = [];
    public int level = 1;
    public bool isShowRedpoint;
    public Picture? img1;
    public int needCount1; // for one portion; both needs together where the materials are the same
    public int ownedCount1;
    public string? materialId1;
    public Picture? img2;
    public int needCount2;
    public int ownedCount2;
    public string? materialId2;
    public string makeId = "";
    public int makeCount;
    public int maxCount;
    public SnacksViewData clickData = new();
}

public sealed class CookingViewDataProxy : ViewDataProxy<CookingViewData>
{
    public void UpdateCookingViewData(CookingViewData shown, string notification) => Show(shown, notification);
}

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
