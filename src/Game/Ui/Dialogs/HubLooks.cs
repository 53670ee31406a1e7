using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>Fills the looks that the dialogs of the hub share.</summary>
public static class HubLooks
{
    /// <summary>For "hub-progress"; without words of its own it tells both numbers.</summary>
    public static void ShowProgress(this SceneObject bar, long count, long goal, string? words = null)
    {
        bar.Need<Image>("Fill").FillAmount = goal > 0 ? Math.Clamp((float)count / goal, 0, 1) : 0;
        bar.Need<Text>("Text").Text = words ?? $"{count}/{goal}";
    }

    /// <summary>For "hub-goods".</summary>
    public static void ShowGoods(this SceneObject slot, GoodsBigType type, string id, long count)
    {
        slot.Need<Image>("img").Picture = Rule.LoadGoodsSpriteById(type, id);
        slot.Need<Text>("num").Text = "x" + MoneyCostOutput.ToText(count);
    }
}
