namespace Engine;

/// <summary>What objects do over some seconds: the content of a timeline, or one clip of a flat figure.</summary>
public sealed record Motion(string Name, float Length, bool Loops, MotionTrack[] Tracks);
