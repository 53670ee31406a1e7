using ClientDefine.Editor;
using KVX.Define;

namespace ClientDefine;

public static partial class Store
{
    /// <summary>All that the player owns. Single pieces of furniture are kept as their id, empty for none.</summary>
    [Serializable]
    public class PlayerBag : BaseProperty
    {
        /// <summary>The id is "1" for a plain box, and "2_3" for one of the master challenge's grade 3.</summary>
        public List<BoxOwnedInfo> ownedBoxes = [];
        public int boxNum;
        public int powerBottleNum;
        public List<PowerBottleOwnedInfo> ownedPowerBottles = [];
        public List<CatFoodOwnedInfo> ownedCatFood = [];
        public List<CatSnacksOwnedInfo> ownedSnacks = [];

        /// <summary>Fragments. They become goods as soon as there are enough.</summary>
        public List<CatFragsOwnedInfo> ownedfrags = [];
        public List<VegetableSeedOwnedInfo> ownedVegetableSeeds = [];
        public List<VegetableOwnedInfo> ownedVegetables = [];
        public List<FishFoodOwnedInfo> ownedFishFoods = [];
        public List<FishOwnedInfo> ownedFishes = [];
        public List<CatShitOwnedInfo> ownedCatShit = [];
        public List<CatShitOwnedInfo> ownedFlowerFood = [];
        public List<GoodsOwnedInfo> ownedGoods = [];

        /// <summary>Goods that are gone after their day.</summary>
        public List<TemporaryGoodsOwnedInfo> ownedTemporaryGoods = [];
        public List<CatOwnedInfo> ownedCats = [];
        public List<CatToyOwnedInfo> ownedCatToys = [];
        public List<string> ownedCatSpecialToys = [];

        /// <summary>The only field here that may hold several ids, comma-separated.</summary>
        public string ownedCatPlantbox = "";
        public string ownedCatSandbox = "";
        public string ownedCatBasin = "";
        public CatPanOwnedInfo ownedCatPan = new();
        public string ownedTV = "";
        public string ownedFishingRod = "";
        public List<CatNestToyOwnedInfo> ownedCatHouseToys = [];
        public string? ownedCatTranslator;
        public List<CatCollectionOwnedInfo> ownedCollections = [];
        public List<string> ownedCollectionGroup = [];
        public List<BaseOwnedProperty> ownedCookingRules = [];
        public List<ZodiziOwnedInfo> ownedZodizi = [];

        /// <summary>Advanced lessons that were passed.</summary>
        public List<string> ownedZodiziAdvanced = [];
        public List<BaseOwnedProperty> ownedCatCleans = [];
        public List<CatDiaryCardOwnedInfo> ownedCatDiaryCard = [];
        public string ownedFlowerBox = "";
        public int ownedTakeoutTicket;
    }

    [Serializable]
    public class GoodsOwnedInfo : BaseOwnedProperty
    {
        public bool isNew = true;
    }

    [Serializable]
    public class TemporaryGoodsOwnedInfo : GoodsOwnedInfo;

    [Serializable]
    public class PowerBottleOwnedInfo : BaseOwnedProperty;

    [Serializable]
    public class CatFoodOwnedInfo : BaseOwnedProperty;

    [Serializable]
    public class CatSnacksOwnedInfo : BaseOwnedProperty;

    [Serializable]
    public class CatFragsOwnedInfo : BaseOwnedProperty;

    [Serializable]
    public class VegetableSeedOwnedInfo : BaseOwnedProperty;

    [Serializable]
    public class VegetableOwnedInfo : BaseOwnedProperty;

    [Serializable]
    public class FishFoodOwnedInfo : BaseOwnedProperty;

    [Serializable]
    public class FishOwnedInfo : BaseOwnedProperty;

    [Serializable]
    public class CatCollectionOwnedInfo : BaseOwnedProperty
    {
        public bool isNew;
    }

    [Serializable]
    public class CatNestToyOwnedInfo : BaseOwnedProperty
    {
        public bool isUsed;
        public int boughtOn; // the day of the game; 0 in older saves
    }

    [Serializable]
    public class CatToyOwnedInfo : BaseOwnedProperty
    {
        public bool isUsed;
        public int boughtOn; // the day of the game; 0 in older saves

        /// <summary>The durability that the toy was bought with.</summary>
        public int hp;
        public int repairPrice;
    }

    [Serializable]
    public class CatShitOwnedInfo : BaseOwnedProperty
    {
        public int level;

        /// <summary>Seconds by which a plant would ripen earlier. Isn't read.</summary>
        public int speedUp;
    }

    /// <summary>The pan: two ingredients and the recipe.</summary>
    [Serializable]
    public class CatPanOwnedInfo : BaseOwnedProperty
    {
        public string foodId1 = "";
        public int foodCount1;
        public string foodId2 = "";
        public int foodCount2;
        public string cookingRuleId = "";

        public void Clear()
        {
            foodId1 = foodId2 = cookingRuleId = "";
            foodCount1 = foodCount2 = 0;
        }
    }

    [Serializable]
    public class ZodiziOwnedInfo : BaseOwnedProperty
    {
        /// <summary>Whether the drink wasn't learned yet: it can be ordered only once this is false.</summary>
        public bool isNew = true;

        /// <summary>Whether no customer has ordered it yet. Such a drink is ordered first.</summary>
        public bool isNeverUsed = true;
        public bool isUsePower = true;
        public bool isReddot = true;
        public bool isLastFailed;
    }

    [Serializable]
    public class BoxOwnedInfo : BaseOwnedProperty
    {
        /// <summary>What the box holds.</summary>
        public string? rewards;
    }

    [Serializable]
    public class CatDiaryCardOwnedInfo : BaseOwnedProperty
    {
        public string? time;

        /// <summary>The colour of the pin.</summary>
        public int colorNo = -1;
    }

    [Serializable]
    public class PetShopCatFoodInfo : BaseOwnedProperty
    {
        public double discount;
    }

    [Serializable]
    public class PetShopCatSnacksInfo : BaseOwnedProperty
    {
        public double discount;
    }

    [Serializable]
    public class PetShopCatToyInfo : BaseOwnedProperty
    {
        public int status;
    }

    /// <summary>One cat of the player.</summary>
    [Serializable]
    public class CatOwnedInfo : BaseOwnedProperty
    {
        /// <summary>Not used, like the next three.</summary>
        public List<int> actionList = [];
        public List<int> actionTimeList = [];
        public List<int> actionTargetList = [];
        public int comfortable;
        public int likable; // experience towards the next level

        /// <summary>Stars that the cat has brought by its levels.</summary>
        public int productStarNum;
        public int interactCount;

        /// <summary>The number of interactions that was rewarded last with a piece of the cat's collections.</summary>
        public int givenInteractLimit;

        /// <summary>The words that the cat says now, by their id.</summary>
        public string interactId = "";
        public bool hasInteract;

        /// <summary>The sounds that the cat makes for these words. The next field has the words themselves.</summary>
        public string interactWord_en = "";
        public string? interactWord_cn;
        public int interactWaitCount;

        /// <summary>The snack that the cat wishes for, where it asks for a certain one.</summary>
        public string interactParam = "";
        public bool isNewCat = true;
        public string touchTimestamp = "";

        /// <summary>Not used.</summary>
        public int touchCount = 3;
        public string brushTimestamp = "";
        public string batheTimestamp = "";
        public string nickname = "";
    }
}
