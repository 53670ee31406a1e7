using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Sends the whole save to the server and ends the game, so that the player can go on with another device.</summary>
public sealed class UploadRecordCommand : AccountCommand
{
    public override void Execute(INotification notification)
    {
        bool isUnsent = RecordTool.UploadNext(
            HttpEntity.Regular.Instance.NonceString, reply => Finish(TextOf(JsonText.ReadTree(reply), "STE")), _ => Finish(""));
        if (isUnsent)
            Finish("");
    }

    private static void Finish(string state)
    {
        AccountMessages.CloseWaiting();
        switch (state)
        {
            case "OK":
                User.uploadRecordCount++;
                Users.Save();
                AccountMessages.TellAndQuit(SysConfig.Jc_Help.IsLocal
                    ? "云存档上传成功\n" + RecordTool.WayToMove
                    : "云存档上传成功，您将可以切换设备游玩。注意，您每4个小时只能切换一次设备");
                break;
            case "SYNC":
                PopuInitDataCommand.Show("云端已有更新的存档，这次没有上传。重新登录后可以取回它");
                break;
            default:
                ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
                break;
        }
    }
}
