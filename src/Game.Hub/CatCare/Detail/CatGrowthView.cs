using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>The name, level, tags and output of the cat in its detail dialog, and how they move when it is fed.</summary>
internal sealed class CatGrowthView(CatDetailUIForm form)
{
    public static readonly SKColor mainColor = new(230, 105, 76), normalColor = new(152, 104, 103);

    private const int BestRarity = 5;
    private const float NextTagAfter = 0.4f, OutputAfter = 0.5f, CountSeconds = 0.5f;

    private static readonly SKColor counting = new(242, 56, 56), valueColour = DishWidgets.valueColour;
    private static readonly (string Name, MoneyType Money)[] outputs =
        [("金币产出", MoneyType.Gold), ("爱心产出", MoneyType.Heart), ("小鱼干产出", MoneyType.SmallDriedFish)];

    private readonly SceneObject panel = form.topPanel;
    private readonly SceneObject bar = form.topPanel.Need("progress/progressBg/Viewport/bar");
    private readonly Text progress = form.topPanel.Need<Text>("progress/Text");
    private CatDetailViewData? shown;

    /// <summary>How many of the movements that block taps are still going on.</summary>
    private int busy;

    private Text Output => panel.Need<Text>("output/Panel/Text");

    /// <summary>Shows a cat's values. If the same cat was shown before, they move from the old values to the new ones.</summary>
    public void Show(CatDetailViewData cat)
    {
        var before = shown?.id == cat.id ? shown : null;
        shown = cat;
        if (before == null)
            DishWidgets.EndCheers(panel);

        panel.Need<Text>("titleBg/catName").Text = cat.name;
        panel.Need<Text>("titleBg/Text").Text = ProConst.DIC_CAT_RARITY_NAME.GetValueOrDefault(cat.rarityLevel, "");
        panel.Need<Image>("titleBg/level").ShowQuality(cat.rarityLevel);
        panel.Need<Text>("progress/level/Text").Text = cat.levelName;
        var (output, money) = outputs[Math.Clamp(cat.outputType, 1, outputs.Length) - 1];
        panel.Need<Image>("output/Panel/icon").Picture = Rule.LoadGoodsIcon(GoodsBigType.Money, $"{money:D}");
        panel.Need<Text>("output/Panel/lbl").Text = output;
        DishWidgets.Write(Output, cat.outputValue, valueColour);
        progress.StopRoutines();
        progress.Run(SetExp(before, cat));
        SetTag(cat);
        if (before?.level < cat.level)
            UpgradeAnimation(before, cat);
    }

    public void SetAddExp(CatDetailViewData cat)
    {
        bool adds = cat.addLikable > 0;
        float fill = adds ? DishWidgets.FillOf(cat.likable + cat.addLikable, cat.likableMax) : 0;
        DishWidgets.Slide(panel.Need("progress/progressBg/Viewport/addbar"), fill);
        var label = form.AddExp.Object;
        form.AddExp.Text = adds ? $"经验+{cat.addLikable}" : "";
        label.ScaleTo(1.5f, 0.3f).Ease(Ease.OutCubic).Then(() => label.ScaleTo(1, 0.8f).Ease(Ease.OutElastic));
    }

    private static float FillOf(CatDetailViewData cat) => cat.isOwned ? DishWidgets.FillOf(cat.likable, cat.likableMax) : 0;

    private IEnumerator SetExp(CatDetailViewData? before, CatDetailViewData cat)
    {
        if (before != null && FillOf(before) < FillOf(cat))
        {
            Block(CountSeconds);
            form.lz.Play();

            for (int i = 1; i < DishWidgets.Steps; i++)
            {
                float share = (float)i / DishWidgets.Steps;
                SetProgress(float.Lerp(FillOf(before), FillOf(cat), share));
                progress.Text = DishWidgets.ProgressText((int)float.Lerp(before.likable, cat.likable, share), cat.likableMax);
                yield return null;
            }
        }

        SetProgress(FillOf(cat));
        progress.Text = cat.isOwned ? DishWidgets.ProgressText(cat.likable, cat.likableMax) : "每家店都能上班";
    }

    private void SetProgress(float fill) => DishWidgets.Slide(bar, fill);

    private void SetTag(CatDetailViewData cat)
    {
        for (int i = 0; i < DishWidgets.TagRows; i++)
        {
            var row = TagRow(i);
            row.ActiveSelf = i < cat.tagList.Count;
            if (cat.tagList.ElementAtOrDefault(i) is not { } tag)
                continue;

            var label = row.Need<Text>("lbl");
            label.Text = tag.tagName;
            label.Tint = tag.isMain == 1 ? mainColor : normalColor;
            DishWidgets.Write(row.Need<Text>("progressBg/Text"), $"{tag.currentValue}", valueColour);
            DishWidgets.MarkMain(row, tag.isMain == 1, cat.rarityLevel == BestRarity);
        }
    }

    private void UpgradeAnimation(CatDetailViewData before, CatDetailViewData cat)
    {
        form.glow.Camera = form.picture.Camera;
        panel.Get<Timeline>()!.Replay();

        foreach (var (i, (from, to)) in before.tagList.Zip(cat.tagList).Take(DishWidgets.TagRows).Index())
        {
            if (to.islock == 0)
                continue;

            var value = TagRow(i).Need<Text>("progressBg/Text");
            DishWidgets.AddAnimation(value, from.currentValue, to.currentValue, i * NextTagAfter, counting, valueColour);
        }

        DishWidgets.AddAnimation(Output, long.Parse(before.outputValue), long.Parse(cat.outputValue), OutputAfter, counting, valueColour);
        Block(CountSeconds);
    }

    private SceneObject TagRow(int index) => panel.Need($"tagsPanel/tagPanel{index + 1}");

    /// <summary>Keeps the player from tapping for a while, as the values are still moving.</summary>
    private void Block(float seconds)
    {
        busy++;
        form.Mask.ActiveSelf = true;
        form.After(seconds, () =>
        {
            busy--;
            form.Mask.ActiveSelf = busy > 0;
        });
    }
}
