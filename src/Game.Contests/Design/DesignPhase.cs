namespace RareviZudiriMatchScene;

/// <summary>The phases of a design, as the server counts them.</summary>
internal static class DesignPhase
{
    public const int Over = 0;
    public const int Design = 1;
    public const int Vote = 2;

    /// <summary>The label of the countdown; null when the contest is over, and for unknown phases.</summary>
    public static string? Next(int phase, string untilResult) => phase switch { Design => "距离投票：", Vote => untilResult, _ => null };
}
