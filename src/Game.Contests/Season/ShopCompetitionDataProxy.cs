using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>
/// Holds the record of a visit to the season and fills it from the server: the theme, the opponents, and the rankings with their awards. A
/// failed request leaves it unchanged and shows a message.
/// </summary>
public sealed class ShopCompetitionDataProxy : BaseDataProxy
{
    public new const string NAME = nameof(ShopCompetitionDataProxy);

    /// <summary>
    /// The season in which the awards on the screen were fetched. The next one may begin while they are looked at, so this isn't always
    /// <see cref="Season"/>, which runs. The save names the one in which awards were last dealt with.
    /// </summary>
    private (long Begun, int Theme) awarded;

    private static HttpManager Server => HttpManager.Instance;

    public ShopCompetitionDataProxy() : base("", new ShopCompetitionData())
    {
    }

    public ShopCompetitionDataProxy(string name, ShopCompetitionData data) : base(name, data)
    {
    }

    public ShopCompetitionData? ShopCompetition_Data => Data as ShopCompetitionData;

    private ShopCompetitionData Season => ShopCompetition_Data!;

    private RankingListRequest RankingRequest => new(Season.uid, Season.serverid);

    public void ShowMainView(ShopCompetitionData data)
    {
        Data = data;
        UpdateMainView();
    }

    public void UpdateMainView() => SendNotification(COMMAND_ShowMainUI, Season, COMMAND_UpdateMainUIDuanwei);

    /// <summary>Asks for the season's times and for the week's themes.</summary>
    public void GetTheme()
    {
        // Not the running season: the awards of the one before may still wait when it ends.
        var request = new ThemeRequest(Season.uid, SeasonProxies.Saved.curWeekTheme, Season.serverid);
        Season.isUntold = false;
        Server.Request_Match_ThemeList<ThemeList>(request, reply =>
        {
            // The player may have left meanwhile.
            if (Facade.RetrieveProxy(NAME) != this)
                return;

            if (reply?.STE is not { gametime: > 0 } told)
                Fail(null);
            else
                Begin(told);
        }, Fail);

        void Fail(string? error)
        {
            Season.isUntold = true;
            ShowFailure(error);
        }
    }

    private void Begin(ThemeResponseData told)
    {
        Season.gameTime = told.gametime;
        Season.gameendtime = told.gameendtime;
        Season.settime = told.settime;
        Season.curWeekTheme = told.labelid;
        Season.consumCoin = Math.Max(0, told.papers);
        Season.dtime = Time.current;
        Season.themeList = [];
        foreach (var theme in told.list ?? [])
            Season.themeList[Cell.Number(theme.level)] = theme;

        var saved = SeasonProxies.Saved;
        bool isAnother = saved.gametime != 0 && saved.gametime != told.gametime;
        if (!isAnother || !saved.isShowSettment)
            return;

        // The player hasn't seen the awards of the last one.
        saved.isShowSettment = false;
        SeasonProxies.Archive.Save();
    }

    /// <param name="isUpdate">The opponents' screen is open, and gets others.</param>
    public void GetOppoPlayerList(bool isUpdate)
    {
        var request = new OppoPlayerRequest(Season.uid, Season.duanwei, Season.rankNum);
        Server.Request_Match_OppoPlayerList<OppoList>(request, reply =>
        {
            // A late answer must not take away the opponent of a match that has begun.
            if (UIManager.GetInstance().HasUI(ProConst.UIForm.ChallengeSetUIForm))
                return;

            if (reply?.STE is not { Count: > 0 })
            {
                ShowMessage("现在没有可以挑战的对手，请稍后再来");
                return;
            }

            Season.oppoList = reply;
            SendCommand(COMMAND_ShowOpponentSetUI, Season, isUpdate ? COMMAND_UpdateOppoPlayer : COMMAND_ShowOppoPlayer);
        }, ShowFailure);
    }

    public OppoPlayer? GetOppoPlayer(int uid) => Season.oppoList?.STE?.Find(player => Cell.Number(player.uid) == uid);

    public OppoPlayer? GetSelectOppoPlayer() => GetOppoPlayer(Season.oppoUid);

    /// <summary>Pays for a match. What is assigned is taken from the tickets.</summary>
    public void ConsumTicket() => Season.MatchTicket = Season.consumCoin;

