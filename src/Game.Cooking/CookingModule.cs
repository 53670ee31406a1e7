namespace Modules;

/// <summary>The five kitchens.</summary>
public sealed class CookingModule : GameModule;
