namespace MiniGames.Merge;

/// <summary>What the commands and forms ask of the board of either game.</summary>
public interface IMergeBoard
{
    /// <summary>Stops taps and the clock. A running chain of merges goes on.</summary>
    bool Pause { get; set; }

    void StartGame();

    void RestartLevel();
}
