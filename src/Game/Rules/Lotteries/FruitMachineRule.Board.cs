using Davo3VScene;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// Lays out the board. Each row of the table stands for a slot, and lists prizes of one kind: money, cats, or the dishes of a kitchen. What
/// the player owns already is left out.
/// </summary>
public static partial class FruitMachineRule
{
    private const int Kitchens = 5;

    private static FoodSourceDataProxy FoodTable => ProxyCollection.foodSourceProxy;

    /// <summary>A slot for each row.</summary>
    public static List<OwnedFruitMachineInfo> MakeGoodsList(List<FruitMachineGoodsInfo> rows)
    {
        var pools = new Pools();

        // Rows with the same reward id list the same prizes, which count once.
        foreach (var row in rows.DistinctBy(row => row.rewardId))
            pools.Add(row);

        var board = rows.ConvertAll(row => pools.Draw(First(row.reward)));
        for (int place = 0; place < board.Count; place++)
            board[place].place = place;

        return board;
    }

    /// <summary>Whether a cat or dish must be left out.</summary>
    public static bool IsCheck(string reward)
    {
        var prize = Dialog3D.BigRewardOutput.Parse(reward);
        return IsUseless(prize.type, prize.id);
    }

    private static bool IsUseless(GoodsBigType type, string id) =>
        type is GoodsBigType.Cat or GoodsBigType.FoodMenu && !Gift.WouldArrive(type, id);

    /// <summary>Reads kind,id,count,weight. Money has no weight.</summary>
    public static TempItemData MakeTempItemData(string reward, int count)
    {
        string[] parts = ThisFunction.SplitComma(reward);
        var type = (GoodsBigType)Cell.NumberAt(parts, 0);
        return new TempItemData
        {
            goodsType = type,
            goodsId = parts.ElementAtOrDefault(1) ?? "",
            count = count >= 1 ? count : Cell.NumberAt(parts, 2),
            power = type == GoodsBigType.Money ? 1 : Cell.NumberAt(parts, 3),
        };
    }

    /// <summary>
    /// Returns <paramref name="current"/> unless it is empty. Then any of <paramref name="lists"/> that isn't, and where all are empty,
    /// <paramref name="other"/>.
    /// </summary>
    public static List<TempItemData> FindTempItemList(
        List<TempItemData> current, List<TempItemData> other, params List<TempItemData>[] lists) => Choose(current, other, lists);

    /// <summary>Draws by weight. Cats and dishes leave the list, so that a board shows each once.</summary>
    public static OwnedFruitMachineInfo GetGoodsData(List<TempItemData> list)
    {
        if (Lot.Draw(list, item => item.power, 0, list.Sum(item => item.power)) is not { } drawn)
            return new OwnedFruitMachineInfo();

        if (drawn.goodsType is not (GoodsBigType.Money or GoodsBigType.GiftBox))
            list.Remove(drawn);

        return new OwnedFruitMachineInfo { goodsType = drawn.goodsType, goodsId = drawn.goodsId, count = drawn.count };
    }

    /// <summary>0 for a dish of no kitchen.</summary>
    private static int KitchenOf(string dish) =>
        (int)(FoodTable.GetData(dish)?.exhibitType ?? 0) is >= 1 and <= Kitchens and var kitchen ? kitchen : 0;

    private static TempItemData First(string reward) => MakeTempItemData(ThisFunction.SplitVerticalLine(reward).FirstOrDefault() ?? "", 0);

    /// <summary>The prizes from which the slots are drawn, by kind.</summary>
    private sealed class Pools
    {
        private readonly Dictionary<MoneyType, List<TempItemData>> money =
            new() { [MoneyType.Gold] = [], [MoneyType.GoldenDriedFish] = [], [MoneyType.Diamond] = [] };

        /// <summary>First the cats, then the dishes of each kitchen.</summary>
        private readonly List<TempItemData>[] catsAndDishes =
            [.. Enumerable.Range(0, Kitchens + 1).Select(_ => new List<TempItemData>())];

        private readonly List<TempItemData> lastResort = [MakeTempItemData("15,28,1,1", 0)]; // a gift box

        public void Add(FruitMachineGoodsInfo row)
        {
            string[] rewards = ThisFunction.SplitVerticalLine(row.reward);
            var first = First(row.reward);
            if (PurseOf(first) is { } purse)
            {
                int amount = first.goodsId == $"{MoneyType.Gold:D}"
                    ? (int)Lot.GrowByFactor(row.growth)
                    : Cell.Number(Function.AnyOf(ThisFunction.SplitComma(row.growth)));
                purse.AddRange(rewards.Select(reward => MakeTempItemData(reward, amount)));
            }
            else if (PlaceOf(first) is >= 0 and var place)
            {
                catsAndDishes[place].AddRange(rewards.Where(reward => !IsCheck(reward)).Select(reward => MakeTempItemData(reward, 0)));
            }
        }

        /// <summary>Draws a prize of the same kind as the one given, or of another kind where none is left.</summary>
        public OwnedFruitMachineInfo Draw(TempItemData wanted)
        {
            if (PurseOf(wanted) is { } purse)
                return GetGoodsData(purse);

            int place = PlaceOf(wanted);
            if (place < 0)
                return new OwnedFruitMachineInfo { count = wanted.goodsType == GoodsBigType.FoodMenu ? 1 : 0 };

            List<TempItemData>[] others = [.. catsAndDishes.Where((_, other) => other != place)];
            return GetGoodsData(FindTempItemList(catsAndDishes[place], lastResort, others));
        }

        private List<TempItemData>? PurseOf(TempItemData item) =>
            item.goodsType == GoodsBigType.Money ? money.GetValueOrDefault((MoneyType)Cell.Number(item.goodsId)) : null;

        /// <summary>Where a prize belongs among <see cref="catsAndDishes"/>; below 0 for other prizes.</summary>
        private static int PlaceOf(TempItemData item) => TypeOf(item.goodsType, item.goodsId) - CatType;
    }
}
