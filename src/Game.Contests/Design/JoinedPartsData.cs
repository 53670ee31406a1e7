namespace RareviZudiriMatchScene;

public class JoinedPartsResponse
{
    public List<JoinedPartsData>? STE;
}

/// <summary>A design of the player.</summary>
public class JoinedPartsData
{
    public string? uid;
    public string? labels;
    public string? imgs;
    public long times;
    public string? roomid;
    public string? success;
    public string? fails;

    /// <summary>"1" once the result's prize was taken.</summary>
    public string? reward;
    public string? labelid;
    public string? prizes3;
    public string? prizes4;
    public string? prizes5;
    public string? ppa;
    public string? ticket;
    public long date1;
    public long date2;

    /// <summary>1 while it can be changed, 2 while it is voted on, below 1 when the result is out.</summary>
    public int types;
    public string? maketype;
    public string? contents;
    public string? id;
    public string? sutype;

    /// <inheritdoc cref="DesignThemeData.Told"/>
    internal double Told { get; } = TimeHelper.realtimeSinceStartup;
}
