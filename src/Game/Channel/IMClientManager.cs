using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;

namespace ChannelIF;

/// <summary>For trying the chat while it is worked on: plays the channel's part against a chat server on this machine.</summary>
public sealed class IMClientManager : QVFW.SingletonMono<IMClientManager>
{
    private const int UsualPort = 11803;
    private const int PatienceMs = 2000;
    private const int BufferSize = 102400;

    // Null stands for the end of the link. Each link has a queue of its own, so that an old one's end doesn't close the next.
    private ConcurrentQueue<string?> heard = new();
    private Socket? socket;

    public bool isConnected => socket != null;

    [PublicAPI]
    public void OnLoginButtonClicked() => InitClient(UsualPort);

    [PublicAPI]
    public void OnSendButtonClicked() => SendIMMessage(World.Find("Canvas/InputMessage")?.Get<InputField>()?.Text ?? "");

    [PublicAPI]
    public bool InitClient(int port)
    {
        Closed();
        var link = socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { SendTimeout = PatienceMs };
        try
        {
            using var patience = new CancellationTokenSource(PatienceMs);
            link.ConnectAsync(IPAddress.Loopback, port, patience.Token).AsTask().GetAwaiter().GetResult();
        }
        catch (Exception failure) when (failure is SocketException or OperationCanceledException)
        {
            GiveUp("connect Time Out");
            return false;
        }

        Log.Info("Editor 登录聊天室连接成功 端口 " + port);
        var inbox = heard;
        new Thread(() => Listen(link, inbox)) { IsBackground = true, Name = "Chat" }.Start();
        World.Platform.Workers.MainThread.Post(() =>
        {
            if (socket == link)
                RiroduZiduIF.Instance.OnRoomLoginResp("0");
        });
        return true;
    }

    [PublicAPI]
    public void SendIMMessage(string str)
    {
        if (socket == null)
        {
            GiveUp("send message error");
            return;
        }

        socket.Send(Encoding.UTF8.GetBytes(str), SocketFlags.None, out var outcome);
        if (outcome == SocketError.Success)
            Log.Info("send success");
        else
            GiveUp("Failed to SendMessage server.");
    }

    public void Closed()
    {
        if (socket == null)
            return;

        socket.Dispose();
        socket = null;
        heard = new();
        Log.Info("聊天室连接以断开");
    }

    protected override void Tick()
    {
        while (heard.TryDequeue(out string? text))
        {
            if (text == null)
                Closed();
            else
                RiroduZiduIF.Instance.OnRecieveMessageResp(text);
        }

        RiroduZiduIF.Instance.connected = isConnected ? 0 : -1;
    }

    protected override void Destroyed()
    {
        Closed();
        base.Destroyed();
    }

    private static void Listen(Socket link, ConcurrentQueue<string?> inbox)
    {
        byte[] bytes = new byte[BufferSize];
        char[] signs = new char[BufferSize + 1];
        var decoder = Encoding.UTF8.GetDecoder();
        try
        {
            while (link.Receive(bytes) is > 0 and var length)
            {
                // The decoder keeps the half of a sign until the rest comes.
                if (decoder.GetChars(bytes, 0, length, signs, 0) is > 0 and var count)
                    inbox.Enqueue(new string(signs, 0, count));
            }
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException)
        {
            // A broken link ends like one that was closed.
        }

        inbox.Enqueue(null);
    }

    private void GiveUp(string why)
    {
        Closed();
        Log.Info(why);
    }
}
