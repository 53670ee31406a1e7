using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps the second half of a double tap from what the first half has brought under the finger: the button of a dialog that has just
/// opened, what lay beneath one that has closed, or the next row of a list that has moved up. A tap that was refused doesn't count as
/// the last one, so whoever keeps tapping the same place is heard twice a second.
/// </summary>
internal sealed class SecondTapGuard(World world)
{
    private const double Pause = 0.5;
    private const float Reach = 40;

    private double lastWhen = double.NegativeInfinity;
    private Vector2 lastAt;
    private SceneObject? lastMet;
    private bool wasOnInterface;
    private bool hasTakenThing;
    private int lastRecords;

    /// <param name="met">Who listens to clicks where the tap was; null where nobody does.</param>
    public void Remember(SceneObject? met, Vector2 at, bool isOnInterface)
    {
        wasOnInterface = isOnInterface;
        hasTakenThing = false;
        lastWhen = world.Time.Watched;
        lastAt = at;
        lastMet = met;
        lastRecords = RecordsAround(met);
    }

    /// <inheritdoc cref="Pointer.TookThing"/>
    public void TookThing() => hasTakenThing = true;

    /// <summary>
    /// Whether a press belongs to the last tap although it meets another listener or none, or another record in the same row.
    /// </summary>
    public bool Refuses(SceneObject? met, Vector2 at) =>
        (met != lastMet || RecordsAround(met) != lastRecords) && Follows(at);

    /// <summary>
    /// Whether a press on the world belongs to the last tap, which has closed the interface there. Fast taps on things of the world all
    /// count.
    /// </summary>
    public bool RefusesWorld(Vector2 at) => wasOnInterface && Follows(at);

    /// <summary>Whether a press belongs to the last tap, which has taken a thing of the world from there.</summary>
    public bool RefusesBehindThing(Vector2 at) => hasTakenThing && Follows(at);

    private bool Follows(Vector2 at) => world.Time.Watched - lastWhen < Pause && Vector2.Distance(at, lastAt) <= Reach;

    /// <summary>
    /// How many records the list has that an object belongs to. A list uses its rows again, so when a record has gone since the last tap,
    /// the same button now stands for the next one.
    /// </summary>
    private static int RecordsAround(SceneObject? met) => met?.GetAbove<ListRow>()?.List.Filled ?? 0;
}
