using Engine;

/// <summary>Settings of a popup, written one after the other where it is opened.</summary>
public static class BaseDialog_Fluent
{
    /// <summary>Gives a popup a name by which it can be found.</summary>
    public static T SetName<T>(this T dialog, string name) where T : Zodizi.BaseDialog
    {
        if (name.Length > 0)
            dialog.Object.Name = dialog.uDlg.Object.Name = name;

        return dialog;
    }

    /// <summary>A tap beside the popup dismisses it.</summary>
    public static T DismissOnOverlay<T>(this T dialog) where T : Zodizi.BaseDialog
    {
        dialog.uDlg.Overlay.Clicked += _ => dialog.Dismiss();
        return dialog;
    }

    /// <summary>Lets the player see what lies below the popup, as long as the finger rests beside it.</summary>
    public static T PeekBelow<T>(this T dialog) where T : Zodizi.BaseDialog
    {
        const float rest = 0.1f;
        var frame = dialog.uDlg;
        var waiting = default(Routine);
        frame.Overlay.Pressed += _ => waiting = frame.After(rest, () => Show(false));
        frame.Overlay.Released += _ =>
        {
            waiting?.Stop();
            Show(true);
        };
        return dialog;

        void Show(bool isShown)
        {
            frame.OverlayColor = isShown ? PopupManager.COLOR_DIALOG_BG : PopupOverlay.Clear;
            dialog.Object.ActiveSelf = isShown;
        }
    }

    /// <summary>Neither darkens what lies below the popup nor keeps taps away from it.</summary>
    internal static T WithoutOverlay<T>(this T dialog) where T : Zodizi.BaseDialog
    {
        dialog.uDlg.ShowsOverlay = false;
        return dialog;
    }

    /// <summary>
    /// For what only tells the player something: taps and the back key reach all that lies below, also the board of a level.
    /// </summary>
    internal static T LettingTapsThrough<T>(this T dialog) where T : Zodizi.BaseDialog
    {
        dialog.LeaveEscToOthers();
        dialog.uDlg.Object.Tag = "";
        return dialog.WithoutOverlay();
    }
}
