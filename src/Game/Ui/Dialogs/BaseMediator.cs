using System.Collections;
using Gloabal;
using KVX;
using QVFW;

namespace Zodizi;

/// <summary>Drives a view of the hub. It receives all broadcasts, messages to its class, and the back key while it is on top.</summary>
public abstract partial class BaseMediator<TView> : BaseViewMediator<TView> where TView : class
{
    /// <summary>The key of messages to this class.</summary>
    protected readonly string MSG_HANDLE;
    protected readonly WinTool _mWinTool = new();

    protected BaseMediator() => MSG_HANDLE = GetType().FullName!;

    public override void OnRegister() => Listen();

    public override void OnRegister(object data) => Listen();

    public override void OnRemove()
    {
        KVX.MessageCenter.RemoveMessageListener(MSG_HANDLE, Hear);
        Broadcast.Remove(HearBroadcast);
        _mWinTool.Release(this);
    }

    public virtual void OnMessage(int what, object? obj) { }

    public virtual void OnBroadcast(int what, object? obj) { }

    /// <summary>True when the back key has closed the view.</summary>
    public virtual bool OnSystemAction(int action, object? obj) => false;

    /// <summary>Set-up steps that a view runs for its mediator, spread over several ticks.</summary>
    public virtual IEnumerator OnInitThread()
    {
        yield return CoroutineConst.waitForEndOfFrame;
    }

    private void Listen()
    {
        // From the first step on the form knows whom to take along when it closes, which may be while it is filled.
        if (ViewComponent is UIContext form)
            form.mediator = this;

        _mWinTool.Register(this, OnSystemAction);
        KVX.MessageCenter.AddMessageListener(MSG_HANDLE, Hear);
        Broadcast.Register(HearBroadcast);
    }

    private void Hear(MsgEvent message) => OnMessage(message.what, message.obj);

    private void HearBroadcast(MsgEvent message) => OnBroadcast(message.what, message.obj);
}
