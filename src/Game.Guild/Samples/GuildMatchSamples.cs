using Dialog3D;

namespace Gallery;

/// <summary>The guild match on one of its days.</summary>
public static class GuildMatchSamples
{
    private const string OpenGuild = "2";
    private const int Days = 3;
    private const int Harvest = 64;

    private static readonly string[] names =
    [
        "早点协会", "懒猫同盟", "甜品研究所", "总店俱乐部", "深夜食堂", "海边拾贝", "探险小分队", "茶烟小筑", "花房来信", "糖水铺子", "薄荷训练营", "楼上请坐",
    ];

    /// <param name="day">From 0 on; 3 when the match is over.</param>
    /// <param name="played">The plays of the day.</param>
    public static void Enter(int theme, int day, int played) => Prepare(theme, day, played);

    /// <summary>The match that the town holds today, as one of its guilds' members sees it.</summary>
    public static void Join()
    {
        Prepare(1, 0, 0);
        ProxyCollection.userProxy.data.userId = "7";
        Facade.GetInstance().InstanceProxy<GuildProxy>().guildID = OpenGuild;

        // Not through the proxy, which would open the guild's room.
        HttpManager.Instance.Request_JoinGuild<GuildResponse>(new JoinGuildRequest { uid = "7", gid = OpenGuild }, null, null);
        Facade.GetInstance().InstanceProxy<GuildMatchProxy>().GetGuildActives(_ => { });

        // The scene may have asked before the guild has taken the player in.
        KVX.VantorFunction.WaitThread(1, () => Facade.GetInstance().SendCommand(Define.Notify.Guild_ActiveInit));
    }

    /// <summary>Ends the running play as its board does.</summary>
    public static void Settle() => Facade.GetInstance().SendDisposableCommand<GuildMatchSettlementCommand>(Harvest);

    /// <summary>The screen as it stands when the ranking has come.</summary>
    public static void Show(int theme, int day, int played, int ownPlace)
    {
        var match = Prepare(theme, day, played);
        Open(Define.UIName.GuildActiveUIForm);
        KVX.VantorFunction.WaitThread(.1f, () =>
        {
            // Where there is no server, its absence would lie over the screen.
            QVFW.UIManager.GetInstance().CloseUI(Define.UIName.Message);
            var guilds = names.Select((name, place) => new GuildActiveRankResData
            {
                gid = $"{place + 1}", gnames = name, gheadid = $"{(place * 3) + 1}",
                counts = $"{2860 - (place * 217)}", types = $"{theme}", team = "1",
            }).ToList();
            match.GuildMatch_Data.rankResponse = new() { STE = guilds };
            Facade.GetInstance().InstanceProxy<GuildProxy>().guildID = $"{ownPlace}";
            match.SetMatchCollect(match.GuildMatch_Data.activesRes!.STE!.id, theme, 486);
            Facade.GetInstance().SendNotification(Define.Notify.Guild_ActiveRank, guilds);
            Facade.GetInstance().SendNotification(Define.Notify.Guild_ActiveFinish);
        });
    }

    public static void Pay(int played)
    {
        Prepare(1, 0, played);
        Open(Define.UIName.GuildActivePayUIForm);
    }

    public static void Pause()
    {
        Samples.MakePlayer(20);
        Open(Define.UIName.GuildMatchPauseUIForm);
    }

    private static void Open(string dialog)
    {
        Samples.EndPreparing();
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog);
    }

    private static GuildMatchProxy Prepare(int theme, int day, int played)
    {
        Samples.MakePlayer(20);
        var match = Facade.GetInstance().InstanceProxy<GuildMatchProxy>();
        long begin = KVX.Rule.Time.current - (day * KVX.Rule.Time.TIME_ONE_DAY_HOURS) - 3600;
        int board = 497 + (theme * 4);
        match.GuildMatch_Data.activesRes = new()
        {
            STE = new()
            {
                stimes = begin, etimes = begin + (Days * KVX.Rule.Time.TIME_ONE_DAY_HOURS), gametheme = theme, id = 1,
                levelstr = $"{board},{board + 1},{board + 2}", rewards = "5,1,100|5,5,3|2,2005,2#5,1,80|5,5,2#5,1,60|2,2000,3",
            },
        };
        for (int play = 0; play < played; play++)
            match.SetJoinTimes();

        return match;
    }
}
