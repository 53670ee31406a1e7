using System.Net;
using System.Text.Json.Nodes;
using Engine;
using KVX;
using LocalServer;

namespace Game.Testing;

/// <summary>The local server, with some of its answers changed to those that only a server out there would give.</summary>
public sealed class EditedServer() : DelegatingHandler(new GameServer(Content, new MemoryPlayerFiles(), new ManualClock()))
{
    private static readonly ContentIndex Content = GameContent.Index;

    private readonly Dictionary<string, string?> edits = [];

    /// <summary>Files by the end of their address.</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <param name="members">A record whose members replace those of the answer; without one the request gets no answer.</param>
    public void Edit(string page, string? members) => edits[page] = members;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        string page = Path.GetFileNameWithoutExtension(request.RequestUri!.AbsolutePath);
        if (Files.TryGetValue(page, out byte[]? file)) return new(HttpStatusCode.OK) { Content = new ByteArrayContent(file) };
        var response = await base.SendAsync(request, stop);
        if (!edits.TryGetValue(page, out string? members)) return response;

        var envelope = ObjectJson.Read<PostResponse>(await response.Content.ReadAsStringAsync(stop))!;
        var answer = JsonNode.Parse(Common.Radozu64Decode(envelope.DataString)!)!;
        foreach (var (name, value) in JsonNode.Parse(members ?? throw new HttpRequestException("No answer"))!.AsObject())
        {
            answer[name] = value?.DeepClone();
        }
        envelope.DataString = Common.Radozu64Encode(answer.ToJsonString())!;
        envelope.Sign = NetSettings.From(Content).SignReply(envelope.DataString, envelope.Timestamp!);
        response.Content = new StringContent(ObjectJson.Write(envelope));
        return response;
    }
}
