/*
 * Runs requests of ResqusetTool against EditedServer, whose replies a test sets by name through
 * Replacements or alters through Edit. The constructor loads the modules, builds a world with this
 * server as its network, switches networking on and loads the resources before it fills in the
 * player's ids. Work for the pool runs at once on the calling thread, so one tick is enough to
 * bring the callbacks.
 */
using ChallengeScene;
using CompetitionScene;
using Engine;
using Gloabal;
using KVX.Rule;
using Modules;
using QVFW;

namespace Game.Tests.Net;

/// <summary>Requests that the local server doesn't answer, at a server that does.</summary>
public sealed class OtherServerTests : IDisposable
{
    private readonly EditedServer server = new();
    private readonly World world;

    public OtherServerTests()
    {
        GameModule.LoadAll();
        var clock = new ManualClock();
        var files = new MemoryPlayerFiles();
        world = new World(GameContent.Index, clock)
        {
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)))
            {
                Workers = new WorkerPool(run => run()),
                Network = server,
            },
        };
        SysConfig.NetOn = true;
        Logon.LoadPresetResource();
        Logon.LoadResource();
        // The ids 7 and 3 are what the requests are expected to carry as user and server.
        ProxyCollection.userProxy.data.userId = "7";
        ProxyCollection.userProxy.data.server_id = "3";
    }

    private static ResqusetTool Tool => ResqusetTool.Instance;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    public void Dispose()
    {
        world.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Clovers_of_the_older_activity_last_for_a_day()
    {
        server.Replacements["getitemactivity"] =
            """{"STE": {"stime": "100", "etime": "200", "rewards1": "5,1,3|4,8", "rewards2": "", "days": "4"}}""";
        // The first answer starts a new activity and wipes the 7 clovers. The same activity again
        // keeps the 2 bought since, and a request without a usable answer leaves them alone too,
        // so one more makes 3.
        Assert.Equal(0, CloversAfter(7));
        Assert.Equal(2, CloversAfter(2));
        server.Edit("getitemactivity", null);
        server.Replacements.Clear();
        Assert.Equal(3, CloversAfter(1));

        var activity = ProxyCollection.topActivityProxy.data;
        // The last request brought no activity, so these values are still those of the earlier
        // answer.
        Assert.Equal(100, activity.beginTime);
        Assert.Equal(200, activity.endTime);
        Assert.Equal(4, activity.days);
        // Rewards are separated by | and their fields by commas: "5,1,3" gives id 1 three times,
        // and "4,8", which has no count, gives id 8 once.
        Assert.Equal([("1", 3L), ("8", 1L)], activity.rewards1.Select(goods => (goods.id, goods.num)));

        long CloversAfter(int found)
        {
            bool isOver = false;
            Bag.Buy(GoodsBigType.Goods, $"{GoodsType.Clover:D}", found);
            Tool.RequestTopFood(() => isOver = true);
            world.Tick();
            // The callback has to run even when the answer is of no use, or whoever waits for it
            // would be stuck.
            Assert.True(isOver);
            return Bag.GetGoodsCount(GoodsType.Clover);
        }
    }

    /// <summary>
    /// A state of 0 has two meanings: with true the server said so, with false its answer couldn't
    /// be read. Callers must look at the flag first. A number may come as a text, as "2" does.
    /// </summary>
    [Theory]
    [InlineData("\"2\"", true, 2)]
    [InlineData("0", true, 0)]
    [InlineData("null", false, 0)]
    [InlineData("\"soon\"", false, 0)]
    public void An_order_was_never_paid_only_when_the_server_says_so(string status, bool isKnown, int state)
    {
        server.Replacements["getOrder"] = $$"""{"status": {{status}}}""";
        bool? wasKnown = null;
        // Starts at -1, which no case expects, so that a 0 proves the callback has run.
        int told = -1;
        Tool.RequestGetOrder("1", (known, answer) =>
        {
            wasKnown = known;
            told = answer;
        });
        world.Tick();
        Assert.Equal(isKnown, wasKnown);
        Assert.Equal(state, told);
    }

    [Fact]
    public void Competitions_and_challenges_are_asked_for_and_reported_in_the_players_name()
    {
        server.Replacements["getCompetition_formal"] = """{"STE": {"gameLevel": "12", "playerList1": [{"id": "5", "score": 30}]}}""";
        server.Replacements["setCompetition_formal"] = """{"STE": 1}""";
        server.Replacements["getgamehonor"] = """{"STE": [{"uid": "9", "totalLv": 4}]}""";
        server.Edit("setgamehonor", null);
        var heard = new List<string>();
        var asked = new CompetitionServerReqBaseData();
        var ended = new ChallengeServerFinishLevelReqData();

        Tool.RequestCompetitionLevelPrepareData(asked, (level, _) => heard.Add($"{level!.gameLevel} {level.playerList1![0].score}"));
        Tool.RequestCompetitionFinishLevelData(new(), (result, _) => heard.Add($"{result}"));
        Tool.RequestChallengePlayerListData(new(), (list, _) => heard.Add($"{list!.STE![0].totalLv}"));
        // The altered reply makes this one fail: the result falls back to 0 and the error is
        // Unsteady.
        Tool.RequestChallengeFinishLevelData(ended, (result, error) => heard.Add($"{result} {error}"));
        world.Tick();

        Assert.Equal(["12 30", "1", "4", "0 Unsteady"], heard);
        // The objects were passed in empty, so the tool itself has written the player's ids into
        // them.
        Assert.Equal("7", asked.uid);
        Assert.Equal("3", asked.sid);
        Assert.Equal("7", ended.uid);
        Assert.Equal("3", ended.serverId);
    }
}
