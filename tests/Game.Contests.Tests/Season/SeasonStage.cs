using Engine;
using Gallery;
using Gloabal;
using KVX.Rule;
using Modules;
using QVFW;
using ShopCompetitionScene;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace Game.Tests.Seasons;

/// <summary>A player in the season's scene, with the local server and a calendar that the test turns.</summary>
internal sealed class SeasonStage : IDisposable
{
    private readonly MemoryPlayerFiles files;
    private readonly HttpMessageHandler? server;
    private JourneyPlayer player;

    /// <param name="trained">The level that the player's dishes and cats have.</param>
    /// <param name="server">Answers in place of the local server.</param>
    /// <param name="isNew">False for a player who comes back with these files as they left them.</param>
    public SeasonStage(int shopLevel = 20, int trained = 20, int stars = 3, HttpMessageHandler? server = null,
        MemoryPlayerFiles? files = null, bool isNew = true)
    {
        this.server = server;
        this.files = files ?? new();
        player = Open(new DateTimeOffset(2026, 3, 2, 10, 0, 0, TimeSpan.FromHours(8)), () =>
        {
            if (!isNew)
                return;

            ProxyCollection.playerProxy.UpdateShopLevel(shopLevel);
            SeasonSamples.Train(trained, stars);

            // As whenever a player comes to the hub; the server then picks opponents who suit the shop.
            ResqusetTool.Instance.RequestUserInfo(null, showWaitDlg: false);
        });
    }

    public static BagProxy Bag => ProxyCollection.bagProxy;

    public static long Coins => Bag.GetMoney(MoneyType.CommemorativeCoin);

    public static int Tickets => Bag.GetGoodsCount(GoodsType.Match_Tickect);

    public static ShopCompetitionData Season =>
        Facade.GetInstance().RetrieveProxy(ShopCompetitionDataProxy.NAME)!.Data as ShopCompetitionData
            ?? throw new InvalidOperationException("The season isn't open");

    public World World => player.World;

    public JourneyPlayer Player => player;

    public (int Grade, int Rank) Standing => (Season.duanwei, Season.rankNum);

    public void Dispose() => player.Dispose();

    public bool IsOpen(string form) => UIManager.GetInstance().HasUI(form);

    /// <summary>Ends the program, and starts it again in the season's scene after some time.</summary>
    public void ComeBackAfter(TimeSpan absence)
    {
        var then = World.Time.Date + absence;
        World.Dispose();
        player = Open(then);
    }

    /// <summary>Deals with the awards that the screen shows by itself to whoever has some waiting, or has never been here.</summary>
    public void BeginSeason()
    {
        WaitForRanking();
        player.Tap("Btn_Confirm");
    }

    public void WaitForRanking()
    {
        player.WaitUntil(() => player.Words.Contains("上赛季排名") && !player.Words.Contains("正在加载"), "the last season's ranking");
        player.Wait(0.5);
    }

    /// <summary>Lets the season end while the player looks at the screen. The server then settles it for half an hour.</summary>
    public void EndSeason()
    {
        Pass(TimeSpan.FromSeconds(Season.gameendtime - Season.dtime + 5));
        player.Wait(3);
    }

    /// <summary>Lets that half hour go by, and looks on as it ends. The next season begins with the ranking of the last.</summary>
    public void FinishSettlement()
    {
        Pass(TimeSpan.FromSeconds(Season.settime - Season.dtime - 3));
        WaitForRanking();
    }

    /// <summary>Plays a match without waiting for the cards: against the highest opponent who can be beaten.</summary>
    /// <returns>Whether it was won.</returns>
    public bool PlayMatch()
    {
        BeginMatch();
        player.WaitUntil(() => IsOpen("CompetResultUIForm"), "the result");
        player.PressBack();
        return Season.vsResult == 1;
    }

    /// <summary>Begins the season and plays on four days, which leads among the first of the highest grade.</summary>
    public void PlayToTheTop()
    {
        BeginSeason();
        for (int match = 0; match < 20; match++)
        {
            if (match % 5 == 0)
                ComeBackAfter(TimeSpan.FromDays(1));

            PlayMatch();
        }
    }

