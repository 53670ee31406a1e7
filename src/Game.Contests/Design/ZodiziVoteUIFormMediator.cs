using Dialog3D;
using static RareviZudiriMatchScene.ProConst.Notify;
using static RareviZudiriMatchScene.ProConst.NotifyType;

namespace RareviZudiriMatchScene;

/// <summary>The page on which the player chooses the better one of two designs, and can report one.</summary>
public sealed partial class ZodiziVoteUIFormMediator(ZodiziVoteUIForm form) : DesignMediator<ZodiziVoteUIForm>(NAME, form)
{
    public new const string NAME = nameof(ZodiziVoteUIFormMediator);

    private const string ReportOfContest = "2";

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowZodiziVote] = note =>
        {
            if (note is { Type: COMMAND_ZodiziVoteMain, Body: RareviZudiriMatchData data })
                Form.ShowMain(data);
        },
        [COMMAND_ShowGuideToVote] = _ => Form.ShowDesignInfo(Contest.data),
        [COMMAND_ShowGuideVoteUp] = _ => Form.Vote(0),
        [COMMAND_ShowGuideVoteReward] = _ => Form.GetVoteReward(0),
    };

    public override void OnRegister()
    {
        Form.OpenVoteAction = () => Form.ShowDesignInfo(Contest.data);
        Form.VoteUp = Form.VoteDown = vote => Contest.UpdateVote(vote);
        Form.VoteStarAction = Contest.archiveProxy.SaveVoteStars;
        Form.ReloadVoteData = () => SendCommand(COMMAND_ShowZodiziVote, null, COMMAND_UpdateVoteMain);
        Form.UpdateVoteRedDot = () => SendNotification(COMMAND_ShowDesignMain, null, COMMAND_UpdateVoteBtnRedDot);
        Form.reportSubmit = (design, picture, room) => SendDisposableCommand<OpenReportCommand>(new ReportBaseInfo
        {
            uid = design, gid = "0", imgurl = picture, reportType = ReportOfContest, roomid = room,
        });
    }

    public override void OnRemove()
    {
        Form.OpenVoteAction = Form.VoteStarAction = Form.ReloadVoteData = Form.UpdateVoteRedDot = null;
        Form.VoteUp = Form.VoteDown = null;
        Form.reportSubmit = null;
    }
}
