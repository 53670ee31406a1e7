namespace RedidAdidovOzara;

public sealed partial class Dealer
{
    /// <summary>Deals from the bottom up, as one would stack the tiles: taking them off in the reverse order is always possible.</summary>
    [PublicAPI]
    public void drawMap2(int[] faces)
    {
        foreach (int face in faces)
        {
            var open = FindAllCanPut();
            open[draws.Random.Next(open.Count)].kuaiType = face;
        }
    }

    [PublicAPI]
    public List<Kuai> FindAllCanPut() => [.. board.Tiles.Where(canPut)];

    [PublicAPI]
    public bool canPut(Kuai tile) => tile.kuaiType == 0 && board.GetDownKuaiPos(tile).TrueForAll(below => below.kuaiType != 0);
}
