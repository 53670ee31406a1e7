using System.Globalization;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using Review;
using Bean = HttpEntity.GameDataBean;
using MessageType = DialogManager.PopupMessageType;

/// <summary>Sends the save and the log to the support. The player gets a number to tell them.</summary>
internal static class SupportUpload
{
    private const string LogFile = "log.txt";

    public static void Send()
    {
        string[] words = NetSettings.Current.SupportWords;
        var record = new Bean { sign = words[0], noncestr = words[1], game_ver = "0" };
        if (!RecordTool.Pack(record))
        {
            Tell("存档不存在，压缩失败");
            return;
        }

        if (record is { data_zip: "", game_zip: "" })
        {
            Tell("存档不存在，上传失败");
            return;
        }

        // The support only reads the hall's folder. The other one is sent when the hall's is missing.
        if (record.data_zip != "")
            record.game_zip = null;

        record.guide_zip = null;
        var world = World.Current;
        if (world.Platform.Files.Read(LogFile) is { } log)
            record.game_ver = EncodingExtensions.ToBase62(log);

        record.f_name = "cc" + world.Time.Date.ToString("MMddHHmmss", CultureInfo.InvariantCulture);
        HttpManager.Instance.Request_UploadGameData(
            record,
            _ => Tell($"上传存档成功,存档编号: {record.f_name}{(SysConfig.Jc_Help.IsLocal ? "\n" + RecordTool.WayToMove : "")}").Smile(true),
            _ => ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip));
    }

    private static MessagePopupDialog Tell(string text) => DialogManager.Instance.PopupMessageDialog(text, MessageType.Ok);
}
