/*
 * Supplies the strings by which the duel's commands, proxies and form find each other. A name from
 * Notify selects the notification itself, while one from NotifyType travels with
 * COMMAND_ShowMainUI as its type and tells which event of the duel it carries.
 */
namespace PinBallScene;

/// <summary>Names of the pinball duel's forms and messages.</summary>
public static class ProConst
{
    public static class UIForm
    {
        public const string PinBallForm = "PinBallUIForm";
    }

    /// <summary>
    /// COMMAND_ShowMainUI sent without a type carries a whole PinBallData record.
    /// </summary>
    public static class Notify
    {
        public const string COMMAND_ShowMainUI = "ShowMainUI";
        public const string COMMAND_ShowFinishUI = "ShowFinishUI";
    }

    public static class NotifyType
    {
        public const string COMMAND_UpdateLevelMap = "UpdateLevelMap";
        public const string COMMAND_ShowMatching = "ShowMatching";
        public const string COMMAND_StopMatching = "StopMatching";
        public const string COMMAND_PlayRoundAnimation = "PlayRoundAnimation";
        public const string COMMAND_PlayTurnAnimation = "PlayTurnAnimation";
        public const string COMMAND_UpdateLeftBall = "UpdateLeftBall";
    }

    public static class MessageType
    {
        public const string MESSAGE_Resize = "Resize";
    }

    public static class MessageName
    {
        public const string MESSAGE_SmallLevel = "SmallLevel";
    }
}
