/*
 * Adds message names to the partial classes Command, CommandType and Notify, which the compiler
 * merges with their other declarations into one class each. Callers therefore write Define.Notify
 * and so on, wherever a name is declared, and a name may be declared only once in each merged
 * class. The constants do nothing by themselves: a sender and a receiver meet by using the same
 * text.
 */
namespace Dialog3D;

public static partial class Define
{
    public static partial class Command
    {
        /// <summary>
        /// One attribute and one const cover the whole comma-separated list, so a name added before
        /// the semicolon becomes a public string constant marked PublicAPI as well.
        /// </summary>
        [PublicAPI]
        public const string
            MenuDevelop_ToggleFilterLabel = "MenuDevelop_ToggleFilterLabel",
            OpenActivity_ToggleLabel = "OpenActivity_ToggleLabel",
            RMBShop_ToggleType = "RMBShop_ToggleType";
    }

    public static partial class CommandType
    {
        /// <summary>
        /// These say what a command is to do, not which command runs, so they can't be used in
        /// place of an entry of Command.
        /// </summary>
        [PublicAPI]
        public const string
            HouseBuyFurniture_Init = "HouseBuyFurniture_Init",
            HouseBuyFurniture_Buy = "HouseBuyFurniture_Buy",
            Hangup_Init = "Hangup_Init",
            Hangup_GetReward = "Hangup_GetReward";
    }

    public static partial class Notify
    {
        /// <summary>
        /// In this list each value repeats its constant's name, but that is no rule for Notify as a
        /// whole: OpenActivity_Progress has the value Open7DayActivity_Progress. Use the constants
        /// rather than typed-in text, since a misspelled literal compiles and matches nothing.
        /// </summary>
        [PublicAPI]
        public const string
            MenuDevelop_Filter_SetScrollView = "MenuDevelop_Filter_SetScrollView",
            MenuDevelop_MaterialDetial = "MenuDevelop_MaterialDetial",
            Activity_SetScrollView = "Activity_SetScrollView",
            BuyGoods_Init = "BuyGoods_Init",
            BuyGoods_BuyResult = "BuyGoods_BuyResult",
            BuyAdorn_Init = "BuyAdorn_Init",
            BuyAdorn_BuyResult = "BuyAdorn_BuyResult",
            BuyActivityMoney_BuyResult = "BuyActivityMoney_BuyResult",
            TvAd_SetScrollView = "TvAd_SetScrollView",
            TvAd_playSuccess = "TvAd_playSuccess",
            VipCard_Init = "VipCard_Init",
            SmallGameRank_SetScrollView = "SmallGameRank_SetScrollView",
            TotalConsume_SetScrollView = "TotalConsume_SetScrollView",
            TotalConsume_SetDailyScrollView = "TotalConsume_SetDailyScrollView",
            TotalConsume_SetTotalScrollView = "TotalConsume_SetTotalScrollView",
            FirstBuy_SetScrollView = "FirstBuy_SetScrollView",
            RmbGift_SetScrollView = "RmbGift_SetScrollView",
            RmbGift_Refresh = "RmbGift_Refresh",
            RMBShop_SetScrollView = "RMBShop_SetScrollView",
            RMBShop_SetDiamondScrollView = "RMBShop_SetDiamondScrollView",
            RMBShop_SetGiftScrollView = "RMBShop_SetGiftScrollView",
            RMBShop_SetGiftScrollView2 = "RMBShop_SetGiftScrollView2",
            RMBShop_SetCardScrollView = "RMBShop_SetCardScrollView",
            RMBShop_SetLotteryScrollView = "RMBShop_SetLotteryScrollView",
            RMBShop_SetPlayCardScrollView = "RMBShop_SetPlayCardScrollView",
            RMBShop_DeleteGiftData = "RMBShop_DeleteGiftData",
            RMBShop_SwitchTab = "RMBShop_SwitchTab",
            RMBShop_RefreshTab = "RMBShop_RefreshTab",
            RMBShop_DiscountCard_Recover = "RMBShop_DiscountCard_Recover",
            Guild_Click_Add = "Guild_Click_Add",
            Guild_Add = "Guild_Add",
            QuestingIndex = "QuestingIndex",
            Guild_ChatInitSetting = "Guild_ChatInitSetting",
            Guild_ActivePay = "Guild_ActivePay",
            Guild_ActiveMatchSetting = "Guild_ActiveMatchSetting",
            Guild_Shop = "Guild_Shop",
            Report_Init = "Report_Init",
            CoinFund_SetScrollView = "CoinFund_SetScrollView",
            CoinFund_Buy = "CoinFund_Buy",
            CoinFund_GetAllState = "CoinFund_GetAllState";
    }
}
