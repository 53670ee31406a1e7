namespace Engine;

/// <summary>
/// Things read of the content, by path. What the last scenes didn't ask for is let go; when it still hangs somewhere, it is
/// shared again instead of being read twice.
/// </summary>
internal sealed class Recent<T> where T : class
{
    /// <summary>As many scenes as come on the way to another one and back, with the loading screens.</summary>
    private const int ScenesKept = 4;

    private readonly Dictionary<string, Known> all = [];
    private int scene;

    public T? Find(string key) => all.GetValueOrDefault(key)?.Take(scene);

    public void Keep(string key, T thing) => all[key] = new Known(thing, scene);

    public void Remove(string key) => all.Remove(key);

    /// <summary>To be called with each new scene, when all that it shows has been asked for.</summary>
    public void BeginScene()
    {
        foreach (var (key, known) in all)
            if (!known.Stays(scene - ScenesKept)) all.Remove(key);
        scene++;
    }

    private sealed class Known(T thing, int scene)
    {
        private readonly WeakReference<T> anywhere = new(thing);
        private T? kept = thing;
        private int asked = scene;

        public T? Take(int scene)
        {
            asked = scene;
            if (kept == null) anywhere.TryGetTarget(out kept);
            return kept;
        }

        /// <summary>Lets go of the thing when it was last asked for in that scene or before; false when nobody else holds it.</summary>
        public bool Stays(int last)
        {
            if (asked <= last) kept = null;
            return kept != null || anywhere.TryGetTarget(out _);
        }
    }
}
