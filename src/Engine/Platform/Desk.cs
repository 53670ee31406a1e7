namespace Engine;

public interface IClipboard
{
    string Text { get; set; }
}

public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}

/// <summary>Opens web pages in the player's browser, and nothing else.</summary>
public abstract class WebPages
{
    /// <summary>False when the address is no web page or the browser did not start.</summary>
    public bool Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page)
            && (page.Scheme == Uri.UriSchemeHttp || page.Scheme == Uri.UriSchemeHttps)) return Show(page);
        Log.Warn($"Not a web address: {address}");
        return false;
    }

    protected abstract bool Show(Uri page);
}

/// <summary>Remembers what would have been opened.</summary>
public sealed class MemoryWebPages : WebPages
{
    public List<string> Opened { get; } = [];

    protected override bool Show(Uri page)
    {
        Opened.Add(page.AbsoluteUri);
        return true;
    }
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
