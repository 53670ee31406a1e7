/*
 * Grades cups that are written as short texts and checks the points, the places filled in the
 * evaluation and the words of the guest. Order turns wishes into an order, and Served turns kinds,
 * ingredients and amounts into the cups handed over. GetEvaluation compares the two, FaultOf names
 * what is wrong, and CupToEvaluation gives both points and words. SortOfEva is tested apart from
 * them, on arrays filled by hand. The customerID and the kind of level decide who judges and how,
 * so tests set them before they ask for a verdict.
 */
using GameScene;
using static CustomerManager;

namespace Game.Tests.Hall;

public sealed class GradingTests : DayStage
{
    private static CustomerManager Counter => CustomerManager.Instance;

    /// <param name="cups">The order: drinks of medium size, each with its wishes.</param>
    /// <param name="served">The kind of each cup and what went into it, as it is kept with the cup.</param>
    /// <param name="found">The places of the evaluation that were filled, and with what.</param>
    [Theory]
    [InlineData("1100000", "12:6,18,9#0.6,1.5,1", 100, "")]
    [InlineData("1100000", "12:6,18,9#0.6,1.1,1", 70, "2=3")]
    [InlineData("1100000", "12:6,18,9#0.6,2.3,1", 70, "2=4")]
    [InlineData("1100000", "12:6,18,9#0.6,0.8,1", 0, "2=2")]
    [InlineData("1100000", "12:6,18,9#0.6,2.6,1", 0, "2=5")]
    [InlineData("1100000", "12:", 0, "2=1 6=1 9=1")]
    [InlineData("1100000", "13:6,18,9#0.6,1.5,1", 100, "")]
    [InlineData("1100000", "10:6,18,9#0.6,1.5,1", 0, "1=1")]
    [InlineData("1100000", "15:6,18,9#0.6,1.5,1", 80, "4=1")]
    [InlineData("1100000+000000001", "12:6,18,9#0.6,1.5,1", 80, "4=2")]
    [InlineData("1100000", "12:18,9#1.5,1", 0, "6=1")]
    [InlineData("1100000", "12:6,18,9#1.3,1.5,1", 70, "8=21")]
    [InlineData("1100000", "12:6,18,9#1.5,1.5,1", 0, "8=21")]
    [InlineData("1100000+300000000", "12:6,18,9#1.8,1.5,1", 100, "")]
    [InlineData("1100000+600000000", "12:6,18,9#0.6,1.5,1", 0, "7=11")]
    [InlineData("1000000+800000000", "12:18,9#1.5,1", 0, "6=11")]
    [InlineData("1000000", "12:5,18,9#0.2,1.5,1", 90, "")]
    [InlineData("1000000", "12:5,18,9#0.3,1.5,1", 0, "7=3")]
    [InlineData("1100000", "12:6,18#0.6,1.5", 0, "9=1")]
    [InlineData("1100000", "12:6,18,9,7,8#0.6,1.5,1,1,1", 0, "9=5")]
    [InlineData("1010000", "12:18,1,7#1.5,0.6,1", 90, "11=1")]
    [InlineData("2000100", "12:2,18,8#0.6,1.5,1", 0, "14=1 15=1")]
    [InlineData("2000100", "12:18,2,8#1.5,0.3,1", 90, "15=2")]
    [InlineData("2100010", "12:18,4,6,8#1.5,0.8,0.6,1", 0, "12=1 20=1")]
    [InlineData("7101010", "12:18,6,4,5,8#1.5,0.6,0.8,0.6,1", 0, "13=1 21=1")]
    [InlineData("1100000 1000000", "12:6,18,9#0.6,1.5,1 12:18,9#1.1,1", 85, "2=3")]
    [InlineData("1100000 1000000", "12:6,18,9#0.6,1.5,1 12:9#1", 0, "2=1")]
    [InlineData("1100000 1000000", "12:6,18,9#0.6,1.5,1", 0, "0=1")]
    [InlineData("1100000", "12:6,18,9#0.6,1.5,1 12:18,9#1.5,1", 0, "")]
    public void A_cup_is_worth_what_it_has_of_the_order(string cups, string served, float points, string found)
    {
        // The order gives the cups as they should be, and the served ones are arranged against it.
        // For "12:6,18,9#0.6,1.5,1", kind 12 holds 0.6 of 6, 1.5 of 18 and 1 of 9. With 1.1 of 18,
        // place 2 becomes 3 and the points 70; with 0.8 it becomes 2 and the points 0.
        int[] evalution = Counter.GetEvaluation(Counter.OrderToCorrcetZodizi(Order(cups)), Counter.Arrange(Served(served), Order(cups)),
            out float reached, out _, GameTypeEnum.NormalLevel, "");
        // Only places other than zero are listed, in rising order, so an empty text means that
        // nothing was filled in.
        var filled = evalution.Index().Where(place => place.Item != 0).Select(place => $"{place.Index}={place.Item}");
        // Two cups are averaged: 100 and 70 give 85. One failed cup brings the whole order to 0
        // instead of half, and so does a missing or a surplus cup.
        Assert.Equal(points, reached);
        Assert.Equal(found, string.Join(' ', filled));
    }

