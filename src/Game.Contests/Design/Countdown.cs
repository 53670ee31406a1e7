using KVX;

namespace RareviZudiriMatchScene;

/// <summary>Counts down in whole seconds, starting at the server's time.</summary>
/// <param name="told">When the server has sent these times, in seconds since the start of the game. Now, if it isn't given.</param>
internal sealed class Countdown(long now, long end, double? told = null)
{
    private readonly double begun = told ?? TimeHelper.realtimeSinceStartup;
    private int shown = -1;
    private bool hasEnded;

    /// <summary>What is left; nothing after the end.</summary>
    public string Text => TimeUtil.DiffTime(Math.Min(now + Passed, end), end);

    public bool IsOver => now + Passed >= end;

    private int Passed => (int)(TimeHelper.realtimeSinceStartup - begun);

    /// <summary>True once in each second.</summary>
    public bool HasMoved() => shown != Passed && (shown = Passed) >= 0;

    /// <summary>True once, when the end has come: the moment to ask the server what follows.</summary>
    public bool HasJustEnded()
    {
        if (hasEnded || !IsOver)
            return false;

        hasEnded = true;
        return true;
    }
}
