using Dialog3D;
using Gloabal;
using QVFW;
using static RareviZudiriMatchScene.ProConst.Notify;
using static RareviZudiriMatchScene.ProConst.NotifyType;

namespace RareviZudiriMatchScene;

/// <summary>The contest's main page, from which the player votes, joins a theme or looks at the ranking.</summary>
public sealed class RareviZudiriMainUIFormMediator(RareviZudiriMainUIForm form) : DesignMediator<RareviZudiriMainUIForm>(NAME, form)
{
    public new const string NAME = nameof(RareviZudiriMainUIFormMediator);

    internal const string Settling = "设计大赛正在结算中\n结算时间：每日23: 50 - 00:05";

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowDesignMain] = Show,
        [COMMAND_GuideJoinGame] = _ => GuideToJoinFirstGame(),
    };

    public override void OnRegister()
    {
        Form.VoteAction = () => WhenOnline(() => SendCommand(COMMAND_ShowZodiziVote, null, COMMAND_ZodiziVoteMain));
        Form.UpDateListAction = list => WhenOnline(() => OpenList(list));
        Form.LeaveAction = () => SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame);
        Form.RankListAction = () =>
        {
            RankListProxy.CurTab = RankTab.Design;
            SendInstanceCommand<ShowDialogCommand>("RankListDialog");
        };
        Form.HelpAction = () => SendDisposableCommand<ShowHelpCommand>(HelpType.T);
    }

    public override void OnRemove()
    {
        Form.VoteAction = Form.LeaveAction = Form.RankListAction = Form.HelpAction = null;
        Form.UpDateListAction = null;
    }

    /// <summary>Takes the player straight to the kitchen of the first theme.</summary>
    public void GuideToJoinFirstGame()
    {
        if (Contest.data.designThemeResponse?.STE is not [var theme, ..])
            return;

        SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame, MatchListUIForm.MatchOf(theme));
    }

    private void Show(INotification note)
    {
        switch (note.Type)
        {
            case COMMAND_UpdateDesignScore:
                Form.UpdateDesignerScore((RareviZudiriMatchData)note.Body!);
                break;
            case COMMAND_UpdateVoteBtnRedDot:
                Form.UpdateVoteButtonRedDot();
                break;
            case COMMAND_UpdateMyDesignBtnRedDot:
                Form.UpdateMyDesinListRedDot();
                break;
            case COMMAND_ShowMatchList:
                Contest.GetAllDesignThemeInfo(isUpdate: false);
                break;
            default:
                Form.ShowAllMatch((RareviZudiriMatchData)note.Body!);
                break;
        }
    }

    /// <summary>The server fills all lists. With the network switched off no answer would ever come, not even a failure.</summary>
    private static void WhenOnline(Action open)
    {
        if (SysConfig.NetOn)
            open();
        else
            RareviZudiriMatchDataProxy.ShowBox(ServerTexts.Offline);
    }

    private void OpenList(int list)
    {
        if (list == 1)
        {
            Contest.GetJoinedParts(isUpdate: false);
            return;
        }

        Contest.WhenOpen(() => Contest.GetAllDesignThemeInfo(isUpdate: false));
    }
}
