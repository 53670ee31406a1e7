namespace Engine;

/// <summary>Opens web pages in the player's browser, and nothing else.</summary>
public abstract class WebPages
{
    /// <summary>False when the address is no web page or the browser did not start.</summary>
    public bool Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page)
            && (page.Scheme == Uri.UriSchemeHttp || page.Scheme == Uri.UriSchemeHttps))
            return Show(page);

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
