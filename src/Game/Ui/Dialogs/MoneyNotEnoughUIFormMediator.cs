using Dialog3D;
using Engine;
using Gloabal;
using Modules;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Lists the features where the missing kind of money can be earned.</summary>
public sealed class MoneyNotEnoughUIForm : BaseDialog<MoneyNotEnoughUIFormMediator>
{
    public SceneObject bgPanel { get; set; } = null!;

    public Text headText { get; set; } = null!;

    public Text missing { get; set; } = null!;

    /// <summary>Stands in place of the list when there is no way to more yet.</summary>
    public Text empty { get; set; } = null!;

    public SceneObject linkGridView { get; set; } = null!;

    public Button closeBtn { get; set; } = null!;
}

/// <summary>Says which money is missing, and lists the ways to more.</summary>
public sealed class MoneyNotEnoughUIFormMediator : BaseDialogMediator<MoneyNotEnoughUIForm>
{
    private const int RowsThatFit = 4;
    private const float RowHeight = 240;

    private LinkViewData viewData = new();
    private LinkScrollAdapter? links;

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        viewData = (LinkViewData)data;
        view.AddClickEvent(view.closeBtn, Dismiss, SoundAudio3DEnum.Dialog_Close);
        InitView(viewData);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Money_Not_Enough);
    }

    /// <summary>Shows the title and the links. The panel is as high as these need.</summary>
    public void InitView(LinkViewData data)
    {
        view.headText.Text = data.title;
        string missing = data.missing > 0 ? $"还差 {KVX.Rule.Calculate.TextOfMissing(data.missing)}" : "";
        bool hasWays = data.list.Count > 0;

        // Without a list the panel is too low for a line of its own above the frame.
        view.missing.Text = hasWays ? missing : "";
        view.empty.Text = hasWays ? "" : $"{missing}\n{data.later}".Trim();
        var panel = view.bgPanel.Rect!;
        panel.SetHeight(panel.Height - (Math.Max(0, RowsThatFit - data.list.Count) * RowHeight));
        SetLinkListData(data.list);
    }

    public void SetLinkListData(List<LinkViewInfo> list)
    {
        if (links == null)
        {
            view.AddGridAdapter(view.linkGridView, links = new LinkScrollAdapter(view, list));
            return;
        }

        links.dataList = list;
        links.NotifyDataChanged();
    }

    /// <summary>Whoever lacked the money for a piece of furniture stops furnishing.</summary>
    public override void OnRemove()
    {
        base.OnRemove();
        if (viewData.from == MoneyNotEnoughFrom.PutFurniture)
            IHub.Instance.EndPutting();
    }
}
