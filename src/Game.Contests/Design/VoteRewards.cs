namespace RareviZudiriMatchScene;

/// <summary>The three boxes for the good votes of a day.</summary>
internal static class VoteRewards
{
    public const int Count = 3;

    private static readonly (int Bit, int Votes)[] boxes =
        [(ProConst.ConstValue.Star_10, 10), (ProConst.ConstValue.Star_20, 20), (ProConst.ConstValue.Star_50, 50)];

    public static bool Has(int index) => index is >= 0 and < Count;

    /// <summary>The number of votes by which the save names a box.</summary>
    public static int VotesOf(int index) => boxes[index].Votes;

    public static bool IsWaiting(int index) =>
        (RareviZudiriMatchArchiveProxy.Current.RareviZudiriMatch_Archive.voteReward & boxes[index].Bit) != 0;

    public static string PrizeOf(int index) => ProxyCollection.cfDataProxy.data?.datas.ElementAtOrDefault(index)?.reward ?? "";
}
