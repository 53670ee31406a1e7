using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace LoginScene;

public abstract partial class LoginStep
{
    [PublicAPI]
    public static void PopupMessage(string msg) => PopuInitDataCommand.Show(new PopuMessageViewData { msg = msg });
}
