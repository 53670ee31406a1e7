namespace Engine;

/// <summary>
/// Waits for other programs, such as virus scanners and cloud folders, which may hold a file for a moment. The game stands still meanwhile.
/// So a file that was waited for in vain isn't waited for again before it was free, and all such files of a minute share a few seconds.
/// </summary>
internal sealed class Patience(Disk disk)
{
    private const int Minute = 60_000;
    private const int MostForOne = 30;
    private const int MostForAll = 2 * MostForOne;

    private static readonly TimeSpan oneWait = TimeSpan.FromMilliseconds(100);

    private readonly HashSet<(string File, bool IsChange)> inVain = [];
    private long minuteBegan = disk.Milliseconds;
    private int waitsInMinute;

    /// <summary>Waits a moment. False when it's time to give up.</summary>
    /// <param name="isChange">Many programs let others read a file while they hold it, but not replace or delete it.</param>
    /// <param name="waits">How often this call has waited already.</param>
    public bool Wait(string file, bool isChange, int waits)
    {
        lock (inVain)
        {
            if (disk.Milliseconds - minuteBegan > Minute)
            {
                minuteBegan = disk.Milliseconds;
                waitsInMinute = 0;
            }

            if (waits == MostForOne)
                inVain.Add((file, isChange));
            if (waitsInMinute == MostForAll || inVain.Contains((file, isChange)))
                return false;

            waitsInMinute++;
        }

        disk.Wait(oneWait);
        return true;
    }

    public void WasFree(string file, bool isChange)
    {
        lock (inVain)
            inVain.Remove((file, isChange));
    }
}
