using static RareviZudiriMatchScene.ProConst.Notify;
using static RareviZudiriMatchScene.ProConst.NotifyType;

namespace RareviZudiriMatchScene;

/// <summary>The player's designs that take part in the contest: lets the player change, share and settle them.</summary>
public sealed class JoinedListUIFormMediator(JoinedListUIForm form) : DesignMediator<JoinedListUIForm>(NAME, form)
{
    public new const string NAME = nameof(JoinedListUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowJoinedMatch] = note =>
        {
            var data = (RareviZudiriMatchData)note.Body!;
            if (note.Type == COMMAND_UpdateJoinedMatch)
                Form.UpdateJoinedMatch(data);
            else
                Form.ShowMain(data);
        },
    };

    public override void OnRegister()
    {
        Form.CloseAction = () => SendNotification(COMMAND_ShowDesignMain, Contest.data, COMMAND_UpdateMyDesignBtnRedDot);
        Form.GoModifyAction = Contest.Cook;
        Form.ReloadAction = () => Contest.GetJoinedParts(isUpdate: true);
        Form.ShareAction = part => DesignShare.Share(part.imgs, part.labels, () => Form.OfferShare(part));
        Form.ResultAction = part =>
        {
            Contest.data.curSelectPart = part;
            Contest.GetPartResult(part);
        };
    }
}
