using System.Collections;
using KVX;

namespace Davo3VScene;

public sealed partial class StartGameCommand
{
    /// <summary>Does nothing: the interface looks after the gifts of the login, see <see cref="MainViewMediator.CheckRmbGift"/>.</summary>
    [PublicAPI]
    public void CheckRmbGift() { }

    [PublicAPI]
    public static void Test(bool isFromEditor)
    {
        if (isFromEditor)
            VantorFunction.Instance.Run(FetchNews());
    }

    [PublicAPI]
    public IEnumerator OrderPopup() => popups.OpenAll(isFromStart);

    [PublicAPI]
    public static bool NeedGuide(PopupDialogOrder pPopDialog) => PopupQueue.IsGuideDue(pPopDialog);

    [PublicAPI]
    public void PopupDialog(PopupDialogOrder pDialog) => popups.Open(pDialog);
}
