namespace PinBallScene;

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
        victoryRate = gameCountHistory > 0 ? MathF.Round(100f * victoryCount / gameCountHistory) : 0;
    }
}
