using Engine;

namespace KVX_VANTOR;

/// <summary>What all popups of the hall have in common: how they close, and who is told.</summary>
public abstract class BaseVantorDialog : Component
{
    private CallDismiss? dismissed;

    public delegate void CallDismiss();

    /// <summary>The popup was dismissed and is only there until the tick ends.</summary>
    protected virtual bool IsLeaving => false;

    /// <summary>Runs first when the popup is dismissed.</summary>
    public void OnDismiss(CallDismiss callback) => dismissed = callback;

    protected virtual void OnDismiss() { }

    public void Dismiss()
    {
        // The back key may come in the same tick as the tap that closes the popup.
        if (IsDestroyed || IsLeaving)
            return;

        dismissed?.Invoke();
        OnDismiss();
        DestroyDialogObject();
    }

    protected abstract void DestroyDialogObject();

    /// <summary>Lets a button close the popup.</summary>
    public void AddClick_Close(string path) => AddClick_Close(Object.Find(path)?.Get<Button>());

    public void AddClick_Close(Button? button) => button.AddClickMethod(Dismiss, system: false, SoundAudioEnum.Dialog_CloseSound);
}
