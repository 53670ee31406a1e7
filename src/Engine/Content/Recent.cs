namespace Engine;

/// <summary>
/// Keeps by path what was read of the content. Things that the last scenes didn't ask for may be collected. As long as one is still in
/// use somewhere, it is found here again instead of being read twice.
/// </summary>
internal sealed class Recent<T> where T : class
{
    /// <summary>Enough for the way to another scene and back, with the loading scenes between them.</summary>
    private const int ScenesKept = 4;

    private readonly Dictionary<string, Known> all = [];
    private int scene;

    /// <param name="scenes">Until there are some to follow, everything is kept.</param>
    public Recent(Scenes? scenes = null)
    {
        if (scenes != null)
            Follow(scenes);
    }

    public void Follow(Scenes scenes) => scenes.Loaded += _ => BeginScene();

    public T? Find(string key) => all.GetValueOrDefault(key)?.Take(scene);

    public void Keep(string key, T thing) => all[key] = new Known(thing, scene);

    public void Remove(string key) => all.Remove(key);

    public void Clear() => all.Clear();

    private void BeginScene()
    {
        foreach (var (key, known) in all)
            if (!known.Stays(scene - ScenesKept))
                all.Remove(key);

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
            if (kept == null)
                anywhere.TryGetTarget(out kept);

            return kept;
        }

        /// <summary>Stops holding a thing that no scene after this one has asked for. False once it has been collected.</summary>
        public bool Stays(int last)
        {
            if (asked <= last)
                kept = null;

            return kept != null || anywhere.TryGetTarget(out _);
        }
    }
}
