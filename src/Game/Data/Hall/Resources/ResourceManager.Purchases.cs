/*
 * Changes what the player owns: counts and records in the bag, and the tickets for takeout. Most
 * methods pick a list of the bag and pass it to one of two AddBuys: given an id and a number it
 * adds to a count, given a record it replaces the entry. All of them work on Instance.PlayerData,
 * which must be there first. With pAutoSave false a change stays in memory, so several grants can
 * share one write. SaveBag writes the player as it is, while SavePlayer also bounds the power.
 */
using ClientDefine;
using ClientDefine.Editor;
using Modules;
using static ClientDefine.Store;

namespace KVX;

public partial class ResourceManager
{
    // Grants into the bag. Whoever calls has taken the price, if there is one.
    public partial class GameStore
    {
        /// <summary>
        /// BuyFlowerFood finds and creates its entry by this id, so another value would leave the
        /// counts in existing saves behind.
        /// </summary>
        private const string FlowerFood = "23";

        /// <summary>
        /// Read from Instance at each use, so a reloaded player is followed at once. A call before
        /// the player is loaded fails with a null reference.
        /// </summary>
        private static Player Player => Instance.PlayerData!;

        private static PlayerBag Bag => Player.bag;

        /// <summary>Adds to the count of a thing, which never falls below 0.</summary>
        public static void AddBuys<T>(string pBuyId, int num, List<T> pOwned, bool pAutoSave) where T : BaseOwnedProperty, new()
        {
            // An id not yet owned gets an entry even when num is 0 or negative, and
            // BuyTemporaryGoods relies on that.
            if (Util.GetListDataById(pBuyId, pOwned) is not { } owned)
                pOwned.Add(owned = new T { id = pBuyId });

            // A negative num takes things away: 2 owned and -5 gives 0, not -3. The entry stays in
            // the list at 0.
            owned.count = Math.Max(0, owned.count + num);
            SaveBag(pAutoSave);
        }

        /// <summary>Puts a thing in the place of the one with its id. True when there was one.</summary>
        public static bool AddBuys<T>(T pInfo, List<T> pOwned, bool pAutoSave) where T : BaseOwnedProperty
        {
            // An index below 0 means that the id is not in the list. Replacing at the found index
            // keeps the order of the list.
            int place = Util.GetListIndexById(pInfo.id, pOwned);
            if (place < 0)
                pOwned.Add(pInfo);
            else
                pOwned[place] = pInfo;

            SaveBag(pAutoSave);
            // BuyCatToy turns this round to learn whether the toy is new.
            return place >= 0;
        }

        public static void BuyGoods(string id, int num, bool pAutoSave) => AddBuys(id, num, Bag.ownedGoods, pAutoSave);

        public static void BuyCats(string id, int num, bool pAutoSave) => AddBuys(id, num, Bag.ownedCats, pAutoSave);

        public static void BuyCatFood(string id, int num, bool pAutoSave) => AddBuys(id, num, Bag.ownedCatFood, pAutoSave);

        public static void BuyFishFood(string id, int num, bool pAutoSave) => AddBuys(id, num, Bag.ownedFishFoods, pAutoSave);

        public static void BuyVegetableSeed(string id, int num, bool pAutoSave) => AddBuys(id, num, Bag.ownedVegetableSeeds, pAutoSave);

        public static void BuySeeds(string id, int num, bool pAutoSave) => BuyVegetableSeed(id, num, pAutoSave);

        public static void BuyFruits(string id, int num, bool pAutoSave) => AddBuys(id, num, Bag.ownedVegetables, pAutoSave);

        public static void BuyFish(string id, int num, bool pAutoSave)
        {
            AddBuys(id, num, Bag.ownedFishes, pAutoSave);
            // The statistic gets the number of this call, not the total now in the bag.
            IHall.Instance.MakeStatistics(AchievementType.Count_Yard_Catch_Fish, num);
        }

        public static void BuyPowerBottle(string id, int num, bool pAutoSave) => AddBuys(id, num, Bag.ownedPowerBottles, pAutoSave);

