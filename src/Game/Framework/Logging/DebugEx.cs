using Engine;

/// <summary>Lines for the developer's console, with the object that they are about.</summary>
public static partial class DebugEx
{
    public static void Log(object? message, SceneObject? context = null) => Engine.Log.Info(Text(message, context));

    public static void LogError(object? message, SceneObject? context = null) => Engine.Log.Error(Text(message, context));

    private static string Text(object? message, SceneObject? context) => context == null ? $"{message}" : $"{message} ({context})";
}
