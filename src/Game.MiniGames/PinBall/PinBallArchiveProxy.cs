using MiniGames;

namespace PinBallScene;

/// <summary>Saves the pinball duel: its scores and the next map.</summary>
public sealed class PinBallArchiveProxy() : GameArchiveProxy<PinBallArchive>(NAME, PATH)
{
    public new const string NAME = nameof(PinBallArchiveProxy);
    public const string PATH = "GameData//PinBallLevel//Level.json";

    public PinBallArchive PinBall_Archive => Archive;

    public override GameProgress Progress => new(0, Archive.nBestScore, Archive.nTotalScore, Archive.duration);

    public void SaveMapIdx(int index) => Change(archive => archive.nMapIndex = index);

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
        Change(archive => archive.dictPlayResult[duel.GetCurrentMapName()] = result);
    }
}
