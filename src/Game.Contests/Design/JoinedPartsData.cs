namespace RareviZudiriMatchScene;

public class JoinedPartsResponse
{
    public List<JoinedPartsData>? STE;
}

/// <summary>A design of the player.</summary>
public class JoinedPartsData
{
    public string? uid;

    /// <summary>The theme's title, and the photo's path below the folder of uploads.</summary>
    public string? labels;
    public string? imgs;

    /// <summary>When it was sent, in Unix seconds. It tells the player's designs apart.</summary>
    public long times;

    public string? roomid;

    /// <summary>The votes that it has won, and those that it has lost.</summary>
    public string? success;
    public string? fails;

    /// <summary>"1" once the result's prize was taken.</summary>
    public string? reward;
    public string? labelid;

    /// <summary>Prizes and fee, as <see cref="DesignThemeData"/> has them.</summary>
    public string? prizes3;
    public string? prizes4;
    public string? prizes5;
    public string? ppa;
    public string? ticket;

    /// <summary>The server's time of the answer, and the end of the phase.</summary>
    public long date1;
    public long date2;

    /// <summary>1 while it can be changed, 2 while it is voted on, below 1 when the result is out.</summary>
    public int types;
    public string? maketype;
    public string? contents;
    public string? id;

    /// <summary>"1" for a design that was made with hardly any work.</summary>
    public string? sutype;

    /// <inheritdoc cref="DesignThemeData.Told"/>
    internal double Told { get; } = TimeHelper.realtimeSinceStartup;
}
