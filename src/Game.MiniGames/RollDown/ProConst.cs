/*
 * Describes the game through the overrides of MiniGame: its scene, its entry type and the archive
 * with its progress. The constants below are the keys by which senders of notifications and the
 * form's mediator find each other, so both sides have to use the same ones.
 */
using MiniGames;

namespace RollDownScene;

public sealed class RollDownGame : MiniGame
{
    public override string Id => "3";

    public override string SceneName => "RollDownScene";

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<RollDownArchiveProxy>();

    public override int TopLevel => Gloabal.ProConst.SmallGameTopLevel.RollDown;
}

/// <summary>Names of the roll-down's forms and messages.</summary>
public static class ProConst
{
    public static class UIForm
    {
        public const string RollDownForm = "RollDownUIForm";
    }

    public static class Notify
    {
        public const string COMMAND_ShowMainUI = "ShowMainUI";
        public const string COMMAND_ShowFinishUI = "ShowFinishUI";
    }

    public static class NotifyType
    {
        /// <summary>
        /// Sent as the type of COMMAND_ShowMainUI: with it the body is a level's name, without it a
        /// RollDownData.
        /// </summary>
        public const string COMMAND_UpdateLevelMap = "UpdateLevelMap";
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
