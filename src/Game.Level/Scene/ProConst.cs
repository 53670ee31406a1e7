namespace LevelScene;

/// <summary>The numbers and names that the parts of the level game share.</summary>
public static class ProConst
{
    public static class ConstValue
    {
        public const int MaxPower = 60;
        public const int MaxAddPowerTimes = 10; // purchases a day
        public const int PowerTimer = 300; // seconds for one point
        public const int AdPowerCount = 20;
        public const int BuyPowerCount = 60;
        public const int BuyPowerCostStarCount = 100; // diamonds
    }

    public static class UIForm
    {
        public const string LEVELMAIN_FROMS = "LevelMainUIForm";
        public const string NAVI_FROMS = "NavigationBarUIForm";
        public const string SelectMapAnimate_FROMS = "SelectMapAnimateUIForm";
        public const string LEVELLIST_FROMS = "LevelListUIForm";
        public const string FINISHLEVEL_FROMS = "FinishLevelUIForm";
        public const string PREPARELEVEL_FROMS = "PrepareLevelUIForm";
        public const string RewardDetail_FROMS = "RewardDetailUIForm";
        public const string PLAYLEVEL_FROMS = "PlayLevelUIForm";
        public const string BUYPOWER_FROMS = "BuyPowerUIForm";
        public const string LEVELLIST2_FROMS = "LevelListUIForm2";
        public const string PlayReturn_FROMS = "PlayReturnUIForm";
        public const string NoStep_FROMS = "NoStepUIForm";
        public const string ConditionNotEnoughUIForm_FROMS = "ConditionNotEnoughUIForm";
    }

    public static class SpriteForm;

    /// <summary>Commands and notifications; many names serve as both.</summary>
    public static class Notify
    {
        public const string COMMAND_ShowNavi = "ShowNavi";
        public const string COMMAND_ShowLevelMain = "ShowLevelMain";
        public const string COMMAND_UpdateSelectMap = "UpdateSelectMap";
        public const string COMMAND_ShowSelectMapAnimate = "ShowSelectMapAnimate";
        public const string COMMAND_ShowLevelList = "ShowLevelList";
        public const string COMMAND_FinishLevel = "FinishLevel";
        public const string COMMAND_ShowBoxReward = "ShowBoxReward";
        public const string COMMAND_PrepareLevel = "PrepareLevel";
        public const string COMMAND_RewardDetail = "RewardDetail";
        public const string COMMAND_PlayLevel = "PlayLevel";
        public const string COMMAND_QuiteLevel = "QuiteLevel";
        public const string COMMAND_BuyPower = "BuyPower";
        public const string COMMAND_UpdatePower = "UpdatePower";
        public const string COMMAND_CheckPlay = "CheckPlay";
        public const string COMMAND_PlayReturn = "PlayReturn";
        public const string COMMAND_NoStep = "NoStep";
        public const string COMMAND_ConditionNotEnough = "ConditionNotEnough";
        public const string COMMAND_BuyPlayCard = "BuyPlayCard";
    }

    /// <summary>The types that select what a command or notification does.</summary>
    public static class NotifyType
    {
        public const string COMMAND_DestroyCamera = "COMMAND_DestroyCamera";
        public const string COMMAND_DestroyObject = "COMMAND_DestroyObject";
        public const string COMMAND_InitPlayLevel = "COMMAND_InitPlayLevel";
        public const string COMMAND_AddNaviForm = "AddNaviForm";
        public const string COMMAND_RemoveNaviForm = "RemoveNaviForm";
        public const string COMMAND_SelectMap = "SelectMap";
        public const string COMMAND_ShowSelectMap = "ShowSelectMap";
        public const string COMMAND_QuickFinishLevel = "QuickFinishLevel";
        public const string COMMAND_NormalFinishLevel = "NormalFinishLevel";
        public const string COMMAND_CheatFinishLevel = "CheatFinishLevel";
        public const string COMMAND_InitPrepareLevel = "InitPrepareLevel";
        public const string COMMAND_InitPrepareLevel4Task = "InitPrepareLevel4Task";
        public const string COMMAND_UpdatePlayTimes = "UpdatePlayTimes";
        public const string COMMAND_UpdateScore = "UpdateScore";
        public const string COMMAND_UpdatePrepareButtons = "UpdatePrepareButtons";
        public const string COMMAND_SelectPlayLevelItem = "SelectPlayLevelItem";
        public const string COMMAND_SelectPlayLevelRequireType = "SelectPlayLevelRequireType";
        public const string COMMAND_ShowFinish = "ShowFinish";
        public const string COMMAND_PlayMoveStep = "PlayMoveStep";
        public const string COMMAND_RewardDetailPrepare = "RewardDetailPrepare";
        public const string COMMAND_RewardDetailFinish = "RewardDetailFinish";
        public const string COMMAND_OpenStarBox = "OpenStarBox";
        public const string COMMAND_ShowStarBox = "ShowStarBox";
        public const string COMMAND_FinishPlayLevel = "FinishPlayLevel";
        public const string COMMAND_ShowUpdateLevelAnimate = "ShowUpdateLevelAnimate";
        public const string COMMAND_Small5LevelBox = "Small5LevelBox";
        public const string COMMAND_UpdatePowerCount = "UpdatePowerCount";
        public const string COMMAND_UpdatePowerTime = "UpdatePowerTime";
        public const string COMMAND_UpdatePowerTimestamp = "UpdatePowerTimestamp";
        public const string COMMAND_UpdatePowerCount4Buy = "UpdatePowerCount4Buy";
        public const string COMMAND_ShowBuyPower = "ShowBuyPower";
        public const string COMMAND_ADBuyPower = "ADBuyPower";
        public const string COMMAND_StarBuyPower = "StarBuyPower";
        public const string COMMAND_BuyPower = "BuyPower";
        public const string COMMAND_AddPower4Time = "AddPower4Time";
        public const string COMMAND_CostPower = "CostPower";
        public const string COMMAND_ReplayLevel = "ReplayLevel";
        public const string COMMAND_BuyStepCost = "BuyStepCost";
        public const string COMMAND_BuyStepAD = "BuyStepAD";
        public const string COMMAND_BuyStepDiamond = "BuyStepDiamond";
        public const string COMMAND_BuyStepSkip = "BuyStepSkip";
        public const string COMMAND_LevelStartAD = "LevelStartAD";
    }

    /// <summary>Channels between forms.</summary>
    public static class MessageType
    {
        public const string MESSAGE_Resize = "Resize";
        public const string MESSAGE_UpdateScore = "UpdateScore";
        public const string MESSAGE_ShowFinish = "ShowFinish";
    }

    /// <summary>Keys on those channels and on "Select".</summary>
    public static class MessageName
    {
        public const string MESSAGE_SmallLevel = "SmallLevel";
        public const string MESSAGE_BigLevel = "BigLevel";
        public const string MESSAGE_ChangeMap = "ChangeMap";
        public const string MESSAGE_Reward = "Reward";
        public const string MESSAGE_Owned = "Owned";
        public const string MESSAGE_ShowAnimate = "ShowAnimate";
        public const string MESSAGE_ResizeLevelMainUI = "ResizeLevelMainUI";
        public const string MESSAGE_ResizeLevelButtonPos = "ResizeLevelButtonPos";
        public const string MESSAGE_PlaySelect4Guide = "PlaySelect4Guide";
    }
}
