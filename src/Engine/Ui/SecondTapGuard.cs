using System.Numerics;

namespace Engine;

/// <summary>
/// What a double tap was meant for, when the first half has taken that away and the second half meets something else. Such a press clicks
/// nothing.
/// </summary>
internal enum FirstHalf
{
    /// <summary>The press is no such second half, and does all that it can.</summary>
    None,

    /// <summary>A form that has closed. To the world behind it the press does nothing at all.</summary>
    Form,

    /// <summary>A thing of the world that was taken. What lay behind may still be held or dragged.</summary>
    Thing,

    /// <summary>Something else on the interface. What has come there may still be dragged.</summary>
    Control,
}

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

    /// <summary>Finds out whether a press belongs to the last tap. To be asked once for each press.</summary>
    /// <param name="top">What the press meets first; null for nothing.</param>
    /// <param name="met">Who listens to clicks there.</param>
    public FirstHalf Judge(PointerHit? top, SceneObject? met, Vector2 at)
    {
        if (top is { Canvas: not null } control)
        {
            // A list uses the same row for another record.
            bool isAnother = met != lastMet || RecordsAround(met) != lastRecords;
            bool isSettling = Settling.Holds(control.Object);
            return isSettling || (isAnother && Follows(at)) ? FirstHalf.Control : FirstHalf.None;
        }

        // Fast taps on things of the world all count, unless one has taken its thing away.
        if (!Follows(at))
            return FirstHalf.None;

        return wasOnInterface ? FirstHalf.Form : hasTakenThing ? FirstHalf.Thing : FirstHalf.None;
    }

    private bool Follows(Vector2 at) => world.Time.Watched - lastWhen < Pause && Vector2.Distance(at, lastAt) <= Reach;

    /// <summary>
    /// How many records the list has that an object belongs to. A list uses its rows again, so when a record has gone since the last tap,
    /// the same button now stands for the next one.
    /// </summary>
    private static int RecordsAround(SceneObject? met) => met?.GetAbove<ListRow>()?.List.Filled ?? 0;
}
