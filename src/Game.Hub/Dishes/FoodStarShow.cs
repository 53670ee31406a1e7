using Engine;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>Celebrates a dish's new star: the picture glows, a beam rises, and the numbers count up one after another.</summary>
internal static class FoodStarShow
{
    private const float NextNumberAfter = 0.4f;

    private static readonly SKColor counting = new(242, 56, 56);
    private static readonly SKColor tagColour = DishWidgets.valueColour;
    private static readonly SKColor priceColour = new(128, 107, 107);

    public static void Play(FoodDetailUIForm form, FoodDetailViewData before, FoodDetailViewData after)
    {
        var top = form.topPanel;
        top.Need<Image>("foodPanel/glow").Picture = after.img;
        top.Get<Timeline>()!.Replay();
        top.Need<Particles>("up/撒").Play();
        top.Need<Particles>("up/星").Play();

        foreach (var (i, tag) in after.tagList.Take(DishWidgets.TagRows).Index())
        {
            DishWidgets.AddAnimation(form.TagRow(i).Need<Text>("progressBg/Text"),
                before.tagList.ElementAtOrDefault(i)?.currentValueStr ?? 0, tag.currentValueStr, i * NextNumberAfter, counting, tagColour);
        }

        DishWidgets.AddAnimation(form.Price, before.price, after.price, NextNumberAfter, counting, priceColour, isMoney: true);

        if (top.Find($"starPanel/item{after.star - 1}") is { } slot)
            form.World.Templates.Make("animation/餐品升级/star", slot);
    }
}
