using Engine;

/// <summary>Saves pictures of what a camera sees, for developers.</summary>
public static partial class LogFile
{
    private static readonly PerWorld<string> folder = new(() => $"screenshots/{World.Current.Time.Date:yyyyMMdd}");

    /// <summary>The folder of the pictures, below the player's folder. It is named by the day of the first picture.</summary>
    public static string sFilePath => folder.Value;
}

namespace Review
{
    /// <summary>Shows a message about the rules for minors.</summary>
    public sealed class IdCardMessagePopupDialog : BasePopupDialog;
}
