using MiniGames;

namespace HrdCatScene;

public sealed class HrdCatGame : MiniGame
{
    public override string Id => "7";

    public override string SceneName => "HrdCatScene";

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<HrdCatArchiveProxy>();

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

public sealed class StartGame : GameShell
{
    protected override void RegisterCommand()
    {
        Command<StartGameCommand>(Gloabal.ProConst.Notify.COMMAND_StartGame);
        Command<EndGameCommand>(Gloabal.ProConst.Notify.COMMAND_EndGame);
        Command<OpenResultCommand>(ProConst.Notify.COMMAND_ShowFinish);
    }

    protected override void RegisterProxy()
    {
        Proxy(new HrdCatDataProxy());
        Proxy(new HrdCatArchiveProxy());
    }
}

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.HrdCatGameUIForm)
{
    protected override void Begin()
    {
        var play = HrdCatDataProxy.Current;
        play.currentLevelIdx = Math.Min(Facade.InstanceProxy<HrdCatArchiveProxy>().Level, Gloabal.ProConst.SmallGameTopLevel.HrdCat);
        Host.isRealBegin = false;
        play.bPause = true;
        AfterFirstHelp(() =>
        {
            Host.isRealBegin = true;
            play.bPause = false;
        });
        SendNotification(ProConst.Notify.COMMAND_ShowMain, play.currentLevelIdx);
    }
}

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.HrdCatGameUIForm)
{
    protected override void Stop() => HrdCatAudioMgr.Instance.StopBgMusic();
}
