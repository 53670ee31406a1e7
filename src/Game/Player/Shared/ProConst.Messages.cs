namespace Gloabal;

public static partial class ProConst
{
    /// <summary>Commands and notifications.</summary>
    public static partial class Notify
    {
        public const string COMMAND_StartupGame = "StartupGame";
        public const string COMMAND_StartGame = "StartGame";
        public const string COMMAND_EndGame = "EndGame";
        public const string COMMAND_SwitchScene = "SwitchScene";
        public const string COMMAND_Guide = "Guide";
        public const string COMMAND_CreateDummyData = "CreateDummyData";
        public const string COMMAND_PlayerData = "PlayerData";
        public const string COMMAND_AD = "AD";
        public const string COMMAND_ShowTip = "ShowTip";
        public const string COMMAND_StartPurchase = "StartPurchase";
        public const string COMMAND_CloseGlbLittleGameMessage = "Close_GlbLittleGameMessage";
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
    }

    /// <summary>The types that distinguish the meanings of one command or notification.</summary>
    public static partial class NotifyType
    {
        public const string COMMAND_SwitchToScene = "SwitchToScene";
        public const string COMMAND_UpdateMusicOn = "UpdateMusicOn";
        public const string COMMAND_UpdateSoundOn = "UpdateSoundOn";
        public const string COMMAND_LoadADRequest = "LoadADRequest";
        public const string COMMAND_HasADRequest = "HasADRequest";
        public const string COMMAND_PlayADRequest = "PlayADRequest";
        public const string COMMAND_HasADRespond = "HasADRespond";
        public const string COMMAND_PlayADSuccessRespond = "PlayADSuccessRespond";
        public const string COMMAND_PlayADErrorRespond = "PlayADErrorRespond";
        public const string COMMAND_PlayADFailedRespond = "PlayADFailedRespond";
        public const string COMMAND_CHAT_LOGIN = "ChattingLogin";
        public const string COMMAND_CHAT_CONTROL = "ChatUiCOntrol";
        public const string Notify_UpdateChatDialogMsg = "Notify_UpdateChatDialogMsg";
        public const string Notify_UpdateChatMsg = "Notify_UpdateChatMsg";
        public const string Notify_HideMainChatUI = "Notify_HideMainChatUI";
    }
}
