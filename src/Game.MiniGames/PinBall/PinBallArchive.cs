using MiniGames;

namespace PinBallScene;

/// <summary>What the player's file keeps of the pinball duel.</summary>
[Serializable]
public sealed class PinBallArchive : GameArchive
{
    public int gameCountHistory;
    public int victoryCount;

    /// <summary>The map that is played next, by its place in the folder.</summary>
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
