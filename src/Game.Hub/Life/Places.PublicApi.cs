/*
 * Tells whether a place is booked; number 0 throws here.
 */
namespace Davo3VScene;

public sealed partial class Places
{
    [PublicAPI]
    public bool IsTaken(int id) => states[id - 1] == State.Taken;
}
