using Engine;

namespace RedidAdidovOzara;

/// <summary>An object that the tile match has once. It is made on first use and outlives the openings of the game.</summary>
public class Singleton<T> where T : class, new()
{
    private static readonly Lock lockObj = new();
    private static readonly PerWorld<T> instance = new(() => new T());

    public static T Instance
    {
        get
        {
            lock (lockObj)
                return instance.Value;
        }
    }
}
