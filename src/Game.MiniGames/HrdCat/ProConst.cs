/*
 * Describes the sliding game to its host and holds the names its commands share. StartGame
 * registers the archive proxy that HrdCatGame hands out, and passes COMMAND_ShowFinish to the
 * shell. StartGameCommand and OpenResultCommand both send COMMAND_ShowMain to put a level on the
 * board.
 */
using MiniGames;

namespace HrdCatScene;

public sealed class HrdCatGame : MiniGame
{
    public override string Id => "7";

    public override string SceneName => "HrdCatScene";

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<HrdCatArchiveProxy>();

    /// <summary>
    /// Also caps the level in StartGameCommand, so an archive that is further on still starts at
    /// this one.
    /// </summary>
    public override int TopLevel => Gloabal.ProConst.SmallGameTopLevel.HrdCat;
}

/// <summary>Names of the sliding blocks' forms and messages.</summary>
public static class ProConst
{
    public static class UIForm
    {
        public const string HrdCatGameUIForm = nameof(HrdCatGameUIForm);
    }

    public static class Notify
    {
        /// <summary>
        /// Sent with the level number as its body.
        /// </summary>
        public const string COMMAND_ShowMain = "ShowMain";
        public const string COMMAND_ShowFinish = "ShowFinish";
    }

    public static class ConstValue
    {
        public const int cdTime = 180;
    }

    public static class MessageType
    {
        public const string MESSAGE_Touches = nameof(MESSAGE_Touches);
    }

    public static class MessageName
    {
        public const string MESSAGE_onTouchesBegan = "onTouchesBegan";
        public const string MESSAGE_onTouchesMoved = "onTouchesMoved";
        public const string MESSAGE_onTouchesEnd = "onTouchesEnd";
    }
}
