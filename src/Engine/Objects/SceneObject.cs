namespace Engine;

/// <summary>A named place in the tree of a scene, with components that give it looks and behaviour.</summary>
public sealed partial class SceneObject : IMortal
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private bool activeSelf = true;
    private SceneObject? parent;

    /// <summary>Makes an object in the active scene, shown at once.</summary>
    public SceneObject(string name = "GameObject", SceneObject? parent = null, World? world = null)
        : this(name, parent?.World ?? world ?? World.Current, asTemplate: false)
    {
        if (parent != null)
            Attach(parent, parent.children.Count);
        else
            World.Scenes.Active.Add(this);

        RefreshActive();
    }

    private SceneObject(string name, World world, bool asTemplate)
    {
        Name = name;
        World = world;
        IsTemplate = asTemplate;
    }

    public string Name { get; set; }

    public World World { get; }

    /// <summary>A free text by which groups of objects are found.</summary>
    public string Tag { get; set; } = "";

    /// <summary>From 0 to 31. Cameras and rays choose by it what they see.</summary>
    public int Layer { get; set; }

    /// <summary>
    /// The file and line of content that describe this object. Null for objects made by code, and while
    /// <see cref="Templates.RemembersPlaces"/> is off.
    /// </summary>
    public string? WrittenAt { get; internal set; }

    /// <summary>Whether the object belongs to a template. It can be read and copied, but nothing in it ever runs.</summary>
    public bool IsTemplate { get; private set; }

    public bool IsDestroyed { get; private set; }

    public Scene? Scene { get; internal set; }

    /// <summary>The tweens of this object are a chain, so that none has to be searched for.</summary>
    internal Tween? FirstTween { get; set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>For walks of the whole tree: a loop over these two, unlike one over the interfaces, allocates nothing.</summary>
    internal List<SceneObject> ChildList => children;

    internal List<Component> ComponentList => components;

    /// <summary>The object's own switch. It is shown only while all its ancestors are on as well.</summary>
    public bool ActiveSelf
    {
        get => activeSelf;
        set
        {
            if (activeSelf == value || IsDestroyed)
                return;

            activeSelf = value;
            RefreshActive();
        }
    }

    /// <summary>Whether the object and all its ancestors are switched on.</summary>
    public bool Active { get; private set; }

    public SceneObject Root => parent == null ? this : parent.Root;

    public string FullPath => parent == null ? Name : parent.FullPath + "/" + Name;

    /// <summary>The place among the siblings. Later siblings are drawn over earlier ones.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            World.TreeVersion++;
            parent?.ChildrenChanged?.Invoke();
        }
    }

    private List<SceneObject> Siblings => parent?.children ?? Scene?.Objects ?? [this];

    /// <summary>Raised when a child is added, removed, moved, resized, shown or hidden; layouts listen to it.</summary>
    public event Action? ChildrenChanged;

    /// <summary>The parent. Setting it keeps the place in the world.</summary>
    public SceneObject? Parent
    {
        get => parent;
        set => SetParent(value, keepPlace: true);
    }

    public void SetParent(SceneObject? value, bool keepPlace)
    {
        if (value == parent || IsDestroyed)
            return;
        if (value != null && (value == this || value.IsBelow(this)))
            throw new InvalidOperationException($"\"{Name}\" can't hang below itself");

        var (position, rotation, scale) = keepPlace ? (Position, Rotation, Scale) : default;
        Detach();

        if (value != null)
            Attach(value, value.children.Count);
        else if (!IsTemplate)
            World.Scenes.Active.Add(this);

        PlacementChanged();

        if (keepPlace)
        {
            Scale = scale;
            Rotation = rotation;
            Position = position;
        }
        else
        {
            Rect?.Fit();
        }

        RefreshActive();
    }

    public bool IsBelow(SceneObject other)
    {
        for (var x = parent; x != null; x = x.parent)
            if (x == other)
                return true;

        return false;
    }

    private void Attach(SceneObject value, int index)
    {
        parent = value;
        value.children.Insert(index, this);
        SetScene(value.Scene);
        World.TreeVersion++;
        value.ChildrenChanged?.Invoke();
    }

    private void Detach()
    {
        if (parent != null)
        {
            var old = parent;
            old.children.Remove(this);
            parent = null;
            old.ChildrenChanged?.Invoke();
        }
        else
        {
            Scene?.Objects.Remove(this);
        }

        World.TreeVersion++;
    }

    internal void SetScene(Scene? scene)
    {
        if (Scene == scene)
            return;

        Scene = scene;
        foreach (var child in children)
            child.SetScene(scene);
    }

    private void RefreshActive()
    {
        bool now = activeSelf && !IsTemplate && !IsDestroyed && (parent?.Active ?? Scene != null);
        if (now == Active)
            return;

        Active = now;
        World.TreeVersion++;

        if (now)
            WakeAll();
        else
            RestAll();

        parent?.ChildrenChanged?.Invoke();
    }

    /// <summary>
    /// Creates the components of the children now. As a rule they come after those of this object, which may need them earlier.
    /// </summary>
    internal void WakeChildren()
    {
        for (int i = 0; i < children.Count && Active; i++)
            children[i].RefreshActive();
    }

    // Callbacks may add, remove and hide; hence the walk by index and the second look at the state.
    private void WakeAll()
    {
        for (int i = 0; i < components.Count && Active; i++)
            components[i].Wake();

        WakeChildren();
    }

    private void RestAll()
    {
        for (int i = 0; i < components.Count && !Active; i++)
        {
            components[i].Rest();
            World.Routines.StopAll(components[i]);
        }

        for (int i = 0; i < children.Count && !Active; i++)
            children[i].RefreshActive();
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    /// <summary>Adds a component; its creation step runs inside the call when the object is shown.</summary>
    public Component Add(Component component)
    {
        component.Object = this;
        if (component is INeedsRect)
            MakeRect();

        components.Add(component);
        World.TreeVersion++;
        if (Active)
            component.Wake();

        return component;
    }

    /// <summary>Destroys the object at the end of the tick.</summary>
    public void Destroy() => World.Graveyard.Add(this);

    public void Destroy(float afterSeconds)
    {
        if (afterSeconds <= 0)
            Destroy();
        else
            World.Graveyard.Add(this, World.Time.Now + afterSeconds);
    }

    /// <summary>Destroys the object with all below it inside the call.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
            return;

        activeSelf = false;
        RefreshActive();
        EndAll();
        Detach();
    }

    private void EndAll()
    {
        for (int i = 0; i < components.Count; i++)
            components[i].End();
        for (int i = 0; i < children.Count; i++)
            children[i].EndAll();

        IsDestroyed = true;
        World.Tweens.Stop(this);
    }

    internal void Remove(Component component)
    {
        component.End();
        components.Remove(component);
        World.TreeVersion++;
    }

    internal void TellSizeChanged()
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i].IsRunning)
                components[i].Guard(Component.CallSizeChanged);

        parent?.ChildrenChanged?.Invoke();
    }

    /// <summary>Notifies the layouts above that the content wants another size.</summary>
    internal void WishChanged()
    {
        if (Active && Rect != null)
            World.Layouts.WishChanged(this);
    }

    /// <summary>Keeps the object when the scene it stands in is unloaded.</summary>
    public void KeepAcrossScenes()
    {
        if (parent != null)
            SetParent(null, keepPlace: true);

        World.Scenes.Kept.Add(this);
    }

    public override string ToString() => FullPath;
}
