namespace Engine;

/// <summary>An event that a clip raises on the object it moves.</summary>
public readonly record struct ClipEvent(float Time, string Name, int Value);

/// <summary>A movement of joints over time.</summary>
public sealed record Clip(string Name, float Length, bool Loops, ClipTrack[] Tracks, ClipEvent[] Events);
