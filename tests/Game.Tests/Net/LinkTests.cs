/*
 * Tests the lasting connection of ServerEngine, over which answers are matched to requests by
 * number. Peer takes the place of the real connection: it reports its status through Changed and
 * notes the numbers that are sent. The tests drive heartbeats and time by hand and feed answers
 * straight into OnOperationResponse.
 */
using Operate = NetEntity.Operate;

namespace Game.Tests.Net;

public sealed class LinkTests : IDisposable
{
    private readonly NetStage stage = new();
    private readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Without_a_link_who_asks_hears_so_after_a_while()
    {
        HttpManager.Instance.SendRequest_KillTest<NetEntity.ClientKillResult>(new NetEntity.ClientKillBean(), null, null, heard.Add);
        // Nothing after 4 seconds and an error after 6 in all, so the limit for waiting lies in
        // between.
        stage.World.Advance(4);
        Assert.Empty(heard);
        stage.World.Advance(2);
        Assert.Equal(["网络错误"], heard);
    }

    [Fact]
    public void Answers_find_their_requests_in_any_order_and_only_once()
    {
        var peer = new Peer();
        var link = ServerEngine.Instance;
        link.PeerFactory = _ => peer;
        // Must be set before the peer connects, since Connect reports the new status through it
        // before returning.
        peer.Changed = link.OnStatusChanged;
        link.Init();

        foreach (string name in new[] { "first", "second", "lost" })
        {
            link.Send(
                Operate.SyncServerTime, -1, NetEntity.SubOperate.Method.Get, "{}",
                answer => heard.Add($"{name} {answer.result} {answer.jsonData}"));
        }

        link.HeartBeat();
        link.HeartBeat();
        Assert.Equal([1, 2, 3], peer.Sent);

        Reply(2, "b");
        Reply(1, "a");
        // Number 1 has been answered already, so this reply finds nobody. Number 3 runs out of
        // time during the 6 seconds and hears a timeout with empty data, hence the trailing space
        // in the expected text; its late reply is dropped.
        Reply(1, "again");
        stage.World.Advance(6);
        Reply(3, "too late");
        Assert.Equal(["second Success b", "first Success a", "lost Error_Net_Timeout "], heard);
        // After a timeout the next heartbeat gives up the connection.
        link.HeartBeat();
        Assert.True(peer.IsDisconnected);

        // Parameter 52 carries the request's number, the same key that Peer.Send reads, and
        // parameter 1 the JSON.
        void Reply(int number, string json) =>
            link.OnOperationResponse((byte)Operate.SyncServerTime, 1, "", new Dictionary<byte, object> { [1] = json, [52] = number });
    }

    private sealed class Peer : IServerPeer
    {
        public Action<ServerPeerStatus>? Changed { get; set; }

        public List<int> Sent { get; } = [];

        public bool IsConnected { get; private set; }

        public bool IsDisconnected => !IsConnected;

        public void Connect(string address, string application)
        {
            IsConnected = true;
            Changed?.Invoke(ServerPeerStatus.Connected);
        }

        public void Disconnect()
        {
            IsConnected = false;
            Changed?.Invoke(ServerPeerStatus.Disconnected);
        }

        public void Service()
        {
        }

        public bool Send(byte operation, IReadOnlyDictionary<byte, object> parameters)
        {
            Sent.Add((int)parameters[52]);
            return true;
        }
    }
}
