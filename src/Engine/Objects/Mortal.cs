namespace Engine;

/// <summary>Something that can be destroyed while references to it live on.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

public static class Mortal
{
    /// <summary>The object, or null once it is destroyed, so that <c>?.</c> and <c>??</c> work.</summary>
    public static T? Alive<T>(this T? x) where T : class, IMortal => x is { IsDestroyed: false } ? x : null;
}
