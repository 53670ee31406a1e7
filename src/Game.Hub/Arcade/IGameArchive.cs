namespace MiniGames;

/// <summary>What every game's save holds, whatever else it keeps.</summary>
public interface IGameArchive
{
    GameProgress Progress { get; }

    long GetLastOpenAdTimeStamp();

    void SaveOpenAdTimeStamp();

    int GetShowHelpTimes();

    void SaveShowHelp();
}
