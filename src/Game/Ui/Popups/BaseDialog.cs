using Engine;
using KVX;

namespace Zodizi;

/// <summary>Stands on the root of every popup that <see cref="PopupManager"/> opens.</summary>
public abstract class BaseDialog : KVX_VANTOR.BaseVantorDialog, INeedsRect
{
    private static readonly string[] unobtrusive = ["Review.LoadingProgressUI", "Review.AchieveCompleteDialog"];
    private static readonly PerWorld<List<string>> open = new(() => []);

    private readonly WinTool tool = new();

    /// <summary>Called when the player has agreed to a popup.</summary>
    public delegate void CallOkButtonClick();

    /// <summary>How many popups are open, without those that stop nobody.</summary>
    public static int DialogCount => open.Value.Count(name => !unobtrusive.Contains(name));

    public string DialogClassName => GetType().Name;

    [NotASetting]
    public Canvas DialogCanvas { get; internal set; } = null!;

    [NotASetting]
    public DialogVantor.Layer DialogLayer { get; internal set; }

    /// <summary>The camera of the popup's layer.</summary>
    public SceneObject? DialogCamera => DialogVantor.Instance.GetCamera((int)DialogLayer);

    /// <summary>The frame around the popup.</summary>
    [NotASetting]
    public ModalFrame uDlg { get; internal set; } = null!;

    /// <summary>Whether no other window lies over the popup.</summary>
    protected bool IsOnTop => tool.IsOnTop;

    protected sealed override bool IsLeaving => uDlg is { IsClosing: true };

    /// <summary>The back key no longer closes the popup.</summary>
    public void DisableEsc() => tool.DisableEsc = true;

    /// <summary>The back key closes the popup after all, which then counts as declined.</summary>
    public void EnableEsc() => tool.DisableEsc = false;

    /// <summary>The back key goes to what lies below the popup.</summary>
    internal void LeaveEscToOthers() => tool.IsNotice = true;

    public void AddClick_Back(string path) => AddClick_Back(Object.Find(path)?.Get<Button>());

    public void AddClick_Back(Button? button) => button.AddClickMethod(Dismiss, system: false, SoundAudioEnum.ReturnSound);

    /// <summary>The popup is made, but has not got its data yet.</summary>
    protected virtual void OnDialogAwake() { }

    protected virtual void OnDialogStart() { }

    protected virtual void OnDialogDestroy() { }

    /// <summary>An hour has begun, and perhaps a day. A popup that shows what changes with them follows.</summary>
    protected virtual void OnHourBegan() { }

    /// <summary>Receives all broadcasts; returns whether the back key closed the popup.</summary>
    protected virtual bool OnSystemAction(int action, object? obj)
    {
        if (action == Dialog3D.DialogBroadcast.HourBegan)
            OnHourBegan();
        if (action != (int)Broadcast.Action.Input_Escape || LeavePage())
            return false;

        Dismiss();
        return true;
    }

    /// <summary>
    /// Leads from a page within the popup back to its first one, as the arrow on that page does. The back key does so before it
    /// dismisses the popup.
    /// </summary>
    /// <returns>False when the first page is open.</returns>
    protected virtual bool LeavePage() => false;

    protected sealed override void Created()
    {
        tool.Register(this, OnSystemAction);
        open.Value.Add(GetType().FullName!);
        OnDialogAwake();
    }

    protected sealed override void Started() => OnDialogStart();

    protected sealed override void Destroyed()
    {
        open.Value.Remove(GetType().FullName!);
        tool.Release(this);
        OnDialogDestroy();
    }

    protected sealed override void DestroyDialogObject()
    {
        // The handle of a scene switch stands in no frame.
        if (uDlg == null)
            return;

        PopupManager.DeleteEmptyLayer(DialogCanvas.Object, uDlg);
        uDlg.Close();
    }
}
