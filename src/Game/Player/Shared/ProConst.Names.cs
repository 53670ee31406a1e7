namespace Gloabal;

/// <summary>Names that all scenes share.</summary>
public static partial class ProConst
{
    /// <summary>The names of forms that stand in the world; there are none.</summary>
    public static class SpriteForm;

    /// <summary>The scenes, and systems that count as one.</summary>
    public static class GameScene
    {
        public const string SCENE_BOOT = "BootScene";
        public const string SCENE_LOGIN = "LoginScene";
        public const string SCENE_GAME = "GameScene";
        public const string SCENE_LEVEL = "LevelScene";
        public const string SCENE_YARD = "Davo3V";
        public const string SCENE_PURCHASE = "PurchaseScene";
        public const string SCENE_LOADING = "LoadingScene1";
        public const string SCENE_CookingZodizi = "cooking_zodizi";
        public const string SCENE_CookingBaking = "cooking_baking";
        public const string SCENE_CookingFried = "cooking_Fried";
        public const string SCENE_CookingPopsicle = "cooking_Popsicle";
        public const string SCENE_CookingIcecream = "cooking_Icecream";
        public const string SCENE_RollDown = "RollDownScene";
        public const string SCENE_DigMerge = "DigitalMergeScene";
        public const string SCENE_DigMergeTnt = "DigitalMergeTntScene";
        public const string SCENE_PinBall = "PinBallScene";
        public const string SCENE_ShopCompetition = "ShopCompetitionScene";
        public const string SCENE_CatchDoll = "CatchDollScene";
        public const string SCENE_RareviZudiriMatch = "RareviZudiriMatchScene";
        public const string SCENE_CatGameScene = "CatGameScene";
        public const string SCENE_HrdCatScene = "HrdCatScene";
        public const string SCENE_BounceBallScene = "BounceBallScene";
        public const string SCENE_RedidAdidovOzara = "RedidAdidovOzara";
        public const string SCENE_DecodetoolSence = "DecodeTool";
        public const string SYS_NAME_COOKING = "Cooking";
        public const string SCENE_StallMatch = "StallMatchScene";
        public const string SCENE_Competition = "CompetitionScene";
        public const string SCENE_GuildMatch = "GuildMatchScene";
        public const string SCENE_Challenge = "ChallengeScene";
        public const string SYS_NAME_SERVERTEST = "ServerTest";
    }

    /// <summary>Forms that open over any scene.</summary>
    public static class UIForm
    {
        public const string Tip_Form = "TipUIForm";
        public const string GetReward_Form = "GetRewardUIForm";
        public const string GetRewardSmall_Form = "GetRewardSmallUIForm";
        public const string ShowReward_Form = "ShowRewardUIForm";
        public const string PopuMessage_Form = "PopuMessageUIForm";
        public const string Guide_Form = "GuideUIForm";
        public const string ShowGlbLittleGame_UIForm = "GloabalLittleGameUIForm";
        public const string MoneyNotEnough_Form = "MoneyNotEnoughUIForm";
        public const string IncomeChange_Form = "IncomeChangeUIForm";
        public const string ChatUIForm = "ChatUIForm";
        public const string ChatDialogUIForm = "ChatDialogUIForm";
        public const string Help_Form = "HelpUIForm";
        public const string SafeVerification_Form = "SafeVerificationUIForm";
    }

    /// <summary>Kinds of messages between forms.</summary>
    public static class MessageType
    {
        public const string MESSAGE_ModifyAudio = "ModifyAudio";
        public const string MESSAGE_Select = "Select";
    }

    /// <summary>Messages between forms.</summary>
    public static class MessageName
    {
        public const string MESSAGE_EVENT_RETURN = "Message_Evnet_Return";
        public const string MESSAGE_ModifyMusicVolume = "ModifyMusicVolume";
        public const string MESSAGE_ModifySoundVolume = "ModifySoundVolume";
        public const string MESSAGE_ModifyMusicOnOff = "ModifyMusicOnOff";
        public const string MESSAGE_ModifySoundOnOff = "ModifySoundOnOff";
    }
}
