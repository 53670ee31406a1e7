namespace Engine;

/// <summary>A value that changes with time, written "500 780@.1 600@.5": 500 at the start, 780 after a tenth of a second ...</summary>
internal sealed class Contour
{
    private readonly float[] times;
    private readonly float[] values;

    private Contour(float[] times, float[] values)
    {
        this.times = times;
        this.values = values;
    }

    public static Contour Parse(string text)
    {
        string[][] points = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(point => point.Split('@')).ToArray();
        if (points.Length == 0)
            throw new FormatException("A value is missing");

        return new Contour(
            [.. points.Select(point => point.Length > 1 ? Conversion.Number(point[1]) : 0)],
            [.. points.Select(point => Conversion.Number(point[0]))]);
    }

    /// <summary>The value that it keeps after its last point.</summary>
    public float End => values[^1];

    /// <summary>How long it changes.</summary>
    public float Seconds => times[^1];

    public float At(float time)
    {
        int next = 0;
        while (next < times.Length && times[next] <= time)
            next++;
        if (next == 0)
            return values[0];
        if (next == times.Length)
            return values[^1];

        float part = (time - times[next - 1]) / (times[next] - times[next - 1]);
        return float.Lerp(values[next - 1], values[next], part);
    }

    /// <summary>The points themselves, for lists such as partials: a value and where it stands.</summary>
    public IEnumerable<(float Value, float At)> Points => values.Zip(times);
}
