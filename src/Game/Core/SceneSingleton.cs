using Engine;

namespace KVX;

/// <summary>A component that the game has once. One that it made itself outlives the scenes.</summary>
public abstract class SingletonMono<T> : Component where T : SingletonMono<T>, new()
{
    /// <summary>Null only when it is asked for after its end, while the game shuts down.</summary>
    public static T Instance
    {
        get
        {
            if (!SceneSingleton<T>.IsOver)
                return SceneSingleton<T>.Get(keep: true);

            Log.Warn($"[Singleton] Instance '{typeof(T)}' already destroyed on application quit. Won't create again - returning null.");
            return null!;
        }
    }
}

/// <inheritdoc cref="SingletonMono{T}"/>
public abstract class GSingletonMono<T> : Component where T : GSingletonMono<T>, new()
{
    public static T Instance => SceneSingleton<T>.Get(keep: true, logFound: true);
}

/// <summary>A component that each scene has once.</summary>
public abstract class SingletonMonoScene<T> : Component where T : SingletonMonoScene<T>, new()
{
    public static T Instance => SceneSingleton<T>.Get(keep: false);
}

/// <summary>Finds the one component of a type in the loaded scenes, or makes it on an object of its own.</summary>
internal static class SceneSingleton<T> where T : Component, new()
{
    private static readonly PerWorld<T?> knownInstance = new(() => null);

    /// <summary>Whether the component ended with the game. Nobody makes another then, or the game would never end.</summary>
    public static bool IsOver => knownInstance.Value is { IsDestroyed: true } && World.Current.QuitRequested;

    public static T Get(bool keep, bool logFound = false)
    {
        if (knownInstance.Value is { } known && (!known.IsDestroyed || IsOver))
            return known;

        return knownInstance.Value = Find(logFound) ?? Make(keep);
    }

    private static T? Find(bool logFound)
    {
        var found = World.Current.FindAll<T>();
        if (found.Count > 1)
        {
            Log.Error("[Singleton] Something went really wrong  - there should never be more than "
                + "1 singleton! Reopening the scene might fix it.");
        }
        else if (found.Count == 1 && logFound)
        {
            Log.Info("[Singleton] Using instance already created: " + found[0].Name);
        }

        return found.FirstOrDefault();
    }

    private static T Make(bool keep)
    {
        var carrier = new SceneObject((keep ? "(singleton) " : "(singletonScene) ") + typeof(T));
        if (keep)
        {
            carrier.KeepAcrossScenes();
            Log.Info($"[Singleton] An instance of {typeof(T)} is needed in the scene, so '{carrier}' was created with DontDestroyOnLoad.");
        }

        return carrier.Add<T>();
    }
}
