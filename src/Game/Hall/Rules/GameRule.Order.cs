/*
 * Turns a paid offer into its goods and keeps the records that limit how often an offer can be
 * bought. PaySuccess either raises the user's membership or passes each reward through Grant,
 * which looks up the mail reward row and calls the matching shop method. Counting is separate:
 * SaveLimitGoods has to be called for a purchase to show in the records that ShopShowGoods and
 * GetLimitGoodsInfoByType read.
 */
using ClientDefine;
using Engine;
using KVX;
using ZodiziHouseScene;
using static ClientDefine.Store;
using static KVX.ResourceManager;
using ShopGiftData = Definition.Store.ShopGiftData;

public static partial class GameRule
{
    /// <summary>Delivers what was bought in the hall's shops, and counts the purchases of limited offers.</summary>
    public static class Order
    {
        public const string VipCat = "21";

        /// <summary>
        /// In seconds, for the time of unlimited power.
        /// </summary>
        private const int HalfAnHour = 1800, AnHour = 3600;

        private static List<LimitGoodsInfo> Purchases => Instance.LimitGoodsData!.limitGoodsList;

        public static void PaySuccess(string offerJson) => PaySuccess(ObjectJson.Read<ShopGiftData>(offerJson)!);

        /// <summary>
        /// Membership offers give no reward rows; the other types give their rows, and a star offer
        /// adds stars on top.
        /// </summary>
        public static void PaySuccess(ShopGiftData offer)
        {
            var user = Instance.UserData!;
            if (offer.type is RMBShopType.Vip or RMBShopType.DiffPrice)
            {
                // The membership is saved before the cat is given.
                ClientDefineFunction.SetUserType(user, UserType.life, autosave: true);
                BuyVipCat();
            }
            else if (offer.type == RMBShopType.MonthVip)
            {
                // A lifetime membership is kept, as a month would lower it.
                if (user.userType != UserType.life) ClientDefineFunction.SetUserType(user, UserType.month, autosave: true);
            }
            else
            {
                // Ids and counts are paired by position, and Zip stops at the shorter list: three
                // ids with two counts give two rewards.
                foreach (var (id, count) in offer.rewardIds.Zip(offer.rewardNums)) Grant(id, count);
                if (offer.type == RMBShopType.Star) Grant(EmailRewardType.Star, "", offer.starsadd);
            }
        }

        /// <summary>Gives what a row of the mail rewards stands for.</summary>
        public static void Grant(string rewardId, int count)
        {
            // An id without a row in the reward table gives nothing.
            if (Util.GetListDataById(rewardId, Instance.EmailRewardData!.datas) is { } row) Grant(row.egtype, $"{row.egid}", count);
        }

        public static void BuyVipCat()
        {
            // Buying a cat anew would take away its name and its affection.
            if (!Instance.PlayerData!.bag.ownedCats.Exists(cat => cat.id == VipCat)) GameStore.BuyCat(VipCat, true);
        }

        /// <summary>
        /// Adds one purchase to the offer's record, which is made at the first purchase, and saves
        /// the list.
        /// </summary>
        public static void SaveLimitGoods(string offerJson)
        {
            var offer = ObjectJson.Read<ShopGiftData>(offerJson)!;
            bool isSpecial = offer.type is RMBShopType.First or RMBShopType.Daily;
            // Offers without a time type aren't recorded, except those of type First or Daily,
            // which are looked up by type later.
            if (!isSpecial && offer.timetypes == ShopTimeType.None) return;
            if (PurchasesOf(offer.goodsId) is not { } record)
            {
                /// <summary>
                /// Other offers are stored with type None, so a search for First or Daily can't hit
                /// them.
                /// </summary>
                Purchases.Add(record = new() { id = offer.goodsId, timeType = offer.timetypes, type = isSpecial ? offer.type : RMBShopType.None });
            }
            // ShopShowGoods compares this count with limit_times: at a limit of 2, a count of 1
            // still shows the offer and a count of 2 hides it.
            record.count++;
            record.timestamp = TimeUtil.GetTimeStamp();
            Instance.SaveLimitGoodsData();
        }

        /// <summary>Whether an offer is on sale: what has to be bought before it was bought, and its limit isn't reached.</summary>
        public static bool ShopShowGoods(ShopGiftData offer) =>
            (ThisFunction.SplitComma(offer.xianzhiid) is not [var before, ..] || PurchasesOf(before) != null)
            && (offer.limit_times < 1 || (PurchasesOf(offer.goodsId)?.count ?? 0) < offer.limit_times);

        /// <summary>
        /// Gives the first record of that type, or null when none was bought. Only First and Daily
        /// are stored under their own type.
        /// </summary>
        public static LimitGoodsInfo? GetLimitGoodsInfoByType(RMBShopType type) => Purchases.Find(record => record.type == type);

        /// <summary>
        /// Null means that no purchase was recorded, which ShopShowGoods takes as a count of 0.
        /// </summary>
        private static LimitGoodsInfo? PurchasesOf(string goodsId) => Purchases.Find(record => record.id == goodsId);

        /// <summary>
        /// Each kind leads to the shop method that stores it. A kind without a case gives nothing.
        /// </summary>
        private static void Grant(EmailRewardType kind, string id, int count)
        {
            switch (kind)
            {
                case EmailRewardType.Goods: GameStore.BuyGoods(id, count, true); break;
                case EmailRewardType.Cat_Food: GameStore.BuyCatFood(id, count, true); break;
                case EmailRewardType.Cat_Snacks: GameStore.BuyCatSnacks(id, count, true); break;
                case EmailRewardType.Fish_Food: GameStore.BuyFishFood(id, count, true); break;
                case EmailRewardType.Fish: GameStore.BuyFish(id, count, true); break;
                case EmailRewardType.Seed: GameStore.BuySeeds(id, count, true); break;
                case EmailRewardType.Crop: GameStore.BuyFruits(id, count, true); break;
                case EmailRewardType.Cat_Shit: GameStore.BuyShit(id, count, true); break;
                case EmailRewardType.PowerBottle: GameStore.BuyPowerBottle(id, count, true); break;
                // The id picks the length: "1" adds 1800 seconds, any other id 3600.
                case EmailRewardType.MaxPower: Common.AddInifinatePowerTime(id == "1" ? HalfAnHour : AnHour); break;
                case EmailRewardType.TickoutTicket: GameStore.BuyTickoutTicket(count, true); break;
                case EmailRewardType.Coin:
                    ClientDefineFunction.AddCoin(Instance.PlayerData!, count, autosave: true);
                    // The balance is changed first, so that the main view finds the new amount
                    // when it gets the message.
                    MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_COIN);
                    break;
                case EmailRewardType.Star:
                    ClientDefineFunction.AddStar(Instance.PlayerData!, count, autosave: true);
                    MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
                    break;
            }
        }
    }
}
