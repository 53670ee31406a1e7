/*
 * Replays a gesture log as touches on the kitchen, spread over frames by nested coroutines.
 * PlayBack cuts the log into parts: a lone number is a pause, two points go to Glide, and three or
 * more go to Trace. Glide sends its touches to the kitchen alone, while Trace sends each one to
 * the kitchen's Decoration as well. The kitchen's isReplay flag stays set until the last part has
 * run.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace CookingScene;

public sealed partial class TouchReplay
{
    /// <summary>No lines for a file that isn't there.</summary>
    [PublicAPI]
    public static string[] ReadAllFile(string FileName) => File.Exists(FileName) ? File.ReadAllLines(FileName) : [];

    /// <summary>Parts that can't be read are left out.</summary>
    [PublicAPI]
    public IEnumerator PlayBack(string log)
    {
        kitchen.isReplay = true;
        yield return Trace([Vector2.Zero, Vector2.Zero, Vector2.Zero]);

        foreach (string part in log.Split('#').Where(part => part.Contains('|')))
        {
            // Text after the last bar is dropped, so "1.5|" gives one field and "0,0|3,4|" two. An
            // unreadable number empties its field, and the length check below then skips the whole
            // part.
            float[][] fields = part.Split('|')[..^1].Select(Numbers).ToArray();
            if (fields is [[var pause]])
                yield return Wait.Seconds(pause);
            if (fields.Length < 2 || fields.Any(field => field.Length != 2))
                continue;

            var points = Array.ConvertAll(fields, field => new Vector2(field));
            yield return points is [var from, var to] ? Glide(from, to) : Trace(points);
        }

        kitchen.isReplay = false;
    }

    /// <summary>In the whole view only the ends of a gesture are logged, so the marker draws a straight line between them.</summary>
    [PublicAPI]
    private IEnumerator Glide(Vector2 from, Vector2 to)
    {
        var marker = kitchen.PlayBackObj;
        kitchen.TouchDown(from);
        marker.Position = new Vector3(from, 0);
        marker.ScaleTo(1, 0.2f).Ease(Ease.OutBack);

        // Starts once the marker has grown; a distance of 5 takes 0.1 * 5 + 0.2 = 0.7 seconds.
        var glide = marker.MoveTo(new Vector3(to, 0), 0.1f * Vector2.Distance(from, to) + 0.2f).Ease(Ease.InOutSine).After(0.2f);
        do
        {
            yield return null;
            kitchen.TouchMove(marker.Position.AsVector2());
        }
        while (glide.IsRunning && Vector2.Distance(marker.Position.AsVector2(), to) > 0.01f);

        // The loop may end up to 0.01 short, so the release gets the exact end point.
        kitchen.TouchUp(to);
        glide.Stop();
        marker.ScaleTo(0, 0.2f).Ease(Ease.OutSine);
    }

    /// <summary>
    /// Needs at least two points, since the slice between first and last throws on fewer.
    /// </summary>
    [PublicAPI]
    private IEnumerator Trace(Vector2[] points)
    {
        kitchen.TouchDown(points[0]);
        kitchen.Decoration.TouchDown(points[0]);
        yield return null;

        foreach (var point in points[1..^1])
        {
            kitchen.TouchMove(point);
            kitchen.Decoration.TouchMove(point);
            yield return null;
        }

        kitchen.TouchUp(points[^1]);
        kitchen.Decoration.TouchUp(points[^1]);
        yield return null;
    }
}
