using System.Globalization;
using Engine;
using KVX;

/// <summary>The state of a peer's connection, as it reports it to the engine.</summary>
public enum ServerPeerStatus
{
    Other,
    Connected,
    Disconnected,
}

/// <summary>What the link needs of a library that speaks to a game server over UDP.</summary>
public interface IServerPeer
{
    bool IsConnected { get; }

    bool IsDisconnected { get; }

    void Connect(string address, string application);

    void Disconnect();

    /// <summary>Sends and receives. Answers and changes of state reach the engine within this call.</summary>
    void Service();

    bool Send(byte operation, IReadOnlyDictionary<byte, object> parameters);
}

/// <summary>
/// A second connection to the server, for operations that are answered one by one. The game has no server that speaks its protocol, so
/// nobody opens it, and requests through it end after a few seconds with a network error.
/// </summary>
public sealed partial class ServerEngine : SingletonMono<ServerEngine>
{
    public const string NAME = "ZodiziServer";
    public const string SERVER_PORT = "5058";

    /// <summary>The numbers of a message's parts.</summary>
    public const byte FORM_PORT_CLIENT_DATA = 0;
    public const byte FORM_PORT_SERVER_DATA = 1;
    public const byte FORM_PORT_CLIENT_RESERVE = 2;
    public const byte FORM_PORT_CLIENT_VERIFY = 3;
    public const byte FORM_PORT_CLIENT_OPERATE_SUB_CODE = 4;
    public const byte FORM_PORT_CLIENT_OPERATE_SUB_CODE_METHOD = 5;
    public const byte FORM_PORT_CLIENT_OPERATE_CODE = 51;
    public const byte FORM_PORT_CLIENT_OPERATE_EXTRA_CODE = 52;

    private const float Patience = 5;

    private readonly Dictionary<string, CallServerResponse> waiting = [];
    private readonly Dictionary<NetEntity.Operate, int> counts = [];
    private readonly Queue<Dictionary<byte, object>> requests = new();
    private readonly ServerTimer timer = new();
    private IServerPeer? peer;
    private bool isconnect;
    private bool isStopped;
    private Routine? connecting;

    public delegate void CallServerResponse(NetEntity.NetResult result);

    /// <summary>Makes the peer of a link that is opened.</summary>
    [NotASetting]
    public Func<ServerEngine, IServerPeer>? PeerFactory { get; set; }

    public static string SERVER => NetSettings.Current.LinkAddress;

    public long ServerTime => timer.TickTime;

    public NetEntity.TickTimeBean Time => timer.Time;

    public void Init()
    {
        DisconnectServer();
        waiting.Clear();
        requests.Clear();
        isconnect = isStopped = false;
        peer = PeerFactory?.Invoke(this);
    }

    public void DisconnectServer()
    {
        if (peer == null)
            return;

        peer.Disconnect();
        isStopped = true;
        peer = null;
    }

    public void Send(
        NetEntity.Operate operation, int subOperation, NetEntity.SubOperate.Method method, string json, CallServerResponse? callback)
    {
        int number = -1;
        if (callback != null)
        {
            counts[operation] = number = counts.GetValueOrDefault(operation) + 1;
            waiting[Key((byte)operation, number)] = callback;
        }

        requests.Enqueue(new Dictionary<byte, object>
        {
            [FORM_PORT_CLIENT_DATA] = json,
            [FORM_PORT_CLIENT_RESERVE] = 0,
            [FORM_PORT_CLIENT_OPERATE_CODE] = (byte)operation,
            [FORM_PORT_CLIENT_OPERATE_EXTRA_CODE] = number,
            [FORM_PORT_CLIENT_OPERATE_SUB_CODE] = subOperation,
            [FORM_PORT_CLIENT_OPERATE_SUB_CODE_METHOD] = (byte)method,
            [FORM_PORT_CLIENT_VERIFY] = ResourceManager.Instance.UserData is { } user
                ? ObjectJson.Write(new NetEntity.Verify { userId = user.userId })
                : "",
        });

        if (peer == null)
            WaitForConnection();
    }

    protected override void Destroyed() => DisconnectServer();

    private static string Key(byte operation, int number) => string.Create(CultureInfo.InvariantCulture, $"{operation}-{number}");

    private void WaitForConnection() => connecting ??= After(Patience, () =>
    {
        connecting = null;
        Dispatch();
    });

    private void Dispatch()
    {
        while (requests.TryDequeue(out var request))
        {
            byte operation = (byte)request[FORM_PORT_CLIENT_OPERATE_CODE];
            int number = (int)request[FORM_PORT_CLIENT_OPERATE_EXTRA_CODE];
            if (peer is { IsConnected: true } && peer.Send(operation, request))
                After(Patience, () => Fail(operation, number, NetEntity.NetResultEnum.Error_Net_Timeout));
            else
                Fail(operation, number, NetEntity.NetResultEnum.Error_Net);
        }
    }

    private void Fail(byte operation, int number, NetEntity.NetResultEnum reason) =>
        Deliver(operation, number, new NetEntity.NetResult { result = reason, message = NetEntity.NET_ERROR_DESCRIPTION[reason] });

    private void Deliver(byte operation, int number, NetEntity.NetResult result)
    {
        if (waiting.Remove(Key(operation, number), out var callback))
            callback(result);
    }
}
