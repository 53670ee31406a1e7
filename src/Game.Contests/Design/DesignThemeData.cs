namespace RareviZudiriMatchScene;

public class DesignThemeResponse
{
    public List<DesignThemeData>? STE;
}

/// <summary>A theme that takes designs.</summary>
public class DesignThemeData
{
    public string? id;
    public string? labelname;

    /// <summary>The shop level that it asks for.</summary>
    public string? grades;

    /// <summary>
    /// The prizes for all others, for places 4 to 10, and for the first three, such as "5,9,800#12,3,15": kind, id and count.
    /// </summary>
    public string? prizes3;
    public string? prizes4;
    public string? prizes5;

    /// <summary>The prize for taking part.</summary>
    public string? ppa;

    /// <summary>The text below the title.</summary>
    public string? contents;

    /// <summary>The tickets that a design costs.</summary>
    public string? ticket;

    /// <summary>The server's time of the answer, and the end of the phase.</summary>
    public long date1;
    public long date2;

    /// <summary>The kitchen, "1" to "5".</summary>
    public string? maketype;

    /// <summary>When the answer came, as seconds since the start. Its card may be filled much later.</summary>
    internal double Told { get; } = TimeHelper.realtimeSinceStartup;
}
