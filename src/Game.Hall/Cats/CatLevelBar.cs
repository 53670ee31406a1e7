using Engine;
using static ClientDefine.Store;

namespace Review;

/// <summary>Shows a cat's level and how far it is from the next one, on a copy of "Prefabs/Yard/CatInfo/LevelBar".</summary>
public sealed class CatLevelBar : Component
{
    /// <summary>The part of the bar that is filled even when the cat has just reached its level.</summary>
    public float least { get; set; }

    public void Show(CatOwnedInfo cat)
    {
        var info = ClientDefineFunction.GetLevelInfo(cat);
        if (info.level is not { } level)
            return;

        Object.Write("level/Text", level.name);
        Object.Write("Text", info.isMaxLevel ? "MAX" : $"{info.leftExp}/{level.exp}");
        Object.Need<Image>("bar").FillAmount = info.isMaxLevel ? 1 : float.Lerp(least, 1, (float)info.leftExp / level.exp);
    }
}
