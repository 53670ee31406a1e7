using Gloabal;
using MiniGames;

namespace PinBallScene;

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
        if (score > 0)
            KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_SmallGame_TotalScore, GameId, score);

        var archive = Facade.GetInstance().InstanceProxy<PinBallArchiveProxy>();
        archive.SaveGameResult((ulong)score, Duel.playTime);
        archive.Archive.gameCountHistory++;
        if (isWon)
            archive.Archive.victoryCount++;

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
