namespace MiniGames;

public static class PlayClock
{
    /// <summary>Gathers time; true when a whole second is full. What lies above that second is dropped.</summary>
    public static bool Count(ref float gathered, float seconds)
    {
        gathered += seconds;
        if (gathered < 1)
            return false;

        gathered = 0;
        return true;
    }
}
