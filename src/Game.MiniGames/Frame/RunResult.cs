namespace MiniGames;

/// <summary>How a run ended.</summary>
/// <param name="Score">Empty in a game without one.</param>
public readonly record struct RunResult(bool IsWon, int Seconds, string Score = "");
