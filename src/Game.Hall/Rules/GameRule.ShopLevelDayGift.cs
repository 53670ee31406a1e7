using ClientDefine;
using ClientDefine.Editor;
using QVFW;
using Review;
using static KVX.ResourceManager;

public static partial class GameRule
{
    /// <summary>The gift of each day in the hall: a cat, a toy, a box or a new drink.</summary>
    public static class ShopLevelDayGift
    {
        // Gifts are written as a ShopDayGiftType and an id: "3_12" is toy 12.
        private const string Nothing = "0_", Box = "10_";
        private const string FlowerBox = "111";

        private static readonly (ShopDayGiftType Gift, PetShopGoodsType Type)[] toys =
        [
            (ShopDayGiftType.toy, PetShopGoodsType.toy),
            (ShopDayGiftType.TV, PetShopGoodsType.TV),
            (ShopDayGiftType.Pan, PetShopGoodsType.Pan),
            (ShopDayGiftType.Fishrod, PetShopGoodsType.Fishrod),
            (ShopDayGiftType.PlantBox, PetShopGoodsType.PlantBox),
            (ShopDayGiftType.CatHouse, PetShopGoodsType.CatHouse),
            (ShopDayGiftType.Translator, PetShopGoodsType.Translator),
            (ShopDayGiftType.FlowerBox, PetShopGoodsType.FlowerBox),
        ];

        /// <summary>Stores the gift of a day until the day's result is shown.</summary>
        public static void SetShopDayGift(int day)
        {
            int level = Instance.ZodiziShopEditData!.datas.LastOrDefault(row => row.unlockDay <= day)?.level ?? -1;
            Instance.PlayerData!.currentDayWinResultGift = GiftsOf(day).FirstOrDefault() ?? ZodiziOf(level) ?? new() { rewards = Nothing };
            Instance.SavePlayerData();
            if (CatOf(day) is not { } cat || Instance.ShelterData!.newUnlockCats.Contains(cat.id))
                return;

            Instance.ShelterData.newUnlockCats.Add(cat.id);
            Instance.SaveShelterData();
        }

        /// <summary>Gives the stored gift to the player, and shows it.</summary>
        /// <param name="dialogType">0 when nothing is shown, 1 for a toy, 2 for a box, 3 for goods. Unchanged without a gift.</param>
        public static Zodizi.BaseDialog? ShowWinResultGiftDialog(ref int dialogType)
        {
            var gift = OrItsPrice(Instance.PlayerData!.currentDayWinResultGift);
            Instance.PlayerData.currentDayWinResultGift = new();
            Instance.SavePlayerData();
            if (ThisFunction.SplitTrim(gift.rewards, '_') is not [var number, .. var id])
                return null;

            var kind = (ShopDayGiftType)Cell.Number(number);
            if (kind == ShopDayGiftType.box && gift.boxData is { } box)
            {
                (dialogType, var opened) = OpenBox(box);
                return opened;
            }

            bool isToy = GrantToy(kind, id.FirstOrDefault(""));
            dialogType = isToy ? 1 : 0;
            return isToy ? ShowList(gift.rewards, GiftList.Toy) : null;
        }

        /// <summary>
        /// Gives the tools of past days that the player lacks, as earlier versions gave other things on some of these days.
        /// </summary>
        /// <returns>The tools as gifts.</returns>
        public static string[] GiveMissedTools()
        {
            var missed = Instance.CatSpecialToyEditData!.datas.FindAll(row => IsTool(row) && row.unlockDay <= HallPlayer.day_progress
                && !HallPlayer.bag.ownedCatSpecialToys.Contains(row.id));
            missed.ForEach(tool => GameStore.BuyFurniture((PetShopGoodsType)tool.type, tool.id));
            return [.. missed.Select(tool => Gift(KindOf(tool), tool.id).rewards)];
        }

        /// <summary>The day that brings the first tool of a kind.</summary>
        public static int DayOf(PetShopGoodsType tool) =>
            Instance.CatSpecialToyEditData!.datas.Find(row => IsTool(row) && row.type == (int)tool)!.unlockDay;

