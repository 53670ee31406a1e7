using System.Net;
using System.Text.Json.Nodes;
using Engine;
using KVX;

namespace Game.Testing;

public enum ServerMood { Well, Silent, Confused, Odd, Forgetful, Late, Doubled }

/// <summary>
/// Stands before the local server and spoils its answers. A silent one gives none. A confused one gives none, a failure, an empty record
/// or one with holes. An odd one gives whole records about people whom nobody expected: see <see cref="OddPeople"/>. The others do all
/// that they are asked, but each second answer of theirs is lost or late, or belongs to a request that has arrived twice.
/// </summary>
public sealed class MoodyServer(HttpMessageHandler server, int seed) : DelegatingHandler(server)
{
    private readonly Random random = new(seed);
    private readonly OddPeople people = new(seed);

    public ServerMood Mood { get; set; }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        if (Mood == ServerMood.Well)
            return await base.SendAsync(request, stop);
        if (Mood == ServerMood.Odd)
            return await Change(await base.SendAsync(request, stop), plain => people.Change(plain), stop);
        if (Mood is ServerMood.Forgetful or ServerMood.Late or ServerMood.Doubled)
            return await Obey(request, stop);

        int mood = Mood == ServerMood.Silent ? 0 : random.Next(8);
        if (mood == 0)
            throw new HttpRequestException("No answer");
        if (mood == 1)
            return new(HttpStatusCode.InternalServerError) { Content = new StringContent("ERR:SIGN") };

        var response = await base.SendAsync(request, stop);
        if (mood > 4)
            return response;

        return await Change(response, plain => mood switch
        {
            2 => "{}",
            3 => "[7]",
            // Some pages answer with a plain word.
            _ => plain.StartsWith('{') || plain.StartsWith('[') ? Pierce(JsonNode.Parse(plain))?.ToJsonString() ?? "null" : "null",
        }, stop);
    }

    private async Task<HttpResponseMessage> Obey(HttpRequestMessage request, CancellationToken stop)
    {
        var answer = await base.SendAsync(request, stop);
        if (random.Next(2) == 0)
            return answer;
        if (Mood == ServerMood.Doubled)
            return await base.SendAsync(request, stop);
        if (Mood == ServerMood.Late && await Delay())
            return answer;

        throw new HttpRequestException("The answer is lost");
    }

    /// <summary>Lets some of the game's time pass.</summary>
    /// <returns>Whether the game has waited for so long.</returns>
    private async Task<bool> Delay()
    {
        double seconds = random.Next(2, 40);
        double patience = NetSettings.Current.TimeoutSeconds;
        var passed = new TaskCompletionSource();
        World.Current.Platform.Workers.MainThread.Post(passed.SetResult, Math.Min(seconds, patience));
        await passed.Task;
        return seconds < patience;
    }

    /// <summary>Signed again, as the game drops every other answer.</summary>
    private static async Task<HttpResponseMessage> Change(HttpResponseMessage response, Func<string, string> change, CancellationToken stop)
    {
        string text = await response.Content.ReadAsStringAsync(stop);
        if (!text.StartsWith('{') || ObjectJson.Read<PostResponse>(text) is not { DataString: not null } envelope)
            return response;

        envelope.DataString = Common.Radozu64Encode(change(Common.Radozu64Decode(envelope.DataString)!))!;
        envelope.Sign = NetSettings.Current.SignReply(envelope.DataString, envelope.Timestamp!);
        response.Content = new StringContent(ObjectJson.Write(envelope));
        return response;
    }

    private JsonNode? Pierce(JsonNode? tree)
    {
        if (random.Next(8) == 0)
            return tree switch { JsonArray => new JsonArray(), JsonObject => new JsonObject(), _ => null };

        return tree switch
        {
            JsonArray list => new JsonArray([.. list.Select(item => Pierce(item?.DeepClone()))]),
            JsonObject record => new JsonObject(record.Select(pair => KeyValuePair.Create(pair.Key, Pierce(pair.Value?.DeepClone())))),
            _ => tree?.DeepClone(),
        };
    }
}
