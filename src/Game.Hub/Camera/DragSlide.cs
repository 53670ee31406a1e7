using Engine;

namespace Davo3VScene;

/// <summary>Follows something that is dragged along x, and lets it glide on when it is let go.</summary>
/// <param name="flick">By what the last step is multiplied to get the speed of the release.</param>
internal sealed class DragSlide(float flick)
{
    private const float Share = 0.8f;
    private const float Rest = 0.001f;

    private float step; // units a tick
    private float decay;
    private float lastStep;
    private float speed;
    private long startTick;

    /// <summary>Where the drag last changed its direction, or began.</summary>
    public float StartX { get; private set; }

    public bool IsSliding { get; set; }

    /// <summary>The speed that the last step gives to the glide.</summary>
    public float Flick => lastStep * flick;

    private static long Now => World.Current.Time.Ticks;

    public void Begin(float x)
    {
        IsSliding = false;
        step = 0;
        decay = 0;
        lastStep = 0;
        Measure(x);
    }

    public void Measure(float x)
    {
        speed = 0;
        StartX = x;
        startTick = Now;
    }

    /// <param name="pointer">How far the pointer has moved.</param>
    /// <param name="moved">How far the thing has followed.</param>
    /// <param name="x">The thing's position now.</param>
    public void Follow(float pointer, float moved, float x)
    {
        if (lastStep * moved < 0)
            Measure(x);

        lastStep = moved;
        speed = float.Lerp(speed, pointer / Clock.Step, Clock.Step * 0.5f);
    }

    /// <summary>
    /// Starts the glide with the slowest of three speeds: the last step's, the mean since the last turn, and the pointer's.
    /// </summary>
    public void Release(float x)
    {
        float mean = (x - StartX) / ((Now - startTick) * Clock.Step);
        step = Slower(Slower(Flick, mean), speed) * Share * Clock.Step;
        decay = 0;
        IsSliding = true;
    }

    /// <summary>The next position of the glide. It ends at a border at the latest.</summary>
    public float Slide(float x, float left, float right)
    {
        x += step;
        if (x <= left || x >= right)
        {
            IsSliding = false;
            return x <= left ? left : right;
        }

        decay = float.Lerp(decay, 1, 0.002f);
        step = float.Lerp(step, 0, decay);
        IsSliding = MathF.Abs(step) >= Rest;
        return x;
    }

    /// <summary>The part of a step that the borders allow.</summary>
    public static float Bounded(float x, float step, float left, float right)
    {
        float wanted = x + step;
        float allowed = Math.Clamp(wanted, left, right);
        return allowed == wanted ? step
            : MathF.Abs(allowed - x) < Rest ? 0
            : allowed - x;
    }

    private static float Slower(float one, float other) => MathF.Abs(one) < MathF.Abs(other) ? one : other;
}
