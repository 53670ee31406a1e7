/*
 * Records the furniture that the player buys and puts it to use. BuyFurniture picks a method by
 * the kind of goods, and each of them goes through BuyCatSpecialToy, which keeps the list of owned
 * ids. BuyOnce then puts a new piece in use at once, BuyBetter compares levels first, and house
 * toys and plant boxes have lists of their own. Plant boxes are also matched with the places in
 * PlayerCatData4, which is saved apart from the player.
 */
using ClientDefine;
using static ClientDefine.Store;

namespace KVX;

public partial class ResourceManager
{
    // Things that the player owns once: the furniture of the yard.
    public partial class GameStore
    {
        /// <summary>Adds a piece of furniture to the bag, and saves. False for a kind that is no furniture.</summary>
        public static bool BuyFurniture(PetShopGoodsType type, string id)
        {
            // True only means that the kind is known. The methods called here return nothing, so a
            // piece that the player already owns gives true as well.
            switch (type)
            {
                case PetShopGoodsType.TV:
                    BuyCatTV(id);
                    break;
                case PetShopGoodsType.Pan:
                    BuyCatPan(id);
                    break;
                case PetShopGoodsType.CatBasin:
                    BuyCatBasin(id, pAutoSave: true);
                    break;
                case PetShopGoodsType.Fishrod:
                    BuyCatFishingRod(id);
                    break;
                case PetShopGoodsType.PlantBox:
                    BuyCatPlantbox(id, pAutoSave: true);
                    break;
                case PetShopGoodsType.CatHouse:
                    BuyCatHouseToy(new() { id = id, count = 1 }, pAutoSave: true);
                    break;
                case PetShopGoodsType.SandBox:
                    BuyCatSandBox(id, pAutoSave: true);
                    break;
                case PetShopGoodsType.Translator:
                    BuyCatTranslator(id);
                    break;
                case PetShopGoodsType.FlowerBox:
                    BuyFlowerBox(id);
                    break;
                default:
                    return false;
            }

            return true;
        }

        /// <summary>False when the player has it already.</summary>
        public static bool BuyCatSpecialToy(string pId, bool pSave)
        {
            // This list is what makes a purchase happen once: BuyOnce and BuyCatHouseToy do
            // nothing more when the id is already in it.
            if (Bag.ownedCatSpecialToys.Contains(pId))
            {
                Log.Info($"猫特殊装饰(商店购买使用) ：{pId} has owned");
                return false;
            }

            Bag.ownedCatSpecialToys.Add(pId);
            SavePlayer(pSave);
            return true;
        }

        /// <summary>
        /// The toy is marked as owned without a save, because AddBuys gets pAutoSave and comes
        /// last.
        /// </summary>
        public static void BuyCatHouseToy(CatNestToyOwnedInfo pInfo, bool pAutoSave)
        {
            if (BuyCatSpecialToy(pInfo.id, pSave: false))
            {
                pInfo.boughtOn = Player.day_progress;
                // The operator |= runs AddBuys even when the red dot is already on, so the toy is
                // stored in either case. A result of false turns the dot on, and nothing here
                // turns it off.
                Definition.Global.g_newCatToyOrHouse_Reddot |= !AddBuys(pInfo, Bag.ownedCatHouseToys, pAutoSave);
            }
        }

        public static void BuyCatPan(string pId) => BuyOnce(pId, () =>
        {
            Bag.ownedCatPan.id = pId;
            Bag.ownedCatPan.count = 1;
        });

        /// <summary>
        /// The new piece replaces the one in use without a look at levels. Buying an owned piece
        /// again does not put it back in use, since BuyOnce skips the action.
        /// </summary>
        public static void BuyCatTV(string pId) => BuyOnce(pId, () => Bag.ownedTV = pId);

        public static void BuyCatFishingRod(string pId) => BuyOnce(pId, () => Bag.ownedFishingRod = pId);

