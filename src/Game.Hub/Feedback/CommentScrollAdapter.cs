using Engine;
using KVX;

namespace Dialog3D;

/// <summary>The players' comments, with the answers to them.</summary>
public sealed class CommentScrollAdapter : Adapter<CommentOutput>
{
    private const string ReplyItem = "Dialog/Prefabs/Comment/replyItem";

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var comment = dataList![position];
        var row = new ViewHolder(itemView);
        row.head.Picture = Gloabal.Rule.LoadHeadSpriteById(comment.iconPath);
        row.title.Text = comment.title;
        row.praiseNum.Text = $"{comment.praiseNum}";
        row.description.Text = comment.description;
        row.publishTime.Text = comment.publishTime;
        ShowReplies(row.reply, comment.reply);
        return itemView;
    }

    private static void ShowReplies(SceneObject holder, List<CommentReplyInfo> replies)
    {
        holder.ActiveSelf = replies.Count > 0;
        foreach (var old in holder.Children.ToArray())
            old.DestroyNow();

        foreach (var reply in replies)
        {
            var item = holder.World.Templates.Make(ReplyItem, holder);
            item.Need<Text>("nickname").Text = reply.nickname;
            item.Need<Text>("description").Text = reply.description;
        }
    }

    public sealed class ViewHolder(SceneObject item)
    {
        public readonly Image head = item.Need<Image>("Head/icon");
        public readonly Text title = item.Need<Text>("title");
        public readonly Image praiseIcon = item.Need<Image>("praise/icon");
        public readonly Text praiseNum = item.Need<Text>("praise/num");
        public readonly Text description = item.Need<Text>("List/description");
        public readonly Text publishTime = item.Need<Text>("List/publishTime");
        public readonly SceneObject reply = item.Need("List/ReplyView");
    }
}
