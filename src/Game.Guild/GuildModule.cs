namespace Modules;

/// <summary>The guild with its chat, match and shop.</summary>
public sealed class GuildModule : GameModule;
