using System.Globalization;
using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>What tasks give: reads reward texts, whose amounts can grow with the shop level and whose goods can be drawn.</summary>
public static partial class Task
{
    /// <summary>
    /// Entries joined by "#": kind,id[,amount]; or kind,(count[,id or first:last ...]),amount for goods to draw; or one of the numbers 1 to
    /// 5 for what a task gives beside goods. "5,2,34#1,(1,1011:1016),4" is 34 dried fish, and 4 of one of the materials from 1011 to 1016.
    /// </summary>
    public static List<BigRewardOutput> ParseRewards(string rewards) =>
        [.. ThisFunction.SplitTrim(rewards, '#').SelectMany(entry => ParseEntry(entry, rewards))];

    public static BigRewardOutput ParseReward(string reward)
    {
        var parsed = ParseReward(ThisFunction.SplitComma(reward));
        parsed.orgInfo = reward;
        return parsed;
    }

    public static BigRewardOutput ParseReward(string[] parts) => new()
    {
        type = (GoodsBigType)Cell.NumberAt(parts, 0),
        id = parts.ElementAtOrDefault(1) ?? "",
        num = parts.Length < 3 ? 1 : ParseAmount(parts[2]),
    };

    private static IEnumerable<BigRewardOutput> ParseEntry(string entry, string rewards) =>
        entry.Contains('(') ? Drawn(entry, rewards)
        : entry.Contains(',') ? [ParseReward(entry)]
        : Extra(entry);

    private static IEnumerable<BigRewardOutput> Extra(string token) => token switch
    {
        "1" => [NewExtra(TaskExtraRewardType.Power, 30, token)],
        "2" => [NewExtra(TaskExtraRewardType.GoldCoin, 999, token)],
        "3" => [NewExtra(TaskExtraRewardType.Heart, 999, token)],
        "4" => [NewExtra(TaskExtraRewardType.ShopProfit, 50, token)],
        "5" => Draw(2, ProxyCollection.GetDatas(GoodsBigType.FoodMaterial))
            .Select(row => new BigRewardOutput { type = GoodsBigType.FoodMaterial, id = row.id, num = 1, orgInfo = token }),
        _ => [],
    };

    private static BigRewardOutput NewExtra(TaskExtraRewardType type, long num, string token) =>
        new() { id = type.ToString("D"), num = num, orgInfo = token };

    private static IEnumerable<BigRewardOutput> Drawn(string entry, string rewards)
    {
        int open = entry.IndexOf('(', StringComparison.Ordinal), close = entry.LastIndexOf(')');
        var type = (GoodsBigType)Cell.Number(entry.Split(',')[0]);
        string[] options = ThisFunction.SplitComma(entry[(open + 1)..Math.Max(open + 1, close)]);
        long amount = ParseAmount(entry[(entry.LastIndexOf(',') + 1)..]);
        int count = Cell.NumberAt(options, 0);
        var ids = options.Length > 1
            ? Draw(count, options[1..]).Select(option => IdOf(type, option, rewards))
            : Draw(count, ProxyCollection.GetDatas(type)).Select(row => row.id);
        return ids.Where(id => id.Length > 0).Select(id => new BigRewardOutput { type = type, id = id, num = amount, orgInfo = rewards });
    }

    /// <summary>Reads an option: an id, or "first:last" for one of the rows between two ids.</summary>
    private static string IdOf(GoodsBigType type, string option, string rewards)
    {
        if (option.Split(':') is not [var first, var last])
            return option;

        var rows = ProxyCollection.GetDatas(type);
        int from = rows.FindIndex(row => row.id == first), to = rows.FindIndex(row => row.id == last);
        if (from < 0 || to < 0)
        {
            Engine.Log.Error($"'{rewards}' no id:{first} and {last}");
            return "";
        }

        return rows[Function.GetRandomNum(Math.Min(from, to), Math.Max(from, to))].id;
    }

    private static IEnumerable<T> Draw<T>(int count, IReadOnlyList<T> from) => from.Count == 0 ? []
        : Function.GetRandomNum(Math.Min(count, from.Count), 0, from.Count - 1).Select(index => from[index]);

    /// <summary>
    /// Reads a number, or label-rule-base[-factor] for an amount that grows with the shop level: "金-2-40-1.2" is 40 at level 0, and 1.2
    /// times as much with each level. Rule 1 has the factor 1.25. The label only tells a reader of the table what it is.
    /// </summary>
    private static long ParseAmount(string text)
    {
        string[] parts = text.Split('-', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < 2)
        {
            return text.Length == 0 ? 1
                : long.TryParse(text, CultureInfo.InvariantCulture, out long amount) ? amount
                : 0;
        }

        float factor = parts[1] switch
        {
            "1" => 1.25f,
            "2" when float.TryParse(parts.ElementAtOrDefault(3), CultureInfo.InvariantCulture, out float own) => own,
            _ => 0,
        };
        float amountNow = Cell.NumberAt(parts, 2) * MathF.Pow(factor, ShopUnlock.Level);
        return factor == 0 ? 0 : (long)MathF.Round(amountNow, MidpointRounding.AwayFromZero);
    }
}