        /// <summary>The gifts of all days of the shop's present level, and the drink that comes with the next level.</summary>
        public static List<ShopDayGift> GetCurrentLevelGiftList()
        {
            var (level, start, end) = ShopLevelSpan.Current;
            var gifts = Enumerable.Range(start, Math.Max(0, end - start))
                .Select(day => (Day: day, Gift: GiftsOf(day).LastOrDefault() ?? new() { rewards = Nothing }))
                .Select(day => day.Day > HallPlayer.day_progress ? OrItsPrice(day.Gift) : day.Gift).ToList();
            if (ZodiziOf(end > start ? level + 1 : level) is { } zodizi)
                gifts.Add(zodizi);

            foreach (var (index, gift) in gifts.Index())
            {
                gift.day = start + index;
                gift.index = index;
                gift.totalDay = end - start;
            }

            return gifts;
        }

        private static bool IsTool(CatSpecialToyProperty row) => row.unlockDay > 0
            && (PetShopGoodsType)row.type is PetShopGoodsType.Pan or PetShopGoodsType.PlantBox
                or PetShopGoodsType.Fishrod or PetShopGoodsType.Translator;

        private static CatProperty? CatOf(int day) => Instance.CatEditData!.datas.Find(row => row.unlockDay == day);

        private static IEnumerable<ShopDayGift> GiftsOf(int day)
        {
            if (CatOf(day) is { } cat)
                yield return Gift(ShopDayGiftType.Cat, cat.id);

            if (Instance.CatSpecialToyEditData!.datas.Find(row => row.unlockDay == day) is { } special)
                yield return Gift(KindOf(special), special.id);

            if (Instance.CatToyEditData4!.datas.Find(row => row.unlockDay == day) is { } toy)
                yield return Gift(ShopDayGiftType.toy, toy.id);

            if (Instance.ZodiziShopDayBoxEditData!.datas.Find(row => Cell.Number(row.id) == day && row.rewards != "0") is { } box)
                yield return new() { rewards = Box, boxData = box };
        }

        private static ShopDayGift? ZodiziOf(int level) =>
            Instance.ZodiziMenuEditData!.datas.Find(row => row.unlockLevel == level) is { } row
                ? Gift(ShopDayGiftType.Zodizi, row.id)
                : null;

        private static ShopDayGift Gift(ShopDayGiftType kind, string id) => new() { rewards = $"{(int)kind}_{id}" };

        private static ShopDayGiftType KindOf(CatSpecialToyProperty toy) => Array.Find(toys, kind => (int)kind.Type == toy.type).Gift;

        private static PetShopGoodsType TypeOf(ShopDayGiftType kind) => Array.Find(toys, toy => toy.Gift == kind).Type;

        private static bool GrantToy(ShopDayGiftType kind, string id)
        {
            var type = TypeOf(kind);
            if (type != PetShopGoodsType.toy)
                return GameStore.BuyFurniture(type, type == PetShopGoodsType.FlowerBox ? FlowerBox : id);

            GameStore.BuyCatToy(id, pAutoSave: true);
            return true;
        }

        /// <summary>
        /// The gift itself, or the price of a toy that the player has already: the pet shop sells toys before the day that brings them.
        /// </summary>
        private static ShopDayGift OrItsPrice(ShopDayGift gift)
        {
            if (ThisFunction.SplitTrim(gift.rewards, '_') is not [var kind, var id])
                return gift;

            var type = TypeOf((ShopDayGiftType)Cell.Number(kind));
            if (type == default || PetShopOffer.Find(id, type) is not { IsOwned: true, price: > 0 } toy)
                return gift;

            var money = toy.CostsStars ? ShopDayBoxRewardType.Star : ShopDayBoxRewardType.Coin;
            return new() { rewards = Box, boxData = new() { rewards = $"{(int)money}_{toy.price}" } };
        }

        private static (int Type, Zodizi.BaseDialog? Dialog) OpenBox(ZodiziShopDayBoxProperty box)
        {
            if (Cell.NumberAt(ThisFunction.SplitTrim(box.rewards, '_'), 0) != (int)ShopDayBoxRewardType.Box)
            {
                Reward.OfDayGoods(box.rewards).Give();
                return (3, ShowList(box.rewards, GiftList.DayGoods));
            }

            Reward.OfDay(box.boxRewards).Give();
            var dialog = DialogManager.Instance.ShowPickUpDialog2();
            dialog.InitData(new() { winResultReward = box.boxRewards }, 0);
            return (2, dialog);
        }

        private static Zodizi.BaseDialog ShowList(string reward, int type)
        {
            var dialog = DialogManager.Instance.ShowMasterGameGiftDialog();
            dialog.InitData([reward], type);
            return dialog;
        }
    }
}
