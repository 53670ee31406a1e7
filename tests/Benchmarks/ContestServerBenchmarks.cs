/*
 * Plays a year of the design contest against the game server in this process, then times single
 * requests to it. Play must come first: it uploads designs day by day, votes on the last days, and
 * picks the two designs that Result and Upload ask about. Requests that carry an object go through
 * Post, pictures and uploads through the two Send methods, and all of them end in the blocking
 * Send at the bottom. The clock is shared with the server, and the counter of designs with setup,
 * Picture and Upload.
 */
using BenchmarkDotNet.Attributes;
using Engine;
using KVX;
using LocalServer;
using SkiaSharp;

namespace Benchmarks;

/// <summary>The design contest's answers for a player who has taken part for a year: each in less than 20 ms.</summary>
public class ContestServerBenchmarks
{
    private const string Challenge = "index.php/index/Challenge//";
    private const int Player = 7;

    private readonly ManualClock clock = new();
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private HttpMessageInvoker server = null!;
    /// <summary>
    /// Paths are appended to this as they are, so it has to end with a slash.
    /// </summary>
    private string host = "";
    private int design;
    private JsonTree open = null!;
    private JsonTree judged = null!;

    [GlobalSetup]
    public void Play()
    {
        var content = ContentIndex.Locate();
        _ = new World(content, clock);
        host = NetSettings.From(content).FallbackHost;
        server = new HttpMessageInvoker(new GameServer(content, new DiskPlayerFiles(folder), clock));

        // The clock moves on after each day's uploads and votes, so the benchmarks run one day
        // after the last of them. Votes are cast on days 301 to 364, up to four batches a day.
        for (int day = 0; day < 365; day++, clock.Pass(86400))
        {
            foreach (var theme in ObjectJson.ReadTree(Themes())["STE"]!.Items)
                Send(theme["id"]!, theme["maketype"]!);

            // Older votes are forgotten.
            for (int batch = 0; day > 300 && batch < 4; batch++)
                VoteOnBatch(batch);
        }

        var designs = ObjectJson.ReadTree(Designs())["STE"]!.Items;
        // First throws if the year left no design of either type, so the setup fails before
        // anything is timed.
        open = designs.First(one => one["types"]!.AsInt() == 1);
        judged = designs.First(one => one["types"]!.AsInt() == 0);
    }

    [GlobalCleanup]
    public void End() => Directory.Delete(folder, true);

    [Benchmark]
    public string Themes() => Post("getImgLabel_formal.html", new { uid = Player, shoplevel = 50 });

    [Benchmark]
    public string Designs() => Post("getparts_formal.html", new { uid = Player });

    [Benchmark]
    public string Ballot() => Post("getvotes_formal.html", new { uid = Player, voteIdx = 3 });

    [Benchmark]
    public string Result() => Post("getpartResults_formal.html", new { uid = Player, roomid = judged["roomid"]!.AsText() });

    /// <summary>
    /// The counter goes up between its two uses: from 7 it asks for folder 3 and picture 1009, and
    /// leaves 8 behind.
    /// </summary>
    [Benchmark]
    public int Picture() => Send(new(HttpMethod.Get, $"{host}uploads/design/41000/{(design++ % 5) + 1}/{1001 + (design % 48)}.jpg")).Length;

    [Benchmark]
    public int Upload() => Send(open["labelid"]!, open["maketype"]!);

    private int Send(JsonTree theme, JsonTree kitchen)
    {
        var form = new NetForm();
        form.Add("uid", $"{Player}");
        form.Add("labelid", theme.AsText());
        form.Add("maketype", kitchen.AsText());
        form.AddFile("image", "img.jpg", Photo(design++));
        return Send(new(HttpMethod.Post, host + "index.php/index/Tovceshi/uploadnew_formal.html") { Content = form.ToBody() }).Length;
    }

    private static byte[] Photo(int number)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1080, 776));
        // Each number has its own colour over an opaque black, so successive uploads differ:
        // number 1 gives 0xff001eef.
        surface.Canvas.Clear(new SKColor((uint)(0xff000000 + (number * 7919))));
        using var photo = surface.Snapshot();
        return photo.Encode(SKEncodedImageFormat.Jpeg, 75).ToArray();
    }

    private void VoteOnBatch(int batch)
    {
        var shown = ObjectJson.ReadTree(Post("getvotes_formal.html", new { uid = Player, voteIdx = batch }))["STE"]!;
        if (shown.Kind != JsonKind.Object)
            return;

        // The pairs come as "12:15,18:20". The left one is sent as succesid and the right one as
        // failid, so the first of each pair wins.
        foreach (string pair in shown["team"]!.AsText().Split(','))
        {
            string[] ids = pair.Split(':');
            var vote = new
            {
                uid = Player,
                roomid = int.Parse(shown["roomid"]!.AsText()),
                succesid = int.Parse(ids[0]),
                failid = int.Parse(ids[1])
            };
            Post("updatevotes_formal.html", vote);
        }
    }

    private string Post(string page, object ask)
    {
        var form = new NetForm();
        foreach (var (name, value) in HttpUtil.PostParam(ObjectJson.Write(ask)))
            form.Add(name, $"{value}");

        byte[] answer = Send(new(HttpMethod.Post, host + Challenge + page) { Content = form.ToBody() });
        return HttpUtil.DecodeResponse(System.Text.Encoding.UTF8.GetString(answer))!;
    }

    private byte[] Send(HttpRequestMessage message)
    {
        using var answer = server.SendAsync(message, default).GetAwaiter().GetResult();
        return answer.Content.ReadAsByteArrayAsync().GetAwaiter().GetResult();
    }
}
