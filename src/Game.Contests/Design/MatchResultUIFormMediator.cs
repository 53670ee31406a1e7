using static RareviZudiriMatchScene.ProConst.Notify;
using static RareviZudiriMatchScene.ProConst.NotifyType;

namespace RareviZudiriMatchScene;

/// <summary>The result of a design: shows its place, and pays the reward once.</summary>
public sealed class MatchResultUIFormMediator(MatchResultUIForm form) : DesignMediator<MatchResultUIForm>(NAME, form)
{
    public new const string NAME = nameof(MatchResultUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowMatchResult] = note =>
        {
            if (note.Body is not RareviZudiriMatchData data)
                return;

            if (note.Type == COMMAND_UpdateResult)
                Form.ShowView(data);
            if (note.Type == COMMAND_UpdateGetReward)
                Form.ShowAwd(data);
        },
    };

    public override void OnRegister()
    {
        Form.RewardAction = theme =>
        {
            Contest.GetReward();
            ChangeRewardState(theme);
        };
        Form.BackAction = ChangeRewardState;
        Form.ShareAction = () => DesignShare.Share(Form.GetMyDesignUrl(), Form.GetMyDesignTheme(), Form.OfferShare);
    }

    public override void OnRemove()
    {
        Form.RewardAction = Form.BackAction = null;
        Form.ShareAction = null;
    }

    /// <summary>Takes the theme's red dots off the list below.</summary>
    public void ChangeRewardState(string theme)
    {
        foreach (var part in Contest.data.joinedPartsResponse?.STE ?? [])
        {
            if (part.labelid == theme)
                part.reward = "1";
        }

        SendNotification(COMMAND_ShowJoinedMatch, Contest.data, COMMAND_UpdateJoinedMatch);
    }
}
