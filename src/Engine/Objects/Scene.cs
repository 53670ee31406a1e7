namespace Engine;

/// <summary>A loaded scene: a list of top objects.</summary>
public sealed class Scene(string name)
{
    internal List<SceneObject> Objects { get; } = [];

    public string Name { get; } = name;

    public IReadOnlyList<SceneObject> Roots => Objects;

    public bool IsLoaded { get; internal set; }

    /// <summary>A little stage of its own, such as a preview's: only its own cameras see it.</summary>
    internal bool IsApart { get; init; }

    /// <summary>
    /// Moves an object onto a stage of its own, which only its own cameras see. Whoever does so must destroy it in the end.
    /// </summary>
    public static void SetApart(SceneObject root) => new Scene("preview") { IsLoaded = true, IsApart = true }.Add(root);

    internal void Add(SceneObject root)
    {
        if (root.Scene == this && root.Parent == null && Objects.Contains(root))
            return;

        root.Scene?.Objects.Remove(root);
        Objects.Add(root);
        root.SetScene(this);
    }
}
