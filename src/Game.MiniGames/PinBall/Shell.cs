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

public static class ProConst
{
    public static class UIForm
    {
        public const string PinBallForm = "PinBallUIForm";
    }

    public static class Notify
    {
        public const string COMMAND_ShowMainUI = "ShowMainUI";
        public const string COMMAND_ShowFinishUI = "ShowFinishUI";
    }

    public static class NotifyType
    {
        public const string COMMAND_UpdateLevelMap = "UpdateLevelMap";
        public const string COMMAND_ShowMatching = "ShowMatching";
        public const string COMMAND_StopMatching = "StopMatching";
        public const string COMMAND_PlayRoundAnimation = "PlayRoundAnimation";
        public const string COMMAND_PlayTurnAnimation = "PlayTurnAnimation";
        public const string COMMAND_UpdateLeftBall = "UpdateLeftBall";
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
    protected override void Stop()
    {
        if (Main.Instance.IsDecided) PinBallFinishCommand.SettleMatch();
        Main.Instance.ExitGame();
        Facade.InstanceProxy<PinBallArchiveProxy>().SaveMapIdx(GameMgr.Instance.nMapIndex);
        AudioMgr.Instance.StopBgMusic();
    }
}

public sealed class PinBallFinishCommand : ResultCommand
{
    private static GameMgr Duel => GameMgr.Instance;

    protected override float Aftermath => Main.Instance.SecondsToResult;

    public static RunResult SettleMatch()
    {
        Duel.IsGameOver();
        bool isWon = Duel.isIWinner;
        int score = Duel.PlayerScore;
        Log.Warn("胜率：" + Duel.MyVictoryRate);
        AudioMgr.Instance.PlayMusic(isWon ? MusicType.Sucess : MusicType.Fail);
        Duel.SaveBattleData();
        Main.Instance.ExitGame();
        Duel.isRestart = false;
        if (score > 0) KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_SmallGame_TotalScore, GameId, score);

        var archive = Facade.GetInstance().InstanceProxy<PinBallArchiveProxy>();
        archive.SaveGameResult((ulong)score, Duel.playTime);
        archive.Archive.gameCountHistory++;
        if (isWon) archive.Archive.victoryCount++;
        archive.Save();

        var record = PinBallDataProxy.Current.PinBall_Data;
        record.lianshengRecord = isWon ? record.lianshengRecord + 1 : 0;
        record.TakeCounts(archive.Archive);
        return new RunResult(isWon, Duel.playTime, $"{score}");
    }

    protected override RunResult Settle() => SettleMatch();

    protected override void GoOn()
    {
        Duel.nMapIndex = MapMgr.Instance.RandomMapIndex(except: Duel.nMapIndex);
        Duel.StartGame();
    }

    protected override void RestartGame()
    {
        Duel.isRestart = true;
        Duel.StartGame();
    }
}

public enum MusicType { Bg, Fail, Sucess, Click, Bounces, FallDown, FallInHole, ColliderMax, ColliderMid, ColliderMin }

public sealed class AudioMgr : GameAudio<AudioMgr>
{
    // By MusicType. One closing bell serves both outcomes.
    private static readonly string[] Clips = Array.ConvertAll(
        ["GameScene", "Fail", "Fail", "Click", "Bounces", "FallDown", "FallInhole", "ColliderMax", "ColliderMid", "ColliderMin"],
        (string name) => "PinBallScene_" + name);

    public void PlayMusic(MusicType type)
    {
        if (type == MusicType.Bg) PlayLoop(Clips[0]);
        else if ((uint)type < Clips.Length) PlayEffect(Clips[(int)type]);
    }
}
