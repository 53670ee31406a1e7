namespace Engine;

/// <summary>
/// Counts the whole notches of a wheel, for what moves in steps. A touchpad sends a swipe in dozens of small parts, each of which would
/// be a step of its own.
/// </summary>
public struct WheelNotches
{
    private float rest;

    /// <summary>How many notches are full with this part of the way, below 0 for the other direction.</summary>
    public int Count(float part)
    {
        if (rest * part < 0)
            rest = 0;

        rest += part;
        int whole = (int)rest;
        rest -= whole;
        return whole;
    }
}
