using Gloabal;

namespace LoginScene;

public abstract partial class LoginStep
{
    [PublicAPI]
    public static void PopupMessage(string msg) => PopuInitDataCommand.Show(new PopuMessageViewData { msg = msg });
}
