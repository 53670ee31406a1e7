using QVFW;

namespace Dialog3D;

public sealed record CommentReplyInfo(string nickname = "", string description = "");

/// <param name="title">The author's line.</param>
public sealed record CommentOutput(string title = "", string description = "", string publishTime = "", int praiseNum = 0)
{
    public string iconPath { get; init; } = "";

    public List<CommentReplyInfo> reply { get; init; } = [];
}

[Serializable]
public sealed class CommentData
{
    public string? names;
    public string? headid;
    public string? contents;

    /// <summary>When it was written, in Unix seconds.</summary>
    public string? times;

    /// <summary>How many players like the comment.</summary>
    public string? counts;
    public List<CommentData?>? replys;
}

/// <summary>Empties the list of comments.</summary>
[PublicAPI]
public sealed class CommentCommand : BaseCommand
{
    public override void Execute(INotification notification) =>
        SendNotification(Define.Notify.Comment_SetScrollView, new List<CommentOutput>());
}
