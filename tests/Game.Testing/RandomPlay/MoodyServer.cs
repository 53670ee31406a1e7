using System.Net;
using System.Text.Json.Nodes;
using Engine;
using KVX;

namespace Game.Testing;

public enum ServerMood { Well, Silent, Confused }

/// <summary>Stands before the local server and spoils some of its answers: none, a failure, an empty record, or one with holes.</summary>
public sealed class MoodyServer(HttpMessageHandler server, int seed) : DelegatingHandler(server)
{
    private readonly Random random = new(seed);

    public ServerMood Mood { get; set; }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        if (Mood == ServerMood.Well) return await base.SendAsync(request, stop);
        int mood = Mood == ServerMood.Silent ? 0 : random.Next(8);
        if (mood == 0) throw new HttpRequestException("No answer");
        if (mood == 1) return new(HttpStatusCode.InternalServerError) { Content = new StringContent("ERR:SIGN") };
        var response = await base.SendAsync(request, stop);
        if (mood > 4) return response;
        string text = await response.Content.ReadAsStringAsync(stop);
        if (!text.StartsWith('{') || ObjectJson.Read<PostResponse>(text) is not { DataString: not null } envelope) return response;
        string plain = Common.Radozu64Decode(envelope.DataString)!;
        string answer = mood switch
        {
            2 => "{}",
            3 => "[7]",
            // Some pages answer with a plain word.
            _ => plain.StartsWith('{') || plain.StartsWith('[') ? Pierce(JsonNode.Parse(plain))?.ToJsonString() ?? "null" : "null",
        };
        envelope.DataString = Common.Radozu64Encode(answer)!;
        envelope.Sign = NetSettings.Current.SignReply(envelope.DataString, envelope.Timestamp!);
        response.Content = new StringContent(ObjectJson.Write(envelope));
        return response;
    }

    private JsonNode? Pierce(JsonNode? tree)
    {
        if (random.Next(8) == 0) return tree switch { JsonArray => new JsonArray(), JsonObject => new JsonObject(), _ => null };
        return tree switch
        {
            JsonArray list => new JsonArray([.. list.Select(item => Pierce(item?.DeepClone()))]),
            JsonObject record => new JsonObject(record.Select(pair => KeyValuePair.Create(pair.Key, Pierce(pair.Value?.DeepClone())))),
            _ => tree?.DeepClone(),
        };
    }
}
