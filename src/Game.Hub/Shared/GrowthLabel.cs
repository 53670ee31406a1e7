using KVX.Rule;

namespace Davo3VScene;

/// <summary>The words on a button that raises a cat, a dish or a clerk. None of them passes the shop's level.</summary>
internal static class GrowthLabel
{
    /// <summary>Why somebody who has the shop's level grows no further, and what helps.</summary>
    public static string PastShop => "不能超过咖啡厅等级" + (ShopUnlock.IsAtTop ? "" : $"\n店铺升到{ShopUnlock.Level + 1}级，就能接着升");

    public static bool MayGrow(int level) => level < ShopUnlock.Level;

    /// <param name="usual">The words while the shop allows it.</param>
    public static string Of(int level, string usual) => MayGrow(level) ? usual
        : ShopUnlock.IsTop(level) ? "已满级"
        : $"店铺{level + 1}级后";
}
