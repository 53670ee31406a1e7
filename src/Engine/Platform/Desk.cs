namespace Engine;

public interface IClipboard
{
    string Text { get; set; }
}

public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}

/// <summary>A text that stands on the desktop until it has been read. The program waits for that.</summary>
public interface INoticeBox
{
    /// <summary>False when the desktop did not show it.</summary>
    bool Show(string title, string text);
}

/// <summary>Remembers what would have been shown.</summary>
public sealed class MemoryNoticeBox : INoticeBox
{
    public List<string> Shown { get; } = [];

    public bool Show(string title, string text)
    {
        Shown.Add($"{title}: {text}");
        return true;
    }
}
