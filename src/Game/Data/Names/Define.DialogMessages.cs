/*
 * Gives the messages fixed texts in three groups: which command is meant, what it should do, and
 * which notification a dialog takes up. Nothing is sent or registered here; a sender and a
 * receiver find each other because both use the same constant. The compiler copies constant values
 * into the code that uses them, so a separately built assembly keeps the old text until it is
 * rebuilt.
 */
namespace Dialog3D;

/// <summary>The messages between the hub's dialogs and their commands.</summary>
public static partial class Define
{
    /// <summary>Commands that dialogs register for themselves.</summary>
    public static partial class Command
    {
        /// <summary>
        /// The text is what identifies a command, while the compiler checks only that the C# names
        /// differ. Two entries with the same text would compile and yet stand for one command.
        /// </summary>
        public const string Task_ToggleLabel = "Task_ToggleLabel";
        public const string MenuDevelop_ToggleLabel = "MenuDevelop_ToggleLabel";
        public const string MenuDesign_ToggleShop = "MenuDesign_ToggleShop";
        public const string CatDesign_ToggleShop = "CatDesign_ToggleShop";
        public const string EmployeeDesign_ToggleShop = "EmployeeDesign_ToggleShop";
        public const string Bag_ToggleType = "Bag_ToggleType";
        public const string Comment_ToggleSort = "Comment_ToggleSort";
        public const string Collections_TogglePage = "Collections_TogglePage";
        public const string CommonRankList = "CommonRankList";
        public const string GuildShopToggle = "GuildShopToggle";
        public const string GuildShopUpdate = "GuildShopUpdate";
        public const string GuildShopTabRedDot = "GuildShopTabRedDot";
        public const string GuildShopUpdateTime = "GuildShopUpdateTime";
        /// <summary>
        /// UIName.SmallGameRankListDialog has this same text, so the string alone doesn't tell the
        /// command from the dialog. Keep the two constants apart, as either value may change
        /// without the other.
        /// </summary>
        public const string SmallGameRankList = "SmallGameRankList";
    }

    /// <summary>What such a command is to do.</summary>
    public static partial class CommandType
    {
        public const string MenuDevelop_Toggle_List = "MenuDevelop_Toggle_List";
        public const string MenuDevelop_Toggle_Compound = "MenuDevelop_Toggle_Compound";
        /// <summary>
        /// This and the next two values begin with the text of Command.MenuDesign_ToggleShop, but
        /// they are separate literals. Changing the command's value leaves them as they are.
        /// </summary>
        public const string MenuDesign_ToggleShop_Style_All = "MenuDesign_ToggleShop_Style_All";
        public const string MenuDesign_ToggleShop_Style_Shop = "MenuDesign_ToggleShop_Style_Shop";
        public const string MenuDesign_ToggleShop_Style_Sweet = "MenuDesign_ToggleShop_Style_Sweet";
        public const string GuildShopReset = "GuildShopReset";
    }

