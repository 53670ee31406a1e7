using Engine;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The players' comments about the game.</summary>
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
        Say(ServerTexts.Failed);
    }

    private void Say(string hint) => view.viewHolder.emptyTip.Need<Text>("Text").Text = hint;
}
