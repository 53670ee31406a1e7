using Engine;

namespace Gloabal;

/// <summary>On a button that leads out of the scene: the player can tap it also while a guide covers the rest.</summary>
public sealed class WorksInGuide : Component;
