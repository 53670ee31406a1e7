using MiniGames;

namespace RedidAdidovOzara;

/// <summary>Ends a level of the tile match, and goes on to the next one or plays it again.</summary>
public sealed class OpenResultCommand : LevelResultCommand
{
    private static Main Root => Main.Instance;
    private static GameMgr Game => GameMgr.Instance;
    private static MasterAudioMgr Audio => MasterAudioMgr.Instance;

    protected override string Mishap => "托盘放满了";

    protected override int Level => Root.NowLevel;

    protected override string TicketText => $"{Tickets.Owned}";

    protected override RunResult Finish()
    {
        var record = GameMgr.Record;
        Game.bPause = true;
        Audio.PlayMusic(record.isSucess ? MusicType.Sucess : MusicType.Fail);
        return new RunResult(record.isSucess, record.playTime);
    }

    protected override void NextLevel() => Root.GameNext();

    protected override void RestartGame() => Root.GameStart();
}
