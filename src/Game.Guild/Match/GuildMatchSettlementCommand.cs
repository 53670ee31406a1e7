using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>Ends a play when the board's last sheet is closed, and leads to the next one.</summary>
public sealed class GuildMatchSettlementCommand : BaseCommand
{
    private GuildMatchProxy _matchProxy => Facade.InstanceProxy<GuildMatchProxy>();

    public override void Execute(INotification notification)
    {
        UIManager.GetInstance().CloseUI(Define.UIName.GuildMatchPauseUIForm);
        StartMatch.Instance.Cover(true);
        if (_matchProxy.TakenHarvest == null)
            _matchProxy.KeepHarvest(notification.Body as int? ?? 0);

        UpLoad();
    }

    /// <summary>The guild mostly has the result already, since the board's last sheet has opened.</summary>
    private void UpLoad() => _matchProxy.HandInHarvest(answer =>
    {
        if (answer >= 1)
            Settle(_matchProxy.TakenHarvest ?? 0);
        else if (answer == GuildMatchProxy.Unreached)
            AskAgain();
        else
            TellRefused();
    });

    private void Settle(int count)
    {
        _matchProxy.RandomMutple();
        StartMatch.Instance.InitMatch();
        SendInstanceCommand<OpenGuildActiveCommand>();

        // The board's own sheet has just counted them up.
        if (count > 0)
            GuildProxy.ShowToast($"{count}个{_matchProxy.ActiveTypeStr}归你了，也算进了公会成绩");
    }

    /// <summary>The server has answered, so another try would be refused as well.</summary>
    private void TellRefused()
    {
        string reason = _matchProxy.IsOver ? "这一局交晚了，本轮比赛已经结束，成绩没有计入" : "公会没有收下这一局的成绩，请重新打开公会看看";
        PopuInitDataCommand.Show(reason, then: GiveUp);
    }

    private void AskAgain()
    {
        PopuInitDataCommand.Show(new PopuMessageViewData
        {
            msg = "与服务器断开连接。您可以在重连网络后选择“重试”来上传成绩，选择“退出”则不会上传",
            showMode = PopupMsgMode.LeftRightButton,
            leftTxt = "重试",
            rightTxt = "退出",
            enableLeftClose = true,
            enableRightClose = true,
            leftNotify = UpLoad,
            rightNotify = GiveUp,
            Loss = LossButton.Right,
        });
    }

    private void GiveUp()
    {
        _matchProxy.GiveUpHarvest();
        StartMatch.Instance.ClearMatch();
        SendInstanceCommand<LeaveGuildMatchCmd>();
    }
}
