using System.Globalization;
using Dialog3D;
using Gloabal;

namespace RareviZudiriMatchScene;

/// <summary>Reads prize texts: kind, id and count of each goods, joined by "#", such as "5,9,1000#12,3,1".</summary>
internal static class Prizes
{
    private const string Gold = "9";

    /// <summary>What this version's tables don't know is left out.</summary>
    /// <param name="shopLevel">Gold grows with the shop.</param>
    public static List<BigRewardOutput> Read(string? text, int shopLevel) =>
        [.. (text ?? "").Split('#', StringSplitOptions.RemoveEmptyEntries)
            .Select(item => ReadItem(item, shopLevel)).OfType<BigRewardOutput>().Where(Rule.CanBeGiven)];

    public static List<RewardViewInfo> ToView(List<BigRewardOutput> prizes) =>
        prizes.ConvertAll(prize => new RewardViewInfo { type = prize.type, id = prize.id, count = prize.num });

    private static BigRewardOutput? ReadItem(string item, int shopLevel)
    {
        if (item.Split(',') is not [var kind, var id, var amount]
            || !int.TryParse(kind, CultureInfo.InvariantCulture, out int type)
            || !long.TryParse(amount, CultureInfo.InvariantCulture, out long count))
            return null;

        if (type == (int)GoodsBigType.Money && id == Gold)
            count = (long)(count * MathF.Pow(1.3f, shopLevel));

        return new BigRewardOutput { type = (GoodsBigType)type, id = id, num = count };
    }
}
