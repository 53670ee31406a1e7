namespace Engine;

/// <summary>Copies of an object, and templates that are only there to be copied.</summary>
public sealed partial class SceneObject
{
    /// <summary>A copy beside the original, shown at once. It is named after the original plus "(Clone)".</summary>
    public SceneObject Clone(SceneObject? under = null)
    {
        var copy = new Copier(World).Copy(this);
        copy.Name += "(Clone)";
        copy.Enter(under);
        return copy;
    }

    internal static SceneObject ForTemplate(string name, World world) => new(name, world, asTemplate: true);

    internal SceneObject AsTemplate()
    {
        IsTemplate = true;
        foreach (var child in children)
            child.AsTemplate();

        return this;
    }

    /// <summary>An object that looks like this one, still without children, components and a place in a scene.</summary>
    internal SceneObject Blank(World world)
    {
        var copy = new SceneObject(Name, world, asTemplate: false)
        {
            Tag = Tag, Layer = Layer, WrittenAt = WrittenAt, activeSelf = activeSelf,
            localPosition = localPosition, localRotation = localRotation, localAngles = localAngles, localScale = localScale,
        };
        if (Rect != null)
            copy.MakeRect().CopyFrom(Rect);

        return copy;
    }

    internal void Adopt(SceneObject child)
    {
        child.parent = this;
        children.Add(child);
        child.Rect?.Fit();
    }

    /// <summary>Puts a finished copy into the tree and wakes it.</summary>
    internal void Enter(SceneObject? under)
    {
        if (under != null)
            Attach(under, under.children.Count);
        else
            World.Scenes.Active.Add(this);

        PlacementChanged();
        Rect?.Fit();
        Activate();
    }

    internal void Activate() => RefreshActive();
}
