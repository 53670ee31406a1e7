using System.Collections;
using Dialog3D;
using Engine;
using KVX.Rule;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>The dish in its upgrade dialog. When the same dish is shown again, its bar and numbers run on from what they were.</summary>
internal sealed class FoodGrowthView(SceneObject panel)
{
    private const float PriceAfter = 0.8f;
    private const float NextTagAfter = 0.25f;

    private static readonly SKColor counting = new(255, 84, 84);
    private static readonly SKColor priceColour = new(196, 85, 42);
    private static readonly SKColor tagColour = new(130, 105, 92);

    private readonly SceneObject bar = panel.Need("progress/progressBg/Viewport/bar");
    private readonly Text progress = panel.Need<Text>("progress/Text");
    private FoodUpgradeViewData? shown;

    public void Show(FoodUpgradeViewData dish)
    {
        var before = shown?.id == dish.id ? shown : null;
        shown = dish;
        if (before == null)
            DishWidgets.EndCheers(panel);

        panel.Need<Text>("titleBg/name").Text = dish.name;
        panel.Need<Image>("foodPanel/img").Picture = panel.Need<Image>("foodPanel/高光").Picture = dish.img;
        panel.Need<Image>("foodPanel/level").ShowQuality(dish.rarityLevel);
        panel.Need<Text>("progress/level/Text").Text = dish.levelName;
        progress.StopRoutines();
        progress.Run(RunBar(before, dish));
        ShowNumbers(before?.level < dish.level ? before : null, dish);
    }

    public void ShowPreview(FoodUpgradeViewData dish)
    {
        bool adds = dish.addLikable > 0;
        float fill = adds ? DishWidgets.FillOf(dish.likable + dish.addLikable, dish.likableMax) : 0;
        DishWidgets.Slide(panel.Need("progress/progressBg/Viewport/addbar"), fill);
        panel.Need<Text>("progress/AddExp").Text = adds ? $"经验+{dish.addLikable}" : "";
    }

    /// <param name="before">The dish before its level rose, or null.</param>
    private void ShowNumbers(FoodUpgradeViewData? before, FoodUpgradeViewData dish)
    {
        var price = panel.Need<Text>("foodPanel/price");
        DishWidgets.Write(price, MoneyCostOutput.ToText(dish.priceStr), priceColour);

        foreach (var (i, tag) in dish.tagList.Take(DishWidgets.TagRows).Index())
        {
            var row = panel.Need($"tagsPanel/tagPanel{i + 1}");
            var value = row.Need<Text>("Text");
            row.Need<Text>("lbl").Text = tag.tagName;
            row.Need("bg/mainTag").ActiveSelf = tag.isMain == 1;
            DishWidgets.Write(value, $"{tag.currentValueStr}", tagColour);
            if (before == null)
                continue;

            DishWidgets.AddAnimation(value, before.tagList[i].currentValueStr, tag.currentValueStr, i * NextTagAfter, counting, tagColour);
        }

        if (before == null)
            return;

        DishWidgets.AddAnimation(price, before.priceStr, dish.priceStr, PriceAfter, counting, priceColour, isMoney: true);
        panel.Get<Timeline>()!.Replay();
    }

    /// <summary>Moves the bar to the dish's experience. On a new level it first runs to its end, and then on from the start.</summary>
    private IEnumerator RunBar(FoodUpgradeViewData? before, FoodUpgradeViewData dish)
    {
        float fill = DishWidgets.FillOf(dish.likable, dish.likableMax);
        for (int i = 1; before != null && i < DishWidgets.Steps; i++)
        {
            float share = (float)i / DishWidgets.Steps;
            float goal = before.level < dish.level ? fill + 1 : fill;
            float at = float.Lerp(DishWidgets.FillOf(before.likable, before.likableMax), goal, share);
            DishWidgets.Slide(bar, at > 1 ? at - 1 : at);
            progress.Text = DishWidgets.ProgressText((int)float.Lerp(before.likable, dish.likable, share), dish.likableMax);
            yield return null;
        }

        DishWidgets.Slide(bar, fill);
        progress.Text = DishWidgets.ProgressText(dish.likable, dish.likableMax);
    }
}
