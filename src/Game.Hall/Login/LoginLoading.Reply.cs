using System.Collections;
using ChannelIF;
using Engine;
using Gloabal;
using KVX;
using LoginScene;
using QVFW;
using Review;
using MessageType = DialogManager.PopupMessageType;

// What happens between the server's answer and the house: the clock is set, news are fetched, and the newer save is chosen.
public sealed partial class LoginLoading
{
    private const string NetworkError = "网络错误";
    private const string NotSynced = "同步存档失败，请重新登录";

    private static DialogManager Popups => DialogManager.Instance;

    /// <summary>Fetches the news, and then goes on. A player whose match has ended needs its ranking to enter the house.</summary>
    private static IEnumerator CatchUp(LoadingProgressUI pLoadingUI, Action goOn)
    {
        bool lacksRanking = false;

        // A routine of its own: whatever else goes wrong there keeps nobody out of the house.
        yield return VantorFunction.Instance.Run(new FollowUps().OtherRequest(isHeard => lacksRanking = !isHeard));
        if (lacksRanking)
            Refuse(pLoadingUI, NetworkError);
        else
            goOn();
    }

    private static IEnumerator OnUserLoginSuccess(LoadingProgressUI pLoadingUI, string? successResult, string strUID, string cnonce)
    {
        yield return Wait.EndOfFrame;
        var reply = JsonText.ReadTree(successResult);
        if (!IsGenuine(pLoadingUI, reply, strUID, cnonce))
            yield break;

        SharedAccount.SyncTime(TextOf(reply, "TIME"));
        yield return new LoginTool().LoadResourceInSteps();
        yield return CatchUp(pLoadingUI, () =>
        {
            if (User.userId == RecordTool.TestPlayer)
                pLoadingUI.SwitchScene();
            else if (TextOf(reply, "CODE") is { Length: > 0 } command)
                Run(new ServerCommands(pLoadingUI, Refuse).ExecServerCommand(command));
            else if (!IsLocked(pLoadingUI))
                Upload(pLoadingUI);
        });
    }

    private static bool IsGenuine(LoadingProgressUI pLoadingUI, JsonTree? reply, string strUID, string cnonce)
    {
        string state = TextOf(reply, "STE");
        if (state == "OK" && TextOf(reply, "SIN") == HttpEntity.Regular.Instance.SignLogin(strUID, cnonce))
            return true;

        Refuse(pLoadingUI, $"登录失败(CODE: {state})");
        return false;
    }

    internal static bool IsLocked(LoadingProgressUI pLoadingUI)
    {
        if (User.accountStatus == 0)
            return false;

        Refuse(pLoadingUI, $"账号已被锁定(CODE: {User.accountStatus})");
        return true;
    }

    private static void Upload(LoadingProgressUI pLoadingUI)
    {
        string nonce = HttpEntity.Regular.Instance.NonceString;
        bool isEmpty = SharedAccount.UploadNext(nonce, text => TakeVerdict(JsonText.ReadTree(text)), _ => pLoadingUI.SwitchScene());
        if (isEmpty)
            pLoadingUI.SwitchScene();

        void TakeVerdict(JsonTree? reply)
        {
            string state = TextOf(reply, "SIGN") == HttpEntity.Regular.Instance.SignRecord(nonce) ? TextOf(reply, "STE") : "";
            if (state == "OK")
            {
                pLoadingUI.SwitchScene();
                return;
            }

            if (state == "SYNC" && ChannelCommon.FindSaveTime(reply) is { } saveTime)
                OfferServerSave(pLoadingUI, saveTime, reply!["number"]?.AsInt() ?? 0);
            else
                Refuse(pLoadingUI, NotSynced);
        }
    }

    /// <param name="number">The number of uploads that the server's save has.</param>
    internal static void OfferServerSave(LoadingProgressUI pLoadingUI, string saveTime, int number)
    {
        string question = $"即将加载{ChannelCommon.DescribeSaveTime(saveTime)}的游戏存档，如果与您最后游玩时间相差太多，请使用原有设备上传存档，避免回档！";
        Offer(question, () => SaveRecovery.FetchNewest(User.userId, result =>
        {
            if (result == "OK")
                Run(EnterWithServerSave(pLoadingUI));
            else
                TellAndEnter(pLoadingUI);
        }), () =>
        {
            if (SysConfig.Jc_Help.IsLocal)
                Offer(SyncLoginCommand.KeepOlder, KeepOlder, pLoadingUI.Dismiss);
            else
                pLoadingUI.Dismiss();
        });

        void KeepOlder()
        {
            SharedAccount.CountOnFrom(number);
            pLoadingUI.SwitchScene();
        }
    }

    private static void Offer(string question, Action accept, Action refuse)
    {
        var popup = Popups.PopupMessageDialog2(question, MessageType.Ok_Cancel, showBackground: false);
        popup.WarnOfLoss();
        popup.OnLeftButtonClick(() =>
        {
            popup.Dismiss();
            accept();
        });
        popup.OnRightButtonClick(() =>
        {
            popup.Dismiss();
            refuse();
        });
    }

    private static IEnumerator EnterWithServerSave(LoadingProgressUI pLoadingUI)
    {
        // The loading screen's time is over, as it has waited for the player's answer. So it begins anew.
        Popups.StartLoadProgress(House, _ => { }, ShortestLoading);
        SharedAccount.ReadAnew();
        yield return FollowUps.LoadReplacedSave();
        pLoadingUI.SwitchScene();
    }

    /// <summary>
    /// Tells the player that something went wrong, and enters the house with the save on this device, which hasn't changed.
    /// </summary>
    internal static void TellAndEnter(LoadingProgressUI pLoadingUI)
    {
        var popup = Popups.PopupMessageDialog(ChannelCommon.GetSyncArchiveFailedText(),
            MessageType.Ok, showBackground: false);
        popup.OnDismiss(pLoadingUI.SwitchScene);
    }
}
