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

public sealed class StartGame : GameShell
{
    protected override void RegisterCommand()
    {
        SharedCommand<Gloabal.CreateDummyCommand>(Gloabal.ProConst.Notify.COMMAND_CreateDummyData);
        Command<StartGameCommand>(Gloabal.ProConst.Notify.COMMAND_StartGame);
        Command<EndGameCommand>(Gloabal.ProConst.Notify.COMMAND_EndGame);
        Command<RollDownFinishCommand>(ProConst.Notify.COMMAND_ShowFinishUI);
    }

    protected override void RegisterProxy()
    {
        Proxy(new RollDownDataProxy());
        Proxy(new RollDownArchiveProxy());
    }
}

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.RollDownForm)
{
    protected override void Begin()
    {
        var archive = Facade.InstanceProxy<RollDownArchiveProxy>();
        var run = RollDownMgr.Instance;
        var main = Main.Instance;
        run.GoTo(archive.Level - 1);
        RollDownDataProxy.Current.UpdateRollDownData(
            new RollDownData { map = run.CurrentLevel?.name ?? "", histroyFloor = archive.Archive.histroyFloor });
        main.IsHeld = true;
        AfterFirstHelp(() =>
        {
            main.IsHeld = false;
            Host.isRealBegin = true;
        });
        main.StartLevel();
    }
}

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.RollDownForm)
{
    protected override void Stop()
    {
        Main.Instance.floor.Object.GetBelow<Ground>()?.WinAtOnce();
        RollDownAudio.Instance.StopBgMusic();
    }
}

public sealed class RollDownFinishCommand : LevelResultCommand
{
    private static Main Root => Main.Instance;

    protected override int Level => RollDownMgr.Instance.levelIndex + 1;

    protected override RunResult Finish()
    {
        RollDownDataProxy.Current.UpDataFinish();
        return new RunResult(RollDownDataProxy.Current.RollDown_Data.isWinner, RollDownMgr.Instance.playTime);
    }

    protected override void NextLevel() => Root.NextLevel();

    protected override void RestartGame() => Root.RestartCurrentLevel();
}

public enum MusicType { Bg, Fail, Sucess, Click, GetScore, FallDown }

public sealed class RollDownAudio : GameAudio<RollDownAudio>
{
    private static readonly string[] Ids =
        ["RollDownScene_Bg", "RollDownScene_Fail", "RollDownScene_Sucess", "RollDownScene_ClickCell", "RollDownScene_Score"];

    public void PlayMusic(MusicType type)
    {
        if (type == MusicType.Bg)
            PlayLoop(Ids[0]);
        else if (type != MusicType.FallDown)
            PlayEffect(Ids[(int)type]);
    }

    public void PlayFallDownMusic(bool isBig) => PlayEffect(isBig ? "FalldownHeight" : "FallDown");
}
