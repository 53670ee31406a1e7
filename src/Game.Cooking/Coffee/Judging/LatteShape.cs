using Engine;
using SkiaSharp;

namespace CookingScene.Coffee;

/// <summary>
/// Compares latte art with its pattern as an eye does: is there foam where it belongs, is its outline right, do the lines of sauce run
/// where they should? A drawing that sits a little aside, or is a little larger or smaller, is as good as any.
/// </summary>
/// <param name="Likeness">1 is alike. Drawings by a careful hand stay above 0.75, scribbles below 0.66.</param>
/// <param name="Advice">What to do better.</param>
public sealed record LatteShape(float Likeness, string Advice)
{
    /// <summary>Pixels by which foam may be off.</summary>
    private const int FoamReach = 3;

    /// <summary>Pixels by which outlines and lines may be off. A hand that copies by eye needs more room here.</summary>
    private const int LineReach = 5;

    /// <summary>A drawing of this share of the pattern's size, or larger by as much, is judged as if it had the right one.</summary>
    private const float SmallestAlike = 0.85f;

    /// <summary>Pixels by which one colour may sit aside of the others, and how much larger or smaller it may be.</summary>
    private const float ColourAside = 4;
    private const float ColourLarger = 1.1f;

    private const float ClearlySmaller = 0.8f;
    private const float ClearlyLarger = 1.25f;
    private const int ClearlyAside = 10;

    /// <summary>How much more foam lies there when the dots or lines have the right places, and are too thick.</summary>
    private const float ClearlyThicker = 1.25f;

    /// <summary>
    /// Pixels around the foam and the lines of a pattern in which something else has to show, and by which that may be off. The seam of
    /// the lines is wide, so that a line that is drawn too thick still counts.
    /// </summary>
    private static readonly (int Width, int Reach) foamSeam = (3, 2);
    private static readonly (int Width, int Reach) lineSeam = (7, 1);

    private static readonly (string Name, Func<SKColor, bool> Is)[] sauces =
        [("巧克力", SimilarPicture.isChocolate), ("焦糖", SimilarPicture.isCaramel)];

    public static LatteShape Compare(Texture pattern, Texture drawing)
    {
        var wanted = ArtMask.Of(pattern, IsArt);
        var made = ArtMask.Of(drawing, IsArt);
        if (made.Count == 0)
            return new(0, "杯子里还没有图案呢");

        float size = wanted.Spread / made.Spread;
        float correction = Math.Clamp(size, SmallestAlike, 1 / SmallestAlike);

        var faults = new List<LatteShape> { Judge(SimilarPicture.isMilk, Foam) };
        foreach (var (name, isSauce) in sauces)
            faults.Add(Judge(isSauce, (lines, drawn) => Lines(name, lines, drawn)));

        var worst = faults.MinBy(fault => fault.Likeness)!;

        // A missing sauce comes first, then the proportions of the whole.
        return worst.Likeness == 0 ? worst
            : size > 1 / ClearlySmaller ? worst with { Advice = "图案画得太小了，再大一点" }
            : size < 1 / ClearlyLarger ? worst with { Advice = "图案画得太大了，再小一点" }
            : (wanted.Middle - made.Middle).Length() > ClearlyAside ? worst with { Advice = "图案画偏了，画在杯子中间吧" }
            : worst;

        // A colour may sit aside of the others. Its middle tells how far, unless some of its parts are too small or too thick.
        LatteShape Judge(Func<SKColor, bool> isColour, Func<ArtMask, ArtMask, LatteShape> compare)
        {
            var goal = ArtMask.Of(pattern, isColour);
            var drawn = ArtMask.Of(drawing, isColour).Laid(made.Middle, wanted.Middle, correction);
            var asDrawn = compare(goal, drawn);
            var nudged = compare(goal, Nudge(drawn, goal));
            return nudged.Likeness > asDrawn.Likeness ? nudged : asDrawn;
        }
    }

    private static bool IsArt(SKColor colour) => SimilarPicture.isMilk(colour) || sauces.Any(sauce => sauce.Is(colour));

    /// <summary>Brings a colour of the drawing to its place in the pattern, if it is nearly there.</summary>
    private static ArtMask Nudge(ArtMask made, ArtMask wanted)
    {
        if (made.Count == 0 || wanted.Count == 0)
            return made;

        var way = wanted.Middle - made.Middle;
        way *= MathF.Min(1, ColourAside / way.Length());
        return made.Laid(made.Middle, made.Middle + way, Math.Clamp(wanted.Spread / made.Spread, 1 / ColourLarger, ColourLarger));
    }

    private static LatteShape Foam(ArtMask wanted, ArtMask made)
    {
        if (made.Count == 0)
            return new(wanted.Count == 0 ? 1 : 0, "还缺奶泡");

        float covered = wanted.ShareNear(made, FoamReach);
        float clean = Clean(wanted, made, FoamReach, foamSeam);
        float outline = Both(wanted.Rim(), made.Rim(), LineReach);
        string advice = wanted.Spread * ClearlySmaller > made.Spread ? "奶泡太小了，再大一点"
            : wanted.Spread * ClearlyLarger < made.Spread ? "奶泡太大了，再小一点"
            : wanted.Count * ClearlyThicker < made.Count ? "奶泡点得太粗了，把滑块往左移一点"
            : MathF.Min(covered, clean) > outline ? "奶泡的轮廓不太对，照着图案的边慢慢画"
            : covered < clean ? "奶泡太少了，图案还没有填满"
            : "奶泡太多了，画到图案外面去了";
        return new(MathF.Min(covered * clean, outline), advice);
    }

    private static LatteShape Lines(string sauce, ArtMask wanted, ArtMask made)
    {
        if (wanted.Count == 0)
            return made.Count == 0 ? new(1, "") : new(0, $"这个图案不用{sauce}");
        if (made.Count == 0)
            return new(0, $"还缺{sauce}");

        float likeness = wanted.ShareNear(made, LineReach) * Clean(wanted, made, LineReach, lineSeam);
        return new(likeness, $"{sauce}的位置不太对，再看看图案");
    }

    /// <summary>How little of the colour lies where it doesn't belong: far from the pattern's, or in the gaps beside it.</summary>
    private static float Clean(ArtMask wanted, ArtMask made, int reach, (int Width, int Reach) seam) =>
        made.ShareNear(wanted, reach) * wanted.Gaps(seam.Width).ShareNear(made.Bare(), seam.Reach);

    private static float Both(ArtMask wanted, ArtMask made, int reach) => wanted.ShareNear(made, reach) * made.ShareNear(wanted, reach);
}