    /// <summary>As <see cref="PlayMatch"/>, up to the last pick or an earlier one.</summary>
    public void BeginMatch(int picks = 3)
    {
        Send(COMMAND_ShowOpponentSetUI);
        var proxy = (ShopCompetitionDataProxy)Facade.GetInstance().RetrieveProxy(ShopCompetitionDataProxy.NAME)!;
        proxy.GetOppoPlayerList(isUpdate: false);
        player.Wait(0.1);
        UIManager.GetInstance().CloseUIForms("OpponentSetUIForm");
        proxy.ConsumTicket();
        long own = LineUpOffer.BestScore(proxy);
        var rivals = proxy.ShopCompetition_Data!.oppoList!.STE!;
        var rival = rivals.Where(rival => Cell.Long(rival.ability) < own).MinBy(rival => Cell.Number(rival.ranknum)) ?? rivals[0];
        Send(COMMAND_ShowChallengSetUI, Cell.Number(rival.uid), COMMAND_UpdateChallengSetUI);
        for (int pick = 0; pick < picks; pick++)
            Pick();
    }

    /// <summary>Books a match some hours later, without its screens.</summary>
    /// <param name="choose">Picks an opponent, and a card of each list: drinks, desserts and cats, the best first.</param>
    /// <returns>Whether it was won.</returns>
    public bool Settle(Func<List<OppoPlayer>, List<OwnedInfo>[], (OppoPlayer Rival, OwnedInfo[] Fielded)> choose)
    {
        Pass(TimeSpan.FromHours(7));
        var season = Season;
        var rivals = AskForRivals();
        var (rival, fielded) = choose(rivals, LineUpOffer.ListsOf(LineUpOffer.Make(SeasonProxies.Season)));
        season.oppoUid = Cell.Number(rival.uid);
        season.zodizitype = fielded[0].id;
        season.zodiziscore = $"{fielded[0].totalExperience}";
        season.foodtype = fielded[1].id;
        season.foodscore = $"{fielded[1].totalExperience}";
        season.cattype = fielded[2].id;
        season.catscore = $"{fielded[2].totalExperience}";
        long theirs = Cell.Long(rival.zodiziscore) + Cell.Long(rival.foodscore) + Cell.Long(rival.catscore);
        bool isWon = fielded.Sum(item => item.totalExperience) > theirs;
        CompetResultCommand.Settle(isWon ? 1 : 2);
        World.Advance(0.1);
        return isWon;
    }

    /// <summary>Whom the player may choose from.</summary>
    public List<OppoPlayer> AskForRivals()
    {
        var season = Season;
        HttpManager.Instance.Request_Match_OppoPlayerList<OppoList>(
            new OppoPlayerRequest(season.uid, season.duanwei, season.rankNum), reply => season.oppoList = reply, null);
        World.Advance(0.1);
        return season.oppoList!.STE!;
    }

    public void SkipToNextSeason()
    {
        Pass(TimeSpan.FromSeconds(Season.gameendtime + 3600) - TimeSpan.FromSeconds(KVX.Rule.Time.current));
        SeasonProxies.Season.GetTheme();
        World.Advance(0.1);
        SeasonProxies.Season.CloseSeason();
    }

    /// <summary>Fields the first card of the open list.</summary>
    public static void Pick() => Send(COMMAND_ShowChallengSetUI, 0, COMMAND_UpdateSelectItem);

    public static void Send(string command, object? body = null, string? type = null) =>
        Facade.GetInstance().SendCommand(command, body, type);

    private void Pass(TimeSpan time) => ((ManualClock)World.Time.Host).Pass(time.TotalSeconds);

    private JourneyPlayer Open(DateTimeOffset now, Action? prepare = null)
    {
        GameModule.LoadAll();
        var clock = new ManualClock { Now = now };
        var world = new World(GameContent.Index, clock)
        {
            Strict = true,
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)))
            {
                Workers = new WorkerPool(run => run()), Network = server ?? new LocalServer.GameServer(GameContent.Index, files, clock),
            },
        };
        world.Seed(1);
        Facade.GetInstance().SendDisposableCommand<StartupCommand>();
        SysConfig.GuideOn = false;
        Logon.LoadResource();
        prepare?.Invoke();
        world.Scenes.LoadNow("ShopCompetitionScene");
        world.Advance(0.5);
        return new JourneyPlayer(world);
    }
}
