namespace Engine;

/// <summary>A scene on its way in. It can be waited for in a routine.</summary>
public sealed class SceneLoad(string name)
{
    public string Name { get; } = name;

    /// <summary>0 to 1; stays at 0.9 while the activation is held.</summary>
    public float Progress { get; internal set; }

    public bool IsDone { get; internal set; }

    /// <summary>Why the scene can't be had; null while all is well.</summary>
    public string? Error { get; internal set; }

    /// <summary>Keeps the loaded scene from being shown until it is set back.</summary>
    public bool HoldActivation { get; set; }

    public Scene? Scene { get; internal set; }

    public event Action<SceneLoad>? Done;

    /// <summary>The scene as it was read, until it is shown.</summary>
    internal SceneObject? Template { get; set; }

    /// <summary>Whether the time of holding was used to read what moves in the scene.</summary>
    internal bool HasMotions { get; set; }

    internal void Finish()
    {
        Template = null;
        Progress = 1;
        IsDone = true;
        Done?.Invoke(this);
    }
}
