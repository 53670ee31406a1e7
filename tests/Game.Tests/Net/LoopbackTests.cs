/*
 * Sends requests of HttpUtil through real sockets to a small server on the same machine. Serve
 * takes one connection and writes a given answer, while Ask starts a request and ticks the world
 * until it is over. The server runs beside the test thread, but the callback has to arrive on the
 * thread that ticks.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using KVX;

namespace Game.Tests.Net;

/// <summary>The way through real sockets, to a server that behaves well or badly.</summary>
public sealed class LoopbackTests : IDisposable
{
    private readonly SocketsHttpHandler sockets = new();
    /// <summary>
    /// Port 0 lets the system pick a free port, which Url can read once the listener has started.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly NetStage stage;

    public LoopbackTests()
    {
        stage = new NetStage(sockets);
        listener.Start();
    }

    private string Url => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";

    public void Dispose()
    {
        listener.Stop();
        sockets.Dispose();
        stage.Dispose();
    }

    [Fact]
    public void An_answer_comes_on_the_main_thread()
    {
        string body = NetStage.Signed("\"喵\"");
        _ = Serve($"HTTP/1.1 200 OK\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}\r\n\r\n{body}");

        Assert.Equal("喵", Ask());
    }

    /// <summary>
    /// One answer promises 900 bytes and closes early, one isn't HTTP, and one closes without a
    /// word; all end as the same missing response.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 900\r\n\r\n{\"Timest")]
    [InlineData("miau")]
    [InlineData("")]
    public void A_torn_answer_is_none(string answer)
    {
        _ = Serve(answer);

        Assert.Equal("""{"ERR":"400" , "MSG":"No response"}""", Ask());
    }

    [Fact]
    public void A_refused_connection_ends_the_request()
    {
        // Read before Stop, because a stopped listener no longer tells the port it was given.
        string url = Url;
        listener.Stop();

        Assert.Equal("""{"ERR":"400" , "MSG":"No response"}""", Ask(url));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 900\r\n\r\n{")]
    public void A_server_that_keeps_silent_is_left_after_a_while(string? beginning)
    {
        NetSettings.Current.TimeoutSeconds = .2f;
        // The connection stays open, so nothing but the short time limit can end the request, also
        // when headers have already come.
        _ = Serve(beginning, thenClose: false);

        Assert.Equal("""{"ERR":"400" , "MSG":"No response"}""", Ask());
    }

    private string? Ask(string? url = null)
    {
        int main = Environment.CurrentManagedThreadId;
        string? text = null;
        int thread = 0;
        using var log = Log.Capture();
        var request = HttpUtil.ZadiduZido(url ?? Url, "{}", Hear, Hear);
        Assert.False(request.IsOver);
        SpinWait.SpinUntil(() =>
        {
            stage.World.Tick();
            return request.IsOver;
        }, TimeSpan.FromMinutes(1));
        // The variable starts at 0, so this also fails if no callback came within the minute.
        Assert.Equal(main, thread);
        return text;

        void Hear(string? message)
        {
            text = message;
            thread = Environment.CurrentManagedThreadId;
        }
    }

    private async Task Serve(string? answer, bool thenClose = true)
    {
        var client = await listener.AcceptTcpClientAsync();
        var stream = client.GetStream();
        // Waits for at least one byte of the request, so that the answer doesn't precede the
        // question.
        await stream.ReadAtLeastAsync(new byte[4096], 1);
        await stream.WriteAsync(Encoding.UTF8.GetBytes(answer ?? ""));

        if (thenClose)
        {
            client.Close();
        }
    }
}
