/*
 * Connects to a chat server on the loopback address and sends text to it. InitClient opens the
 * link and starts a thread in Listen, which fills the queue that Tick empties. SendIMMessage needs
 * such a link; without one, or when sending fails, GiveUp closes what is open and logs the reason.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;

namespace ChannelIF;

public sealed partial class IMClientManager
{
    private const int UsualPort = 11803;
    private const int PatienceMs = 2000;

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
            // Blocks the caller for at most 2000 ms; then the token cancels the attempt and the
            // catch below gives up.
            using var patience = new CancellationTokenSource(PatienceMs);
            link.ConnectAsync(IPAddress.Loopback, port, patience.Token).AsTask().GetAwaiter().GetResult();
        }
        catch (Exception failure) when (failure is SocketException or OperationCanceledException)
        {
            GiveUp("connect Time Out");
            return false;
        }

        Log.Info("Editor 登录聊天室连接成功 端口 " + port);
        // Captured before the thread starts, since Closed may have put a new queue into the field
        // by the time it runs.
        var inbox = heard;
        new Thread(() => Listen(link, inbox)) { IsBackground = true, Name = "Chat" }.Start();
        World.Platform.Workers.MainThread.Post(() =>
        {
            // The link may have been closed or replaced meanwhile; then its login is no longer
            // reported.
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

    [PublicAPI]
    private void GiveUp(string why)
    {
        Closed();
        Log.Info(why);
    }
}
