using Engine;

/// <summary>What the developers' tools need to know of the machine that they run on.</summary>
public sealed class ToolSettings
{
    private const string Path = "Config/Tools";

    private static readonly PerWorld<ToolSettings> known = new(() => World.Current.Content.ReadJson<ToolSettings>(Path));

    public static ToolSettings Current
    {
        get => known.Value;
        set => known.Value = value;
    }

    /// <summary>Holds the folder "data" with the tables that the editors write and the game reads. Empty for the working folder.</summary>
    public string TablesFolder = "";

    /// <summary>The folder with the list of players whose saves are fetched together. The saves are written there, too.</summary>
    public string DownloadFolder = "E:/download/";

    /// <summary>The encoding of old source files that aren't in UTF-8.</summary>
    public string OldTexts = "gb18030";
}
