using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using SkiaSharp;

namespace Dialog3D;

/// <param name="isCurrent">The stored head, where <paramref name="isSelect"/> is the one marked in the dialog.</param>
public sealed record HeadViewInfo(string headId, bool isUnlock, bool isCurrent, bool isSelect, long buyTime);

public sealed record SelectHeadViewData(string selectHeadId, List<HeadViewInfo> headList);

/// <summary>The faces that a player may wear: two for everybody, and all cats, staff and guests of their own.</summary>
public sealed class SelectHeadUI : PictureChooser<SelectHeadUIMediator>;

public sealed class SelectHeadUIMediator() :
    PictureChooserMediator<SelectHeadUI, SelectHeadUIMediator, HeadViewInfo>(new HeadScrollAdapter())
{
    private string marked = "";

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.SelectHeadInfo_Init] = typeof(SelectHeadInitCommand),
        [Define.Notify.SelectHeadInfo_Change] = typeof(ChangeHeadCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.SelectHeadInfo_Init] = told =>
        {
            var heads = (SelectHeadViewData)told.Body!;
            marked = heads.selectHeadId;
            Show(heads.headList);
        },
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        SendCommand(Define.Notify.SelectHeadInfo_Init, data);
    }

    public override void Dismiss()
    {
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.Setting);
        base.Dismiss();
    }

    protected override void Confirm()
    {
        SendCommand(Define.Notify.SelectHeadInfo_Change, marked);
        Dismiss();
        ResqusetTool.Instance.RequestUserInfo(null, showWaitDlg: true);
    }
}

public sealed class HeadScrollAdapter : Adapter<HeadViewInfo>
{
    private static readonly SKColor faded = SKColors.White.WithAlpha(0x60);
    private static readonly HeadFit fit = new(Badge: (.6f, -35), Cat: (.64f, -32), Person: (.78f, -52));

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var head = dataList![position];
        var cell = itemView.Holder<ViewHolder>();
        fit.Show(cell.img, head.headId);
        cell.img.Tint = head.isUnlock ? SKColors.White : faded;
        cell.currentIcon.Object.ActiveSelf = head.isCurrent;
        cell.selectedIcon.Object.ActiveSelf = head.isSelect;
        cell.lockIcon.Object.ActiveSelf = !head.isUnlock;
        SelfFunction.AddClickListener(itemView.Need<Button>("touchArea"), () =>
        {
            Engine.Log.Info($"Click:{position}");
            if (head.isUnlock) SendCommand(Define.Notify.SelectHeadInfo_Init, head.headId);
        }, SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }

    public sealed class ViewHolder : Component
    {
        public Image img { get; set; } = null!;

        public Image currentIcon { get; set; } = null!;

        public Image selectedIcon { get; set; } = null!;

        public Image lockIcon { get; set; } = null!;
    }
}

/// <summary>Lists all heads, the newest of the player's own first, with the one in the body marked.</summary>
public sealed class SelectHeadInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        string marked = (string)notification.Body!;
        var user = ProxyCollection.userProxy.data!;
        var bag = ProxyCollection.bagProxy.data!;
        HeadViewInfo[] heads =
        [
            Head("0,0", 0), Head("0,1", 0),
            .. ProxyCollection.GetDatas(GoodsBigType.Cat).Select(row => Head("1," + row.id, bag.ownedCat.GetData(row.id)?.buyTime)),
            .. ProxyCollection.GetDatas(GoodsBigType.Waiter).Select(row => Head("2," + row.id, bag.ownedWaiter.GetData(row.id)?.buyTime)),
            .. ProxyCollection.GetDatas(GoodsBigType.Customer)
                .Select(row => Head("3," + row.id, bag.ownedCustomer.GetData(row.id)?.buyTime)),
        ];
        SendNotification(Define.Notify.SelectHeadInfo_Init,
            new SelectHeadViewData(marked, [.. heads.OrderByDescending(head => (head.isUnlock, head.buyTime))]), "TypeUI");
        if (CheckDot.IsChangeHead())
        {
            user.changeHeadTimestamp = Time.currentStamp;
            ProxyCollection.userProxy.Save();
        }

        HeadViewInfo Head(string id, long? ownedSince) => new(id, ownedSince != null, id == user.headUrl, id == marked, ownedSince ?? 0);
    }
}

/// <summary>Stores the head in the body and notifies the screens that show it.</summary>
public sealed class ChangeHeadCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        ProxyCollection.userProxy.data!.headUrl = (string)notification.Body!;
        ProxyCollection.userProxy.Save();
        SendNotification(Define.Notify.SelectHeadInfo_Change, notification.Body, "TypeUI");
    }
}
