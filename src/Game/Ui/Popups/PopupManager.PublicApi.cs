using Engine;
using Review;
using SkiaSharp;
using Zodizi;
using Layer = KVX.DialogVantor.Layer;

public partial class PopupManager
{
    /// <summary>Opens a popup that has a name and can be closed by a tap, also on itself.</summary>
    /// <param name="background">The colour of the overlay; without one it is the usual.</param>
    [PublicAPI]
    public T _GetComponent<T>(
        string path, SKColor? background, Layer layer, bool higher, bool showOverlay, string dialogName, bool clickCloses)
        where T : BaseDialog
    {
        var dialog = _NewGameDialog<T>(path, layer, higher).SetName(dialogName);
        dialog.uDlg.ShowsOverlay = showOverlay;
        if (clickCloses)
        {
            dialog.DismissOnOverlay();
            PointerListener.Of(dialog.Object).Clicked += _ => dialog.Dismiss();
        }

        return Open(dialog, FrameMotion.Grow, background);
    }

    /// <summary>Brings the manager back after its object was hidden.</summary>
    [PublicAPI]
    public void OnInitDialog() => Object.ActiveSelf = true;

    [PublicAPI]
    public InputPopupDialog PopupInputDialog(string text)
    {
        var dialog = _NewDialog<InputPopupDialog>("Prefabs/Review/InputPopupDialogUI", overlay: PopupOverlay.Clear);
        dialog.SetButton("确定", MessageButtons.Yellow);
        if (text.Length > 0)
            dialog.SetMessage(text);

        return dialog;
    }

    [PublicAPI]
    public MessageToastDialog MessageToastDialog(string text)
    {
        var dialog = _NewDialog<MessageToastDialog>("Prefabs/Review/MessageToastDialogUI", overlay: PopupOverlay.Clear);
        if (text.Length > 0)
            dialog.InitData(text);

        return dialog;
    }
}
