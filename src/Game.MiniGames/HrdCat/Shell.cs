using MiniGames;
using QVFW;

namespace HrdCatScene;

public sealed class HrdCatGame : MiniGame
{
    public override string Id => "7";

    public override string SceneName => "HrdCatScene";

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<HrdCatArchiveProxy>();

    public override int TopLevel => Gloabal.ProConst.SmallGameTopLevel.HrdCat;
}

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

[Serializable]
public sealed class HrdCatArchive : LevelArchive;

public sealed class HrdCatArchiveProxy() : LevelArchiveProxy<HrdCatArchive>(NAME, PATH)
{
    public new const string NAME = nameof(HrdCatArchiveProxy);
    public const string PATH = "GameData//HrdCat//gameData.json";

    public HrdCatArchive HrdCat_Archive => Archive;
}

public sealed class HrdCatData : PlayData
{
    public bool isLevelFinish; // its result has been shown
}

public sealed class HrdCatDataProxy() : BaseDataProxy(NAME, new HrdCatData())
{
    public new const string NAME = nameof(HrdCatDataProxy);

    public bool switchOpen; // the cat has reached the door
    public bool passed;
    public bool bPause; // stops the countdown, but not the blocks
    public int currentLevelIdx = 1;

    public static HrdCatDataProxy Current => global::Facade.GetInstance().InstanceProxy<HrdCatDataProxy>();

    public HrdCatData HrdCat_Data => (HrdCatData)Data!;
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

public sealed class OpenResultCommand : LevelResultCommand
{
    protected override int Level => HrdCatDataProxy.Current.currentLevelIdx;

    protected override RunResult Finish()
    {
        var record = HrdCatDataProxy.Current.HrdCat_Data;
        record.isLevelFinish = true;
        HrdCatAudioMgr.Instance.PlayMusic(record.isSucess ? MusicType.Sucess : MusicType.Fail);
        return new RunResult(record.isSucess, record.playTime);
    }

    protected override void NextLevel()
    {
        HrdCatDataProxy.Current.currentLevelIdx++;
        RestartGame();
        HrdCatAudioMgr.Instance.PlayMusic(MusicType.Bg);
    }

    protected override void RestartGame()
    {
        // The countdown may have been stopped by the leave prompt, which the result popup closed.
        HrdCatDataProxy.Current.bPause = false;
        SendNotification(ProConst.Notify.COMMAND_ShowMain, Level);
    }
}

public enum MusicType { Bg, Fail, Sucess, Slide, OpenDoor }

public sealed class HrdCatAudioMgr : GameAudio<HrdCatAudioMgr>
{
    public void PlayMusic(MusicType type)
    {
        string id = $"HrdCatScene_{type}";
        if (type == MusicType.Bg) PlayLoop(id);
        else if (type is MusicType.Fail or MusicType.Sucess) PlayEffect(id);
        else PlayAlone(id);
    }
}
