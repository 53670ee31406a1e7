using Engine;

/// <summary>Questions and messages of the hall's levels that need no dialog of their own.</summary>
public static class GeneralDialogEntries
{
    private const string GeneralTemplate = "Prefabs/Dialog/GeneralDialog";
    private const float SimpleDialogWidth = 768;

    extension(DialogManager dialogs)
    {
        /// <summary>Asks a question. The popup closes before the answer's action runs, so that action can ask another one.</summary>
        public void ShowConfirmDialog(string title, string text, Action? cancelAction,
            string cancelText, Action? confirmAction, string confirmText)
        {
            var dialog = DialogManager._NewLevelDialog<GeneralDialog>(
                dialogs.Object, GeneralTemplate, "ConfirmDialog", FrameMotion.Grow);
            dialog.InitDialog(title, text, GeneralDialog.IconType.None);
            dialog.AddButton(confirmText, dialog.Close + confirmAction, isPrimary: true, SoundAudioEnum.Dialog_OkSound);
            dialog.AddButton(cancelText, dialog.Close + cancelAction, isPrimary: false, SoundAudioEnum.Dialog_CancelSound);
        }

        /// <summary>
        /// Shows a small window over all popups, without darkening the screen. It can be moved by its title, and a tap beside it closes it.
        /// </summary>
        /// <param name="closeAction">Runs when the player closes the window. It has to close the window itself.</param>
        public GeneralDialog ShowSimpleDialog(string title, string text, bool closeButton,
            Action? closeAction, string closeText, GeneralDialog.IconType iconType)
        {
            var canvas = new SceneObject("SimpleDialogCanvas").Add<Canvas>().Object;
            var dialog = DialogManager._NewLevelDialog<GeneralDialog>(
                canvas, GeneralTemplate, "SimpleDialog", FrameMotion.Grow, PopupOverlay.Clear);
            dialog.Object.Rect!.SetWidth(SimpleDialogWidth);
            dialog.InitDialog(title, text, iconType);
            if (closeButton)
                dialog.AddButton(closeText, closeAction ?? dialog.Close, isPrimary: true, dialogs.OnButtonClickSound);

            dialog.Frame.ClosesOnOverlay = true;
            dialog.Frame.DragBy(dialog.title.Object.Parent!);
            dialog.Frame.Closed.Add(canvas.Destroy);
            QVFW.AudioComponent.PlayClipAtPoint(dialogs.OnShowSound);
            return dialog;
        }
    }
}
