namespace LocalServer.Contest;

/// <summary>How good a design is, from 0 to 1. Votes go by it.</summary>
internal static class DesignCare
{
    /// <summary>About half depends on the neighbour, the rest on the room. The best possible is 0.9.</summary>
    public static double Of(Neighbour neighbour, int room) =>
        .05 + (.45 * Chance(neighbour.Id, 0)) + (.4 * Chance(neighbour.Id, room));

    /// <summary>What the game makes of the results of somebody who has taken part for as long as their shop's level took.</summary>
    public static double ScoreOf(Neighbour neighbour, int shopLevel)
    {
        double usual = 3.6 + (1.2 * Chance(neighbour.Id, 0));
        int results = Math.Clamp(shopLevel * shopLevel / 50, 1, 101);

        double Share(int from, int to) => Math.Clamp(results - from, 0, to - from + 1) / (double)(from + to);

        return Math.Round(3 + (usual * (.06 + (.12 * Share(2, 6)) + (.12 * Share(7, 21)) + (.1 * Share(22, 100)))), 2);
    }

    /// <summary>A generator for a neighbour and a room. Numbers that lie close together draw nothing alike.</summary>
    public static Random Draw(int id, int room) => new((int)(Mix(id, room) >> 33));

    /// <summary>The first number of such a draw, from 0 to 1, for those who need no more of them.</summary>
    public static double Chance(int id, int room) => (Mix(id, room) >> 11) / (double)(1UL << 53);

    private static ulong Mix(int id, int room)
    {
        ulong seed = (((ulong)(uint)id << 32) | (uint)room) + 0x9e3779b97f4a7c15;
        seed = (seed ^ (seed >> 30)) * 0xbf58476d1ce4e5b9;
        seed = (seed ^ (seed >> 27)) * 0x94d049bb133111eb;
        return seed ^ (seed >> 31);
    }
}
