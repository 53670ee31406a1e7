using Engine;
using KVX;

namespace QVFW;

/// <summary>A component that each scene has once.</summary>
public abstract class SingletonMono<T> : Component where T : SingletonMono<T>, new()
{
    public static T Instance => SceneSingleton<T>.Get(keep: false);
}

/// <summary>An object that the game has once, made on first use.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static readonly PerWorld<T> known = new(() => new T());

    public static T Instance => known.Value;
}
