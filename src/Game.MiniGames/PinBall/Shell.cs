/*
 * Ties the pinball duel to the game machine: registers its commands and proxies, begins and ends a
 * duel, and plays its sounds. The start command publishes the player's record, starts the table
 * and holds it paused until the first help is done. The end command settles a decided match,
 * leaves the table, stores the map index and stops the music.
 */
using Gloabal;
using MiniGames;

namespace PinBallScene;

public sealed class PinBallGame : MiniGame
{
    public override string Id => "6";

    public override string SceneName => "PinBallScene";

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<PinBallArchiveProxy>();
}

public sealed class StartGame : GameShell
{
    protected override void RegisterCommand()
    {
        // Inside this namespace a plain ProConst means the duel's own names, so the shared ones
        // need their namespace in front.
        SharedCommand<CreateDummyCommand>(Gloabal.ProConst.Notify.COMMAND_CreateDummyData);
        Command<StartGameCommand>(Gloabal.ProConst.Notify.COMMAND_StartGame);
        Command<EndGameCommand>(Gloabal.ProConst.Notify.COMMAND_EndGame);
        Command<PinBallFinishCommand>(ProConst.Notify.COMMAND_ShowFinishUI);
    }

    protected override void RegisterProxy()
    {
        Proxy(new PinBallArchiveProxy());
        Proxy(new PinBallDataProxy());
    }
}

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.PinBallForm)
{
    protected override void Begin()
    {
        var record = new PinBallData();
        record.TakeCounts(Facade.InstanceProxy<PinBallArchiveProxy>().Archive);
        // The record is published before the table starts, so that the start already finds the
        // archive's counts in the proxy.
        PinBallDataProxy.Current.UpdateRollDownData(record);

        var main = Main.Instance;
        main.StartGame();
        main.Pause = true;
        AfterFirstHelp(() =>
        {
            main.Pause = false;
            Host.isRealBegin = true;
        });
    }
}

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.PinBallForm)
{
    private static Main Root => Main.Instance;
    private PinBallArchiveProxy PinBall => Facade.InstanceProxy<PinBallArchiveProxy>();
    private static GameMgr Game => GameMgr.Instance;
    private static AudioMgr Audio => AudioMgr.Instance;

    protected override void Stop()
    {
        // A match that is decided by now still has to be counted, and this happens before the
        // table is left.
        if (Root.IsDecided)
            PinBallFinishCommand.SettleMatch();

        Root.ExitGame();
        PinBall.SaveMapIdx(Game.nMapIndex);
        Audio.StopBgMusic();
    }
}

/// <summary>
/// The order must match Clips, which is indexed by these values.
/// </summary>
public enum MusicType { Bg, Fail, Sucess, Click, Bounces, FallDown, FallInHole, ColliderMax, ColliderMid, ColliderMin }

public sealed class AudioMgr : GameAudio<AudioMgr>
{
    // By MusicType. One closing bell serves both outcomes.
    private static readonly string[] Clips = Array.ConvertAll(
        ["GameScene", "Fail", "Fail", "Click", "Bounces", "FallDown", "FallInhole", "ColliderMax", "ColliderMid", "ColliderMin"],
        (string name) => "PinBallScene_" + name);

    public void PlayMusic(MusicType type)
    {
        // Only Bg loops. The cast to uint turns a negative value into a huge one, so a single
        // comparison keeps every value outside the table silent.
        if (type == MusicType.Bg)
            PlayLoop(Clips[0]);
        else if ((uint)type < Clips.Length)
            PlayEffect(Clips[(int)type]);
    }
}
