/*
 * Supplies the comment dialog by notification: both commands send Comment_SetScrollView with a
 * complete new list, which CommentUIMediator puts in place of the one it had. An empty list
 * therefore clears the view.
 */
using QVFW;

namespace Dialog3D;

public enum CommentSortType
{
    Recommend = 0,
    Hot = 1,
    New = 2,
}

public sealed record CommentReplyInfo(string nickname = "", string description = "");

/// <param name="title">The author's line.</param>
public sealed record CommentOutput(string title = "", string description = "", string publishTime = "", int praiseNum = 0)
{
    public string iconPath { get; init; } = "";

    public List<CommentReplyInfo> reply { get; init; } = [];
}

/// <summary>Lists the comments. No server keeps any, so every tab shows the same three.</summary>
public sealed class ToggleCommentSortCommand : BaseCommand
{
    private const string GingerCat = "一只真正的橘猫，已吃尽天下美食为己任大的猫";
    private const int Likes = 16;

    public override void Execute(INotification notification)
    {
        var answer = new CommentReplyInfo("滴滴答", "凯蒂穿上也很漂亮！");
        List<CommentOutput> comments =
        [
            new("第一个", GingerCat, "发表于22天前", Likes) { reply = [answer, answer, answer] },
            new("第二个", "这套衣服挺不错的", "发表于9天前", Likes),
            new("第三个", GingerCat, "发表于9天前", Likes),
        ];
        // The body has to be a CommentSortType, or the cast throws. Its number travels as text
        // beside the list, so Hot goes out as "1".
        SendNotification(Define.Notify.Comment_SetScrollView, comments, $"{(int)(CommentSortType)notification.Body!}");
    }
}

/// <summary>Empties the list of comments.</summary>
public sealed class CommentCommand : BaseCommand
{
    public override void Execute(INotification notification) =>
        SendNotification(Define.Notify.Comment_SetScrollView, new List<CommentOutput>());
}
