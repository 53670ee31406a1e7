using System.Globalization;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Game.Testing;

/// <summary>
/// Changes what an answer says about people and things, and leaves it a whole record: names with marks in them, portraits that aren't
/// there, ids that no table has, and amounts from less than nothing to far too much.
/// </summary>
public sealed partial class OddPeople(int seed)
{
    private const long FirstTime = 1_000_000_000;

    /// <summary>One of so many members is changed.</summary>
    private const int Rarity = 4;

    private static readonly string[] names =
        ["", "<color=#ff0000>红</color>", "<b>", "<size=200>大", "{0}", "a|b,c#d", "\n", "🐱🐱🐱🐱🐱🐱🐱🐱🐱🐱🐱🐱", "一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十"];

    private static readonly string[] portraits = ["", "0", "1,99", "5", "7,3", "https://nowhere.invalid/none.jpg", "photo/1/1-1.jpg", "x"];

    private static readonly string[] nameMembers = ["name", "nick", "title", "content", "motto", "text", "label"];
    private static readonly string[] portraitMembers = ["head", "img"];

    /// <summary>What the answers are about must fit together: the signatures, the times of a round, and accounts.</summary>
    private static readonly string[] kept =
        ["STE", "SIN", "SIGN", "sign", "catsign", "TIME", "UID", "record", "rtime", "number", "data_zip", "CODE", "ROOM", "types", "heard"];

    private readonly Random random = new(seed);

    public string Change(string answer) =>
        answer.StartsWith('{') || answer.StartsWith('[') ? Change("", JsonNode.Parse(answer))!.ToJsonString() : answer;

    private JsonNode? Change(string member, JsonNode? tree) => tree switch
    {
        JsonArray list => new JsonArray([.. list.Select(item => Change(member, item))]),
        JsonObject record => new JsonObject(record.Select(pair => KeyValuePair.Create(pair.Key, Change(pair.Key, pair.Value)))),
        JsonValue value when value.TryGetValue(out string? text) => ChangeText(member, text),
        JsonValue value when value.TryGetValue(out long number) && IsChanged(member) => ChangeNumber(number),
        _ => tree?.DeepClone(),
    };

    private bool IsChanged(string member) => !kept.Contains(member) && random.Next(Rarity) == 0;

    private string ChangeText(string member, string text)
    {
        // Some records carry others as a text.
        if (text.StartsWith("[{", StringComparison.Ordinal) || text.StartsWith("{\"", StringComparison.Ordinal))
            return Change(text);
        if (!IsChanged(member))
            return text;
        if (long.TryParse(text, CultureInfo.InvariantCulture, out long number))
            return $"{ChangeNumber(number)}";
        if (Holds(member, portraitMembers))
            return Pick(portraits);
        if (OfNumbers().IsMatch(text))
            return Number().Replace(text, one => random.Next(4) == 0 ? Pick(["0", "999", "100000"]) : one.Value);
        if (!Holds(member, nameMembers))
            return text;

        bool isEncoded = text.Length > 0 && text.All(char.IsAscii) && Common.Radozu64Decode(text) != text;
        return isEncoded ? Common.Radozu64Encode(Pick(names))! : Pick(names);
    }

    private long ChangeNumber(long number) => number >= FirstTime
        ? number + (random.Next(-3, 4) * 86400L)
        : Pick([0, -1, 1, 7, 100_000, Math.Min(number * 1000, int.MaxValue), int.MaxValue]);

    /// <summary>Things with their kinds, numbers or levels, such as "5,9,100#12,4,1".</summary>
    [GeneratedRegex(@"^[0-9]+(?:[,|#;][0-9]*)+$")]
    private static partial Regex OfNumbers();

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Number();

    private static bool Holds(string member, string[] words) =>
        Array.Exists(words, word => member.Contains(word, StringComparison.OrdinalIgnoreCase));

    private T Pick<T>(T[] choices) => choices[random.Next(choices.Length)];
}
