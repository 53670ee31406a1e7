using Gloabal;

namespace Dialog3D;

/// <summary>A dish that is not developed yet.</summary>
public class MenuDevelopOutput
{
    public string id = "";
    public string name = "";
    public int quality;
    public string qualityText = "";
    public int baseStar = 1;
    public List<MenuMakeMaterial> materials = [];
    public bool notEnough;
    public bool isUnlocked;
    public FoodExhibitType exhibitType = FoodExhibitType.Zodizi;
}

public class MenuMakeMaterial
{
    public string id = "";
    public int currentNum;
    public int needNum;
    public int type;
    public int quality;
    public string spriteName = "";
}