    /// <summary>
    /// The pairs of order and cup come from the grading above: the cup without 9 that is worth 0
    /// there is called 缺搅拌棒 here. A cup with nothing wrong has an empty reason.
    /// </summary>
    [Theory]
    [InlineData("1010000", "12:18,1,7#1.5,0.6,1", "冰要先放")]
    [InlineData("1100000", "12:6,18#0.6,1.5", "缺搅拌棒")]
    [InlineData("1100000", "12:18,9#1.5,1", "缺糖")]
    [InlineData("1100000+600000000", "12:6,18,9#0.6,1.5,1", "不要糖")]
    [InlineData("1100000", "12:6,18,9#0.6,1.1,1", "差一口")]
    [InlineData("1100000", "12:6,18,9#0.6,1.5,1", "")]
    public void What_lowers_the_tip_has_a_name(string cups, string served, string reason) =>
        Assert.Equal(reason, Counter.FaultOf(Order(cups), Served(served), GameTypeEnum.NormalLevel));

    /// <summary>
    /// The cup without 9, worth 0 to an ordinary guest, gets 100 from P02 and 120 from P06, who
    /// goes up to 130 for two such cups. Points can therefore pass 100 with a judge.
    /// </summary>
    [Theory]
    [InlineData("P05", "1010000", "12:18,1,7#1.5,0.6,1", 80)]
    [InlineData("P01", "1100000", "12:6,18,9#0.9,1.5,1", 100)]
    [InlineData("P02", "1100000", "12:6,18#0.6,1.5", 100)]
    [InlineData("P06", "1100000", "12:6,18#0.6,1.5", 120)]
    [InlineData("P06", "1100000 1100000", "12:6,18#0.6,1.5 12:6,18#0.6,1.5", 130)]
    [InlineData("P06", "1110000", "12:6,18#0.6,1.5", 70)]
    [InlineData("P06", "1100000", "12:6,5,4,18#0.6,0.6,0.6,1.5", 0)]
    public void Each_judge_looks_at_something_else(string judge, string cups, string served, float points)
    {
        var order = Order(cups);
        // Order enters A01 as the guest, so the judge has to be put in before the verdict.
        order.customerID = judge;
        Counter.CupToEvaluation(order, Served(served), 100, out string said, out float reached, GameTypeEnum.ChallengeLevel);
        Assert.Equal(points, reached);
        // Capital letters A to E and Z mark gaps in the words; none may be left unfilled before
        // the @.
        Assert.Matches(@"^[^A-EZ]+@\d-\d$", said);
    }

