/*
 * Ties the tile match to the hub: its description, its names, its stored data and the commands
 * that run it. StartGame registers the commands and proxies. The start command then takes the
 * level from the archive and holds the rules paused, the result command reports a finished level
 * and deals the next or the same one, and the end command settles and resets the rules.
 */
using MiniGames;
using QVFW;

namespace RedidAdidovOzara;

public sealed class MatchMasterGame : MiniGame
{
    public override string Id => "4";

    public override string SceneName => "RedidAdidovOzara";

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<MatchMasterArchiveProxy>();

    /// <summary>
    /// MiniGamesModule reports the level as progress if this is zero or more, and the total score
    /// if it is negative.
    /// </summary>
    public override int TopLevel => Gloabal.ProConst.SmallGameTopLevel.MatchMaster;
}

public static class ProConst
{
    public static class UIForm
    {
        /// <summary>
        /// Here nameof yields the constant's own name, so renaming the constant changes its value.
        /// </summary>
        public const string MatchMasterUIForm = nameof(MatchMasterUIForm);
    }

    public static class Notify
    {
        public const string COMMAND_ShowMain = "ShowMain";
        public const string COMMAND_ShowFinish = "ShowFinish";
    }
}

[Serializable]
public sealed class MatchMasterArchive : LevelArchive;

public sealed class MatchMasterArchiveProxy() : LevelArchiveProxy<MatchMasterArchive>(NAME, PATH)
{
    public new const string NAME = nameof(MatchMasterArchiveProxy);
    public const string PATH = "GameData//MatchMaster//gameData.json";

    public MatchMasterArchive MatchMaster_Archive => Archive;
}

public sealed class MatchMasterData : PlayData;

public sealed class MatchMasterDataProxy() : BaseDataProxy(NAME, new MatchMasterData())
{
    public new const string NAME = nameof(MatchMasterDataProxy);

    /// <summary>
    /// The cast relies on Data still holding an object of the type given to the constructor.
    /// </summary>
    public MatchMasterData MatchMaster_Data => (MatchMasterData)Data!;
}

public sealed class StartGame : GameShell
{
    protected override void RegisterCommand()
    {
        Command<StartGameCommand>(Gloabal.ProConst.Notify.COMMAND_StartGame);
        Command<EndGameCommand>(Gloabal.ProConst.Notify.COMMAND_EndGame);
        // Start and end answer to the hub's notification names, but the result answers to this
        // game's own.
        Command<OpenResultCommand>(ProConst.Notify.COMMAND_ShowFinish);
    }

    protected override void RegisterProxy()
    {
        Proxy(new MatchMasterDataProxy());
        Proxy(new MatchMasterArchiveProxy());
    }
}

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.MatchMasterUIForm)
{
    private static GameMgr Game => GameMgr.Instance;
    private static Main Root => Main.Instance;
    private MatchMasterArchiveProxy MatchMaster => Facade.InstanceProxy<MatchMasterArchiveProxy>();

    protected override void Begin()
    {
        SendNotification(ProConst.Notify.COMMAND_ShowMain);
        // Main.GameStart deals whatever NowLevel holds, so the archived level must be in place
        // before the start button is pressed.
        Root.NowLevel = MatchMaster.Level;
        Game.bPause = true;
        // The pause set above is lifted only when this callback runs.
        AfterFirstHelp(() => Game.bPause = false);
    }
}

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.MatchMasterUIForm)
{
    private static GameMgr Game => GameMgr.Instance;

    protected override void Stop()
    {
        // Goes before Reset, so that a win whose last tile is still in flight can be settled while
        // the game's state is there.
        Game.WinAtOnce();
        Game.Reset();
        MasterAudioMgr.Instance.StopBgMusic();
    }
}

/// <summary>Ends a level of the tile match, and goes on to the next one or plays it again.</summary>
public sealed class OpenResultCommand : LevelResultCommand
{
    private static Main Root => Main.Instance;
    private static GameMgr Game => GameMgr.Instance;
    private static MasterAudioMgr Audio => MasterAudioMgr.Instance;

    protected override int Level => Root.NowLevel;

    protected override string TicketText => $"{Tickets.Owned}";

    protected override RunResult Finish()
    {
        var record = GameMgr.Record;
        // Stops the rules while the result is handled.
        Game.bPause = true;
        Audio.PlayMusic(record.isSucess ? MusicType.Sucess : MusicType.Fail);
        return new RunResult(record.isSucess, record.playTime);
    }

    /// <summary>
    /// GameNext raises NowLevel before it deals, while GameStart leaves it: after level 5 this
    /// deals level 6, and RestartGame deals 5 again.
    /// </summary>
    protected override void NextLevel() => Root.GameNext();

    protected override void RestartGame() => Root.GameStart();
}
