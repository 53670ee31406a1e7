using System.Collections;
using Engine;
using Gloabal;
using KVX;
using Review;
using Bean = HttpEntity.GameDataBean;
using MessageType = DialogManager.PopupMessageType;

/// <summary>
/// Runs the commands that the server sends with its answer to a login, as ID@[TYPE#arguments][TYPE#arguments]... They offer an upgrade,
/// change the save, or replace it by one from the server. All except an upgrade are first confirmed to the server. Then the player enters.
/// </summary>
/// <param name="refuse">Leads back to the login screen with a message.</param>
internal sealed class ServerCommands(LoadingProgressUI loading, Action<LoadingProgressUI, string> refuse)
{
    private const string Upgrade = "UPGRADE", Recover = "RECOVER", Rollback = "ROLLBACK";

    private string serverTime = "";

    private static ResourceManager Records => ResourceManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;
    private static HttpManager Server => HttpManager.Instance;

    private static ClientDefine.Store.User User => Records.UserData!;
    private static UserData HubUser => ProxyCollection.userProxy.data;

    public IEnumerator ExecServerCommand(string cmd)
    {
        Log.Info("ExecServerCommand===>" + cmd);
        string[] parts = cmd.Split('@', 2);
        if (parts.Length < 2 || !cmd.Contains(']'))
            return Enter();

        string id = parts[0];
        string orders = parts[1];
        return orders.Contains($"[{Upgrade}#") ? OfferUpgrade(orders) : ConfirmAndRun(id, orders);
    }

    private IEnumerator Enter()
    {
        yield return new LoginTool().LoadResourceInSteps();
        loading.SwitchScene();
    }

    private IEnumerator OfferUpgrade(string orders)
    {
        if (ArgumentsOf(orders) is not [var mode, var address])
        {
            // An upgrade without an address can't be installed, so it is ignored.
            yield return Enter();
        }
        else if (mode == "1")
        {
            AskForUpgrade(LoginLoading.MustUpgrade, address);
        }
        else
        {
            var popup = Popups.PopupMessageDialog("检测到新版本", MessageType.Upgrade, showBackground: false);
            popup.OnLeftButtonClick(() => Open(popup, address));
            popup.OnRightButtonClick(() =>
            {
                popup.Dismiss();
                LoginLoading.Run(Enter());
            });
        }
    }

    /// <summary>The arguments of the first command: one, or two with a bar between them. A bar at the beginning is text.</summary>
    private static string[] ArgumentsOf(string orders)
    {
        string text = orders[(orders.IndexOf('#') + 1)..].Split(']')[0];
        return text.StartsWith('|') ? [text] : text.Split('|', 2);
    }

    /// <summary>Asks the player to install the new version. The loading screen stays, as this version can't be played any more.</summary>
    public static void AskForUpgrade(string text, string address)
    {
        var popup = Popups.PopupMessageDialog(text, MessageType.Ok, showBackground: false);
        popup.OnConfirmButtonClick(() => Open(popup, address));

        // The text is written to fit in one line.
        popup.description.Wrap = false;
    }

    private static void Open(MessagePopupDialog popup, string address)
    {
        World.Current.Platform.WebPages.Open(address);
        popup.Dismiss();
    }

    private IEnumerator ConfirmAndRun(string id, string orders)
    {
        var request =
            Server.Request_UpdateUserCache($$"""{"id":{{JsonText.Quote(id)}},"uid":{{JsonText.Quote(User.userId)}}}""");
        while (!request.IsOver)
            yield return Wait.Seconds(0.1f);

        if (request.Response is not { } answer)
        {
            refuse(loading, "登录失败");
            yield break;
        }

        // After an error of the server the command runs all the same, only without the server's time.
        if (answer.IsSuccess)
        {
            var reply = JsonText.ReadTree(HttpUtil.DecodeResponse(answer.Text));
            serverTime = reply?["TIME"]?.AsText() ?? "";

            string state = reply?["STE"]?.AsText() ?? "";
            if (state != "OK")
            {
                Fail(state);
                yield break;
            }
        }

        if (orders.Contains($"[{Recover}#"))
            FetchArchive(orders, isRollback: false);
        else if (orders.Contains($"[{Rollback}#"))
            FetchArchive(orders, isRollback: true);
        else
            yield return ChangeSave(orders);
    }

    private IEnumerator ChangeSave(string orders)
    {
        try
        {
            foreach (string order in orders.Split(']')[..^1])
                CarryOut(order.TrimStart('['));
        }
        catch (Exception fault) when (fault is FormatException or KeyNotFoundException or OverflowException
            or IndexOutOfRangeException or ArgumentException or IOException)
        {
            Log.Error("The server's command cannot be carried out", fault);
        }

        if (LoginLoading.IsLocked(loading))
            yield break;

        SharedAccount.SyncTime(serverTime);
        yield return Enter();
    }

    private static void CarryOut(string order)
    {
        if (order.StartsWith("VAL#", StringComparison.Ordinal))
        {
            ResourceManager.ModifyLocalData(order);

            // Records that were read before would overwrite the new files, as grants write all of these.
            SharedAccount.ReadAnew();
            Records.ForgetTaskData();
            Records.LoadPlayerData();
            Records.LoadPlayerCat4Data();
            Records.LoadTaskData();
        }
        else if (order.StartsWith("BUY#", StringComparison.Ordinal))
        {
            ResourceManager.BuyItems(order);
        }
    }

    private void FetchArchive(string orders, bool isRollback)
    {
        string[] arguments = ArgumentsOf(orders);
        string player = arguments.Length == 2 ? arguments[0] : User.userId;
        string code = arguments[^1];
        string nonce = HttpEntity.Regular.Instance.NonceString;
        Server.Request_RecoverGameData(
            SaveCopy.Ask(player, code, nonce),
            reply => LoginLoading.Run(TakeArchive(JsonText.Read<Bean>(reply), nonce, isRollback)),
            Fail);
    }

    /// <summary>
    /// Replaces the save by one from the server. With a recovery the player also takes over that save's account; after a rollback the
    /// account stays.
    /// </summary>
    private IEnumerator TakeArchive(Bean? record, string nonce, bool isRollback)
    {
        string userId = User.userId;
        int hallUploads = User.record_number;
        int hubUploads = HubUser.record_number;
        bool isReplaced = record?.sign == HttpEntity.Regular.Instance.SignRecord(nonce)
            && RecordTool.Record_Backup() && RecordTool.Accept(record, keepsOthers: true);
        if (!isReplaced)
        {
            SharedAccount.SyncTime(serverTime);
            Log.Error("The server's save cannot be used");
            LoginLoading.TellAndEnter(loading);
            yield break;
        }

        SharedAccount.ReadAnew();
        if (isRollback)
        {
            SharedAccount.Adopt(userId);
            SharedAccount.CountUploads(hallUploads + 1, hubUploads + 1);
        }
        else if (User.userId == userId)
        {
            // An older save of this account brings its old count. With that, the server would refuse it at the next login.
            SharedAccount.CountUploads(Math.Max(hallUploads, User.record_number), Math.Max(hubUploads, HubUser.record_number));
        }

        SharedAccount.SyncTime(serverTime);
        yield return FollowUps.LoadReplacedSave();
        loading.SwitchScene();
    }

    private void Fail(string code) => refuse(loading, $"登录失败(CODE: {code})");
}
