namespace KVX.Rule;

/// <summary>Which places of the hub have something waiting. Nothing of it is stored.</summary>
public static partial class RedDot
{
    /// <summary>The broadcast that makes the hub check a place's dot again.</summary>
    public const int Refresh = 9;

    private static readonly PerPlayer<Dictionary<DesktopPlace, bool>> dots =
        new(() => Enum.GetValues<DesktopPlace>().ToDictionary(place => place, _ => false));

    public static Dictionary<DesktopPlace, bool> reddotDic => dots.Value;

    public static void HighLight(DesktopPlace place) => reddotDic[place] = true;

    public static void Read(DesktopPlace place) => reddotDic[place] = false;
}
