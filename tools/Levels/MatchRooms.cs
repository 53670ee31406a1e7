using Engine;
using KVX;
using LocalServer;
using QVFW;

namespace Levels;

/// <summary>A room of the ranked match when its round is over.</summary>
/// <param name="Boards">The boards of its levels.</param>
/// <param name="Rivals">The rivals' scores.</param>
internal sealed record MatchRoomOfRound(int[] Boards, int[] Rivals)
{
    /// <summary>The place of a player with such a score. Among equals, the one who came earlier leads.</summary>
    public int PlaceOf(int score) => 1 + Rivals.Count(rival => rival >= score);
}

/// <summary>Asks the game's own server for the rooms of earlier rounds.</summary>
internal sealed class MatchRooms : IDisposable
{
    private readonly World world;

    public MatchRooms()
    {
        var clock = new ManualClock();
        var files = new MemoryPlayerFiles();
        var content = ContentIndex.Locate();
        world = new World(content, clock)
        {
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)))
            {
                Workers = new WorkerPool(run => run()),
                Network = new GameServer(content, files, clock),
            },
        };
        SysConfig.NetOn = true;
    }

    public MatchRoomOfRound Visit(int round, int grade)
    {
        var room = Ask("getrooms", new { uid = 0, num = round, duanwei = grade });
        var rivals = Ask("getuserlist", new { uid = 0, num = round, roomid = room["roomid"]!.AsInt() }).Items;
        return new MatchRoomOfRound(
            [.. room["gk"]!.AsText().Split(',').Select(int.Parse)], [.. rivals.Select(rival => rival["allscore"]!.AsInt())]);
    }

    public void Dispose() => world.Dispose();

    private JsonTree Ask(string page, object ask)
    {
        string? answer = null;
        HttpUtil.ZadiduZido(HttpManager.URL_ZODIZI_SERVER + $"index/Challenge/{page}.html", ObjectJson.Write(ask),
            text => answer = text, failure => throw new InvalidOperationException(failure));
        world.Tick();
        return ObjectJson.ReadTree(answer ?? throw new InvalidOperationException("The server didn't answer"))["STE"]!;
    }
}