        public static void BuyCatSnacks(string id, int num, bool pAutoSave) => AddBuys(id, num, Bag.ownedSnacks, pAutoSave);

        public static void BuyCatClean(string id, int num, bool pAutoSave) => AddBuys(id, num, Bag.ownedCatCleans, pAutoSave);

        /// <summary>
        /// The grade is part of the id, so boxes of different grades are counted apart:
        /// MasterChallenge at grade 3 is "2_3", while Normal is "1" whatever the grade.
        /// </summary>
        public static void BuyBoxs(BoxType pBoxType, int num, bool pAutoSave, int pMasterGrade) =>
            AddBuys(BoxId(pBoxType, pMasterGrade), num, Bag.ownedBoxes, pAutoSave);

        /// <summary>What a box is called in the bag.</summary>
        public static string BoxId(BoxType type, int masterGrade) =>
            type switch { BoxType.Normal => "1", BoxType.MasterChallenge => $"2_{masterGrade}", _ => "" };

        public static void BuyTemporaryGoods(string pGoodsId, int num, bool pAutoSave)
        {
            // Runs while the timestamp is still the earlier one, since the next line overwrites
            // it.
            IHall.Instance.CheckTemporaryGoods();
            // The stamp belongs to the player and not to a single thing, so a purchase renews it
            // for all temporary goods in the bag.
            Player.temporaryGoodsTimestamp = Rule.Time.currentStamp;
            // Not saved here, because BuyGoods below writes the whole player and so covers both
            // changes with one write.
            AddBuys(pGoodsId, num, Bag.ownedTemporaryGoods, pAutoSave: false);

            // With a count of 0 the goods get a place among the lasting ones, too.
            BuyGoods(pGoodsId, 0, pAutoSave);
        }

        /// <summary>
        /// The record replaces one with the same id, so the nickname is again the name from the
        /// table, or empty when the table has no such cat.
        /// </summary>
        public static void BuyCat(string pCatId, bool pAutoSave) => AddBuys(
            new CatOwnedInfo
            {
                id = pCatId,
                count = 1,
                nickname = Util.GetListDataById(pCatId, Instance.CatEditData?.datas)?.name ?? "",
            },
            Bag.ownedCats, pAutoSave);

        /// <summary>
        /// A toy starts with the durability of its row as hp, or 0 without a row. The overload
        /// below adds the day and the red dot.
        /// </summary>
        public static void BuyCatToy(string pCatToyId, bool pAutoSave) => BuyCatToy(
            new CatToyOwnedInfo
            {
                id = pCatToyId,
                count = 1,
                hp = Util.GetListDataById(pCatToyId, Instance.CatToyEditData4?.datas)?.durability ?? 0,
            },
            pAutoSave);

        public static void BuyCatToy(CatToyOwnedInfo pInfo, bool pAutoSave)
        {
            // Written into the caller's own record, which itself goes into the bag without being
            // copied.
            pInfo.boughtOn = Player.day_progress;
            // AddBuys is false for a toy that wasn't owned, so only a new one lights the dot. The
            // |= keeps a dot that is already lit and, unlike ||, runs AddBuys in either case.
            Definition.Global.g_newCatToyOrHouse_Reddot |= !AddBuys(pInfo, Bag.ownedCatToys, pAutoSave);
        }

        public static void BuyCollection(string pId, bool pAutoSave) =>
            AddBuys(new CatCollectionOwnedInfo { id = pId, count = 1, isNew = true }, Bag.ownedCollections, pAutoSave);

        public static void BuyCookingRule(string pId, bool pAutoSave) =>
            AddBuys(new BaseOwnedProperty { id = pId, count = 1 }, Bag.ownedCookingRules, pAutoSave);

        public static void BuyZodizi(string pId, string unlockBarrier, bool pAutoSave) =>
            AddBuys(new ZodiziOwnedInfo { id = pId, count = 1 }, Bag.ownedZodizi, pAutoSave);

