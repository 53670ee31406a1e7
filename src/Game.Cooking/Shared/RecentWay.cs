namespace CookingScene;

/// <summary>How far a pointer has moved in the last twenty ticks. Tools pour by it, as it tells how fast they are led.</summary>
internal sealed class RecentWay
{
    private readonly float[] steps = new float[20];
    private int next;

    public float Length { get; private set; }

    /// <param name="step">What counts for each tick before the first one.</param>
    public void Begin(float step)
    {
        Array.Fill(steps, step);
        Length = step * steps.Length;
    }

    public void Add(float step)
    {
        Length = Length + step - steps[next];
        steps[next] = step;
        next = (next + 1) % steps.Length;
    }
}
