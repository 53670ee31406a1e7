/*
 * Plays the keeper's part for normal days, lessons, deliveries and challenges, and demands full
 * points for what Barista serves. A test calls Learn, has the visit calculated, and hands it to
 * AssertPerfect together with its level type. Business leaves its visits in Records.GameCache, so
 * a visit must be read before the next one of its kind is calculated. The test on advised sizes
 * goes its own way: it spoils the cup size on purpose and compares average points with the pass
 * mark.
 */
using Engine;
using GameScene;
using static GameRule;

namespace Game.Tests.Hall;

/// <summary>Whatever the shop is asked for, it can make to everybody's delight with the tools that it has by then.</summary>
public sealed class PerfectCupTests : DayStage
{
    /// <summary>
    /// Maps a tool's id to the shop level that unlocks it. The ids must equal the names of
    /// CookingToolEnum, because AssertPerfect looks tools up by their enum name.
    /// </summary>
    private readonly Dictionary<string, int> toolLevels = ObjectJson
        .Read<UnLockCookingToolList>(GameContent.Index.ReadText("Config/UnLockCookingTool")!)!.datas
        .ToDictionary(tool => tool.id, tool => tool.ShopLevel);

    [Fact]
    public void On_the_first_sixty_days()
    {
        for (int day = 1; day <= 60; day++)
        {
            // Whole-number division raises the level every five days: days 1 to 9 give 1, day 14
            // gives 2 and day 60 gives 12. Clamp lifts the 0 of the first four days to 1.
            Learn(Math.Clamp(day / 5, 1, 33));
            Player.day_progress = day;
            for (int again = 0; again < 5; again++)
                AssertPerfect(Plan(GameTypeEnum.NormalLevel, day), GameTypeEnum.NormalLevel);
        }
    }

    [Fact]
    public void In_every_lesson()
    {
        foreach (var drink in Records.ZodiziMenuEditData!.datas.Where(drink => drink.unlockBarrier.Length > 0))
        {
            Learn(drink.unlockLevel);
            Business.CalculateZodiziLevel(drink.id);
            AssertPerfect(Records.GameCache!.DayVisit_Zodizi!, GameTypeEnum.UnlockZodiziLevel);
        }
    }

    [Fact]
    public void On_deliveries()
    {
        for (int level = 1; level <= 33; level++)
        {
            Learn(level);
            Business.CalculateTakeout();
            AssertPerfect(Records.GameCache!.DayVisit_Takeout!, GameTypeEnum.CookingLevel);
        }
    }

    [Fact]
    public void Before_the_judges()
    {
        Learn(33);
        foreach (var level in Records.LevelData!.datas.Where(level => level.master_judges.Length > 0))
        {
            Business.CalculateMasterLevel(level.id);
            AssertPerfect(Records.GameCache!.DayVisit_Master!, GameTypeEnum.ChallengeLevel);
        }
    }

    /// <summary>No judge says how large a cup they want, so the keeper tells newcomers which size to take.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Challenges_are_won_in_cups_of_the_size_that_the_keeper_advises(int sex)
    {
        Learn(33);
        Records.LoadMasterChallengGuide(sex);
        string advice = string.Concat(Records.MasterChallengeGuideData!.datas.Select(line => line.guideText));
        // Takes the last size word that occurs in the advice. Without any, the index is -1 and
        // won[advised] throws below.
        int advised = Array.FindLastIndex(OrderWords.SizeWords, advice.Contains);
        var challenges = Records.LevelData!.datas.FindAll(level => level.master_judges.Length > 0);
        int[] won = new int[OrderWords.SizeWords.Length];
        foreach (var level in challenges)
        {
            Business.CalculateMasterLevel(level.id);
            var orders = Records.GameCache!.DayVisit_Master!.orders;
            // Size 0 is not tried, so won[0] stays 0 and passes the check on the other sizes.
            for (int size = 1; size < won.Length; size++)
            {
                if (orders.Average(order => PointsOf(order!, size)) >= level.master_passScore)
                    won[size]++;
            }
        }

        Assert.Equal(challenges.Count, won[advised]);
        // The other sizes may win half of the challenges at most, rounded down: 4 of 9. Otherwise
        // the advice would make little difference.
        Assert.All(won.Index().Where(size => size.Index != advised), other => Assert.InRange(other.Item, 0, challenges.Count / 2));

        static float PointsOf(CustomerManager.OrderOfZodizi order, int size)
        {
            var served = Barista.Serve(order);
            // The cup is made as ordered and only its type is replaced afterwards, so a loss of
            // points comes from the size alone.
            served.cupInfos.ForEach(cup => cup.cupType = (int)Rule.CupSize2CookingToolEnum(size, isPackage: false));
            CustomerManager.Instance.CupToEvaluation(order, served, 100, out _, out float points, GameTypeEnum.ChallengeLevel);
            return points;
        }
    }

    private void AssertPerfect(VisitInfo visit, GameTypeEnum type)
    {
        // OfType skips places in the visit that hold no order.
        foreach (var order in visit.orders.OfType<CustomerManager.OrderOfZodizi>())
        {
            // Zodizi is taken out before the levels are looked up. Any other tool that is missing
            // from toolLevels throws instead of passing.
            var tools = order.zodiziCup.SelectMany(Barista.Steps).Select(step => step.Tool).Where(tool => tool != CookingToolEnum.Zodizi);
            Assert.All(tools, tool => Assert.InRange(toolLevels[$"{tool}"], 1, Player.shopLevel));
            CustomerManager.Instance.CupToEvaluation(order, Barista.Serve(order), 100, out string said, out float points, type);
            Assert.True(points >= 100, $"{type} {visit.gameDay}: {points} points for {order.AllString} {order.customerID}, {said}");

            // The steps on the card must reach full points too, both in haste and at leisure. The
            // verdict has its own variable, so that said still holds the answer to the first
            // serving.
            foreach (bool isHasty in (bool[])[true, false])
            {
                var byCard = Barista.Serve(order, cup => Barista.StepsByCard(cup, isHasty));
                CustomerManager.Instance.CupToEvaluation(order, byCard, 100, out string verdict, out points, type);
                Assert.True(points >= 100, $"{type} {visit.gameDay}: the card brings {points} points for {order.AllString}, {verdict}, "
                    + string.Join(' ', byCard.cupInfos.Select(cup => cup.cupInfo)));
            }

            // What is said must end in "@", two digits joined by a hyphen and perhaps a lower-case
            // suffix, and no capital A to E or Z may stand before that: "abc@1-2-x" passes,
            // "abA@1-2" doesn't.
            Assert.Matches(@"^[^A-EZ]+@\d-\d(-[a-z]+)?$", said);
        }
    }
}
