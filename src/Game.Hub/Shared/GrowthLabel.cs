using KVX.Rule;

namespace Davo3VScene;

/// <summary>The words on a button that raises a cat, a dish or a clerk. None of them passes the shop's level.</summary>
internal static class GrowthLabel
{
    public static bool MayGrow(int level) => level < ShopUnlock.Level;

    /// <param name="usual">The words while the shop allows it.</param>
    public static string Of(int level, string usual) => MayGrow(level) ? usual
        : ShopUnlock.IsTop(level) ? "已满级"
        : $"店铺{level + 1}级后";
}
