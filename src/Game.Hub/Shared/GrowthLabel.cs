using KVX.Rule;

namespace Davo3VScene;

/// <summary>The words on a button that raises a cat, a dish or a clerk. None of them passes the shop's level.</summary>
internal static class GrowthLabel
{
    /// <summary>Why somebody who has the shop's level grows no further.</summary>
    public const string PastShop = "不能超过咖啡厅等级";

    public static bool MayGrow(int level) => level < ShopUnlock.Level;

    /// <param name="usual">The words while the shop allows it.</param>
    public static string Of(int level, string usual) => MayGrow(level) ? usual
        : ShopUnlock.IsTop(level) ? "已满级"
        : $"店铺{level + 1}级后";
}
