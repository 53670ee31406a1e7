/*
 * Shows a list of comments in a dialog and asks for it anew when a tab is chosen. The toggle
 * adapter turns the chosen tab into a CommentSortType and sends Comment_ToggleSort;
 * ToggleCommentSortCommand answers with Comment_SetScrollView, and the mediator passes that list
 * to the scroll adapter, which fills the rows.
 */
using Engine;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Players' comments with their replies, under three tabs.</summary>
public sealed class CommentUI : BaseDialog<CommentUIMediator>
{
    public Button closeButton { get; set; } = null!;

    public SceneObject commentScrollView { get; set; } = null!;

    public ToggleGroup toggleGroup { get; set; } = null!;
}

public sealed class CommentUIMediator : BaseDialogMediator<CommentUI>
{
    private readonly CommentScrollAdapter comments = new();

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Comment_SetScrollView] = told =>
        {
            comments.dataList = (List<CommentOutput>)told.Body!;
            comments.NotifyDataChanged();
        },
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddListAdapter(view.commentScrollView, comments);
        // The list has its adapter by now, so the answer to this first request has somewhere to
        // go. It asks for Recommend, the value 0 that selectedType starts with.
        new CommentSortToggleAdapter(view.toggleGroup, this).UpdateData();
    }
}

public sealed class CommentSortToggleAdapter : ToggleAdapter
{
    /// <summary>
    /// The command is registered here because UpdateData sends it and would find nobody to carry it
    /// out before.
    /// </summary>
    public CommentSortToggleAdapter(ToggleGroup group, IMediator owner) : base(group) =>
        Facade.RegisterCommand<ToggleCommentSortCommand>(Define.Command.Comment_ToggleSort, owner);

    public CommentSortType selectedType { get; private set; }

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        // A toggle that goes off is passed over, so the list is asked for only on behalf of the
        // one that goes on.
        if (!isOn) return;
        selectedType = toggle.Name switch
        {
            ToggleName.Recommend => CommentSortType.Recommend,
            ToggleName.Hot => CommentSortType.Hot,
            ToggleName.New => CommentSortType.New,
            _ => selectedType,
        };
        UpdateData();
    }

    public override void UpdateData() => SendCommand(Define.Command.Comment_ToggleSort, selectedType);

    /// <summary>
    /// These have to match the names of the toggle objects; a name that is not here leaves the tab
    /// as it was but still asks again.
    /// </summary>
    public static class ToggleName
    {
        public const string Recommend = "recommend", Hot = "hot", New = "new";
    }
}

public sealed class CommentScrollAdapter : Adapter<CommentOutput>
{
    private const string ReplyItem = "Dialog/Prefabs/Comment/replyItem";

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var comment = dataList![position];
        itemView.Need<Text>("title").Text = comment.title;
        itemView.Need<Text>("praise/num").Text = $"{comment.praiseNum}";
        itemView.Need<Text>("List/description").Text = comment.description;
        itemView.Need<Text>("List/publishTime").Text = comment.publishTime;
        ShowReplies(itemView.Need("List/ReplyView"), comment.reply);
        return itemView;
    }

    private static void ShowReplies(SceneObject holder, List<CommentReplyInfo> replies)
    {
        holder.ActiveSelf = replies.Count > 0;
        // A row may still hold replies from an earlier comment. They are walked in a copy because
        // destroying them changes Children.
        foreach (var old in holder.Children.ToArray()) old.DestroyNow();
        foreach (var reply in replies)
        {
            var item = holder.World.Templates.Make(ReplyItem, holder);
            (item.Need<Text>("nickname").Text, item.Need<Text>("description").Text) = (reply.nickname, reply.description);
        }
    }
}
