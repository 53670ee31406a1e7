using System.Net;
using System.Text.Json.Nodes;
using Engine;
using KVX;
using LocalServer;

namespace Game.Testing;

/// <summary>The local server, with some of its answers changed to those that only a server out there would give.</summary>
public sealed class EditedServer(HttpMessageHandler server) : DelegatingHandler(server)
{
    private static readonly ContentIndex content = GameContent.Index;

    private readonly Dictionary<string, string?> edits = [];

    public EditedServer() : this(new ManualClock())
    {
    }

    public EditedServer(ManualClock clock) : this(new GameServer(content, new MemoryPlayerFiles(), clock))
    {
    }

    /// <summary>Files by the end of their address.</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>Whole answers by the end of their address. They are signed as the server's own.</summary>
    public Dictionary<string, string> Replacements { get; } = [];

    public HashSet<string> Asked { get; } = [];

    /// <summary>Pages by the end of their address that take their time for ever.</summary>
    public HashSet<string> Silent { get; } = [];

    /// <param name="members">A record whose members replace those of the answer; without one the request gets no answer.</param>
    public void Edit(string page, string? members) => edits[page] = members;

    /// <summary>Lets the server answer by itself again.</summary>
    public void Forget(string page) => edits.Remove(page);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        string page = Path.GetFileNameWithoutExtension(request.RequestUri!.AbsolutePath);
        if (Silent.Contains(page))
            await Task.Delay(Timeout.Infinite, stop);
        if (Files.TryGetValue(page, out byte[]? file))
            return new(HttpStatusCode.OK) { Content = new ByteArrayContent(file) };

        var response = await base.SendAsync(request, stop);
        Asked.Add(page);
        if (Replacements.TryGetValue(page, out string? text))
            return Signed(response, text, "1");
        if (!edits.TryGetValue(page, out string? members))
            return response;

        var envelope = ObjectJson.Read<PostResponse>(await response.Content.ReadAsStringAsync(stop))!;
        var answer = JsonNode.Parse(Common.Radozu64Decode(envelope.DataString)!)!;
        foreach (var (name, value) in JsonNode.Parse(members ?? throw new HttpRequestException("No answer"))!.AsObject())
        {
            answer[name] = value?.DeepClone();
        }

        return Signed(response, answer.ToJsonString(), envelope.Timestamp!);
    }

    private static HttpResponseMessage Signed(HttpResponseMessage response, string answer, string time)
    {
        string data = Common.Radozu64Encode(answer)!;
        var envelope = new PostResponse { Timestamp = time, DataString = data, Sign = NetSettings.From(content).SignReply(data, time) };
        response.Content = new StringContent(ObjectJson.Write(envelope));
        return response;
    }
}
