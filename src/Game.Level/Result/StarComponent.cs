/*
 * Shows a rating by switching the pictures of the child images "Star1" to "Star3". SetStar first
 * stops a running animation, which would otherwise go on filling stars of the old rating, then
 * sets all pictures and starts a new one if asked.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace LevelScene;

/// <summary>Three stars, which fill at once or pop up one after another.</summary>
public sealed class StarComponent : Component
{
    public const int Most = 3;

    public string StarSprite { get; set; } = "Levels/StarEmpty";

    public string OwneStarSprite { get; set; } = "Money/star";

    public void SetStar(int star, bool showAnimate)
    {
        StopRoutines();
        for (int i = 1; i <= Most; i++)
            Star(i).Source = !showAnimate && i <= star ? OwneStarSprite : StarSprite;

        if (showAnimate)
            Run(Show(Math.Min(star, Most)));
    }

    private IEnumerator Show(int stars)
    {
        yield return Wait.Seconds(0.5f);
        for (int i = 1; i <= stars; i++)
        {
            // The waits share one second, so the last star comes about 1.5 seconds after the
            // start: three stars at 0.83, 1.17 and 1.5.
            yield return Wait.Seconds(1f / stars);
            var star = Star(i);
            star.Source = OwneStarSprite;
            star.Object.ScaleTo(new Vector3(1.3f, 1.3f, 1), 0.5f).From(new Vector3(0.001f, 0.001f, 1)).Ease(Ease.OutBack);
            // Starts when the growth to 1.3 ends, and settles the star at its normal size.
            star.Object.ScaleTo(1, 0.5f).After(0.5f);
            World.Templates.Make("Effects/StarBurst", star.Object);
        }
    }

    private Image Star(int number) => Object.Need<Image>($"Star{number}");
}
