namespace Modules;

/// <summary>The match-3 board and its map.</summary>
public sealed class LevelModule : GameModule;