        /// <summary>
        /// The colour of the last card is read before the new card goes into the list, and is
        /// passed on as -1 when there are no cards yet.
        /// </summary>
        public static void BuyCatDiaryCard(string pCatDiaryCardId, bool pAutoSave) => AddBuys(
            new CatDiaryCardOwnedInfo
            {
                id = pCatDiaryCardId,
                count = 1,
                time = Rule.Time.currentStamp,
                colorNo = RandomCatDiaryCardPin(Bag.ownedCatDiaryCard.LastOrDefault()?.colorNo ?? -1),
            },
            Bag.ownedCatDiaryCard, pAutoSave);

        /// <summary>
        /// Picks the row by the sandbox now in use. When no row fits, _BuyShit does nothing.
        /// </summary>
        public static void BuyShit(int num, bool pAutoSave) => _BuyShit(
            Instance.CatShitEditData?.datas.Find(row => row.sandBoxId == Bag.ownedCatSandbox), num, pAutoSave);

        public static void BuyShit(string pId, int num, bool pAutoSave) =>
            _BuyShit(Util.GetListDataById(pId, Instance.CatShitEditData?.datas), num, pAutoSave);

        public static void BuyFlowerFood(int num, bool pAutoSave)
        {
            // Level and speedUp are set only when the entry is made; later grants change nothing
            // but its count.
            if (Util.GetListDataById(FlowerFood, Bag.ownedFlowerFood) is not { } food)
                Bag.ownedFlowerFood.Add(food = new CatShitOwnedInfo { id = FlowerFood, level = 5, speedUp = -1 });

            food.count += num;
            SavePlayer(pAutoSave);
        }

        public static void BuyTickoutTicket(int num, bool pAutoSave)
        {
            // These are the bought tickets; the free ones are counted on the player. A negative
            // num takes tickets away, down to 0 at most.
            Bag.ownedTakeoutTicket = Math.Max(0, Bag.ownedTakeoutTicket + num);
            SavePlayer(pAutoSave);
        }

        /// <summary>
        /// Uses up takeout tickets, the free ones first. Where these don't suffice, the
        /// whole number is taken from the bought ones as well.
        /// </summary>
        public static void ConsumeTickoutTicket(int num, bool pAutoSave)
        {
            // Goes below 0 when the free tickets fall short. With 2 free, 5 bought and num 3 it is
            // -1: the free count becomes 0, and the bought count falls by 3 to 2.
            int free = Math.Max(0, Player.takeoutFreeTicketCount) - num;
            Player.takeoutFreeTicketCount = Math.Max(0, free);

            if (free < 0)
                Bag.ownedTakeoutTicket = Math.Max(0, Bag.ownedTakeoutTicket - num);

            SavePlayer(pAutoSave);
        }

        private static void _BuyShit(CatShitProperty? row, int num, bool save)
        {
            // A missing row or a number of 0 or less leaves both the bag and the file untouched.
            if (row == null || num <= 0)
                return;

            if (Util.GetListDataById(row.id, Bag.ownedCatShit) is not { } owned)
            {
                // The level comes from the toy that the row names as its sandbox, or is 0 without
                // one. A speedUpTime of 5 is kept as 300.
                owned = new CatShitOwnedInfo { id = row.id, level = LevelOf(row.sandBoxId) ?? 0, speedUp = row.speedUpTime * 60 };
                Bag.ownedCatShit.Add(owned);
                // Keeps the list in rising order of level. Only a new entry can disturb it here,
                // so a mere change of count needs no sorting.
                Reorder(Bag.ownedCatShit, all => all.OrderBy(one => one.level));
            }

            owned.count += num;
            SavePlayer(save);
        }

        /// <summary>The level of a special toy, or null when the table has no such toy.</summary>
        private static int? LevelOf(string? toyId) => Util.GetListDataById(toyId ?? "", Instance.CatSpecialToyEditData?.datas)?.level;

        /// <summary>
        /// Writes the whole player, not just the bag, and leaves the power as it is.
        /// </summary>
        private static void SaveBag(bool save)
        {
            if (save)
                Instance.SyncPlayerData();
        }

        /// <summary>
        /// Goes through SavePlayerData, which brings a power below 999 within its bounds before
        /// writing.
        /// </summary>
        private static void SavePlayer(bool save)
        {
            if (save)
                Instance.SavePlayerData();
        }
    }
}
