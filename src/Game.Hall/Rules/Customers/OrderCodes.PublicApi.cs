/*
 * Looks up one order's cup sizes in a day's text, and cuts strings into pieces.
 */
using QVFW;
using static CustomerManager;

public static partial class OrderCodes
{
    extension(CustomerManager)
    {
        /// <param name="cupSizesOfOneDay">The day's combinations, separated by commas.</param>
        [PublicAPI]
        public static List<CupSizeEnum> CupLevelToCup3(string cupSizesOfOneDay, int orderIndex, out int cupSizeCombinationNum)
        {
            // The index counts from 0 but combinations from 1: index 0 of "7,2" gives 7, which is
            // "2+2".
            cupSizeCombinationNum = Cell.Number(cupSizesOfOneDay.Split(',')[orderIndex]);
            return CustomerManager.Instance.GetCupSizeOCupComNum(cupSizeCombinationNum);
        }

        // The last piece may be shorter: "abcde" by 2 gives "ab", "cd", "e".
        [PublicAPI]
        public static string[] SplitLength(string SourceString, int Length) =>
            [.. SourceString.Trim().Chunk(Length).Select(piece => new string(piece))];
    }
}
