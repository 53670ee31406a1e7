namespace Gloabal;

public static partial class ProConst
{
    /// <summary>Commands and notifications.</summary>
    public static class Notify
    {
        public const string COMMAND_StartupGame = "StartupGame";
        public const string COMMAND_StartGame = "StartGame";
        public const string COMMAND_EndGame = "EndGame";
        public const string COMMAND_QuiteGame = "QuiteGame";
        public const string COMMAND_SwitchScene = "SwitchScene";
        public const string COMMAND_Guide = "Guide";
        public const string COMMAND_CreateDummyData = "CreateDummyData";
        public const string COMMAND_PlayerData = "PlayerData";
        public const string COMMAND_AD = "AD";
        public const string COMMAND_CHATTING = "Chatting";
        public const string COMMAND_PlayerSupport = "PlayerSupport";
        public const string COMMAND_ServerCommand = "ServerCommand";
        public const string COMMAND_UploadLog = "UploadLog";
        public const string COMMAND_OpenURL = "OpenURL";
        public const string COMMAND_ReportUWealth = "ReportUWealth";
        public const string COMMAND_ShowTip = "ShowTip";
        public const string COMMAND_ShowHelp = "ShowHelp";
        public const string COMMAND_StartPurchase = "StartPurchase";
        public const string COMMAND_PurchaseCallback = "PurchaseCallback";
        public const string COMMAND_QueryPaySupport = "QueryPaySupport";
        public const string COMMAND_QueryPaySupportCallback = "QueryPaySupportCallback";
        public const string COMMAND_QueryVisitorBindAccount = "QueryVisitorBindAccount";
        public const string COMMAND_MoneyNotEnoughInit = "MoneyNotEnoughInit";
        public const string COMMAND_ShowPopuMessage = "PopuMessage_InitData";
        public const string COMMAND_ClosePopuMessage = "PopuMessage_Close";
        public const string COMMAND_MoneyNotEnough = "MoneyNotEnough_InitData";
        public const string COMMAND_ShowGlbLittleGameMessage = "Show_GlbLittleGameMessage";
        public const string COMMAND_CloseGlbLittleGameMessage = "Close_GlbLittleGameMessage";
        public const string COMMAND_SHOWCOMMONADTIPDIALOG = "showcommonadtipdialog";
        public const string Notify_ModifiedMoney = "Modified_Bag_Money";
        public const string Notify_UpdateMoney = "Update_Bag_Money";
        public const string Notify_UpdateMoneyText = "Update_Bag_MoneyText";
        public const string Notify_UpdateFoodMenu = "Notify_UpdateFoodMenu";
        public const string Notify_UpdateFoodRule = "Notify_UpdateFoodRule";
        public const string Notify_UpdateShopInfo = "Update_ShopInfo";
        public const string Notify_UpdateCat = "Notify_UpdateCat";
        public const string Notify_UpdateCatName = "Notify_UpdateCatName";
        public const string Notify_UpdateTaskTip = "Notify_UpdateTaskTip";
        public const string Notify_UpdateReddot = "Notify_UpdateReddot";
        public const string Notify_UpdateReddot_Building = "Notify_UpdateReddot_Building";
        public const string Notify_UpdateBasin = "Notify_UpdateBasin";
        public const string Notify_UpdateBasinFood = "Notify_UpdateBasinFood";
        public const string Notify_UpdateEntranceLevel = "Notify_UpdateEntranceLevel";
        public const string Notify_UpdatePurchase = "Notify_UpdatePurchase";
        public const string Notify_UnlockFoodMenu = "Notify_UnlockFoodMenu";
        public const string Notify_UpdateFunctionState = "Notify_UpdateFunctionState";
        public const string Notify_UpdateMaterialReddot = "Notify_UpdateMaterialReddot";
        public const string Notify_ShowChatMsg = "Notify_ShowChatMsg";
        public const string Notify_ShowChatDialogMsg = "Notify_ShowChatDialogMsg";
        public const string Notify_UpdateNickname = "Notify_UpdateNickname";
        public const string Notify_UpdateClover = "Update_Goods_Clover";
    }

    /// <summary>The types that distinguish the meanings of one command or notification.</summary>
    public static class NotifyType
    {
        public const string COMMAND_SwitchToScene = "SwitchToScene";
        public const string COMMAND_SwitchBackScene = "SwitchBackScene";
        public const string COMMAND_TempTransportData = "TempTransportData";
        public const string COMMAND_CheckGuide = "CheckGuide";
        public const string COMMAND_ShowGuide = "ShowGuide";
        public const string COMMAND_StartGuide = "StartGuide";
        public const string COMMAND_NextGuide = "NextGuide";
        public const string COMMAND_EndGuide = "EndGuide";
        public const string COMMAND_SkipGuide = "SkipGuide";
        public const string COMMAND_ShowGuideReward = "ShowGuideReward";
        public const string COMMANDTYPE_UI = "TypeUI";
        public const string COMMANDTYPE_CONTROL = "TypeControl";
        public const string COMMAND_UpdateShopLevel = "UpdateShopLevel";
        public const string COMMAND_UpdateCoin = "UpdateCoin";
        public const string COMMAND_UpdateShopUnlockProgress = "UpdateShopUnlockProgress";
        public const string COMMAND_UpdateVipReward = "UpdateVipReward";
        public const string COMMAND_UpdateMusicVolume = "UpdateMusicVolume";
        public const string COMMAND_UpdateSoundVolume = "UpdateSoundVolume";
        public const string COMMAND_UpdateMusicOn = "UpdateMusicOn";
        public const string COMMAND_UpdateSoundOn = "UpdateSoundOn";
        public const string COMMAND_LoadADRequest = "LoadADRequest";
        public const string COMMAND_HasADRequest = "HasADRequest";
        public const string COMMAND_PlayADRequest = "PlayADRequest";
        public const string COMMAND_HasADRespond = "HasADRespond";
        public const string COMMAND_PlayADSuccessRespond = "PlayADSuccessRespond";
        public const string COMMAND_PlayADErrorRespond = "PlayADErrorRespond";
        public const string COMMAND_PlayADSkipRespond = "PlayADSkipRespond";
        public const string COMMAND_PlayADFailedRespond = "PlayADFailedRespond";
        public const string COMMAND_PlayADLocalRequest = "PlayADLocalRequest";
        public const string COMMAND_PlayADLocalErrorRespond = "PlayADLocalErrorRespond";
        public const string COMMAND_PlayADLocalSuccessRespond = "PlayADLocalSuccessRespond";
        public const string COMMAND_PlayADLocalSkipRespond = "PlayADLocalSkipRespond";
        public const string COMMAND_PlayADLocalFailedRespond = "PlayADLocalFailedRespond";
        public const string COMMAND_CHAT_LOGIN = "ChattingLogin";
        public const string COMMAND_CHAT_MSG = "ChattingMsg";
        public const string COMMAND_CHAT_CONTROL = "ChatUiCOntrol";
        public const string Notify_UpdateChatDialogMsg = "Notify_UpdateChatDialogMsg";
        public const string Notify_UpdateChatMsg = "Notify_UpdateChatMsg";
        public const string Notify_HideMainChatUI = "Notify_HideMainChatUI";
        public const string COMMAND_UserDefine = "UserDefine";
    }
}
