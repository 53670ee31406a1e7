using System.Numerics;
using Engine;

namespace LevelScene;

/// <summary>The movements of the requirement tags.</summary>
internal static class TagEffects
{
    private static readonly (float Angle, float Time, float Start)[] swings =
        [(-5, 0.2f, 0.3f), (4, 0.2f, 0.5f), (-3, 0.2f, 0.7f), (2, 0.3f, 1), (-1, 0.4f, 1.3f), (0, 0.5f, 1.7f)];

    // The bits that stand for x and y in all tweens of an object's place, so that a later one takes over.
    private const ulong X = 1, Y = 2;

    // In the world's coordinates, because what flies changes its parent on the way.
    private static readonly Channel worldX =
        new(X, o => new Vector4(Of(o).Position.X), (o, to) => Of(o).Position = Of(o).Position with { X = to.X });
    private static readonly Channel worldY =
        new(Y, o => new Vector4(Of(o).Position.Y), (o, to) => Of(o).Position = Of(o).Position with { Y = to.X });

    public static Vector3 PlaceOf(int tag) => new(0.3f + (1.38f * tag), 1.36f, 0);

    public static void SwingIn(SceneObject tag, int index)
    {
        tag.LocalAngles = new Vector3(0, 0, 8);
        tag.LocalPosition = PlaceOf(index) with { X = 11 };
        tag.MoveXTo(PlaceOf(index).X, 0.4f).Ease(Ease.OutSine);

        foreach (var (angle, time, start) in swings)
            tag.TurnTo(new Vector3(0, 0, angle), time).After(start).Ease(Ease.OutSine);
    }

    /// <summary>Dips to a local height while it swells, then rises to a point of the world.</summary>
    public static void Fly(SceneObject flyer, Vector3 target, float dipTo, float largest, float last)
    {
        var tweens = flyer.World.Tweens;
        flyer.ScaleTo(largest, 0.3f);
        tweens.Start(flyer, flyer, worldY, new Vector4(flyer.Parent!.ToWorld(new Vector3(0, dipTo, 0)).Y), 0.3f).Ease(Ease.OutSine);
        tweens.Start(flyer, flyer, worldX, new Vector4(target.X), 0.8f);
        tweens.Start(flyer, flyer, worldY, new Vector4(target.Y), 0.5f).After(0.3f).Ease(Ease.OutSine);
        flyer.ScaleTo(last, 0.8f).After(0.8f).Ease(Ease.OutElastic);
    }

    /// <summary>A piece has landed: the icon gives way and a glow spreads.</summary>
    public static void Flash(SceneObject tag, float rest, float dip, float widest)
    {
        var icon = tag.Need("img");
        var glow = tag.Need<Sprite>("高光");
        icon.ScaleTo(dip, 0.15f).Ease(Ease.OutSine);
        icon.ScaleTo(rest, 0.15f).After(0.15f).Ease(Ease.InSine);
        glow.FadeTo(0.3f, 0.15f);
        glow.FadeTo(0, 0.2f).After(0.3f);
        glow.Object.ScaleTo(widest, 0.5f).From(new Vector3(rest, rest, 1));
    }

    public static void MarkDone(SceneObject tag)
    {
        var count = tag.Need("num");
        count.StopTweens();
        count.ScaleTo(0, 0.01f).After(0.2f);
        tag.Need("finish").ScaleTo(1, 0.3f).After(0.2f).Ease(Ease.OutBack);
    }

    /// <summary>Whether the time of a highlight has come; it is then used up.</summary>
    public static bool TakeIfDue(ref float dueTime, double now)
    {
        if (dueTime < 0 || dueTime >= now)
            return false;

        dueTime = -1;
        return true;
    }

    private static SceneObject Of(object subject) => (SceneObject)subject;
}
