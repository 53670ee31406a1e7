using GameScene;
using KVX;
using QVFW;

/// <summary>Draws how many customers come to the counter, and the cup level of each. A higher cup level means a larger order.</summary>
public static class CustomerNumbers
{
    private const int LowestCup = 2;
    private const int HighestCup = 5;
    private const int TakeoutOrders = 8;
    private const int TalentOrders = 2;

    // For each sum of cup levels, the possible numbers of customers with their chances in percent. The chances are tried one after the
    // other.
    private static readonly Dictionary<int, (int Number, int Percent)[]> crowdsByCups = new()
    {
        [6] = [(2, 70), (3, 30)],
        [7] = [(2, 60), (3, 40)],
        [8] = [(2, 50), (3, 40), (4, 10)],
        [9] = [(2, 30), (3, 50), (4, 20)],
        [10] = [(2, 10), (3, 70), (4, 20)],
        [11] = [(3, 80), (4, 20)],
        [12] = [(3, 75), (4, 25)],
        [13] = [(3, 70), (4, 30)],
        [14] = [(3, 65), (4, 35)],
    };

    private static Random Random => Engine.World.Current.Random;

    extension(CustomerManager)
    {
        /// <summary>Draws the cup levels of the customers in a level.</summary>
        /// <param name="customerNumMin">The number of visitors at the board, who all order at the counter too.</param>
        public static List<int> GetZodiziLvs(out int customerNum, int day, GameTypeEnum levelCategory, int customerNumMin)
        {
            customerNum = 1;
            switch (levelCategory)
            {
                case GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel:
                    int sum = Random.Next(-1, 3) + Math.Min((int)(day * 0.04f), 5) + 7;
                    customerNum = Math.Max(CustomerManager.GetCustomerNum(sum), customerNumMin);
                    return CustomerManager.GetNums(customerNum, sum, LowestCup, HighestCup);
                case GameTypeEnum.UnlockZodiziLevel:
                    return [LessonOf(day) is { } drink ? Cell.Number(drink.commonCupType) + 1 : LowestCup];
                case GameTypeEnum.CookingLevel:
                    customerNum =
                        TakeoutOrders + (CatsController.IsCanStartWork((int)PetTalentEnum.AddCookingLevel2Order) ? TalentOrders : 0);
                    return [.. Enumerable.Range(0, customerNum).Select(_ => Random.Next(LowestCup, HighestCup + 1))];
                default:
                    return [];
            }
        }

        /// <summary>Draws how many customers share a sum of cup levels; never less than three.</summary>
        public static int GetCustomerNum(int levelT) => crowdsByCups.TryGetValue(levelT, out var crowds)
            ? Math.Max(3, crowds.FirstOrDefault(crowd => Random.Next(101) <= crowd.Percent).Number)
            : 3;

        /// <summary>Divides a sum at random into a number of parts. A sum that is too small or too large for them is adjusted.</summary>
        public static List<int> GetNums(int num, int levelT, int minValue, int maxValue)
        {
            List<int> dealt = [];
            int left = Math.Clamp(levelT, minValue * num, maxValue * num);
            for (int others = num - 1; others >= 0; others--)
            {
                int least = Math.Max(minValue, left - (maxValue * others)), most = Math.Min(left - (minValue * others), maxValue);
                dealt.Add(Random.Next(least, most + 1));
                left -= dealt[^1];
            }

            return dealt;
        }
    }

    /// <summary>The drink that is taught in a lesson.</summary>
    internal static ClientDefine.Editor.ZodiziMenu? LessonOf(int lesson) =>
        ResourceManager.Instance.ZodiziMenuEditData!.datas.Find(drink => drink.unlockBarrier == $"{lesson}");
}
