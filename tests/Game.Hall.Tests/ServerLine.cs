/*
 * Stands between the client and the server in hall tests. SendAsync first checks whether the line
 * is cut, then notes the page and its decoded payload in Asked, and only then decides who replies.
 * A page with an entry in Answers gets a signed reply built here; other requests go on to the
 * inner handler.
 */
using System.Net;
using System.Web;
using Engine;
using KVX;

namespace Game.Tests.Hall;

/// <summary>The line to the server: notes what was asked, can be cut, and can answer in the server's place.</summary>
internal sealed class ServerLine : DelegatingHandler
{
    public bool IsDown { get; set; }

    public List<(string Page, string Data)> Asked { get; } = [];

    public Dictionary<string, string> Answers { get; } = [];

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        // Returns before anything is noted, so a request made while the line is cut leaves no
        // trace in Asked.
        if (IsDown) return new(HttpStatusCode.InternalServerError) { Content = new StringContent("") };
        var form = HttpUtility.ParseQueryString(request.Content == null ? "" : await request.Content.ReadAsStringAsync(stop));
        Asked.Add((Path.GetFileNameWithoutExtension(request.RequestUri!.AbsolutePath), Common.Radozu64Decode(form["jlink"] ?? "") ?? ""));
        if (!Answers.TryGetValue(Asked[^1].Page, out string? answer)) return await base.SendAsync(request, stop);
        // The request's own code comes back as the timestamp and also goes into the signature, so
        // both must use the same value.
        string data = Common.Radozu64Encode(answer)!, time = form["code"]!;
        var reply = new PostResponse { Timestamp = time, DataString = data, Sign = NetSettings.From(GameContent.Index).SignReply(data, time) };
        return new(HttpStatusCode.OK) { Content = new StringContent(ObjectJson.Write(reply)) };
    }
}
