/*
 * Puts a caller's whole record into the player's bag through the AddBuys that replaces the entry
 * with the same id. The record's count therefore becomes the count owned and is not added to the
 * old one.
 */
using static ClientDefine.Store;

namespace KVX;

public partial class ResourceManager
{
    public partial class GameStore
    {
        [PublicAPI]
        public static void BuyCatFood(CatFoodOwnedInfo pInfo, bool pAutoSave) => AddBuys(pInfo, Bag.ownedCatFood, pAutoSave);

        [PublicAPI]
        public static void BuySeed(VegetableSeedOwnedInfo pInfo, bool pAutoSave) => AddBuys(pInfo, Bag.ownedVegetableSeeds, pAutoSave);

        [PublicAPI]
        public static void BuyFruit(VegetableOwnedInfo pInfo, bool pAutoSave) => AddBuys(pInfo, Bag.ownedVegetables, pAutoSave);

        [PublicAPI]
        public static void BuyCatSnacks(CatSnacksOwnedInfo pInfo, bool pAutoSave) => AddBuys(pInfo, Bag.ownedSnacks, pAutoSave);
    }
}
