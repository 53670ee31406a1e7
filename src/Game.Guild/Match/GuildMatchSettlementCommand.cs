using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>Hands a play's harvest in for the guild, and gives the player as much of the match's own money.</summary>
public sealed class GuildMatchSettlementCommand : BaseCommand
{
    private GuildMatchProxy _matchProxy => Facade.InstanceProxy<GuildMatchProxy>();

    public override void Execute(INotification notification)
    {
        int gathered = notification.Body as int? ?? 0;
        UIManager.GetInstance().CloseUI(Define.UIName.GuildMatchPauseUIForm);
        StartMatch.Instance.Cover(true);
        UpLoad((int)((gathered * _matchProxy.PreRandomMutple) + .5f));
    }

    /// <summary>Fetches the player's team first if no request has answered it yet.</summary>
    private void UpLoad(int count)
    {
        if (_matchProxy.GuildMatch_Data.upLoadResponse is { } known) HandIn(known.STE);
        else _matchProxy.UpLoadData(0, 0, HandIn);

        void HandIn(int team) => _matchProxy.UpLoadData(count, team, answer =>
        {
            if (answer >= 1) Settle(count);
            else AskAgain(count);
        });
    }

    private void Settle(int count)
    {
        var match = _matchProxy.GuildMatch_Data.activesRes!.STE!;
        List<BigRewardOutput> reward =
        [
            new() { type = GoodsBigType.Money, id = $"{GuildMatchProxy.MoneyOf(match.gametheme):D}", num = count }
        ];
        SendInstanceCommand<BigRewardCommand>(null, reward);
        _matchProxy.SetMatchCollect(match.id, match.gametheme, count);
        _matchProxy.PaidForPlay = 0;
        _matchProxy.RandomMutple();
        StartMatch.Instance.InitMatch();
        SendInstanceCommand<OpenGuildActiveCommand>();
        if (count > 0) SendInstanceCommand<GetRewardDialogCommand>(null, reward);
    }

    private void AskAgain(int count)
    {
        string refund = _matchProxy.PaidForPlay > 0 ? $"，并退还{_matchProxy.PaidForPlay}喵星石" : "";
        PopuInitDataCommand.Show(new PopuMessageViewData
        {
            msg = "与服务器断开连接。您可以在重连网络后选择“重试”来上传成绩，选择“退出”则不会上传" + refund,
            showMode = PopupMsgMode.LeftRightButton,
            leftTxt = "重试",
            rightTxt = "退出",
            enableLeftClose = true,
            enableRightClose = true,
            leftNotify = () => UpLoad(count),
            rightNotify = GiveUp,
        });
    }

    /// <summary>A play that doesn't count for want of a server costs nothing: the hub gives back what was paid.</summary>
    private void GiveUp()
    {
        StartMatch.Instance.ClearMatch();
        SendInstanceCommand<LeaveGuildMatchCmd>();
    }
}
