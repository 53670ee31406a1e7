using Engine;
using KVX;
using Review;
using Zodizi;

namespace ChannelIF;

/// <summary>A shop's windows stand above the game, also above the dialog that called for them and waits for their answer.</summary>
internal static class ChannelPopup
{
    // Also above dialogs that open later, each of which lifts the interface by 100. The cover between scenes lies at 999.
    private const float Depth = 990;

    public static T Open<T>(string path) where T : BaseDialog
    {
        var dialog = PopupManager.Instance._NewDialog_TopMode<T>(path, DialogVantor.Layer.L_4);
        dialog.DialogCanvas!.Camera!.Depth = Depth;
        return dialog;
    }

    public static MessagePopupDialog Message(string text)
    {
        var dialog = Open<MessagePopupDialog>(PopupManager.MessageTemplate);
        dialog.SetMessage(text, TextAlign.Center);
        return dialog;
    }
}
