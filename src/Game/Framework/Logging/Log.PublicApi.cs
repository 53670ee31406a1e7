/*
 * Exposes the current world's buffer, which Write fills and SyncLogCacheToFile empties.
 */
namespace QVFW;

public static partial class Log
{
    /// <summary>
    /// Hands out the live list, not a copy.
    /// </summary>
    [PublicAPI]
    public static List<string> QueryAllDateFromLogBuffer() => current.Value.Lines;

    [PublicAPI]
    public static int QueryLogBufferCount() => current.Value.Lines.Count;

    /// <summary>
    /// Drops buffered lines without appending them to the file.
    /// </summary>
    [PublicAPI]
    public static void ClearLogBufferAllDate() => current.Value.Lines.Clear();
}
