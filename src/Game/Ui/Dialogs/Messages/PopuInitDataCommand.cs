using Dialog3D;
using QVFW;

namespace Gloabal;

/// <summary>Opens the message box of all scenes.</summary>
public sealed class PopuInitDataCommand : LoggedCommand
{
    public const string PopuMessage_InitData = "PopuMessage_InitData";

    /// <summary>Shows a text with one button, which closes it.</summary>
    public static void Show(string text, string button = "知道了", Action? then = null, string sound = "") =>
        Show(new PopuMessageViewData { msg = text, centerTxt = button, centerNotify = then, sound = sound });

    /// <summary>The same for good news and for what is harmless, such as a pause. The cat smiles over it.</summary>
    public static void Celebrate(string text, string button = "知道了", Action? then = null) =>
        Show(new PopuMessageViewData { msg = text, centerTxt = button, centerNotify = then, IsGoodNews = true });

    /// <summary>Tells why something isn't open to the player yet.</summary>
    public static void ShowLocked(string text) => Show(new PopuMessageViewData { msg = text, centerTxt = "知道了", IsLocked = true });

    public static void Show(PopuMessageViewData message) =>
        Facade.GetInstance().SendInstanceCommand<PopuInitDataCommand>(PopuMessage_InitData, message);

    protected override void Run(INotification notification) =>
        SendInstanceCommand<ShowDialogCommand>(nameof(PopuMessageUIForm), notification.Body);
}
