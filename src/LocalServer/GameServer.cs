using System.Globalization;
using System.Net;
using System.Text;
using Engine;
using KVX;

namespace LocalServer;

/// <summary>
/// Stands in for the game's server, inside the program: requests to the game's own hosts are answered here, and all others go on to
/// the network. It is as strict as a server out there would be.
/// </summary>
public sealed class GameServer : DelegatingHandler
{
    private const string Base = "/index.php/";

    private readonly Lock gate = new();
    private readonly HashSet<string> hosts;
    private readonly Back back;

    /// <summary>
    /// Their tables are read with the first request, beside the main thread, which has enough to do at the start.
    /// </summary>
    private readonly Features features;

    /// <param name="network">Takes the requests to other servers; without it there are none.</param>
    public GameServer(ContentIndex content, PlayerFiles files, IHostClock clock, HttpMessageHandler? network = null)
    {
        var settings = NetSettings.From(content);
        string[] addresses = [settings.FallbackHost, .. settings.Hosts.Where(pair => pair.Key != "V0").Select(pair => pair.Value)];
        hosts = [.. addresses.Where(address => address.Length > 0).Select(address => new Uri(address).Host)];
        back = new Back(settings, content, files, clock);
        features = new Features(back);

        if (network != null)
        {
            InnerHandler = network;
        }
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        if (!hosts.Contains(request.RequestUri!.Host))
        {
            return InnerHandler != null ? base.SendAsync(request, stop) : throw new HttpRequestException("There is no network");
        }

        return Task.FromResult(Answer(request));
    }

    protected override void Dispose(bool disposing)
    {
        lock (gate)
        {
            back.NoteTime();
            back.WriteWaiting();
        }

        base.Dispose(disposing);
    }

    /// <summary>Whatever comes gets an answer. What breaks one goes into the log, and harms no other.</summary>
    private HttpResponseMessage Answer(HttpRequestMessage request)
    {
        string path = request.RequestUri!.AbsolutePath;
        try
        {
            if (request.Method == HttpMethod.Get)
                return Fetch(path[1..]);

            bool isKnown = request.Method == HttpMethod.Post && path.StartsWith(Base, StringComparison.Ordinal);
            return isKnown ? Answer(path[Base.Length..], Form.Read(request.Content)) : Text(HttpStatusCode.NotFound, "");
        }
        catch (Exception fault)
        {
            Log.Error($"The local server has no answer to {path}", fault);
            return Text(HttpStatusCode.InternalServerError, "ERR:" + fault.GetType().Name);
        }
    }

    private HttpResponseMessage Answer(string page, Form form)
    {
        var answer = FindAnswer(page);
        if (answer is Func<Form, string?> takeForm)
            return Take(form, takeForm);

        string? data = form["jlink"];
        string? time = form["code"];
        bool isSigned = data != null && time != null && form["sign"] == back.Settings.SignRequest(data, time);
        return Text(HttpStatusCode.OK, isSigned ? Reply(answer as Func<Ask, object?>, new Ask(Common.Radozu64Decode(data)!)) : "ERR:SIGN");
    }

    private Delegate? FindAnswer(string page)
    {
        lock (gate)
        {
            return features.Find<Delegate>(book => book.Forms.GetValueOrDefault(page) ?? (Delegate?)book.Signed.GetValueOrDefault(page));
        }
    }

    private HttpResponseMessage Fetch(string path)
    {
        lock (gate)
        {
            string name = Uri.UnescapeDataString(path);
            byte[]? file = features.Find(book => book.Files.Select(find => find(name)).FirstOrDefault(found => found != null));
            return file == null ? Text(HttpStatusCode.NotFound, "") : new(HttpStatusCode.OK) { Content = new ByteArrayContent(file) };
        }
    }

    private HttpResponseMessage Take(Form form, Func<Form, string?> take)
    {
        lock (gate)
        {
            return take(form) is { } reply ? Text(HttpStatusCode.OK, reply) : Text(HttpStatusCode.BadRequest, "");
        }
    }

    /// <summary>The sealed answer to a request; an empty record for an unknown one.</summary>
    private string Reply(Func<Ask, object?>? find, Ask ask)
    {
        lock (gate)
        {
            back.WriteWaiting();
            object? answer = find?.Invoke(ask);
            return Seal(answer as string ?? (answer == null ? "{}" : ObjectJson.Write(answer)));
        }
    }

    private string Seal(string answer)
    {
        string data = Common.Radozu64Encode(answer)!;
        string time = back.Now.ToString(CultureInfo.InvariantCulture);
        return ObjectJson.Write(new PostResponse { Timestamp = time, DataString = data, Sign = back.Settings.SignReply(data, time) });
    }

    private static HttpResponseMessage Text(HttpStatusCode status, string text) =>
        new(status) { Content = new StringContent(text, Encoding.UTF8) };
}
