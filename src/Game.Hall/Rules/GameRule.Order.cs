using ClientDefine;
using Engine;
using Review;
using ZodiziHouseScene;
using static ClientDefine.Store;
using static KVX.ResourceManager;
using ShopGiftData = Definition.Store.ShopGiftData;

public static partial class GameRule
{
    /// <summary>Delivers what was bought in the hall's shops, and counts the purchases of limited offers.</summary>
    public static class Order
    {
        /// <summary>The cat that comes with the lifelong card.</summary>
        public const string VipCat = "21";

        public static int VipCatPrice => PetShopOffer.Of(VipCat, PetShopGoodsType.cat).price;

        private static List<LimitGoodsInfo> Purchases => Instance.LimitGoodsData!.limitGoodsList;

        public static void PaySuccess(string offerJson) => PaySuccess(ObjectJson.Read<ShopGiftData>(offerJson)!);

        public static void PaySuccess(ShopGiftData offer)
        {
            var user = Instance.UserData!;
            if (offer.type is RMBShopType.Vip or RMBShopType.DiffPrice)
            {
                ClientDefineFunction.SetUserType(user, UserType.life, autosave: true);
                BuyVipCat();
                MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_VIP_DAY);

                // The card's cat moves in, as one from the pet shop does.
                MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_ROOM);
            }
            else if (offer.type == RMBShopType.MonthVip)
            {
                if (user.userType != UserType.life)
                    ClientDefineFunction.SetUserType(user, UserType.month, autosave: true);

                MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_VIP_DAY);
            }
            else
            {
                foreach (var (id, count) in offer.rewardIds.Zip(offer.rewardNums))
                    Grant(id, count);
                if (offer.type == RMBShopType.Star)
                    Grant(new(Ware.Star, "", offer.starsadd));
            }
        }

        /// <summary>Gives the thing that a row of the mail rewards means.</summary>
        public static void Grant(string rewardId, int count)
        {
            var (ware, id) = Ware.OfMail(rewardId);
            Grant(new(ware, id, count));
        }

        public static void BuyVipCat()
        {
            // Buying a cat that the player has would reset its name and its affection. The pet shop sells it too, so its price is given.
            if (Cat.GetOwnedCat(VipCat) == null)
                GameStore.BuyCat(VipCat, pAutoSave: true);
            else
                Grant(new(Ware.Star, "", VipCatPrice));
        }

        /// <summary>Counts a purchase towards the limit of its offer.</summary>
        public static void SaveLimitGoods(string offerJson)
        {
            var offer = ObjectJson.Read<ShopGiftData>(offerJson)!;
            bool isSpecial = offer.type is RMBShopType.First or RMBShopType.Daily;
            if (!isSpecial && offer.timetypes == ShopTimeType.None)
                return;

            if (PurchasesOf(offer.goodsId) is not { } record)
            {
                Purchases.Add(
                    record = new() { id = offer.goodsId, timeType = offer.timetypes, type = isSpecial ? offer.type : RMBShopType.None });
            }

            // The order may be an earlier day's, whose purchases no longer count.
            ShopOffers.SetLimitCount();
            record.count++;
            record.timestamp = Time.currentStamp;
            Instance.SaveLimitGoodsData();
        }

        /// <summary>
        /// Whether an offer is on sale: its limit isn't reached, and the player has bought the offer that has to come first.
        /// </summary>
        public static bool ShopShowGoods(ShopGiftData offer) =>
            (ThisFunction.SplitComma(offer.xianzhiid) is not [var before, ..] || PurchasesOf(before) != null)
            && (offer.limit_times < 1 || (PurchasesOf(offer.goodsId)?.count ?? 0) < offer.limit_times);

        public static LimitGoodsInfo? GetLimitGoodsInfoByType(RMBShopType type) => Purchases.Find(record => record.type == type);

        private static LimitGoodsInfo? PurchasesOf(string goodsId) => Purchases.Find(record => record.id == goodsId);

        private static void Grant(Reward reward)
        {
            reward.Give();
            if (reward.Ware == Ware.Coin)
                MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_COIN);
            if (reward.Ware == Ware.Star)
                MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
        }
    }
}