    public void GetMatchRecord() =>
        Server.Request_Match_Record<MatchResponseDataList>(new MatchRecordRequest(Season.uid), reply =>
        {
            Season.matchResponseDataList = reply;
            if (reply?.STE is { Count: > 0 })
                SendNotification(COMMAND_ShowChallengRecord, reply);
        }, ShowFailure);

    public void GetRankingList() => Server.Request_Match_RaningList<RankingResponse>(RankingRequest, reply =>
    {
        Season.rankingResponse = reply;
        SendNotification(COMMAND_ShowRankList, Season);
    }, ShowFailure);

    public void GetRankAwardList()
    {
        // An earlier answer must not be taken for this one.
        Season.rankAwdResponse = null;
        Server.Request_Match_RaningAward<RankAwdResponse>(RankingRequest, reply =>
        {
            Season.rankAwdResponse = reply;
            awarded = (Season.gameTime, Season.curWeekTheme);
            SendNotification(COMMAND_ShowRankAwardUI, Season);
        }, ShowFailure);
    }

    /// <summary>Fetches the ranking for the hub's leaderboard.</summary>
    public void GetSyncRank(Action<List<RankItem>>? callback) =>
        Server.Request_Match_RaningList<RankingResponse>(RankingRequest, reply =>
        {
            if (reply == null || callback == null)
                return;

            List<RankItem> rows = [.. (reply.STE ?? []).Select(row => new RankItem
            {
                uid = row.uid ?? "",
                headid = row.headid ?? "",
                names = row.nick ?? "",
                duanwei = row.duanwei ?? "",
                duanweiRank = row.ranknum ?? "",
                shopLevel = row.levels ?? "",
            })];
            RankItem.Number(rows);
            callback(rows);
        }, error =>
        {
            SendNotification(RankListUIMediator.LoadFailed);
            ShowFailure(error);
        });

    public int[]? GetThemeCatLabelStr() => LabelsIn(Season.duanwei, RequireType.Cat);

    public int[]? GetThemeZodiziLabelStr() => LabelsIn(Season.duanwei, RequireType.Zodizi);

    public int[]? GetThemeFoodLabelStr() => LabelsIn(Season.duanwei, RequireType.Food);

    /// <summary>What the theme asks for in a grade; null when there is none for it.</summary>
    internal int[]? LabelsIn(int grade, RequireType kind)
    {
        if (!Season.themeList.TryGetValue(grade, out var theme))
            return null;

        string? labels = kind switch
        {
            RequireType.Zodizi => theme.zodiziLabel,
            RequireType.Food => theme.foodLabel,
            _ => theme.catLabel,
        };
        return [.. ThisFunction.SplitComma(labels).Select(Cell.Number).Where(label => label > 0)];
    }

    /// <summary>Begins the new season for the player, whose awards of the last one have been dealt with.</summary>
    public void ResetMatch()
    {
        CloseSeason();
        UpdateMainView();
    }

    /// <summary>As <see cref="ResetMatch"/>, but the screen is left as it is.</summary>
    internal void CloseSeason()
    {
        var saved = SeasonProxies.Saved;
        var archive = SeasonProxies.Archive;
        var closed = awarded.Begun > 0 ? awarded : (Begun: Season.gameTime, Theme: Season.curWeekTheme);
        saved.gametime = closed.Begun;
        saved.curWeekTheme = closed.Theme;
        saved.duanwei = Season.duanwei = 1;
        saved.rangNum = Season.rankNum = ShopCompetitionData.Unplaced;

        // If another season has begun while the awards were looked at, those of the one between may be due, too. The server tells that
        // once it has heard which awards are done with.
        bool hasAnotherBegun = closed.Begun != Season.gameTime;
        saved.isShowSettment = !hasAnotherBegun;
        archive.Save();
        if (hasAnotherBegun)
            GetTheme();
    }

    /// <summary>Shows the server's message, or a general one if it sent none that can be read.</summary>
    private static void ShowFailure(string? error) =>
        ShowMessage(error is { Length: > 0 } && !error.StartsWith('{') ? error : ServerTexts.Failed);

    internal static void ShowMessage(string text) => PopuInitDataCommand.Show(text);
}
