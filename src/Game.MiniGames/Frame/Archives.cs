using QVFW;

namespace MiniGames;

/// <summary>What the saves of all games hold.</summary>
[Serializable]
public abstract class GameArchive : BaseData
{
    public int duration; // seconds played
    public long adOpenTimestamp;
    public int help; // how often the help came by itself
}

/// <summary>The state of one opening of a level game. It is never saved.</summary>
public class PlayData
{
    public int playTime; // seconds of the current run
    public bool isSucess;
}
