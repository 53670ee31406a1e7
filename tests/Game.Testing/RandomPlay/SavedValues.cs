using System.Collections.Immutable;
using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Game.Testing;

/// <summary>Compares the saves of two moments value by value. What the cafe and the clock change by themselves doesn't count.</summary>
public static partial class SavedValues
{
    private static readonly ConditionalWeakTable<byte[], Dictionary<string, string>> known = [];

    public static List<SavedChange> Compare(
        ImmutableSortedDictionary<string, byte[]> before, ImmutableSortedDictionary<string, byte[]> after)
    {
        var changes = new List<SavedChange>();
        foreach (string file in before.Keys.Union(after.Keys).Where(IsSave))
        {
            byte[]? old = before.GetValueOrDefault(file), now = after.GetValueOrDefault(file);
            if (old == now)
                continue;

            var was = Of(old);
            var values = Of(now);
            changes.AddRange(was.Keys.Union(values.Keys)
                .Select(path => new SavedChange(file + path, was.GetValueOrDefault(path, ""), values.GetValueOrDefault(path, "")))
                .Where(change => change.Old != change.New && !Unasked().IsMatch(change.Path) && !IsTime(change.New)));
        }

        return changes;
    }

    /// <summary>
    /// Guests and cats, the yard's harvest, the orders for takeouts, runs in kitchens, statistics, offers, and what was only seen.
    /// </summary>
    [GeneratedRegex("""
        ^data/(MoneyFrom|MoneyConsumeRecord|focustime3D|incomeData|cat_feed|ownedFishing|ownedPlant)\.
        |^data/(Reddot|rbm_gift|davo3v|gameTemp|ad_local|cooking)\.
        |^GameData/(bag/customer|GuideArchiveData)\.|countList|hasInteract|interactId|historyMoney|totalHeart|record_number|PK_data
        |^GameData/PlayerData\.json\.power\b|ownedTakeout\.json\.(goodsList|refresh)|activityGiftLimits|[tT]ime|isNew
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Unasked();

    private static bool IsSave(string file) =>
        file.StartsWith("data/", StringComparison.Ordinal) || file.StartsWith("GameData/", StringComparison.Ordinal);

    private static bool IsTime(string value) =>
        long.TryParse(value.Trim('"'), out long number) && number is > 1_500_000_000 and < 5_000_000_000;

    /// <summary>The values of a save by their place there, such as `.bag.ownedGoods[3].count`.</summary>
    public static IReadOnlyDictionary<string, string> Of(byte[]? file)
    {
        return file == null ? new Dictionary<string, string>() : known.GetValue(file, Read);

        static Dictionary<string, string> Read(byte[] bytes)
        {
            var values = new Dictionary<string, string>();
            Add(JsonNode.Parse(bytes), "", values);
            return values;
        }
    }

    private static void Add(JsonNode? node, string path, Dictionary<string, string> values)
    {
        switch (node)
        {
            case JsonObject record:
                foreach (var (name, value) in record)
                    Add(value, $"{path}.{name}", values);
                break;
            case JsonArray list:
                foreach (var (index, item) in list.Index())
                    Add(item, $"{path}[{(item as JsonObject)?["id"] ?? index}]", values);
                break;
            case JsonValue value:
                values[path] = value.ToJsonString();
                break;
        }
    }
}

/// <summary>A value of a save that has changed, by its file and its place there.</summary>
public sealed record SavedChange(string Path, string Old, string New)
{
    public override string ToString() => $"{Path} {Old} > {New}";
}
