using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>
/// What adds materials or snacks by itself is thrifty at the last level: where little is missing, it takes no large one without asking, as
/// the rest of its experience would be lost. Below that level the rest counts as soon as the shop has risen.
/// </summary>
internal static class Thrift
{
    /// <summary>So much lost experience isn't worth a question.</summary>
    private const int Trifle = 100;

    /// <summary>Whether most of the experience that something gives would be lost.</summary>
    public static bool IsTooDear(int experience, int missing) =>
        ShopUnlock.IsAtTop && experience > 2 * missing && experience - missing > Trifle;

    /// <summary>Asks before something is used that gives far more than is needed.</summary>
    public static void Ask(string name, int experience, int missing, Action use) =>
        Base.PopupMessage($"离满级只差{missing}经验\n「{name}」有{experience}，也用掉吗？", "先留着", "用掉", null, use, LossButton.Right);
}
