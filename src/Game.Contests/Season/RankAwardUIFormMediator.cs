using Dialog3D;
using Gloabal;
using static ShopCompetitionScene.ProConst.Notify;

namespace ShopCompetitionScene;

/// <summary>The end of a season: shows the player's place, and pays the award that belongs to it.</summary>
public sealed class RankAwardUIFormMediator(RankAwardUIForm form) : SeasonMediator<RankAwardUIForm>(NAME, form)
{
    public new const string NAME = nameof(RankAwardUIFormMediator);

    private static readonly string coins = $"{(int)MoneyType.CommemorativeCoin}";

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_ShowRankAwardUI] = note => Form.ShowView((ShopCompetitionData)note.Body!) };

    public override void OnRegister()
    {
        Form.awardAction = TakeAward;
        Form.ConfirmAction = Confirm;
    }

    public override void OnRemove() => Form.awardAction = null;

    /// <summary>Pays and closes the season in one go: whoever leaves the game before the reward was looked at is paid once.</summary>
    private void TakeAward()
    {
        if (Season.ShopCompetition_Data!.rankAwdResponse?.me is not { } me)
            return;

        int award = SeasonProxies.RankAwards.GetAwardNum(me.ranknum);
        Season.CloseSeason();
        SendDisposableCommand<BigRewardCommand>(new List<BigRewardOutput> { new() { type = GoodsBigType.Money, id = coins, num = award } });
        SendInstanceCommand<ShowDialogCommand>(Gloabal.ProConst.UIForm.GetReward_Form, new RewardViewData
        {
            list = [new RewardViewInfo { type = GoodsBigType.Money, id = coins, count = award }],
            CloseCallBack = Season.UpdateMainView,
        });
    }

    /// <summary>Without the server's answer the award isn't known, so the season stays open until the next try.</summary>
    private void Confirm()
    {
        if (Season.ShopCompetition_Data!.rankAwdResponse != null)
            Season.ResetMatch();
    }
}
