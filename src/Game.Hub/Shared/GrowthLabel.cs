using KVX.Rule;

namespace Davo3VScene;

/// <summary>What is said of dishes, clerks and guests that have grown as far as the shop's level allows.</summary>
internal static class GrowthLabel
{
    /// <summary>Why somebody who has the shop's level grows no further.</summary>
    public const string PastShop = "不能超过咖啡厅等级";

    public static bool MayGrow(int level) => level < ShopUnlock.Level;

    /// <summary>The words on the button that raises a dish or a clerk.</summary>
    /// <param name="usual">The words while the shop allows it.</param>
    public static string Of(int level, string usual) => MayGrow(level) ? usual
        : ShopUnlock.IsTop(level) ? "已满级"
        : $"店铺{level + 1}级后";
}
