/*
 * Opens the tip form and hands it the text through TipDataProxy; Show fills in a light single-line
 * tip of two seconds.
 */
using QVFW;

namespace Gloabal;

/// <summary>Shows a short text that goes by itself.</summary>
public sealed class ShowTipCommand : LoggedCommand
{
    private const float Seconds = 2;

    public static void Show(string text) => global::Facade.GetInstance().SendInstanceCommand<ShowTipCommand>(
        TipDataProxy.ShowTip, new TipData(text, BgColorEnum.Light, LineEnum.SingleLine, Seconds));

    protected override void Run(INotification notification)
    {
        if (notification.Body is not TipData data)
        {
            QVFW.Log.ShowDebugLog("A tip needs its data", DebugLevel.Error, GetType());
            return;
        }

        // The form comes first, as its mediator must be listening when UpdateTipData sends the
        // notification.
        UIManager.GetInstance().ShowUIForms(nameof(TipUIForm));
        Facade.InstanceProxy<TipDataProxy>().UpdateTipData(data);
    }
}
