using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>What the screens of the guild match show of its theme and rewards.</summary>
internal static class MatchTheme
{
    private const int Themes = 5;

    private static readonly string[] ways =
    [
        "在糖豆罐旁边消除，糖豆就会跳出来", "在草莓旁边消除，就能摘下草莓", "在百香果旁边消除，敲开就收下一个",
        "在西瓜旁边消除，敲裂就收下一个", "用餐刀、爆米花桶和小蜜蜂收走棉花糖",
    ];

    /// <summary>How the board's things of a theme are gathered; empty for an unknown theme.</summary>
    public static string WayToGather(int theme) => ways.ElementAtOrDefault(theme - 1) ?? "";

    public static Picture? IconOf(int theme) =>
        theme is >= 1 and <= Themes ? Rule.LoadGoodsIcon(GoodsBigType.Money, $"{GuildMatchProxy.MoneyOf(theme):D}") : null;

    /// <summary>Of the children with a name and a number, shows the one with this number.</summary>
    public static void ShowOnly(SceneObject parent, string name, int shown, int count = Themes)
    {
        for (int number = 1; number <= count; number++)
            parent.Need($"{name}{number}").ActiveSelf = number == shown;
    }

    public static List<RewardViewInfo> RewardsOf(GuildMatchProxy match, int rank)
    {
        List<BigRewardOutput> rewards =
            [.. ThisFunction.SplitVerticalLine(match.GetRankAwdByIdx(rank)).Select(BigRewardOutput.Parse).Where(IsGoods)];
        if (rewards.Count == 0)
            Engine.Log.Warn("奖励为空");

        return [.. rewards.Select(reward => new RewardViewInfo { type = reward.type, id = reward.id, count = reward.num })];
    }

    private static bool IsGoods(BigRewardOutput reward) =>
        ProxyCollection.typeDic.TryGetValue(reward.type, out var goods) && goods.Any(row => row.id == reward.id);
}
