/*
 * Connects the claw machine to the shared game shell, from start to exit. StartGame registers the
 * commands and the proxies; StartGameCommand then reads the archive and the egg table through
 * those proxies, passes the state to the form's data and starts the scene. EndGameCommand closes
 * the form and stops the music before it leaves the game.
 */
using Gloabal;
using MiniGames;
using QVFW;
using Shared = Gloabal.ProConst.Notify;

namespace CatchDollScene;

/// <summary>The claw machine is free to play. It stands in the cafe by itself, and has no row in the game machine's list.</summary>
public sealed class CatchDollGame : MiniGame
{
    public override string Id => "";

    public override string SceneName => ClawMachine.SceneName;

    public override Type Entry => typeof(StartGame);

    /// <summary>
    /// Reads a fresh archive proxy instead of Current, so the time can be asked for without
    /// StartGame having registered one.
    /// </summary>
    public override long NewsTime => new CatchDollArchiveProxy().CatchDoll_Archive.NextRipeTime;
}

public sealed class StartGame : GameShell
{
    protected override void RegisterCommand()
    {
        SharedCommand<CreateDummyCommand>(Shared.COMMAND_CreateDummyData);
        Command<StartGameCommand>(Shared.COMMAND_StartGame);
        Command<EndGameCommand>(Shared.COMMAND_EndGame);
        Command<CatchDollFinishCommand>(ProConst.Notify.COMMAND_ShowFinishUI);
        Command<CatchDollCommand>(ProConst.Notify.COMMAND_CatchDoll);
        SharedCommand<ShowTipCommand>(Shared.COMMAND_ShowTip);
    }

    protected override void RegisterProxy()
    {
        // StartGameCommand.Begin reaches all three through their Current properties, so they must
        // be registered before it runs.
        Proxy(new CatchDollArchiveProxy());
        Proxy(new CatchDollDataProxy());
        Proxy(new CatchDollEggsDataProxy());
    }
}

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.CatchDollUIForm)
{
    protected override void Begin()
    {
        Log.Info(Host.sceneName);
        var saved = CatchDollArchiveProxy.Current.CatchDoll_Archive;
        // The test is true for a type that still has a row in the table. It runs before the houses
        // and the pool are handed on below, so that they are passed on already checked.
        saved.DropEggsWithout(typeId => CatchDollEggsDataProxy.Current.GetEggByTypeID($"{typeId}") != null);
        CatchDollDataProxy.Current.CatchDollShowMainUIData(new CatchDollData
        {
            lastResetTime = saved.lastRefreshTime,
            eggHouseInfo = saved.eggHouseInfo,
            eggPoolInfo = saved.eggPoolInfo,
            eggcoin = saved.eggcoin,
            Diamond = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond),
        });
        // Comes last, when the data for the form is in place.
        CatchDollSceneMain.Instance.CatchDollGameStart();
    }
}

/// <summary>Leaves the game machine's record of the last run alone, as this game is not one of its own.</summary>
public sealed class EndGameCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        Log.Info("CatchDollScene EndGameCommand");
        UIManager.GetInstance().CloseUI(ProConst.UIForm.CatchDollUIForm, isDestroy: true);
        CatchDollAudioMgr.Instance.StopBgMusic();
        SmallGameMgr.Instance.ExitGame();
    }
}

/// <summary>The machine has no result to show.</summary>
public sealed class CatchDollFinishCommand : BaseCommand;

/// <summary>
/// The member names are part of the sound names, so a rename here, even of the spelling, asks for a
/// different sound.
/// </summary>
public enum MusicType { Bg, Sucess, Fail, FallDrag, TimeFinish, Catch }

public sealed class CatchDollAudioMgr : GameAudio<CatchDollAudioMgr>
{
    public void PlayMusic(MusicType type)
    {
        // Only Bg loops. TimeFinish, for example, plays "CatchDollScene_TimeFinish" once as an
        // effect, and a value outside the enum plays nothing.
        if (type == MusicType.Bg)
            PlayLoop("CatchDollScene_Bg");
        else if (Enum.IsDefined(type))
            PlayEffect($"CatchDollScene_{type}");
    }

    public override void StopSlide()
    {
        Log.Warn("stop slider");
        base.StopSlide();
    }
}
