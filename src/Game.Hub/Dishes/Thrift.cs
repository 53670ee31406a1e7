using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>
/// What adds materials or snacks by itself is thrifty: it uses no large one where little is missing to the level of the shop, as the rest
/// of its experience would lie idle.
/// </summary>
internal static class Thrift
{
    /// <summary>So much idle experience isn't worth a question.</summary>
    private const int Trifle = 100;

    /// <summary>Whether most of the experience that something gives isn't needed.</summary>
    public static bool IsTooDear(int experience, int missing) => experience > 2 * missing && experience - missing > Trifle;

    /// <summary>Asks before something is used that gives far more than is needed.</summary>
    public static void Ask(string name, int experience, int missing, Action use)
    {
        string end = ShopUnlock.IsAtTop ? "满级" : "店铺等级";
        Base.PopupMessage($"离{end}只差{missing}经验\n「{name}」有{experience}，也用掉吗？", "先留着", "用掉", null, use, LossButton.Right);
    }
}
