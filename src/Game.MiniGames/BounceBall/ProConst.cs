/*
 * Holds the prefab path and the message names that Main, MapMgr and the receivers of notifications
 * must spell alike.
 */
namespace BounceBallScene;

/// <summary>Names of the bouncing balls' forms and messages.</summary>
public static class ProConst
{
    public const string Prefabs = "BounceBallScene/Prefabs/";

    public static class UIForm
    {
        public const string MainUIForm = "BounceBallUIForm";
    }

    public static class Notify
    {
        public const string COMMAND_ShowMain = "ShowMain";
        public const string COMMAND_ShowFinish = "ShowFinish";
    }

    /// <summary>
    /// Main sends these as the type of a COMMAND_ShowMain notification, with the value to show as
    /// its body.
    /// </summary>
    public static class NotifyType
    {
        public const string COMMAND_ShowLevel = "ShowLevel";
        public const string COMMAND_ShowBallCount = "ShowBallCount";
        /// <summary>
        /// The body is the x at which the balls gather, 0 after a reset.
        /// </summary>
        public const string COMMAND_ShowBallPosition = "ShowBallPosition";
        public const string COMMAND_ShowBackBall = "ShowBackBall";
    }
}
