using Gloabal;

namespace LevelScene;

public sealed partial class StartGameCommand
{
    /// <summary>Lets a developer try the message box.</summary>
    [PublicAPI]
    public void TestPopup() => SendInstanceCommand<PopuInitDataCommand>("", new PopuMessageViewData
    {
        showMode = PopupMsgMode.LeftRightButton,
        msg = "123123123123123123123",
        leftTxt = "取消",
        rightTxt = "确定",
        leftNotify = () => LogInfo("取消"),
        rightNotify = () => LogInfo("确定"),
    });
}