        public static void BuyCatTranslator(string pId) => BuyOnce(pId, () => Bag.ownedCatTranslator = pId);

        public static void BuyFlowerBox(string pId) => BuyOnce(pId, () => Bag.ownedFlowerBox = pId);

        /// <summary>
        /// The place is passed by ref so that BuyBetter can write the id straight into the bag.
        /// </summary>
        public static void BuyCatBasin(string pId, bool pAutoSave) => BuyBetter(pId, ref Bag.ownedCatBasin, pAutoSave);

        public static void BuyCatSandBox(string pId, bool pAutoSave) => BuyBetter(pId, ref Bag.ownedCatSandbox, pAutoSave);

        public static void BuyCatPlantbox(string pId, bool pAutoSave)
        {
            BuyCatSpecialToy(pId, pSave: true);
            // The boxes are one string joined by commas, in the order of buying: "a" becomes
            // "a,b". CheckPlantBoxData relies on that order. This check is apart from the list of
            // toys, so an id that is missing here is added even if the toy is already owned.
            if (!ThisFunction.SplitComma(Bag.ownedCatPlantbox).Contains(pId))
            {
                Bag.ownedCatPlantbox = string.IsNullOrEmpty(Bag.ownedCatPlantbox) ? pId : $"{Bag.ownedCatPlantbox},{pId}";
                SavePlayer(pAutoSave);
            }

            if (CheckPlantBoxData())
            {
                Instance.SavePlayerCat4Data();
            }
        }

        /// <summary>Matches the places for plants with the boxes that the player owns. True when anything changed.</summary>
        public static bool CheckPlantBoxData()
        {
            if (Instance.PlayerCatData4?.planBoxs is not { } places)
            {
                return false;
            }

            // Box number i belongs to place number i. With the boxes "a,b" and the places "" and
            // "x", the first place gets a, if a has a level, and the second is reset because x is
            // not owned. This only changes memory, so the caller has to save when the result is
            // true.
            string[] owned = ThisFunction.SplitComma(Instance.PlayerData?.bag.ownedCatPlantbox);
            bool isChanged = false;
            for (int i = 0; i < places.Length; i++)
            {
                if (i < owned.Length && places[i].id.Length == 0 && LevelOf(owned[i]) != null)
                {
                    places[i].id = owned[i];
                    isChanged = true;
                }

                // This comes after the filling, and a box that was just put in is in the owned
                // list, so it stays. The whole record is replaced, so whatever it held about the
                // old box goes too.
                if (places[i].id.Length > 0 && !owned.Contains(places[i].id))
                {
                    places[i] = new PlantBoxInfo();
                    isChanged = true;
                }
            }

            return isChanged;
        }

        /// <summary>One of four colours, but not the last one.</summary>
        public static int RandomCatDiaryCardPin(int lastPinNo)
        {
            // After pin 2 the choice is 1, 3 or 4. A number outside 1 to 4 excludes nothing, which
            // suits a first card.
            int[] pins = [.. Enumerable.Range(1, 4).Where(pin => pin != lastPinNo)];
            return Function.AnyOf(pins);
        }

        private static void BuyOnce(string id, Action use)
        {
            if (BuyCatSpecialToy(id, pSave: false))
            {
                // The action runs before the save, so the owned id and the piece in use are
                // written together.
                use();
                SavePlayer(true);
            }
        }

        /// <summary>Gives the player a toy. It also becomes the toy in use, unless that one has the same level or a higher one.</summary>
        private static void BuyBetter(string id, ref string place, bool save)
        {
            BuyCatSpecialToy(id, save);
            // With level 2 in use, a toy of level 3 takes its place and one of level 2 or 1 does
            // not. A toy without a known level is never put in use, and one with a level replaces
            // a toy whose level is unknown. The test also runs for a toy that was owned before.
            bool isBetter = LevelOf(id) is { } level && (LevelOf(place) is not { } present || level > present);
            if (isBetter)
            {
                place = id;
                SavePlayer(save);
            }
        }
    }
}
