using System.Numerics;
using Dialog3D;
using Engine;
using KVX;
using Modules;
using QVFW;

namespace Zodizi;

/// <summary>Drives a dialog of the hub, which closes on the back key.</summary>
public abstract class BaseDialogMediator<TView> : BaseMediator<TView> where TView : class
{
    private const string TopBar = "Dialog/Prefabs/TopBar";

    /// <summary>The back key closes the dialog. Without it the key does nothing while the dialog is on top.</summary>
    protected bool useDialogEsc = true;

    /// <summary>Reports to the server when the dialog opens and closes.</summary>
    protected bool enableOpenPageRequest = true;

    public override void OnRegister()
    {
        base.OnRegister();
        Opened();
    }

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        Opened();
    }

    public override void OnRemove()
    {
        base.OnRemove();
        ReportPage(isOpen: false);
    }

    /// <summary>Closes the dialog. A late answer doesn't close one that was opened after it.</summary>
    public virtual void Dismiss()
    {
        if (view is not Component { IsDestroyed: true })
            SendInstanceCommand<CloseDialogCommand>(ViewDefineName);
    }

    /// <summary>
    /// Closes the dialog although nobody has tapped its cross. Whoever reaches for that now doesn't hit what lies beneath.
    /// </summary>
    protected void DismissUnasked()
    {
        const double ReachingTime = 0.8;
        if (view is Component { IsDestroyed: false } form)
            Settling.For(form.Object.Root, ReachingTime);

        Dismiss();
    }

    public override bool OnSystemAction(int action, object? obj)
    {
        if (action != (int)Broadcast.Action.Input_Escape || !useDialogEsc)
            return false;

        if (LeavePage())
        {
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
            return false;
        }

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Dialog_Close);
        QVFW.Log.ShowDebugLog("Action.Input_Escape", DebugLevel.Info, GetType());
        Dismiss();

        // A dialog that closes leaves the stack of windows by itself. One that refuses or asks first keeps its place there.
        return false;
    }

    /// <summary>
    /// Leads from a page within the dialog back to its first one, as the arrow on that page does. The back key does so before it closes
    /// the dialog.
    /// </summary>
    /// <returns>False when the first page is open.</returns>
    protected virtual bool LeavePage() => false;

    /// <summary>Puts the common bar with title and back button at the top of a dialog.</summary>
    protected TopBarOutput SetTopBar(SceneObject parent, string titleName, bool showHelp = true, Action? closeCallback = null) =>
        SetTopBar(new TopBarInput(parent, titleName, showHelp, closeCallback));

    protected TopBarOutput SetTopBar(TopBarInput input)
    {
        ResolutionManager.OffsetUINotch(input.parent);
        var bar = new TopBarOutput(input.parent.World.Templates.Make(TopBar, input.parent));
        bar.title.Text = input.titleName;
        SelfFunction.AddClickListener(bar.back, input.closeCallback ?? Dismiss, SoundAudio3DEnum.Dialog_Close);

        if (!input.showHelp)
        {
            bar.help.ActiveSelf = false;
            var title = bar.title.Object.Parent!.Rect!;
            title.Offset = new Vector2(0, title.Offset.Y);
        }

        return bar;
    }

    private void Opened()
    {
        ReportPage(isOpen: true);
        IHub.Instance.CheckGuideOf(ViewDefineName);
    }

    private void ReportPage(bool isOpen)
    {
        if (enableOpenPageRequest)
            ResqusetTool.Instance.RequestOpenPage(ViewDefineName!, isOpen);
    }
}

public sealed record TopBarInput(SceneObject parent, string titleName, bool showHelp = true, Action? closeCallback = null);

public sealed class TopBarOutput(SceneObject root)
{
    public readonly SceneObject root = root;
    public readonly Text title = root.Need<Text>("title/name");
    public readonly Button back = root.Need<Button>("backButton");
    public readonly SceneObject help = root.Need("title/Help");
}
