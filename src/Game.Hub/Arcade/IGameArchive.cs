namespace MiniGames;

/// <summary>What every game's save holds, whatever else it keeps.</summary>
public interface IGameArchive
{
    GameProgress Progress { get; }

    /// <summary>When the game's advert for tickets was last watched, in Unix seconds; 0 before the first time.</summary>
    long GetLastOpenAdTimeStamp();

    void SaveOpenAdTimeStamp();

    /// <summary>How often the help has opened by itself; 0 before the first visit.</summary>
    int GetShowHelpTimes();

    void SaveShowHelp();
}
