namespace Definition;

public static partial class Store
{
    /// <summary>What the player was just given. The first five fields belong to a box; each of the others stands alone.</summary>
    public class OpenBoxProduct
    {
        public string seeds = ""; // "3,3,5": an id for each piece
        public string goodsFragments = "";
        public string fishfoods = "";
        public int star;
        public string fragToGoodsCount = ""; // "18-1,20-2": fragments, and how many goods they made whole
        public string masterChallengeReward = ""; // "1_300,4_2_1": kind, id where there is one, count
        public string mailReward = ""; // "70_300,2_1": row of the mail rewards, count
        public string winResultReward = ""; // as the master challenge's, with kinds of its own
        public string matchReward = ""; // "70,300|2,1": as the mail's

        /// <summary>Each id of a list of pieces with its number, in the order in which they first occur.</summary>
        public static IEnumerable<KeyValuePair<string, int>> Counted(string ids) => ThisFunction.SplitComma(ids).CountBy(id => id);
    }
}
