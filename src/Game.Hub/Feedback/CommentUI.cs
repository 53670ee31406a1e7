using Engine;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Players' comments with their replies, under three tabs.</summary>
public sealed class CommentUI : BaseDialog<CommentUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button closeButton = form.Need<Button>("UI/closeButton");
        public readonly Button addButton = form.Need<Button>("UI/addButton");
        public readonly Image headImg = form.Need<Image>("UI/Head/icon");
        public readonly Text name = form.Need<Text>("UI/Head/name");
        public readonly SceneObject commentScrollView = form.Need("UI/CommentScrollView");
        public readonly ToggleGroup toggleGroup = form.Need<ToggleGroup>("UI/Toggle");
        public readonly SceneObject emptyTip = form.Need("UI/EmptyTip");
    }
}

public sealed class CommentUIMediator : BaseDialogMediator<CommentUI>
{
    private readonly CommentScrollAdapter comments = new();
    private CommentSortToggleAdapter? tabs;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Comment_SetScrollView] = told =>
        {
            // A late answer may belong to a tab that was left meanwhile. A list without a type is for any tab.
            if (told.Type is null || told.Type == $"{(int)(tabs?.selectedType ?? CommentSortType.Recommend)}")
                Show((List<CommentOutput>)told.Body!);
        },
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.viewHolder.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddListAdapter(view.viewHolder.commentScrollView, comments);
        Say(ServerTexts.Waiting);
        tabs = new CommentSortToggleAdapter(view.viewHolder.toggleGroup, this);
        tabs.BeginAtStart(view.viewHolder.commentScrollView);
        tabs.UpdateData();
    }

    private void Show(List<CommentOutput> found)
    {
        comments.dataList = found;
        comments.NotifyDataChanged();
        view.viewHolder.emptyTip.ActiveSelf = found.Count == 0;
        Say(SysConfig.NetOn ? ServerTexts.Failed : ServerTexts.Offline);
    }

    private void Say(string hint) => view.viewHolder.emptyTip.Need<Text>("Text").Text = hint;
}

public sealed class CommentSortToggleAdapter : ToggleAdapter
{
    public CommentSortToggleAdapter(ToggleGroup group, IMediator owner) : base(group) =>
        Facade.RegisterCommand<ToggleCommentSortCommand>(Define.Command.Comment_ToggleSort, owner);

    public CommentSortType selectedType { get; private set; }

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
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
        foreach (var old in holder.Children.ToArray()) old.DestroyNow();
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
