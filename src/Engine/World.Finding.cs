namespace Engine;

/// <summary>Finds objects and components in the loaded scenes.</summary>
public sealed partial class World
{
    /// <summary>A shown object by its name or path. Only the first name of a path must be shown.</summary>
    public SceneObject? Find(string path)
    {
        string[] cut = path.Trim('/').Split('/', 2);
        foreach (var scene in Scenes.All)
        {
            foreach (var root in scene.Objects)
            {
                var top = FirstShown(root, o => o.Name == cut[0]);
                if (top == null)
                    continue;
                if (cut.Length == 1)
                    return top;
                if (top.Find(cut[1]) is { } found)
                    return found;
            }
        }

        return null;
    }

    /// <summary>A root of a scene by its name, shown or hidden. Unlike <see cref="Find"/>, it ignores namesakes in forms.</summary>
    public SceneObject? FindRoot(string name) => Scenes.All.SelectMany(scene => scene.Objects).FirstOrDefault(root => root.Name == name);

    public SceneObject? FindByTag(string tag)
    {
        foreach (var scene in Scenes.All)
            foreach (var root in scene.Objects)
                if (FirstShown(root, o => o.Tag == tag) is { } found)
                    return found;

        return null;
    }

    /// <summary>Every shown object with a tag.</summary>
    public List<SceneObject> FindAllByTag(string tag)
    {
        var found = new List<SceneObject>();
        foreach (var scene in Scenes.All)
            foreach (var root in scene.Objects)
                AddShown(root, tag, found);

        return found;
    }

    /// <summary>Any component of a type in the loaded scenes.</summary>
    public T? FindAny<T>(bool hidden = false) where T : class
    {
        foreach (var scene in Scenes.All)
            foreach (var root in scene.Objects)
                if ((hidden ? root.GetBelow<T>() : FirstShown(root, o => o.Get<T>() != null)?.Get<T>()) is { } found)
                    return found;

        return null;
    }

    public List<T> FindAll<T>(bool hidden = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in Scenes.All)
            foreach (var root in scene.Objects)
                root.GetAllBelow(found, hidden);

        return found;
    }

    private static void AddShown(SceneObject at, string tag, List<SceneObject> found)
    {
        if (!at.Active)
            return;

        if (at.Tag == tag)
            found.Add(at);
        foreach (var child in at.Children)
            AddShown(child, tag, found);
    }

    private static SceneObject? FirstShown(SceneObject at, Predicate<SceneObject> isWanted)
    {
        if (!at.Active)
            return null;
        if (isWanted(at))
            return at;

        // Some ask for a thing in each tick, and walking through a list by its interface would leave garbage at each object.
        for (int i = 0; i < at.Children.Count; i++)
        {
            if (FirstShown(at.Children[i], isWanted) is { } found)
                return found;
        }

        return null;
    }
}
