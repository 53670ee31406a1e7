namespace Dialog3D;

/// <summary>What is reported: a message or a picture of the guild chat, or an entry of the design contest.</summary>
public sealed class ReportBaseInfo
{
    /// <summary>The reported player.</summary>
    public string? uid;

    /// <summary>"1" for the guild chat, "2" for the contest.</summary>
    public string? reportType;
    public string? roomid;
    public string? imgurl;
    public string? gid;
    public string? msg;
}
