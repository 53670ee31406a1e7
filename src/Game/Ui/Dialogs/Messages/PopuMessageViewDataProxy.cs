using Davo3VScene;

namespace Gloabal;

/// <summary>Sends a message as a notification, for listeners other than the message box.</summary>
[PublicAPI]
public sealed class PopuMessageViewDataProxy : ViewDataProxy<PopuMessageViewData>
{
    public void UpdatePopuMessageViewData(PopuMessageViewData shown) => Show(shown, PopuInitDataCommand.PopuMessage_InitData);
}
