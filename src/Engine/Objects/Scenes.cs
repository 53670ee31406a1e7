/*
 * Keeps the loaded scenes of a world and takes each load from request to shown scene. Load only
 * queues a request; later calls of Step read its template and pass it to Show, while LoadNow does
 * both at once. Unless a load is additive, Show unloads the other scenes first. Kept stays in the
 * list throughout, since Unload refuses it, and only Clear empties it.
 */
namespace Engine;

/// <summary>The scenes of a world. One is active: new objects stand there.</summary>
public sealed class Scenes
{
    private readonly World world;
    private readonly List<Scene> all = [];
    private readonly List<(SceneLoad Load, bool Additive)> loading = [];

    internal Scenes(World world)
    {
        this.world = world;
        Kept = new Scene("(kept)") { IsLoaded = true };
        Active = new Scene("") { IsLoaded = true };
        all.Add(Kept);
        all.Add(Active);
    }

    public IReadOnlyList<Scene> All => all;

    /// <summary>The objects that outlive scene changes.</summary>
    public Scene Kept { get; }

    /// <summary>
    /// Never Kept: Activate refuses it, and Unload skips it when choosing a successor.
    /// </summary>
    public Scene Active { get; private set; }

    public event Action<Scene>? Loaded;

    public event Action<Scene>? Unloaded;

    public bool Exists(string name) => world.Content.Find(name, ContentKind.Scene) != null;

    /// <summary>Loads a scene over the next ticks, in place of the others or beside them.</summary>
    public SceneLoad Load(string name, bool additive = false)
    {
        var load = new SceneLoad(name);
        loading.Add((load, additive));
        return load;
    }

    /// <summary>Loads and shows a scene inside the call.</summary>
    public Scene LoadNow(string name, bool additive = false) => Show(name, world.Templates.ReadScene(name), additive);

    public Scene? Get(string name) => all.Find(s => string.Equals(s.Name, name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Makes a loaded scene the active one again, after another was loaded beside it.</summary>
    public void Activate(Scene scene)
    {
        if (scene != Kept && all.Contains(scene))
            Active = scene;
    }

    public void Unload(Scene scene)
    {
        if (scene == Kept || !all.Remove(scene))
            return;

        // DestroyNow detaches the root, which shortens this list. Active changes only afterwards,
        // so objects made by callbacks in a dying active scene land here and go too.
        while (scene.Objects.Count > 0)
            scene.Objects[^1].DestroyNow();

        scene.IsLoaded = false;
        if (Active == scene)
            Active = all.FindLast(s => s != Kept) ?? AddEmpty();

        Unloaded?.Invoke(scene);
    }

    private Scene AddEmpty()
    {
        var scene = new Scene("") { IsLoaded = true };
        all.Add(scene);
        return scene;
    }

    private void UnloadAll()
    {
        // Unload changes the list, hence the copy. The empty scene added in place of the last one
        // isn't in the copy and survives.
        foreach (var scene in all.ToArray())
            Unload(scene);
    }

    internal void Clear()
    {
        UnloadAll();
        while (Kept.Objects.Count > 0)
            Kept.Objects[^1].DestroyNow();
    }

    /// <summary>Brings each load one step on: read, hold, show. One step a tick keeps the loading picture moving.</summary>
    internal void Step()
    {
        for (int i = 0; i < loading.Count; i++)
        {
            var (load, additive) = loading[i];
            // A load that isn't held takes two steps: the first reads, the second shows. A missing
            // scene gets its error in the first and is reported in the second.
            if (load.Template == null && load.Error == null)
            {
                if (Exists(load.Name))
                    load.Template = world.Templates.ReadScene(load.Name);
                else
                    load.Error = $"There is no scene \"{load.Name}\"";

                load.Progress = load.Error == null ? 0.9f : 0;
            }
            else if (load.Error != null)
            {
                // Stepping back keeps the load that moves into this place from being skipped.
                loading.RemoveAt(i--);
                world.Report(load.Error);
                load.Finish();
            }
            else if (load.HoldActivation)
            {
                // Motions are read once, and only for a load that is held.
                if (!load.HasMotions)
                    world.Templates.ReadMotions(load.Template!);

                load.HasMotions = true;
            }
            else
            {
                loading.RemoveAt(i--);
                load.Scene = Show(load.Name, load.Template!, additive);
                load.Finish();
            }
        }
    }

    private Scene Show(string name, SceneObject template, bool additive)
    {
        if (!additive)
        {
            UnloadAll();
            world.Lightmaps.Clear();
        }

        var scene = new Scene(name);
        all.Add(scene);
        Active = scene;
        var copies = new Copier(world).CopyChildren(template);
        // A root wakes only if it has a scene, and its components may look for other roots, so all
        // are added before any is activated.
        foreach (var root in copies)
            scene.Add(root);
        foreach (var root in copies)
            root.Activate();

        // Drops the unnamed placeholder that UnloadAll or the constructor left, unless objects
        // stand in it.
        all.RemoveAll(s => s.Name == "" && s != scene && s.Objects.Count == 0);
        scene.IsLoaded = true;
        Loaded?.Invoke(scene);
        return scene;
    }
}
