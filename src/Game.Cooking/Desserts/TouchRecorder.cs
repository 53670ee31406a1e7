using System.Globalization;
using System.Numerics;
using System.Text;

namespace CookingScene;

/// <summary>
/// Writes down the gestures of a run, for developers: for each the seconds since the one before, then its points in the world, as in
/// <c>#0|#-0.520,-2.390|-0.520,-2.390|</c>.
/// </summary>
public sealed partial class TouchRecorder
{
    private readonly StringBuilder log = new();
    private readonly StringBuilder gesture = new();
    private double lastRelease;

    public string TouchLog => log.ToString();

    public void Press(Vector2 at, double now)
    {
        gesture.Clear().Append(CultureInfo.InvariantCulture, $"{(lastRelease == 0 ? 0 : (float)(now - lastRelease)):0.#######}|#");
        Move(at);
    }

    public void Move(Vector2 at) => gesture.Append(CultureInfo.InvariantCulture, $"{at.X:0.000},{at.Y:0.000}|");

    /// <summary>A gesture that began on the help hand has no press, and is left out.</summary>
    public void Release(Vector2 at, double now)
    {
        lastRelease = now;
        Move(at);
        if (gesture.ToString().Contains('#'))
            log.Append('#').Append(gesture);

        gesture.Clear();
    }
}
