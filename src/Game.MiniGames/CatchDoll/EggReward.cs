using Gloabal;

namespace CatchDollScene;

public sealed record EggReward(GoodsBigType goodBigType, int id, int count, int PR)
{
    public static IEnumerable<EggReward> ParseAll(string? text) => (text ?? "").Split('#', StringSplitOptions.RemoveEmptyEntries)
        .Select(entry => Array.ConvertAll(entry.Split(','), int.Parse))
        .Select(parts => new EggReward((GoodsBigType)parts[0], parts[1], parts[2], parts[3]));
}