    /// <summary>Notifications that fill a dialog.</summary>
    public static partial class Notify
    {
        public const string Task_SetScrollView = "Task_SetScrollView";
        public const string Update_Task = "Update_Task";
        public const string Task_Close = "Task_Close";
        public const string MenuDevelop_SetScrollView = "MenuDevelop_SetScrollView";
        public const string MenuDevelop_RuleDetial = "MenuDevelop_RuleDetial";
        public const string MenuDesign_SetMenuScrollView = "MenuDesign_SetMenuScrollView";
        public const string MenuDesign_SetFoodScrollView = "MenuDesign_SetFoodScrollView";
        public const string MenuDesign_SetSweetScrollView = "MenuDesign_SetSweetScrollView";
        /// <summary>
        /// The value has an extra Cat that the constant's name lacks. A search for the name finds
        /// the C# uses but no literal copy of the message, so search for both before a change.
        /// </summary>
        public const string CatDesign_SetOwnedScrollView = "CatDesign_SetOwnedCatScrollView";
        /// <summary>
        /// Here too the value differs from the name: it says SetCatDesign where the name says
        /// SetDesign.
        /// </summary>
        public const string CatDesign_SetDesignScrollView = "CatDesign_SetCatDesignScrollView";
        public const string EmployeeDesign_SetOwnedScrollView = "EmployeeDesign_SetOwnedScrollView";
        /// <summary>
        /// The value ends in SetDesignView, without Scroll, although the entry before it keeps
        /// SetOwnedScrollView in both name and value.
        /// </summary>
        public const string EmployeeDesign_SetDesignScrollView = "EmployeeDesign_SetDesignView";
        public const string Design_UseLayout = "Design_UseLayout";
        public const string Bag_SetScrollView = "Bag_SetScrollView";
        public const string Hangup_SetView = "Hangup_SetView";
        public const string Design_Reddot_FoodDetail = "Design_Reddot_FoodDetail";
        public const string Design_Reddot_CatDetail = "Design_Reddot_CatDetail";
        public const string Design_Reddot_EmployeeDetail = "Design_Reddot_EmployeeDetail";
        public const string EmployeeDesign_Update = "EmployeeDesign_Update";
        public const string Design_SetScrollView = "Design_SetScrollView";
        /// <summary>
        /// This and the next three constants say OpenActivity where their values say
        /// Open7DayActivity: OpenActivity_Progress travels as Open7DayActivity_Progress. Anything
        /// that compares or logs the text sees the longer form.
        /// </summary>
        public const string OpenActivity_SetScrollView_Reward = "Open7DayActivity_SetScrollView_Reward";
        public const string OpenActivity_SetScrollView_Toggle = "Open7DayActivity_SetScrollView_Toggle";
        public const string OpenActivity_Progress = "Open7DayActivity_Progress";
        public const string OpenActivity_SetScrollView_Task = "Open7DayActivity_SetScrollView_Task";
        /// <summary>
        /// Unlike the four before it, this value keeps OpenActivity, so a test for the prefix
        /// Open7DayActivity_ wouldn't match it.
        /// </summary>
        public const string OpenActivity_CatName = "OpenActivity_CatName";
        public const string Comment_SetScrollView = "Comment_SetScrollView";
        public const string BuyCat_BuyResult = "BuyCat_BuyResult";
        public const string BuyFood_BuyResult = "BuyFood_BuyResult";
        public const string BuyFood_WaiterResult = "BuyFood_WaiterResult";
        /// <summary>
        /// Its counterpart BuyActivityMoney_BuyResult is in the other declaration of Notify; both
        /// are reached through Define.Notify.
        /// </summary>
        public const string BuyActivityMoney_Init = "BuyActivityMoney_Init";
        public const string Collections_Init = "Collections_Init";
        public const string Collections_ChangePage = "Collections_ChangePage";
        public const string Rank_SetScrollView = "Rank_SetScrollView";
        public const string Rank_CloseUI = "Rank_CloseUI";
        public const string NewMember_SetView = "NewMember_SetView";
        public const string Setting_Init = "Setting_Init";
        public const string Setting_Update = "Setting_Update";
        public const string Personal_Init = "Personal_Init";
        public const string RMBShop_CloseUI = "RMBShop_CloseUI";
        public const string Payment_RMB_Result = "Payment_RMB_Result";
        public const string ChangeHeadInfo_Init = "ChangeHeadInfo_Init";
        public const string SelectHeadInfo_Init = "SelectHeadInfo_Init";
        public const string SelectHeadInfo_Change = "SelectHeadInfo_Change";
        /// <summary>
        /// UIName.ExchangeGift has the same text. One names a notification and the other a dialog,
        /// so choose the constant by its class, not by its value.
        /// </summary>
        public const string ExchangeGift = "ExchangeGift";
        public const string Guild_Init = "Guild_Init";
        public const string SelectMedal_Init = "SelectMedal_Init";
        /// <summary>
        /// The value is QuestionPage, not QuestionOpen, while QuestionClose below matches its name.
        /// The pair can't be built from a common stem and an ending.
        /// </summary>
        public const string QuestionOpen = "QuestionPage";
        public const string QuestionClose = "QuestionClose";
        public const string OpenGuildCommand = "OpenGuildCommand";
        public const string GuildDetailCommand = "GuildDetailCommand";
        public const string SwichGuildTab = "SwichGuildTab";
        public const string SelectGuildIconShow = "SelectGuildIconShow";
        public const string SelectGuildIcon = "SelectGuildIcon";
        public const string Guild_Serch = "Guild_Serch";
        public const string Guild_Join = "Guild_Join";
        public const string Guild_DetailInit = "Guild_DetailInit";
        /// <summary>
        /// The value is only Guild_Chat, which is also how Guild_ChatUpdate, Guild_ChatInit and
        /// others begin. It has to be compared as a whole: a prefix test would take those messages
        /// for this one.
        /// </summary>
        public const string Guild_ChatAdd = "Guild_Chat";
        public const string Guild_ChatUpdate = "Guild_ChatUpdate";
        public const string Guild_ChatInit = "Guild_ChatInit";
        public const string Guild_ChatRoomClose = "Guild_ChatRoomClose";
        public const string Guild_ChatCloseSetting = "Guild_ChatCloseSetting";
        public const string Guild_ChatInitTop = "Guild_ChatInitTop";
        public const string Guild_ActiveRank = "Guild_ActiveRank";
        public const string Guild_ActiveRankPlayer = "Guild_ActiveRankPlayer";
        public const string Guild_ActiveJoinNum = "Guild_ActiveJoinNum";
        public const string Guild_ActiveInit = "Guild_ActiveInit";
        public const string Guild_ActiveShopRedDot = "Guild_ActiveShopRedDot";
        public const string Guild_ActiveFinish = "Guild_ActiveFinish";
        public const string Guild_ActiveCheck = "Guild_ActiveCheck";
        public const string RankPlayerInit = "RankPlayerInit";
        /// <summary>
        /// A message, not a dialog's name: the dialog goes by UIName.RankPlayerDialog, and neither
        /// text can replace the other.
        /// </summary>
        public const string OpenRankPlayer = "OpenRankPlayer";
    }
}
