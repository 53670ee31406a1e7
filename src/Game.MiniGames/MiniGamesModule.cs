namespace Modules;

/// <summary>The mini-games of the game machine.</summary>
public sealed class MiniGamesModule : GameModule;
