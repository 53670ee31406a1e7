namespace Modules;

/// <summary>The developers' tools. No screen of the game leads to them.</summary>
public sealed class ToolsModule : GameModule;
