/*
 * Keeps the strings that dialogs, and one part of a dialog, are looked up by, so that callers use
 * a checked C# name instead of typing the text. A value has to agree with the key that the dialog
 * is known under: changing it on one side alone leaves the name without a match, and the compiler
 * doesn't notice. Renaming a constant, by contrast, touches only C# code.
 */
namespace Dialog3D;

public static partial class Define
{
    /// <summary>
    /// The names that dialogs are opened by. Of names that differ in a number, only the highest has a dialog, except for menu and cats,
    /// which have two.
    /// </summary>
    public static class UIName
    {
        /// <summary>
        /// Many values are the constant's name with Dialog added, as here, but enough of them
        /// differ that the text shouldn't be built from the name.
        /// </summary>
        public const string Task = "TaskDialog";
        public const string Match = "MatchDialog";
        public const string ShopSettings = "ShopSettingsDialog";
        public const string MenuDevelop = "MenuDevelopDialog";
        public const string MenuDesign = "MenuDesignDialog"; // what a shop serves
        /// <summary>
        /// The number comes after Dialog in the value, so adding Dialog to the constant's name
        /// would give MenuDesign2Dialog, which is no entry here.
        /// </summary>
        public const string MenuDesign2 = "MenuDesignDialog2"; // all dishes
        public const string CatDesign = "CatDesignDialog"; // who works in a shop
        public const string CatDesign2 = "CatDesignDialog2"; // all cats
        public const string EmployeeDesign = "EmployeeDesignDialog";
        public const string Bag = "BagDialog";
        public const string HouseBuyFurniture = "HouseBuyFurnitureDialog";
        public const string FoodRules = "FoodRulesDialog";
        public const string FoodRuleDetail = "FoodRuleDetailDialog";
        public const string FoodMaterialDetail = "FoodMaterialDetailDialog";
        public const string Open7DayActivity = "Open7DayActivityDialog";
        public const string Comment = "CommentDialog";
        public const string LocalAD = "LocalADDialog";
        public const string BuyGoods = "BuyGoodsDialog";
        public const string BuyAdorn = "BuyAdornDialog";
        public const string BuyActivityMoney = "BuyActivityMoneyDialog";
        public const string Hangup = "HangupDialog";
        public const string UnlockTip = "UnlockTipDialog";
        public const string TvAd = "TvAdDialog";
        public const string AdTip = "AdTipDialog";
        public const string VipCard = "VipCardDialog"; // without a dialog now; VIPCard has one
        public const string ChangeName = "ChangeNameDialog";
        public const string ChangeNickName = "ChangeNickNameDialog";
        public const string Activity = "ActivityDialog";
        public const string Collections = "CollectionsDialog";
        public const string ShopUnlock = "ShopUnlockDialog";
        public const string RankListDialog = "RankListDialog";
        /// <summary>
        /// The reverse of the usual pattern: the name ends in Dialog and the value doesn't.
        /// RankListDialog above has the ending in both.
        /// </summary>
        public const string SmallGameRankListDialog = "SmallGameRankList";
        public const string NewFoodMenu = "NewFoodMenuDialog";
        /// <summary>
        /// The underscore is only in the C# name; the value runs the words together.
        /// </summary>
        public const string NewFoodMenu_Unlock = "NewFoodMenuUnlockDialog";
        public const string NewCat = "NewCatDialog";
        public const string NewCustomer = "NewCustomerDialog";
        public const string NewWaiter = "NewWaiterDialog";
        public const string TotalConsume = "TotalConsumeDialog";
        public const string TotalConsume2 = "TotalConsumeDialog2";
        public const string FirstBuy = "FirstBuyDialog";
        public const string RmbGift = "RmbGiftDialog";
        public const string RmbGift2 = "RmbGiftDialog2";
        /// <summary>
        /// The highest of three numbers, so by the rule above this is the one that has a dialog,
        /// while RmbGift and RmbGift2 have none.
        /// </summary>
        public const string RmbGift3 = "RmbGiftDialog3";
        public const string RateApp = "RateAppDialog";
        public const string Setting = "SettingDialog";
        public const string MemberList = "MemberListDialog";
        /// <summary>
        /// The value has no Dialog at its end, unlike that of Setting.
        /// </summary>
        public const string PrivacySetting = "PrivacySetting";
        public const string LogoutDialog = "LogoutDialog";
        public const string ADSettingDialog = "ADSettingDialog";
        public const string PersonalDialog = "PersonalDialog";
        public const string SelectMaster = "SelectMasterDialog";
        public const string RMBShop = "RMBShopDialog";
        /// <summary>
        /// Differs from VipCard only in the case of two letters. C# identifiers and string equality
        /// both heed case, so these are two constants with two different values, and a slip in
        /// typing still compiles.
        /// </summary>
        public const string VIPCard = "VIPCardDialog";
        public const string Waiting = "WaitingDialog";
        public const string LoginWaiting = "LoginWaitingDialog";
        public const string Payment = "PaymentDialog";
        public const string ChangeHeadInfo = "ChangeHeadInfo";
        public const string SelectHead = "SelectHead";
        public const string Message = "MessageDialog";
        public const string MessageAdapt = "MessageAdaptDialog";
        public const string ExchangeGift = "ExchangeGift";
        public const string CommonADTipDialog = "CommonADTipDialog";
        public const string HelpMessage = "HelpMessageDialog";
        public const string Question = "Question";
        public const string GiftTip = "GiftTipDialog";
        public const string SelectMedalUI = "SelectMedalUI";
        public const string GuildListUI = "GuildListUI";
        public const string GuildDetail = "GuildDetail";
        public const string GuildSetting = "GuildSetting";
        /// <summary>
        /// Name and value share only the beginning: GuildChatRoom stands for GuildChatUIForm.
        /// ModifyGuildInfo below even turns the words round, to GuildModifyUIForm.
        /// </summary>
        public const string GuildChatRoom = "GuildChatUIForm";
        public const string ModifyGuildInfo = "GuildModifyUIForm";
        public const string GuildActiveUIForm = "GuildActiveUIForm";
        public const string GuildActivePayUIForm = "GuildActivePayUIForm";
        public const string GuildMatchPauseUIForm = "GuildMatchPauseUIForm";
        public const string GuildShopUIForm = "GuildShopUIForm";
        public const string GuildDevoteUIForm = "GuildDevoteUIForm";
        public const string ReportUIForm = "ReportUIForm";
        public const string UnlockShopUI = "UnlockShopUI";
        public const string CoinFund = "CoinFundDialog";
        /// <summary>
        /// Of the two CoinFund names this is the one with a dialog. BuyCoinFund has no number and
        /// is a separate name, outside that rule.
        /// </summary>
        public const string CoinFund2 = "CoinFundDialog2";
        public const string BuyCoinFund = "BuyCoinFundDialog";
        public const string TipRoom = "TipRoomDialog";
        public const string RankPlayerDialog = "RankPlayerDialog";
        public const string BlowBallown = "BlowBallownDialog";
        public const string BlowBallownTip = "BlowBallownTipDialog";
    }

    /// <summary>Parts of dialogs that the dialog table names.</summary>
    public static class PrefabKey
    {
        /// <summary>
        /// Kept apart from UIName because it names a part inside a dialog, so it isn't a name to
        /// open a dialog by. The text has to match the entry in the dialog table.
        /// </summary>
        public const string Task_DailyBox = "Task_DailyBox";
    }
}
