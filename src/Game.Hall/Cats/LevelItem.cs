using ClientDefine.Editor;
using Engine;
using QVFW;
using Review;
using SkiaSharp;

/// <summary>One of a cat's levels, with what that level gives.</summary>
public sealed class LevelItem : Component
{
    /// <summary>The first level that a cat earns. The list begins with it, so no line leads to it.</summary>
    internal const int FirstEarnedLevel = 2;

    private const string Pictures = "Sprites/Yard/CatInfo/";
    private const int HighestNumbered = 20;

    private static readonly SKColor ink = new(113, 104, 95);

    public void SetItemData(CatLevelSubData level, int current)
    {
        int number = Cell.Number(level.id);
        var (colour, alpha) = number <= current ? ("blue", (byte)255) : ("grey", (byte)128);
        var line = Object.Need<Image>("levelPanel/leftImg");
        line.Source = $"{Pictures}{colour}Line";
        line.Object.ActiveSelf = number != FirstEarnedLevel;
        Object.Need<Image>("levelPanel/middleImg").Source = $"{Pictures}{colour}Bg";
        Object.Write("levelPanel/middleImg/Text", number > HighestNumbered ? "MAX" : $"Lv.{level.id}");

        var (kind, amount) = level.popularAddedValue > 0 ? ("renqi", level.popularAddedValue)
            : level.star > 0 ? ("star", level.star)
            : ("jineng", level.baseSkillPower);
        var image = Object.Need<Image>("rewardPanel/Image");
        var text = Object.Need<Text>("rewardPanel/Text");
        Object.Need("rewardPanel").ActiveSelf = amount > 0;
        image.Source = Pictures + kind;
        image.Tint = SKColors.White.WithAlpha(alpha);
        text.Text = $"+{amount}";
        text.Tint = ink.WithAlpha(alpha);
    }
}
