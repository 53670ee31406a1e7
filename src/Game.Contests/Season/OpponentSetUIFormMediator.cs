using QVFW;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>The choice of an opponent for a season's match.</summary>
public sealed class OpponentSetUIFormMediator(OpponentSetUIForm form) : SeasonMediator<OpponentSetUIForm>(NAME, form)
{
    public new const string NAME = nameof(OpponentSetUIFormMediator);

    internal const string NotYourself = "您不能挑战自己！";
    internal const string NoTicket = "您的比赛券不足！";

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowOpponentSetUI] = note => Show((ShopCompetitionData)note.Body!, note.Type),
    };

    public override void OnRegister()
    {
        Form.ChallengAction = Challenge;
        Form.UpdateOppoPlayerAction = () => Season.GetOppoPlayerList(isUpdate: true);
        Form.RecordAction = () => SendCommand(COMMAND_ShowChallengRecord);
    }

    public override void OnRemove()
    {
        Form.ChallengAction = null;
        Form.UpdateOppoPlayerAction = Form.RecordAction = null;
    }

    private void Show(ShopCompetitionData data, string? change)
    {
        if (change is COMMAND_ShowOppoPlayer or COMMAND_UpdateOppoPlayer)
            Form.ShowView(data);
        if (change == COMMAND_ShowOppoPlayer)
            Form.UpdateTheme(data);
        if (change == COMMAND_UpdateOppoDuanWei)
            Form.UpdateDuanweiInfo(data);
    }

    /// <summary>
    /// Takes the tickets only for a match that can be played: in a season that hasn't ended while the player chose, with a theme, and from
    /// who can field all three pieces.
    /// </summary>
    private void Challenge(string uid)
    {
        var season = Season.ShopCompetition_Data!;
        bool hasEnded = new SeasonClock(season).IsOver || !SeasonProxies.Saved.isShowSettment;
        if (Cell.Number(uid) == season.uid)
            ShopCompetitionDataProxy.ShowMessage(NotYourself);
        else if (hasEnded)
            ShopCompetitionDataProxy.ShowMessage("这个赛季已经结束了，等结算完再来挑战吧");
        else if (season.MatchTicket < season.consumCoin)
            ShopCompetitionDataProxy.ShowMessage(NoTicket);
        else if (!season.themeList.ContainsKey(season.duanwei))
            ShopCompetitionDataProxy.ShowMessage(Dialog3D.ServerTexts.Failed);
        else if (LineUpOffer.FindLack(Season) is { } lack)
            ShopCompetitionDataProxy.ShowMessage($"还没有可以上场的{lack}，准备好了再来吧");
        else
        {
            Season.ConsumTicket();
            SendCommand(COMMAND_ShowChallengSetUI, Cell.Number(uid), COMMAND_UpdateChallengSetUI);
        }
    }
}
