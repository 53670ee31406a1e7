using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Sends the whole save to the server and ends the game, so that the player can go on with another device.</summary>
public sealed class UploadRecordCommand : AccountCommand
{
    public override void Execute(INotification notification)
    {
        User.record_number++;
        Users.Save();
        bool isUnsent = RecordTool.Record_Upload(
            HttpEntity.Regular.Instance.NonceString, reply => Finish(TextOf(JsonText.ReadTree(reply), "STE")), _ => Finish(""));
        if (!isUnsent) return;
        CountNone();
        Finish("");
    }

    /// <summary>
    /// An upload that was refused or never sent doesn't raise the save's number. Otherwise an old save could pass the newer one by repeated
    /// attempts.
    /// </summary>
    private static void CountNone()
    {
        User.record_number--;
        Users.Save();
    }

    private static void Finish(string state)
    {
        AccountMessages.CloseWaiting();
        switch (state)
        {
            case "OK":
                User.uploadRecordCount++;
                Users.Save();
                AccountMessages.TellAndQuit("云存档上传成功，您将可以切换设备游玩。注意，您每4个小时只能切换一次设备");
                break;
            case "SYNC":
                CountNone();
                PopuInitDataCommand.Show("云端已有更新的存档，这次没有上传。重新登录后可以取回它");
                break;
            default:
                ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
                break;
        }
    }
}
