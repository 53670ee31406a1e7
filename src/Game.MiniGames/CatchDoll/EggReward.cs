using Gloabal;

namespace CatchDollScene;

/// <summary>
/// One of the things that an egg may hold. The table writes it as "5,1,30,20": kind, id, count and weight, joined by "#".
/// </summary>
/// <param name="PR">How often it comes, against the weights of the others.</param>
public sealed record EggReward(GoodsBigType goodBigType, int id, int count, int PR)
{
    public static IEnumerable<EggReward> ParseAll(string? text) => (text ?? "").Split('#', StringSplitOptions.RemoveEmptyEntries)
        .Select(entry => Array.ConvertAll(entry.Split(','), int.Parse))
        .Select(parts => new EggReward((GoodsBigType)parts[0], parts[1], parts[2], parts[3]));
}
