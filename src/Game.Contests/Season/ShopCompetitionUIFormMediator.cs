/*
 * Connects the season's main page with the commands and the season's proxy. OnRegister fills the
 * form's actions, ListNotification brings new data to the form, and OnRemove takes the button
 * actions away again. Start holds the one real decision, whether a press leads to the opponents,
 * to the awards or to a message.
 */
using Dialog3D;
using QVFW;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>The season's main page, with the player's grade, the awards and the ranking.</summary>
public sealed class ShopCompetitionUIFormMediator(ShopCompetitionUIForm form) : SeasonMediator<ShopCompetitionUIForm>(NAME, form)
{
    public new const string NAME = nameof(ShopCompetitionUIFormMediator);

    /// <summary>
    /// Other types of the same notification are ignored. The body must be a ShopCompetitionData, as
    /// the cast throws on any other object.
    /// </summary>
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowMainUI] = note =>
        {
            if (note.Type == COMMAND_UpdateMainUIDuanwei)
                Form.UpdateDuanweiInfo((ShopCompetitionData)note.Body!);
        },
    };

    public override void OnRegister()
    {
        Form.StartAction = Start;
        Form.BackAction = () => SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame);
        Form.AwardAction = () => SendCommand(COMMAND_ShowAward);
        Form.RankAction = () =>
        {
            // Set before the command, so that the tab is already chosen when the dialog opens.
            RankListProxy.CurTab = RankTab.Rank;
            SendInstanceCommand<ShowDialogCommand>("RankListDialog");
        };
        Form.SettmentAction = () => SendCommand(COMMAND_ShowRankAwardUI);
        Form.TimeOutAction = () => Season.GetTheme();
    }

    public override void OnRemove()
    {
        Form.StartAction = Form.BackAction = Form.AwardAction = Form.RankAction = null;
        Form.ExchngeAction = Form.ConfirmBuyAction = null;
    }

    /// <summary>
    /// The order of the checks matters: the later ones read data that only counts for a known,
    /// running season. Fetching the season does not go on to a match, so the player has to press
    /// again. Tickets need only reach the price: with a consumCoin of 3, 3 tickets pass and 2 bring
    /// the message.
    /// </summary>
    private void Start()
    {
        var season = Season.ShopCompetition_Data!;
        var clock = new SeasonClock(season);
        if (!clock.IsKnown || clock.IsOver)
        {
            if (SysConfig.NetOn)
                Season.GetTheme();
            else
                ShopCompetitionDataProxy.ShowMessage(ServerTexts.Offline);
        }
        else if (!SeasonProxies.Saved.isShowSettment)
        {
            // The grade of the last season must not play in this one.
            SendCommand(COMMAND_ShowRankAwardUI);
        }
        else if (season.MatchTicket < season.consumCoin)
        {
            ShopCompetitionDataProxy.ShowMessage(OpponentSetUIFormMediator.NoTicket);
        }
        else
        {
            Season.GetOppoPlayerList(isUpdate: false);
        }
    }
}
