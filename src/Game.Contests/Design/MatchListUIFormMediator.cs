using QVFW;
using static RareviZudiriMatchScene.ProConst.Notify;

namespace RareviZudiriMatchScene;

/// <summary>Registered under the form's name.</summary>
public sealed class MatchListUIFormMediator(MatchListUIForm form) : DesignMediator<MatchListUIForm>(nameof(MatchListUIForm), form)
{
    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_ShowAllMatch] = note => Form.ShowMain((RareviZudiriMatchData)note.Body!) };

    public override void OnRegister()
    {
        Form.GoDesignAction = Join;
        Form.ReloadAction = () => Contest.GetAllDesignThemeInfo(isUpdate: true);
    }

    public override void OnRemove() => Form.GoDesignAction = null;

    /// <summary>The tickets are taken when the server has the design.</summary>
    private void Join(DesignMatch match)
    {
        if (Contest.data.designTicket >= VoteResult.Number(match.nTicket))
        {
            Contest.Cook(match);
            return;
        }

        RareviZudiriMatchDataProxy.ShowBox("您的设计之证不足了！作为评委给其他作品投票可以获得设计之证哟", "前往", () =>
        {
            Form.ExitForm();
            SendCommand(COMMAND_ShowZodiziVote, null, ProConst.NotifyType.COMMAND_ZodiziVoteMain);
        }, SoundAudio3DEnum.Material_Not_Enough);
    }
}
