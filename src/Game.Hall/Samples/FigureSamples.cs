/*
 * Builds visitors' figures on a stage of their own, outside any level. Everybody and Moods first
 * make the stage with its camera, then place figures under it in a grid with Make, and start their
 * animations.
 */
using System.Numerics;
using Engine;

namespace Gallery;

/// <summary>The visitors' figures, as the levels build them.</summary>
public static class FigureSamples
{
    /// <summary>
    /// The base scale, which the pages multiply: 0.3 for the crowd and 0.4 for the moods.
    /// </summary>
    private const float Smallest = 0.2f;

    /// <summary>Shows one page of all visitors in the table of looks.</summary>
    public static void Everybody(int page)
    {
        var stage = Stage();
        // Pages count from 0 and hold 20 looks. Index comes after Take, so i restarts at 0 on each
        // page; a page past the end leaves the stage empty.
        foreach (var (i, look) in Appearances.All.Skip(page * 20).Take(20).Index())
        {
            // Four columns at x from -3.9 to 3.9, with rows 3.5 apart. The division drops the
            // remainder, so i = 5 is column 1, row 1, at (-1.3, 1.7).
            var figure = Make(stage, look.name, Smallest * 1.5f, new Vector3((i % 4 * 2.6f) - 3.9f, 5.2f - (i / 4 * 3.5f), 0));
            figure.call_ac((int)PeopleAnimateEnum.Come);
        }
    }

    /// <summary>Shows one visitor several times side by side, each time with another face or gesture.</summary>
    public static void Moods(string role, string moods)
    {
        var stage = Stage();
        foreach (var (i, mood) in moods.Split(',').Index())
        {
            var figure = Make(stage, role, Smallest * 2, new Vector3((i % 3 * 3.5f) - 3.5f, 4 - (i / 3 * 4.8f), 0));
            figure.call_ac((int)PeopleAnimateEnum.Come);
            // The expression waits 1.5 seconds, so that the coming animation is started and seen
            // first.
            figure.After(1.5f, () => figure.expression(mood, auto: true, 6));
        }
    }

    private static SceneObject Stage()
    {
        var stage = new SceneObject("Stage");
        var camera = new SceneObject("Camera", stage).Add<Camera>();
        camera.Object.LocalPosition = new Vector3(0, 0, -10);
        camera.Depth = 50;
        // The stage is the camera's subject, which is why Make is given the stage as the parent of
        // each figure.
        camera.Subject = stage;
        camera.Background = new SkiaSharp.SKColor(0xfb, 0xe8, 0xcd);
        return stage;
    }

    private static people Make(SceneObject under, string role, float size, Vector3 place)
    {
        var made = World.Current.Templates.Make("Prefabs/People/people", under);
        made.LocalPosition = place;
        made.LocalScale = new Vector3(size);
        var figure = made.Get<people>()!;
        // The template is the same for all roles; InitPeople gives the figure the look of its
        // role.
        figure.InitPeople(role);
        return figure;
    }
}
