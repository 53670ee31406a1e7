using Engine;

namespace Zodizi;

/// <summary>Shared by the banners that announce an achievement or unlock and close by themselves.</summary>
public static class Notice
{
    /// <summary>"蘑菇猎人Lv2" is the name "蘑菇猎人" and the level "Lv2". Without a level that is "".</summary>
    public static (string Name, string Level) SplitLevel(string text) =>
        text.IndexOf("Lv", StringComparison.Ordinal) is >= 0 and var level ? (text[..level], text[level..]) : (text, "");

    /// <summary>Shows a banner for some seconds, fades it out and then calls back.</summary>
    public static void FadeAway(this Component owner, SceneObject banner, float standing, float fading, Action gone)
    {
        owner.After(standing, () => banner.FadeTo(0, fading).Ease(Ease.Linear));
        owner.After(standing + fading, gone);
    }
}
