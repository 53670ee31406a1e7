using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Reads the records anew each second, after a payment and whenever another dialog closes.</summary>
public abstract class LiveMediator<TView, TSelf> : BaseDialogMediator<TView>
    where TView : LiveDialog<TSelf> where TSelf : class, IMediator, new()
{
    private readonly TimerTool timer = new();
    private bool isOpen;

    public sealed override void OnRegister()
    {
        base.OnRegister();
        Start(null);
    }

    public sealed override void OnRegister(object data)
    {
        base.OnRegister(data);
        Start(data);
    }

    public override void OnRemove()
    {
        isOpen = false;
        timer.StopTimer();
        base.OnRemove();
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what))
            RefreshIfOpen();
    }

    protected abstract void Open(object? data);

    protected abstract void Refresh();

    protected void RefreshIfOpen()
    {
        if (isOpen)
            Refresh();
    }

    /// <summary>Shows rewards that are in the bag already, and lets the hub's red dots follow.</summary>
    protected void Announce(List<BigRewardOutput> rewards, params RedDot.DesktopPlace[] dots)
    {
        foreach (var dot in dots)
            KVX.Broadcast.Send(RedDot.Refresh, dot);

        RefreshIfOpen();
        if (rewards.Count > 0)
            SendDisposableCommand<GetRewardDialogCommand>(rewards);
    }

    private void Start(object? data)
    {
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        Open(data);
        isOpen = true;
        Refresh();
        timer.OnTick(_ => RefreshIfOpen());
        timer.StartTimer(0, thisUpdate: false);
    }
}
