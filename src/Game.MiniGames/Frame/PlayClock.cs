using Engine;

namespace MiniGames;

public static class PlayClock
{
    /// <summary>
    /// Gathers time; true when a whole second is full. What lies above that second is dropped, and so is the time that the player spends in
    /// another window.
    /// </summary>
    public static bool Count(ref float gathered, float seconds)
    {
        if (!World.Current.Input.IsAttended)
            return false;

        gathered += seconds;
        if (gathered < 1)
            return false;

        gathered = 0;
        return true;
    }
}
