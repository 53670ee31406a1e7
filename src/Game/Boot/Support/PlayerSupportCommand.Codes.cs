using System.Globalization;
using KVX;
using QVFW;
using Bean = HttpEntity.GameDataBean;

namespace Gloabal;

/// <summary>Codes that the support gives to a player, and what both these and the server's commands can do.</summary>
public sealed partial class PlayerSupportCommand
{
    private static HttpManager Server => HttpManager.Instance;
    private static BagProxy Bag => ProxyCollection.bagProxy;

    private static void RunPlayerSupportCommand(string code) => Server.Request_GetSupportCommand(
        Ask(("code", code)),
        reply =>
        {
            var command = SupportOrder.Read(JsonText.ReadTree(reply)?["CMD"]?.AsText() ?? "");
            if (!command.Arguments.Contains('|', StringComparison.Ordinal) || !Run(command))
                ShowPopuMessage(CodeError);
        },
        error => ShowPopuMessage(error));

    private static bool Run(SupportOrder order)
    {
        switch (order.Type)
        {
            case "UPLOAD":
                UploadGameData(order.Field(1));
                return true;
            case "RECOVER":
                Record_RecoverDB(order.Field(1), _ => { });
                return true;
            case "VAL":
                return EditValues(order.Text);
            case "BUY":
                return SendItems(order);
            default:
                return true;
        }
    }

    private static void UploadGameData(string name)
    {
        string[] words = NetSettings.Current.SupportWords;
        var record = new Bean { f_name = name, game_ver = "0", sign = words[0], noncestr = words[1] };
        if (!RecordTool.Pack(record) || record.data_zip == "")
        {
            ShowPopuMessage(CodeError);
            return;
        }

        if (Files.Read(LogFile) is { } log)
            record.game_ver = EncodingExtensions.ToBase62(log);

        Server.Request_UploadGameData(
            record, _ => ShowPopuMessage("UploadGameData success : " + name), error => ShowPopuMessage("Error : " + error));
    }

    /// <summary>Takes a save that the support has laid ready. The one here stays when there is none.</summary>
    private static void Record_RecoverDB(string code, Action<bool> done) => Server.Request_DownGameData(
        Ask(("cmd", code)),
        reply =>
        {
            RecordTool.Record_Backup();
            string player = User.userId;
            int number = User.record_number;
            bool isTaken = JsonText.Read<Bean>(reply) is { } record && RecordTool.Accept(record, keepsOthers: false);
            if (isTaken)
            {
                Users.Load();
                CountOnFrom(player, number);
                Reload();
            }

            ShowPopuMessage(isTaken ? "RecoverDB successed" : "DB Error");
            done(isTaken);
        },
        error =>
        {
            ShowPopuMessage("Recover Error : " + error);
            done(false);
        });

    /// <summary>Changes single values of a save.</summary>
    private static bool EditValues(string command)
    {
        string path = command.Split('#').ElementAtOrDefault(1) ?? "";
        if (path.StartsWith('/') || path.StartsWith('\\') || path.Contains(':') || path.Split('/', '\\').Contains(".."))
        {
            Engine.Log.Error("A save was to be changed outside of the player's folder: " + path);
            return false;
        }

        try
        {
            return ResourceManager.ModifyLocalData(command) == 1;
        }
        catch (Exception fault) when (fault is FormatException or KeyNotFoundException or OverflowException
            or IndexOutOfRangeException or ArgumentException or IOException)
        {
            Engine.Log.Error("The values cannot be changed", fault);
            return false;
        }
    }

    /// <summary>Puts kind|id|count groups into the bag, all or none.</summary>
    private static bool SendItems(SupportOrder order)
    {
        var items = order.Arguments.Split('#', StringSplitOptions.RemoveEmptyEntries).Select(group => group.Split('|')).ToList();
        if (!items.TrueForAll(item => item.Length >= 3 && IsNumber(item[0]) && IsNumber(item[2])))
        {
            Engine.Log.Error("These are no items: " + order.Arguments);
            return false;
        }

        foreach (string[] item in items)
            Bag.Buy((GoodsBigType)Number(item[0]), item[1], Number(item[2]));

        return true;

        static bool IsNumber(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out _);

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }
}