    /// <summary>The worst of all that was found is what the visitor speaks of.</summary>
    [Theory]
    [InlineData("0=1 2=1", "10|0", "10|0")]
    [InlineData("2=3", "32|0", "32|0")]
    [InlineData("", "01|0", "01|0")]
    [InlineData("6=13", "40|0", "40|0")]
    [InlineData("6=3 8=1", "40|3", "40|3")]
    [InlineData("7=12", "45|2", "45|2")]
    [InlineData("7=2", "55|2", "55|2")]
    [InlineData("8=24", "43|4", "43|4")]
    [InlineData("8=36", "53|6", "53|6")]
    [InlineData("9=12", "24|2", "24|2")]
    [InlineData("9=5 15=2", "23|0", "23|0")]
    [InlineData("11=1", "01|0", "66|0")]
    [InlineData("5=2 9=1", "22|1", "0000020000000|0")]
    public void The_worst_counts(string found, string atTheCounter, string toAJudge)
    {
        int[] evalution = new int[40];
        // Dropping empty entries lets the case without any fault through with an array of zeros.
        foreach (string place in found.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int[] numbers = [.. place.Split('=').Select(int.Parse)];
            // "2=3" writes 3 at index 2, the same form in which the grading test lists its places.
            evalution[numbers[0]] = numbers[1];
        }

        // The same array is sorted twice, for the counter and for a judge, as the two can differ:
        // 5=2 9=1 is 22|1 at the counter but not to a judge. Of 6=3 8=1 only place 6 is spoken of,
        // as 40|3.
        Counter.SortOfEva(evalution, out string good, out string bad, GameTypeEnum.NormalLevel);
        Counter.SortOfEva(evalution, out _, out string judged, GameTypeEnum.ChallengeLevel);
        Assert.Equal("00|0", good);
        Assert.Equal(atTheCounter, bad);
        Assert.Equal(toAJudge, judged);
    }

    /// <summary>Whatever can go wrong with a cup, in every kind of level there are words for it that are filled in.</summary>
    [Fact]
    public void Nobody_is_at_a_loss_for_words()
    {
        string[] faults =
        [
            "12:", "10:6,18,9#0.6,1.5,1", "15:6,18,9#0.6,1.5,1", "12:18,9#1.5,1",
            "12:6,5,18,9#0.6,0.6,1.5,1", "12:6,18,9#1.3,1.5,1", "12:6,18#0.6,1.5",
            "12:6,18,9,7,8#0.6,1.5,1,1,1", "12:18,2,6,9#1.5,0.6,0.6,1", "12:6,18,9#0.6,1.1,1", "12:6,18,9#0.6,2.6,1",
        ];
        // Runs over the enum by value, so each kind of level between the two ends is tried.
        for (var type = GameTypeEnum.NormalLevel; type <= GameTypeEnum.CookingLevel; type++)
        {
            foreach (string customer in (string[])["A01", "D20", "P01", "T03"])
            {
                foreach (string fault in faults)
                {
                    // Each round has an order of its own, so nothing that one verdict changes in
                    // it can reach the next.
                    var order = Order("1100000");
                    order.customerID = customer;
                    Counter.CupToEvaluation(order, Served(fault), 100, out string said, out float points, type);
                    Assert.Matches(@"^[^A-EZ.]+@\d-\d(-[a-z]+)?$", said);
                    // This sentence has neither letters nor dots, so the pattern above wouldn't
                    // notice it.
                    Assert.DoesNotContain("我喝完了", said, StringComparison.Ordinal);
                }
            }
        }
    }

    [Theory]
    [InlineData("12:6,18,9#0.6,1.5,1", "3")]
    [InlineData("12:18,9#1.5,1", "4")]
    public void A_lesson_praises_only_a_cup_that_is_right(string served, string situation)
    {
        var order = Order("1100000");
        // The rows of the situation are filled in with the drink of the order, since the verdict
        // comes with its gaps already filled. Situation 3 goes with the right cup and 4 with the
        // one that lacks 6.
        string[] fitting = [.. Records.WordOfUnlockZodiziLevelEditData!.datas.Where(row => row.situation == situation)
            .Select(row => Counter.PutZodiziB(Counter.PutZodiziA(row.description, order.zodiziCategory), order.zodiziCategory))];
        // Several rows may fit, and one verdict shows only one of them; twenty make it likelier
        // that a wrong row would show.
        for (int i = 0; i < 20; i++)
        {
            Counter.CupToEvaluation(order, Served(served), 100, out string said, out _, GameTypeEnum.UnlockZodiziLevel);
            Assert.Contains(said.Split('@')[0], fitting);
        }
    }

