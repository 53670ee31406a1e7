namespace Engine;

/// <summary>A template named in a content file, read when it is first needed.</summary>
public sealed class Template(World world, string path)
{
    public string Path { get; } = path;

    /// <summary>The template itself, to be read and copied. Nothing in it ever runs.</summary>
    public SceneObject? Root => world.Templates.Get(Path);

    public SceneObject Make(SceneObject? under = null) => world.Templates.Make(Path, under);

    public override string ToString() => Path;
}
