using Engine;

namespace Davo3VScene;

/// <summary>A snack's card, in the cooking dialog and when a cat is trained.</summary>
public sealed class SnacksViewData
{
    public string id = "";
    public Picture? imgSprite;
    public string name = "";
    public string description = "";

    /// <summary>The experience that one portion gives to a cat, with what the pan's level adds.</summary>
    public int exp;

    /// <summary>How many the player has, where a cat is trained. The cooking dialog uses <see cref="ownedCount"/> for it.</summary>
    public int num;

    public bool isChecked;
    public int lockLevel; // of the pan

    /// <summary>The materials of one portion, see <see cref="SnackRecipe.Parse"/>.</summary>
    public string cookRule = "";

    public int ownedCount;

    /// <summary>How many times its experience the snack gives. More than 1 for a cat that has asked for it.</summary>
    public int multiple = 1;
}

public sealed class CookingViewData
{
    public List<SnacksViewData> snacksList = [];

    /// <summary>The level of the pan.</summary>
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

    /// <summary>The chosen snack; "" before the first choice. <see cref="clickData"/> is its card.</summary>
    public string makeId = "";

    /// <summary>The portions that the player has chosen. The materials allow <see cref="maxCount"/>.</summary>
    public int makeCount;

    public int maxCount;
    public SnacksViewData clickData = new();
}

public sealed class CookingViewDataProxy : ViewDataProxy<CookingViewData>
{
    public void UpdateCookingViewData(CookingViewData shown, string notification) => Show(shown, notification);
}
