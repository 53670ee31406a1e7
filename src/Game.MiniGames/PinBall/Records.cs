/*
 * Keeps the player's results in two separate stores and passes the duel's events on as
 * notifications. PinBallArchiveProxy changes totals, best score and the last result per map
 * through Change, while BattleRecord keeps wins, matches and streak in the preferences by side.
 * PinBallData is a working copy whose counts are taken from the archive on request.
 * PinBallDataProxy starts with an empty one, so UpdateRollDownData has to come before its counts
 * are used.
 */
using Engine;
using MiniGames;
using QVFW;
using static PinBallScene.ProConst.NotifyType;

namespace PinBallScene;

[Serializable]
public sealed class PinBallArchive : GameArchive
{
    public int gameCountHistory;
    public int victoryCount;
    public int nMapIndex;
    public ulong nTotalScore;
    public ulong nBestScore;
    public Dictionary<string, PinBallResultInfo> dictPlayResult = []; // the last result on each map, by the map's name
}

[Serializable]
public sealed class PinBallResultInfo
{
    public int nScore;
    public int playTime;
}

public sealed class PinBallArchiveProxy() : GameArchiveProxy<PinBallArchive>(NAME, PATH)
{
    public new const string NAME = nameof(PinBallArchiveProxy);
    public const string PATH = "GameData//PinBallLevel//Level.json";

    public PinBallArchive PinBall_Archive => Archive;

    public override GameProgress Progress => new(0, Archive.nBestScore, Archive.nTotalScore, Archive.duration);

    public void SaveMapIdx(int index) => Change(archive => archive.nMapIndex = index);

    /// <summary>
    /// Total and duration add up over all calls, while the best score can only rise: 300 after a
    /// best of 500 leaves 500.
    /// </summary>
    public void SaveGameResult(ulong score, int seconds) => Change(archive =>
    {
        archive.duration += seconds;
        archive.nTotalScore += score;
        archive.nBestScore = Math.Max(archive.nBestScore, score);
    });

    /// <summary>Stores the result of the duel that has just ended under its map's name.</summary>
    public void Save()
    {
        var duel = GameMgr.Instance;
        var result = new PinBallResultInfo { nScore = duel.PlayerScore, playTime = duel.playTime };
        // The indexer overwrites, so a second duel on the same map replaces the first result even
        // if that was better.
        Change(archive => archive.dictPlayResult[duel.GetCurrentMapName()] = result);
    }
}

/// <summary>The player's record as of this opening. Maps, the first turn and the rival's strength are chosen by it.</summary>
public sealed class PinBallData
{
    public string map = "";
    public int lianshengRecord; // wins in a row
    public float victoryRate; // whole percent
    public int gameCountHistory;
    public int victoryCount;

    public void TakeCounts(PinBallArchive archive)
    {
        gameCountHistory = archive.gameCountHistory;
        victoryCount = archive.victoryCount;
        // 3 wins in 7 matches give 42.86 and so 43. Without a match the rate is 0, which also
        // avoids a division by zero.
        victoryRate = gameCountHistory > 0 ? MathF.Round(100f * victoryCount / gameCountHistory) : 0;
    }
}

/// <summary>Holds the play record and announces the duel's events to the form.</summary>
public sealed class PinBallDataProxy() : BaseDataProxy(NAME, new PinBallData())
{
    public new const string NAME = nameof(PinBallDataProxy);

    public static PinBallDataProxy Current => Facade.GetInstance().InstanceProxy<PinBallDataProxy>();

    public PinBallData PinBall_Data => (PinBallData)Data!;

    /// <summary>
    /// Replaces the whole record, so a reference taken from PinBall_Data earlier no longer sees
    /// later changes.
    /// </summary>
    public void UpdateRollDownData(PinBallData record)
    {
        Data = record;
        SendNotification(ProConst.Notify.COMMAND_ShowMainUI, record);
    }

    /// <summary>
    /// The assignment stores the map's name in the record and also yields it as the notification's
    /// body.
    /// </summary>
    public void UpDateLevelMap(string map) => Announce(COMMAND_UpdateLevelMap, PinBall_Data.map = map);

    public void PlayMatching() => Announce(COMMAND_ShowMatching);

    public void StopMatching() => Announce(COMMAND_StopMatching);

    public void PlayRoundAnimation() => Announce(COMMAND_PlayRoundAnimation);

    public void PlayTurnAnimation() => Announce(COMMAND_PlayTurnAnimation);

    public void UpdateLeftBall() => Announce(COMMAND_UpdateLeftBall);

    private void Announce(string type, object? body = null) => SendNotification(ProConst.Notify.COMMAND_ShowMainUI, body, type);
}

/// <summary>Wins, matches and the streak, kept in the preferences apart from the archive.</summary>
internal static class BattleRecord
{
    /// <summary>
    /// The battle entry reads wins_matches: a win turns 3_5 into 4_6, a loss into 3_6.
    /// </summary>
    public static void Add(Preferences store, int sideId, bool isWon)
    {
        string battle = $"{sideId}_battle";
        string streak = $"{sideId}_liansheng";
        if (store.GetString(battle).Split('_') is not [var first, var second]
            || !int.TryParse(first, out int wins) || !int.TryParse(second, out int matches))
        {
            // Both are reset because an entry such as 3_x would already have set wins to 3. An
            // unreadable entry starts again from 0 of 0, but the streak has its own key and
            // survives.
            wins = 0;
            matches = 0;
        }
        store.SetString(battle, $"{wins + (isWon ? 1 : 0)}_{matches + 1}");
        store.SetInt(streak, isWon ? store.GetInt(streak) + 1 : 0);
        store.Flush();
    }
}
