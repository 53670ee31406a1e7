namespace Engine;

/// <summary>Finds components and other objects from an object on.</summary>
public sealed partial class SceneObject
{
    /// <summary>The first component of a type, running or not.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed)
                return found;

        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a type here or below, hidden objects included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } found)
            return found;

        foreach (var child in children)
            if (child.GetBelow<T>() is { } deeper)
                return deeper;

        return null;
    }

    public T? GetAbove<T>() where T : class
    {
        for (var x = this; x != null; x = x.parent)
            if (x.Get<T>() is { } found)
                return found;

        return null;
    }

    /// <summary>Adds all components of a type here and below to a list.</summary>
    public List<T> GetAllBelow<T>(List<T>? into = null, bool hidden = true) where T : class
    {
        into ??= [];
        if (!hidden && !Active)
            return into;

        foreach (var component in components)
            if (component is T found && !component.IsDestroyed)
                into.Add(found);

        foreach (var child in children)
            child.GetAllBelow(into, hidden);

        return into;
    }

    /// <summary>A descendant by its path of names, hidden ones included.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            if (name.IsEmpty)
                continue;

            at = name is ".." ? at.parent : at.Child(name);
            if (at == null)
                return null;
        }

        return at;
    }

    private SceneObject? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (name.SequenceEqual(child.Name))
                return child;

        return null;
    }

    /// <summary>A descendant by name: direct children first, then depth first.</summary>
    public SceneObject? FindDeep(string name)
    {
        if (Find(name) is { } found)
            return found;

        foreach (var child in children)
            if (child.FindDeep(name) is { } deeper)
                return deeper;

        return null;
    }
}
