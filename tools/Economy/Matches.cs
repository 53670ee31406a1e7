namespace Economy;

/// <summary>The tables of the stall tower, the elite challenges and the seasons.</summary>
internal static class Matches
{
    private const int Floors = 110;

    /// <summary>The coins of a season's best, from a place on. The page of awards has a row for each.</summary>
    private static readonly (int Place, int Coins)[] seasonAwards = [(1, 180), (2, 140), (3, 100), (4, 87), (11, 80), (21, 64), (51, 32)];

    /// <summary>
    /// The coins of a won match in each grade. They rise so steeply that going up early pays, and at the end of a season the sure win does.
    /// </summary>
    private static readonly int[] winAwards = [4, 6, 9, 13, 18];

    public static void Write(Content content)
    {
        var guests = content.Read(Content.Hub + "CustomerSource").Select(row => row.Text("id")).ToList();
        var wishes = new Wishes(content);
        content.Write("StallMatchScene/Config/StallMatchSource", Enumerable.Range(1, Floors).Select(floor => Stall(floor, wishes, guests)));
        content.Write("StallMatchScene/Config/StallMatchReward", StallRewards());
        content.Write("ChallengeScene/Config/EliteLevel", Elite(wishes, guests));
        content.Write("CompetitionScene/Config/arenascore", Enumerable.Range(0, 24).Select(row => new
        {
            id = (row + 1).ToString(),
            level = (row % 12) + 1,
            arenaType = ((row / 12) + 1).ToString(),
            score = (int)Curves.Neat((row < 12 ? 1500 : 4000) * Math.Pow(1.45, row % 12)),
        }));
        content.Write("ShopCompetitionScene/Config/AwardResultSource", Enumerable.Range(1, 5).Select(grade => new
        {
            level = grade.ToString(),
            SucessAward = winAwards[grade - 1].ToString(),
            failAward = "1",
        }));
        content.Write("ShopCompetitionScene/Config/RankSource", Enumerable.Range(1, 100).Select(rank => new
        {
            level = rank.ToString(),
            award = seasonAwards.Last(award => award.Place <= rank).Coins.ToString(),
        }));
    }

    /// <summary>Level of the goods that rivals field on a floor: two floors a level from the fifth on.</summary>
    private static int ItemLevel(int floor) => floor < 5 ? 4 + floor : Math.Min(49, 9 + ((floor - 5) / 2));

    private static object Stall(int floor, Wishes wishes, List<string> guests)
    {
        string[] streets = ["小巷摊", "桥头摊", "市集摊", "广场摊", "码头摊", "车站摊", "灯会摊", "山顶摊", "云端摊", "星河摊", "传说摊"];
        int level = ItemLevel(floor);

        // the tower opens at shop level 10, and the first floors ask for nothing that is only given there
        int shopLevel = Math.Max(9, level);

        // a rival's score grows with the floor by itself; this keeps it within what a good board gives
        double reach = (22 + (floor * .33)) / (3.6 * ((4 * Math.Min(floor, 100)) + 20) / 100);
        return new
        {
            id = floor.ToString(),
            name = $"{streets[(floor - 1) / 10]}{((floor - 1) % 10) + 1}号",
            level = 6 + (floor * 3),
            inCome = (int)Curves.Neat(IncomeAt(level)),
            Label1 = floor >= 60 && floor % 3 == 0
                ? $"3#{wishes.PickTag("Cold", shopLevel, floor / 3)}"
                : $"1#{wishes.PickTag("Zodizi", shopLevel, floor)}",
            Label2 = $"2#{wishes.PickTag("Food", shopLevel, floor + 2)}",
            Label3 = $"4#{wishes.PickTag("Cat", shopLevel, floor + 4)}",
            gameVisitor = guests[floor * 7 % guests.Count],
            clearcount = Math.Max(3, (int)Math.Round(reach)),
            step = 22 + (floor / 20),
            effectCount = 4 * floor,
            userPower = 5,
        };
    }

    /// <summary>
    /// Gold an hour. Four hours bring a fifth of an evening's gold to who climbs as fast as the shop grows. Most climb more slowly.
    /// </summary>
    private static double IncomeAt(int level) => 0.05 * Prices.GoldOfEvening(level);

    private static IEnumerable<object> StallRewards()
    {
        var gifts = new Dictionary<int, string>
        {
            [2] = "5,7,3", [5] = "5,1,30", [8] = "4,401,2", [12] = "5,5,3", [16] = "2,2000,6", [20] = "7,7,1",
            [25] = "5,1,80", [30] = "4,402,3", [35] = "2,2005,3", [40] = "6,24,1", [48] = "5,5,8", [56] = "2,2011,3", [64] = "5,1,200",
            [72] = "7,12,1", [80] = "5,4,600", [90] = "2,2005,8", [100] = "5,1,500", [110] = "7,15,1",
        };
        return gifts.Select(gift => new { id = gift.Key.ToString(), rewards = gift.Value });
    }

    private static IEnumerable<object> Elite(Wishes wishes, List<string> guests)
    {
        int id = 0;
        for (int shopLevel = 18; shopLevel <= Curves.Top; shopLevel++)
            for (int level = 1; level <= 5; level++)
            {
                id++;
                int value = Wishes.ValueAt(shopLevel) * (10 + level) / 10;
                yield return new
                {
                    id = id.ToString(),
                    ShopLevel = shopLevel,
                    smallLevel = level,
                    Level = 40 + (id * 2),
                    Label1 = wishes.Pick("Zodizi", shopLevel, id),
                    Label2 = wishes.Pick("Food", shopLevel, id + 1),
                    Label3 = wishes.Pick("Cat", shopLevel, id + 2),
                    label1Score = (value * 16).ToString(),
                    label2Score = (value * 15).ToString(),
                    label3Score = (value * 14).ToString(),
                    starScore = $"{value * 30},{value * 48},{value * 66}",
                    step = 26,
                    userPower = 6,
                    gameVisitor = guests[id * 11 % guests.Count],
                    rewards = $"5,1,{2 + level}#2,{2001 + (id % 3)},{1 + (shopLevel / 16)}#5,2,{40 + (4 * shopLevel)}",
                };
            }
    }
}
