/*
 * Reads the outcome from the duel, stores it in the archive, then brings the record in memory up
 * to date from there. Afterwards GoOn draws a new map index while RestartGame leaves it alone, and
 * both begin the match through StartGame.
 */
using Gloabal;
using MiniGames;

namespace PinBallScene;

/// <summary>Settles a pinball duel, and starts the next one on another map.</summary>
public sealed class PinBallFinishCommand : ResultCommand
{
    private static GameMgr Duel => GameMgr.Instance;
    private static Main Root => Main.Instance;
    private static AudioMgr Audio => AudioMgr.Instance;
    private static PinBallArchiveProxy PinBall => Facade.GetInstance().InstanceProxy<PinBallArchiveProxy>();
    private static MapMgr Map => MapMgr.Instance;

    protected override string Mishap => "弹珠都掉下桌了";

    protected override float Aftermath => Root.SecondsToResult;

    public static RunResult SettleMatch()
    {
        Duel.IsGameOver();
        bool isWon = Duel.isIWinner;
        int score = Duel.PlayerScore;
        Log.Warn("胜率：" + Duel.MyVictoryRate);
        Audio.PlayMusic(isWon ? MusicType.Sucess : MusicType.Fail);
        Duel.SaveBattleData();
        Root.ExitGame();
        Duel.isRestart = false;
        if (score > 0)
            KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_SmallGame_TotalScore, GameId, score);
        PinBall.SaveGameResult((ulong)score, Duel.playTime);
        PinBall.Archive.gameCountHistory++;
        if (isWon)
            PinBall.Archive.victoryCount++;

        PinBall.Save();

        var record = PinBallDataProxy.Current.PinBall_Data;
        // A single loss sets the streak back to zero.
        record.lianshengRecord = isWon ? record.lianshengRecord + 1 : 0;
        // Must come after the counts are raised: a win on top of 3 in 7 makes 4 in 8, a rate of
        // 50.
        record.TakeCounts(PinBall.Archive);
        return new RunResult(isWon, Duel.playTime, $"{score}");
    }

    protected override RunResult Settle() => SettleMatch();

    protected override void GoOn()
    {
        // The map just played comes up again only if there is no other.
        Duel.nMapIndex = Map.RandomMapIndex(except: Duel.nMapIndex);
        Duel.StartGame();
    }

    protected override void RestartGame()
    {
        Duel.isRestart = true;
        Duel.StartGame();
    }
}
