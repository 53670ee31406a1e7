/*
 * Runs a world whose requests never leave the process unless a real handler is passed in. The
 * constructor points the platform and the shared NetSettings at made-up hosts and words, then each
 * request is noted in Sent and handed to Answer for its reply. Signed wraps data as the server
 * would, with the NetSettings in force at that moment, so build the stage before calling it.
 */
using System.Net;
using System.Text;
using Engine;
using KVX;

namespace Game.Testing;

/// <summary>A world with a network that the test answers for.</summary>
public sealed class NetStage : IDisposable
{
    private readonly Network network;

    public NetStage(HttpMessageHandler? real = null)
    {
        network = new Network(this);
        // The same second as the default time of Signed, so by default a reply bears the time at
        // which the world starts.
        var clock = new ManualClock { Now = DateTimeOffset.FromUnixTimeSeconds(1_772_330_400) };
        var files = new MemoryPlayerFiles();
        Files = files;
        World = new World(clock: clock)
        {
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)))
            {
                Workers = new WorkerPool(run => run()),
                Network = real ?? network,
            },
        };
        NetSettings.Current = new NetSettings
        {
            Hosts = new() { ["V0"] = "1", ["R0"] = "http://zero/", ["R1"] = "http://one/" },
            FallbackHost = "http://spare/",
            RequestWords = ["mi", "ao"],
            ReplyWords = ["gu", "lu"],
            TimeWords = ["TICK", "TOCK"],
        };
    }

    public World World { get; }

    public MemoryPlayerFiles Files { get; }

    /// <summary>Address and form body of all that was sent.</summary>
    public List<(string Url, string Kind, string Body)> Sent { get; } = [];

    /// <summary>
    /// Gets the whole URL. The default is evaluated per request, so it signs with the settings of
    /// that moment.
    /// </summary>
    public Func<string, (int Status, string Body)> Answer { get; set; } = _ => (200, Signed("{}"));

    public static string Signed(string data, string time = "1772330400")
    {
        // The signature covers the encoded text together with the time, not the plain data, so
        // both must stand in the envelope exactly as they were signed.
        string code = Common.Radozu64Encode(data)!;
        return $$"""{"Timestamp":"{{time}}","DataString":"{{code}}","Sign":"{{NetSettings.Current.SignReply(code, time)}}"}""";
    }

    public void Dispose() => World.Dispose();

    private sealed class Network(NetStage stage) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            string url = request.RequestUri!.ToString();
            string body = request.Content == null ? "" : await request.Content.ReadAsStringAsync(stop);
            // Noted before Answer runs, so a request stays in the list even when Answer throws.
            stage.Sent.Add((url, request.Content?.Headers.ContentType?.MediaType ?? "", body));
            var (status, text) = stage.Answer(url);
            return new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent(text, Encoding.UTF8) };
        }
    }
}
