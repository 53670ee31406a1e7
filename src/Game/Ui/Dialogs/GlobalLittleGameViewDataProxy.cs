using Davo3VScene;

namespace Gloabal;

/// <summary>Sends a result as a notification, for listeners other than the result box.</summary>
[PublicAPI]
public sealed class GlobalLittleGameViewDataProxy : ViewDataProxy<GlobalLittleGameViewData>
{
    public void UpdatePopuMessageViewData(GlobalLittleGameViewData shown) =>
        Show(shown, GlobalLittleGameOpenCommand.Show_GlbLittleGameMessage);
}
