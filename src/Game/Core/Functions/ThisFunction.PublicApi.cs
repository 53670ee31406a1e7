using Engine;

public static partial class ThisFunction
{
    [PublicAPI]
    public static bool IsShow(SceneObject target) => target.ActiveSelf;

    [PublicAPI]
    public static Image? FindImage(SceneObject parent, string name) => FindComponent<Image>(parent, name);

    /// <summary>How often a text stands in another, without overlaps.</summary>
    [PublicAPI]
    public static int SubstringCount(string str, string substring) =>
        (str.Length - str.Replace(substring, "", StringComparison.Ordinal).Length) / substring.Length;

    /// <summary>Whether there is nothing but digits.</summary>
    [PublicAPI]
    public static bool IsNumber(string? str) => !str.AsSpan().ContainsAnyExceptInRange('0', '9');
}
