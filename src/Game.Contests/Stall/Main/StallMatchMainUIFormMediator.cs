using Gloabal;
using LevelScene;
using static LevelScene.ProConst.Notify;
using static StallMatchScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>The tower of stalls. It leads to duels, rewards and help.</summary>
public sealed class StallMatchMainUIFormMediator(StallMatchMainUIForm form) : LevelMediator<StallMatchMainUIForm>(NAME, form)
{
    public new const string NAME = nameof(StallMatchMainUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [ProConst.Notify.COMMAND_ShowStallMatchMain] = Show,
        [COMMAND_UpdatePower] = Form.FollowPower,
    };

    public override void OnRegister()
    {
        Form.NavigationReturnButtonAction = () => SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame);
        Form.RewardButtonAction = () => SendCommand(ProConst.Notify.COMMAND_StallReward, null, COMMAND_ShowStallReward);
        Form.HelpButtonAction = () => SendDisposableCommand<ShowHelpCommand>((HelpType)HelpPlace.StallMatch);
        Form.BuyPowerAction = BuyPowerCommand.Open;
        Form.PlayerMatchAction = stall =>
        {
            if (Form.IsAnimateFinish)
                SendCommand(COMMAND_PrepareLevel, stall);
        };
    }

    public override void OnRemove()
    {
        Form.NavigationReturnButtonAction = Form.RewardButtonAction = Form.HelpButtonAction = Form.BuyPowerAction = null;
        Form.PlayerMatchAction = null;
    }

    private void Show(INotification note)
    {
        var data = StallProxies.List.StallMatchList_Data;
        if (note.Type is COMMAND_InitMain or COMMAND_UpdateMain && !data.is1Level)
            Form.HideBottomTransforms(isAnimated: note.Type == COMMAND_UpdateMain);

        if (note.Type == COMMAND_InitMain)
            Form.ShowView(data);
        if (note.Type == COMMAND_UpdateMain)
            Form.UpdateShowList(data);
        if (note.Type == COMMAND_UpdateMainReward)
            Form.ShowReward(data.rewardInfo, data.isShowReddot);
    }
}
