/*
 * Gathers the strings by which the hub's forms, mediators, commands and messages are referred to,
 * so that both ends of a call share one spelling. There are only constants, grouped in nested
 * static classes, with no state and no order of calls. Some values are literals that can differ
 * from the constant's name; others come from nameof and equal it exactly. Renaming a constant
 * therefore leaves the first kind alone but changes the string of the second.
 */
namespace Davo3VScene;

/// <summary>What the parts of the hub call each other by.</summary>
public static partial class Define
{
    /// <summary>Forms, and the names that the mediators of the main one go by.</summary>
    public static class UI
    {
        public const string WelcomeUI = "WelcomeUIForm";
        /// <summary>
        /// The mediators' names below repeat this value and add a suffix to it, so a comparison has
        /// to take the whole string, not its beginning.
        /// </summary>
        public const string YardUI = "Davo3VUI";
        public const string Yard_House = "Davo3VUI_House";
        /// <summary>
        /// The suffix is _Ground, not _Main: the string can't be worked out from the constant's
        /// name.
        /// </summary>
        public const string Yard_Main = "Davo3VUI_Ground";
        public const string Yard_Other = "Davo3VUI_Other";
        public const string Yard_Switch = "Davo3VUI_SwitchShop";
        public const string CatDetailDialog = "CatDetailUIForm";
        public const string CatIntroduceDialog = "CatIntroduceUIForm";
        public const string SnacksIntroduceDialog = "SnacksIntroduceUIForm";
        public const string CatChangeClothDialog = "CatChangeClothUIForm";
        public const string CatClothIntroduceDialog = "CatClothIntroduceUIForm";
        public const string SignInDialog = "SignInUIForm";
        public const string CustomerListDialog = "CustomerListUIForm";
        public const string CustomerDetailDialog = "CustomerDetailUIForm";
        public const string WaiterDetailDialog = "WaiterDetailUIForm";
        public const string PersonIntroduceDialog = "PersonIntroduceUIForm";
        public const string FoodDetailDialog = "FoodDetailUIForm";
        public const string NetActivityDialog = "NetActivityUIForm";
        public const string NetActivityRankDialog = "NetActivityRankUIForm";
        public const string LoveActivityDialog = "LoveActivityUIForm";
        public const string LoveActivityRankDialog = "LoveActivityRankUIForm";
        /// <summary>
        /// The capital T is in the constant's name alone; the value is spelled like those of the
        /// other introduce dialogs.
        /// </summary>
        public const string FoodInTroduceDialog = "FoodIntroduceUIForm";
        public const string FoodUpgradeDialog = "FoodUpgradeUIForm";
        public const string ShopUpgradeDialog = "ShopUpgradeUIForm";
        public const string DisplayCabinetDialog = "DisplayCabinetUIForm";
        public const string DisplayCabinetDetailDialog = "DisplayCabinetDetailUIForm";
        public const string CookingDialog = "CookingUIForm";
        public const string BuildingUpgradeDialog = "BuildingUpgradeUIForm";
        public const string GoodsShopDialog = "GoodsShopUIForm";
        public const string ExchangeDialog = "ExchangeUIForm";
        public const string TreviFountainShopDialog = "TreviFountainShopUIForm";
        /// <summary>
        /// nameof takes the identifier at compile time, so the constant can name itself without a
        /// circular definition.
        /// </summary>
        public const string GetFishAndPlantUIForm = nameof(GetFishAndPlantUIForm);
        /// <summary>
        /// A name of its own beside the one above, which it contains as its beginning.
        /// </summary>
        public const string GetFishAndPlantUIFormNew = nameof(GetFishAndPlantUIFormNew);
        public const string BuildingExplainDialog = "BuildingExplainUIForm";
        /// <summary>
        /// The value is "CatFeedDialog", without the UIForm ending that the literals around it
        /// have.
        /// </summary>
        public const string CatFeedDialog = nameof(CatFeedDialog);
        public const string GameDialog = "GameUIForm";
        public const string GameRewardDialog = "GameRewardUIForm";
        public const string CatMenuSelectDialog = nameof(CatMenuSelectDialog);
        public const string UpgradeMaterialDialog = nameof(UpgradeMaterialDialog);
        public const string SignInDetailDialog = "SignInDetailUIForm";
        public const string TakeoutActivityDialog = "TakeoutActivityUIForm";
        /// <summary>
        /// Written with a capital O, unlike "TakeoutActivityUIForm" above. String equality in C#
        /// heeds case, so the two spellings must not be evened out on one side only.
        /// </summary>
        public const string TakeoutDialog = "TakeOutUIForm";
        public const string TakeoutDetailDialog = "TakeOutDetailUIForm";
        public const string ManyExchangeDialog = "ManyExchangeUIForm";
        public const string MailDialog = "MailUIForm";
        public const string MailDetailDialog = "MailDetailUIForm";
        /// <summary>
        /// Not to be confused with RankingDialog below: this value is "GameRankingDialog", that one
        /// "RankingUIForm".
        /// </summary>
        public const string GameRankingDialog = nameof(GameRankingDialog);
        public const string RankingDialog = "RankingUIForm";
        public const string WheelDialog = "WheelUIForm";
        public const string MaskDialog = nameof(MaskDialog);
        public const string ShopScoreRewardDialog = "ShopScoreRewardUIForm";
        public const string ShopScoreMaxVipRewardUIForm = nameof(ShopScoreMaxVipRewardUIForm);
        public const string BuyTreasureCardUIForm = nameof(BuyTreasureCardUIForm);
        public const string LuckyBoxDialog = "LuckyBoxUIForm";
        public const string LuckyBoxDetailDialog = "LuckyBoxDetailUIForm";
        public const string FruitMachineDialog = "FruitMachineUIForm";
        public const string CatTreasureDialog = "CatTreasureUIForm";
        public const string TreviFountainDialog = "TreviFountainUIForm";
        public const string WheelShopDialog = "WheelShopUIForm";
        public const string LabourDayActivityDialog = "LabourDayActivityUIForm";
    }

    public static class Prefab
    {
        public const string KEY_UICamera = "UICamera";
    }

    public static class Command
    {
        /// <summary>
        /// The value follows the identifier, so a rename also changes the string that is sent.
        /// </summary>
        public const string House_Putting = nameof(House_Putting);
        public const string CatFeed_OutputCatFood = nameof(CatFeed_OutputCatFood);
    }

    public static class MessageType
    {
        /// <summary>
        /// The prefix MESSAGE_ belongs to the constant only; the string is plain "BuyVip".
        /// </summary>
        public const string MESSAGE_BuyVip = "BuyVip";
    }

    public static class MessageName
    {
        /// <summary>
        /// "Cloth" is also how "ClothDetail" begins, so only a comparison of the whole string tells
        /// the two apart.
        /// </summary>
        public const string MESSAGE_Cloth = "Cloth";
        public const string MESSAGE_ClothDetail = "ClothDetail";
        /// <summary>
        /// Here nameof makes the prefix part of the value: "MESSAGE_RewardItemSelect", unlike the
        /// two literals above.
        /// </summary>
        public const string MESSAGE_RewardItemSelect = nameof(MESSAGE_RewardItemSelect);
        public const string MESSAGE_RewardItemGet = nameof(MESSAGE_RewardItemGet);
    }
}
