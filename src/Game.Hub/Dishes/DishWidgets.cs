using System.Collections;
using Dialog3D;
using Engine;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>The moving parts that the detail and the upgrade of a dish share.</summary>
internal static class DishWidgets
{
    public const int TagRows = 4;
    public const int Steps = 30;

    /// <summary>The values that a player compares. Dark enough to be read on the slots behind them.</summary>
    public static readonly SKColor valueColour = new(181, 96, 44);

    private const float BarWidth = 680;

    /// <summary>How much of the bar is filled. It is full at the last level, where no more experience is needed.</summary>
    public static float FillOf(int experience, int needed) => needed > 0 ? Math.Min(1, (float)experience / needed) : 1;

    public static string ProgressText(int experience, int needed) => needed > 0 ? $"{Math.Min(experience, needed)}/{needed}" : "已满级";

    /// <summary>Moves a bar's picture so that the given share of it shows.</summary>
    public static void Slide(SceneObject bar, float fill) => bar.Rect!.Offset = bar.Rect.Offset with { X = (fill - 1) * BarWidth };

    /// <summary>Marks the main trait, not by its colour alone. The best cats and dishes have a crown in the same place.</summary>
    public static void MarkMain(SceneObject row, bool isMain, bool isBest)
    {
        row.Need("Max").ActiveSelf = isMain && isBest;
        row.Need("mainMark").ActiveSelf = isMain && !isBest;
    }

    /// <summary>Lets a number swell, count up and spring back. It takes the place of a count that still runs in the same text.</summary>
    public static void AddAnimation(Text text, long from, long to, float delay, SKColor start, SKColor end, bool isMoney = false)
    {
        text.StopRoutines();
        text.Text = Show(from);
        text.Run(Count());

        IEnumerator Count()
        {
            yield return Wait.Seconds(delay);
            text.Object.ScaleTo(1.4f, 0.2f).Ease(Ease.OutCubic);
            text.TintTo(start, 0.3f).Ease(Ease.InCubic);

            for (int i = 0; i < Steps; i++)
            {
                text.Text = Show(from + ((to - from) * i / Steps));
                yield return null;
            }

            text.Text = Show(to);
            text.Object.ScaleTo(1, 0.8f).Ease(Ease.OutElastic);
            text.TintTo(end, 0.5f).Ease(Ease.InCubic);
        }

        string Show(long number) => isMoney ? MoneyCostOutput.ToText(number) : $"{number}";
    }

    /// <summary>Writes a number at once, and ends a count that would write over it.</summary>
    public static void Write(Text text, string number, SKColor colour)
    {
        text.StopRoutines();
        text.Object.StopTweens();
        text.Text = number;
        text.Tint = colour;
        text.Object.LocalScale = System.Numerics.Vector3.One;
    }

    /// <summary>Ends the cheers for a new level, which would go on over the dish or cat that is shown next.</summary>
    public static void EndCheers(SceneObject panel)
    {
        var cheers = panel.Get<Timeline>()!;
        if (!cheers.IsPlaying)
            return;

        cheers.Pause();
        cheers.Time = cheers.Duration;
    }
}
