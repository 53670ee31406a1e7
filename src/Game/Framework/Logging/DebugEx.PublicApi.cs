/*
 * Sends warnings to the engine's log, with any context object appended in parentheses.
 */
using Engine;

public static partial class DebugEx
{
    [PublicAPI]
    public static void LogWarning(object? message, SceneObject? context = null) => Engine.Log.Warn(Text(message, context));
}
