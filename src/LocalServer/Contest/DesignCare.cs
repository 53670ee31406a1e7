namespace LocalServer.Contest;

/// <summary>How good a design is, from 0 to 1. Votes go by it.</summary>
internal static class DesignCare
{
    /// <summary>Half is the neighbour's hand, half the day's luck. Nobody is perfect.</summary>
    public static double Of(Neighbour neighbour, int room) =>
        .05 + (.45 * Draw(neighbour.Id, 0).NextDouble()) + (.4 * Draw(neighbour.Id, room).NextDouble());

    /// <summary>A generator for a neighbour and a room. Numbers that lie close together draw nothing alike.</summary>
    public static Random Draw(int id, int room)
    {
        ulong seed = ((ulong)(uint)id << 32) | (uint)room;
        seed = (seed ^ (seed >> 30)) * 0xbf58476d1ce4e5b9;
        seed = (seed ^ (seed >> 27)) * 0x94d049bb133111eb;
        return new Random((int)(seed >> 33));
    }
}
