using Engine;

namespace Davo3VScene;

/// <summary>What the upgrade of a dish shows, with the materials that are chosen for it.</summary>
public sealed class FoodUpgradeViewData
{
    public const int Slots = 5;

    public string id = "";
    public Picture? img;
    public string name = "";
    public int rarityLevel;
    public long priceStr;
    public List<MaterialsViewData> makeRuleList = [];
    public List<FoodTagViewData> tagList = [];
    public int level = 1;
    public string levelName = "1";
    public int likable; // experience within the level
    public int addLikable; // experience of the selection
    public int likableMax;
    public List<FoodUpgradeMaterialsViewData> selectMaterialsList = []; // an entry a unit
    public int tab; // 0 for all
    public List<FoodUpgradeMaterialsViewData> materialsList = [];

    /// <summary>Those of <see cref="materialsList"/> that belong to the chosen tab.</summary>
    public List<FoodUpgradeMaterialsViewData> showMaterialsList = [];

    public bool? usesRare; // the player's answer for this dish; null until asked
    public string leftFoodId = "";
    public string rightFoodId = "";

    public void Select(FoodUpgradeMaterialsViewData material)
    {
        selectMaterialsList.Add(material);
        material.count--;
        addLikable += material.exp;
    }

    public void Deselect(FoodUpgradeMaterialsViewData material)
    {
        selectMaterialsList.Remove(material);
        material.count++;
        addLikable -= material.exp;
    }
}

public sealed class FoodUpgradeMaterialsViewData
{
    public string id = "";
    public Picture? imgSprite;
    public int count; // units that are not selected
    public int exp;
    public int type; // its tab
    public int quality;
    public bool isDouble;
    public bool isSpecial; // an upgrade material, not a food
    public string name = "";

    public bool IsRare => quality > 1;
}
