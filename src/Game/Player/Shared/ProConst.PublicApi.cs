using Engine;

namespace Gloabal;

public static partial class ProConst
{
    [PublicAPI]
    public static Picture? LoadRankRewardBoxIcon(int number) => Rule.Load(@"Gloabal\Textures\RankNumicon\rewardbox", number.ToString());

    public static partial class Notify
    {
        [PublicAPI]
        public const string
            COMMAND_QuiteGame = "QuiteGame",
            COMMAND_CHATTING = "Chatting",
            COMMAND_PlayerSupport = "PlayerSupport",
            COMMAND_ServerCommand = "ServerCommand",
            COMMAND_UploadLog = "UploadLog",
            COMMAND_OpenURL = "OpenURL",
            COMMAND_ReportUWealth = "ReportUWealth",
            COMMAND_ShowHelp = "ShowHelp",
            COMMAND_PurchaseCallback = "PurchaseCallback",
            COMMAND_QueryPaySupport = "QueryPaySupport",
            COMMAND_QueryPaySupportCallback = "QueryPaySupportCallback",
            COMMAND_QueryVisitorBindAccount = "QueryVisitorBindAccount",
            COMMAND_MoneyNotEnoughInit = "MoneyNotEnoughInit",
            COMMAND_ShowPopuMessage = "PopuMessage_InitData",
            COMMAND_ClosePopuMessage = "PopuMessage_Close",
            COMMAND_MoneyNotEnough = "MoneyNotEnough_InitData",
            COMMAND_ShowGlbLittleGameMessage = "Show_GlbLittleGameMessage",
            COMMAND_SHOWCOMMONADTIPDIALOG = "showcommonadtipdialog",
            Notify_ModifiedMoney = "Modified_Bag_Money",
            Notify_UpdateClover = "Update_Goods_Clover";
    }

    public static partial class NotifyType
    {
        [PublicAPI]
        public const string
            COMMAND_SwitchBackScene = "SwitchBackScene",
            COMMAND_TempTransportData = "TempTransportData",
            COMMAND_CheckGuide = "CheckGuide",
            COMMAND_ShowGuide = "ShowGuide",
            COMMAND_StartGuide = "StartGuide",
            COMMAND_NextGuide = "NextGuide",
            COMMAND_EndGuide = "EndGuide",
            COMMAND_SkipGuide = "SkipGuide",
            COMMAND_ShowGuideReward = "ShowGuideReward",
            COMMANDTYPE_UI = "TypeUI",
            COMMANDTYPE_CONTROL = "TypeControl",
            COMMAND_UpdateShopLevel = "UpdateShopLevel",
            COMMAND_UpdateCoin = "UpdateCoin",
            COMMAND_UpdateShopUnlockProgress = "UpdateShopUnlockProgress",
            COMMAND_UpdateVipReward = "UpdateVipReward",
            COMMAND_UpdateMusicVolume = "UpdateMusicVolume",
            COMMAND_UpdateSoundVolume = "UpdateSoundVolume",
            COMMAND_PlayADSkipRespond = "PlayADSkipRespond",
            COMMAND_PlayADLocalRequest = "PlayADLocalRequest",
            COMMAND_PlayADLocalErrorRespond = "PlayADLocalErrorRespond",
            COMMAND_PlayADLocalSuccessRespond = "PlayADLocalSuccessRespond",
            COMMAND_PlayADLocalSkipRespond = "PlayADLocalSkipRespond",
            COMMAND_PlayADLocalFailedRespond = "PlayADLocalFailedRespond",
            COMMAND_CHAT_MSG = "ChattingMsg",
            COMMAND_UserDefine = "UserDefine";
    }
}
