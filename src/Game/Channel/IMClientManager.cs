using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Text;

namespace ChannelIF;

/// <summary>For trying the chat while it is worked on: plays the channel's part against a chat server on this machine.</summary>
public sealed partial class IMClientManager : QVFW.SingletonMono<IMClientManager>
{
    private const int BufferSize = 102400;

    // Null stands for the end of the link. Each link has a queue of its own, so that an old one's end doesn't close the next.
    private ConcurrentQueue<string?> heard = new();
    private Socket? socket;

    public bool isConnected => socket != null;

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
}
