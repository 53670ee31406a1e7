/*
 * Selects whether Log.ShowDebugLog calls Error, Warn or Info.
 */
namespace QVFW;

public enum DebugLevel
{
    Error,
    Warning,
    Info,
}
