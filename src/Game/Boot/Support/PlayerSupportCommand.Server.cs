using ChannelIF;
using Engine;
using KVX;
using KVX.Rule;
using LoginScene;
using QVFW;

namespace Gloabal;

/// <summary>Commands that the server sends with the answer to a login. Whatever becomes of them, the login goes on.</summary>
public sealed partial class PlayerSupportCommand
{
    private const string OwnSave = "0";

    /// <summary>How far the number of uploads jumps, so that the save here counts as newer than the server's.</summary>
    private const int StepOfNumber = 5;

    private static GuideArchiveProxy Guide => ProxyCollection.GetFacade().InstanceProxy<GuideArchiveProxy>();
    private static PhoneProxy Phone => ProxyCollection.phoneProxy;

    /// <summary>The server's time when it confirmed the command.</summary>
    public string SyncTime { get; private set; } = "";

    /// <summary>Who the player was, and how many uploads there were, before the command.</summary>
    public string RequestUID { get; private set; } = "";

    public int RecordNumber { get; private set; }

    private void RunServerCommand(string code)
    {
        string[] parts = code.Split('@', 2);
        var order = SupportOrder.Read(parts[^1]);
        if (order.Type == "UPGRADE")
        {
            InstallNewVersion(order);
            return;
        }

        Server.Request_UpdateUserCache(Ask(("id", parts[0]), ("uid", User.userId)), reply =>
        {
            var answer = JsonText.ReadTree(reply);
            SyncTime = answer?["TIME"]?.AsText() ?? "";

            if (answer?["STE"]?.AsText() == "OK")
                RunConfirmed(order);
            else
                LoginStep.EnterHub();
        }, _ => LoginStep.EnterHub());
    }

    private void RunConfirmed(SupportOrder order)
    {
        switch (order.Type)
        {
            case "RECOVER":
                Record_RecoverPlayerDB(order);
                return;
            case "ROLLBACK":
                Record_RollbackPlayerDB(order);
                return;
            case "VAL" when EditValues(order.Text):
                Users.Load();
                CountUp(User.record_number);
                Reload();
                break;
            case "BUY" when SendItems(order):
                PlayerDataProxyCollection.DataSourceCRCProxy.ResetCRCLogFile();
                break;
            case "GUIDE":
                UpdateGuideState(order);
                break;
        }

        LoginStep.EnterHub();
    }

    /// <summary>Sets the state of a guide; 0 means the one in progress.</summary>
    private static void UpdateGuideState(SupportOrder order)
    {
        var (type, state) = order.Halves;
        if (!Enum.TryParse(type, out GuideType guide) || !Enum.IsDefined(guide)
            || !Enum.TryParse(state, out GuideState wanted) || !Enum.IsDefined(wanted))
        {
            Engine.Log.Error("This is no state of a guide: " + order.Arguments);
            return;
        }

        guide = guide == GuideType.None ? GuideCommand.GetCurrentGuide() : guide;
        Guide.UpdateGuideState(guide, wanted);
    }

    /// <summary>The player gets the save of another account, and with it that account.</summary>
    private void Record_RecoverPlayerDB(SupportOrder order)
    {
        var (player, code) = order.Halves;
        if (player == OwnSave)
        {
            TakeSupportsSave(code);
            return;
        }

        RecordTool.Record_Backup();
        RecordTool.Record_Recover(player, code, result => Resume(result, () =>
        {
            CountOnFrom(RequestUID, RecordNumber);
            CountUp(User.record_number);
        }));
    }

    /// <summary>The player gets an earlier save, and stays who he is.</summary>
    private void Record_RollbackPlayerDB(SupportOrder order)
    {
        var (player, code) = order.Halves;
        if (player == OwnSave)
        {
            TakeSupportsSave(code);
            return;
        }

        RecordTool.Record_Backup();
        RecordTool.Record_Recover(player, code, result => Resume(result, () =>
        {
            User.userId = RequestUID;
            CountUp(RecordNumber);
        }), keepsOthers: true);
    }

    /// <summary>The player gets a save that the support has laid ready.</summary>
    private static void TakeSupportsSave(string code) => Record_RecoverDB(code, isTaken =>
    {
        if (isTaken)
            Pay.TakeOver();

        LoginStep.EnterHub();
    });

    /// <summary>A save that did not come has changed nothing, and must not count as newer than the server's.</summary>
    private void Resume(string? result, Action adopt)
    {
        if (result == "OK")
        {
            Users.Load();
            adopt();
            Phone.SyncTime(SyncTime, autosave: true);
            Reload();
            Pay.TakeOver();
        }
        else
        {
            Engine.Log.Error("The server's save did not come: " + result);
        }

        LoginStep.EnterHub();
    }

    /// <summary>
    /// Lets a save of the same account count on from the one that it has replaced. With its own old count the server would refuse it at
    /// the next login, and offer the replaced save again.
    /// </summary>
    private static void CountOnFrom(string player, int number)
    {
        if (User.userId != player)
            return;

        User.record_number = Math.Max(User.record_number, number);
        Users.Save();
    }

    private static void CountUp(int number)
    {
        User.record_number = number + StepOfNumber;
        Users.Save();
    }

    /// <summary>Reads everything anew after the files were changed.</summary>
    private static void Reload()
    {
        // Its steps belong to the save that is gone.
        GuideCommand.BreakOff();
        SaveRecovery.ReadAnew();
    }

    private static void InstallNewVersion(SupportOrder order)
    {
        var (flag, address) = order.Halves;
        LoginStep.CloseLoading();

        if (flag == "1")
        {
            ShowPopuMessage(
                "<size=36>当前游戏版本过低，</size> <size=36>前往下载最新版本，</size>  <size=36>请覆盖安装，勿卸载旧版</size> ",
                "前往下载",
                () => Download(address));
            return;
        }

        PopuInitDataCommand.Show(new PopuMessageViewData
        {
            msg = "<size=36>检测到新版本更新，</size> <size=36>点击确认去下载最新版本，</size>  <size=36>请覆盖安装，勿卸载旧版</size> ",
            showMode = PopupMsgMode.LeftRightButton,
            leftTxt = "取消",
            rightTxt = "确定",
            enableLeftClose = true,
            enableRightClose = true,
            rightNotify = () => Download(address),
            leftNotify = () =>
            {
                Logon.LoadResource();
                LoginStep.EnterHub();
            },
        });
    }

    private static void Download(string address)
    {
        if (ChannelCommon.IsPublisher(SysConfig.SysChannel))
            World.Current.Platform.WebPages.Open(address);
        else
            SysConfig.Jc_Help.CallOpenMarket();
    }
}