    /// <summary>The first of two cups has too little sugar, for a guest who asked for more than usual.</summary>
    /// <param name="secondCup">An iced drink: made right, with too much ice, and with tea that nobody ordered.</param>
    [Theory]
    [InlineData("12:1,6,18,9#0.6,0.6,1.5,1", "糖")]
    [InlineData("12:1,6,18,9#1.2,0.6,1.5,1", "糖")]
    [InlineData("12:1,6,5,18,9#0.6,0.6,0.6,1.5,1", "茶粉")]
    public void A_remark_names_the_ingredient_that_it_is_about(string secondCup, string ingredient)
    {
        // The first cup gets 0.3 of ingredient 6, where even a usual order has 0.6, and is the
        // same in all cases; only the second cup changes.
        var order = Order("1100000+300000000 1110000");
        order.customerID = "T03";
        Counter.CupToEvaluation(order, Served("12:6,18,9#0.3,1.5,1 " + secondCup), 100, out string said, out _, GameTypeEnum.CookingLevel);
        // Too much ice in the second cup doesn't draw the remark away from the sugar, but the 5
        // that nobody ordered does.
        Assert.Contains(ingredient, said, StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_speaks_with_a_sticker_has_one()
    {
        var acts = Records.EvaluationEditData!.datas.Concat(Records.EvaluationOfTakeOutEditData!.datas).Select(row => row.act)
            .Concat(Records.EvaluationOfMasterChallengeEditData!.datas.Select(row => row.act));
        // An act without a dash has no sticker; otherwise the part after the first dash is its
        // name.
        string[] stickers = [.. acts.Select(act => act.Split('-')).Where(parts => parts.Length > 1).Select(parts => parts[1]).Distinct()];
        Assert.Equal(5, stickers.Length);
        // The name is passed as the message too, so a failure tells which sticker is missing.
        Assert.All(stickers, sticker => Assert.True(World.Templates.Exists("du/Expression/" + sticker), sticker));
    }

    [Fact]
    public void The_first_guest_of_the_first_day_is_content_with_anything()
    {
        Player.day_progress = 1;
        var order = Order("1100000");
        // The guest has to be the one that the guide day puts in place 0; the id that Order enters
        // wouldn't do.
        order.customerID = Counter.GetGuideDayDate(1, 0, Counter.guideDayCustomer);
        // An empty cup gets 0 points in the grading above, and here it gets 100.
        Counter.CupToEvaluation(order, Served("12:"), 100, out string said, out float points, GameTypeEnum.NormalLevel);
        Assert.Equal(100, points);
        Assert.Equal("第一天就能做成这样？行，我明天还来。@7-2-star", said);
        Counter.CupToEvaluation(order, Served("12:"), 100, out said, out points, GameTypeEnum.GameMatchLevel);
        Assert.Equal(100, points);
        // In a match level the points stay the same, but the guest says nothing.
        Assert.Equal("", said);
    }

    /// <summary>
    /// Cups are parted by blanks, and wishes follow their drink after a plus: "1100000+300000000
    /// 1110000" is two medium cups, of which the first has one wish.
    /// </summary>
    private static OrderOfZodizi Order(string cups)
    {
        string[][] drinks = [.. cups.Split(' ').Select(cup => cup.Split('+'))];
        var order = new OrderOfZodizi { customerID = "A01" };
        // Fill has to come first, as it makes the cups to which the wishes are added by index.
        Counter.Fill(order, [.. drinks.Select(_ => CupSizeEnum.Medium)], [.. drinks.Select(drink => drink[0])]);
        for (int i = 0; i < drinks.Length; i++)
            Array.ForEach(drinks[i][1..], wish => Counter.AddDemandInZodiziCup(order.zodiziCup[i], wish));

        return order;
    }

    /// <summary>
    /// The text before the colon is the kind and the rest is kept as it stands: "12:" is kind 12
    /// with nothing in it. A cup without a colon throws, as there is no second part.
    /// </summary>
    private static ReceiveFoodInfo Served(string cups) => new()
    {
        cupInfos = [.. cups.Split(' ').Select(cup => cup.Split(':'))
            .Select(cup => new CookingCupInfo { cupType = int.Parse(cup[0]), cupInfo = cup[1] })],
    };
}
