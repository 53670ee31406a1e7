using Engine;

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
