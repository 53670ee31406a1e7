/*
 * Checks how CustomerManager turns categories, cup sizes, tastes and days into orders, and whether
 * the visitor boards written in the configuration agree with it. The first tests compare board
 * data with the plan or the drink tables; the later ones call the single steps: choosing drinks,
 * filling an order, drawing wishes and changing a cup. They share the one CustomerManager instance
 * and the player's records. Tests that draw drinks or wishes call Begin before they do so.
 */
using Engine;
using static CustomerManager;

namespace Game.Tests.Hall;

public sealed class OrderTests : DayStage
{
    private static CustomerManager Counter => CustomerManager.Instance;

    [Theory]
    [InlineData("321", 4)]
    [InlineData("444", 0)]
    public void The_parts_of_a_drink_name_its_category(string kind, int category) =>
        Assert.Equal(category, Counter.ZodiziToZodiziIndex(kind));

    /// <summary>
    /// laidDown is how many leading orders are compared. The number of guests has to agree in full,
    /// but on day 7 only the first two orders are fixed, so the third is left out.
    /// </summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 3)]
    [InlineData(3, 3)]
    [InlineData(4, 3)]
    [InlineData(5, 3)]
    [InlineData(7, 2)] // the third guest's order is drawn
    public void On_the_first_days_the_board_asks_for_what_the_counter_serves(int day, int laidDown)
    {
        var board = Records.LoadFixVisitor(day).roles.Select(visitor => $"{visitor.zodiziKind}").ToList();
        string[] counter = Plan(GameTypeEnum.NormalLevel, day).zodiziKinds.Split(' ');
        Assert.Equal(counter.Length, board.Count);
        Assert.Equal(counter.Take(laidDown), board.Take(laidDown));
    }

    /// <summary>
    /// The visitor map is searched as raw text, so the space after the colon and the comma after
    /// the value are part of what must be found.
    /// </summary>
    [Fact]
    public void The_board_of_a_lesson_asks_for_the_drink_that_is_learned() =>
        Assert.All(Records.ZodiziMenuEditData!.datas.Where(drink => drink.unlockBarrier.Length > 0), drink =>
        {
            string visitors = KVX.ResourceManager.LoadZodiziVisitorMap(int.Parse(drink.unlockBarrier));
            Assert.Contains($"\"zodiziKind\": {Counter.ZodiziToZodiziIndex2(drink.category)},", visitors, StringComparison.Ordinal);
        });

    [Fact]
    public void The_board_of_a_challenge_asks_for_what_the_judges_order() =>
        Assert.All(Records.LevelData!.datas.Where(row => row.master_zodizis.Length > 0), row =>
        {
            // The file is found by the level's id. Only the first digit of a judge's drink counts
            // as its category: '3' - '0' gives 3, which is then turned into the index that the
            // board uses.
            string visitors = World.Content.ReadText($"Config/MasterLevel/Visitor/{row.id}")!;
            var board = ObjectJson.Read<Dictionary<string, List<ClientDefine.Editor.FixVisitorProperty>>>(visitors)!["datas"];
            Assert.Equal(
                row.master_zodizis.Split(',').Select(drink => Counter.ZodiziToZodiziIndex2(drink[0] - '0')),
                board.Select(visitor => $"{visitor.zodiziKind}"));
        });

    [Fact]
    public void The_menu_at_the_counter_locks_nothing_that_guests_may_order() =>
        Assert.All(Records.ZodiziMenuEditData!.datas, drink =>
        {
            string materials = Counter.ZodiziToZodiziIndex2(drink.category);
            var shown = Records.ZodiziEditData!.datas.FindAll(row => row.material == materials || row.name == drink.name);
            // Math.Max keeps the range from being empty for a drink with unlockLevel 0, whose rows
            // must then be at level 1.
            Assert.All(shown, row => Assert.InRange(row.level, 1, Math.Max(1, drink.unlockLevel)));
        });

    [Theory]
    [InlineData("4", "1", 1, 1)]
    [InlineData("5", "3", 2, 1)]
    [InlineData("9", "3", 1, 1)]
    [InlineData("6", "2", 2, 1)]
    [InlineData("6", "0", 0, 0)]
    public void A_wish_may_be_for_one_of_the_cups(string cups, string type, int meant, int size)
    {
        Assert.Equal(meant, Counter.GetCupPointTo(cups, type, out int pointed));
        Assert.Equal(size, pointed);
    }

    /// <summary>
    /// The same cup object takes all four wishes, so each starts from what the one before left:
    /// sugar falls from 4 to 1 and ice from 2 to 0.
    /// </summary>
    [Fact]
    public void Wishes_change_a_cup_one_after_the_other()
    {
        var cup = Counter.MakeZodiziWithFormula("3420000", "1100000");
        Assert.Equal(1, cup.zodiziNum);
        Assert.Equal(2, cup.waterNum);
        Assert.Equal(2, cup.milkNum);
        Assert.Equal(4f, cup.sugarNum);
        Assert.Equal(2f, cup.iceNum);
        foreach (string wish in (string[])["100000000", "100000000", "060000030", "000000001"])
            Counter.AddDemandInZodiziCup(cup, wish);

        Assert.Equal(1f, cup.sugarNum);
        Assert.Equal(0f, cup.iceNum);
        Assert.Equal(2, cup.strawNum);
        Assert.True(cup.packaged);
        Assert.Equal(3, cup.cupMaterialNum);
    }

    [Fact]
    public void A_drink_that_was_just_learned_is_ordered_once_and_never_by_those_who_dislike_it()
    {
        Learn(20);
        Player.bag.ownedZodizi.Find(drink => drink.id == "1010000")!.isNeverUsed = true;
        Assert.Equal([1], Counter.CategoryInAccord([1, 2, 3], [CupSizeEnum.Medium], GameTypeEnum.NormalLevel));
        Counter.Begin();
        // The order of these two calls matters. The guest with the dislike must leave the new
        // drink's flag set, so that the next guest still gets it; only that second order clears
        // the flag.
        Assert.NotEqual("1010000", Order(likes: "1!10000"));
        Assert.Equal("1010000", Order(likes: "1!00000"));
        Assert.False(Player.bag.ownedZodizi.Find(drink => drink.id == "1010000")!.isNeverUsed);

        // Two small cups are ordered at once. Single throws if they hold different drinks, so the
        // helper also demands one drink for the pair.
        string Order(string likes) =>
            Counter.MakeZodiziCategorys([CupSizeEnum.Small, CupSizeEnum.Small], 1, new() { likeZodizi = likes }, 20).Distinct().Single();
    }

    /// <summary>
    /// The wishes follow the "0#", so a bare "0#" means none. On day 8 the wish sits at the same
    /// last digit as the guest's likeTaste, while on day 7 the first place gets a wish that this
    /// taste doesn't name.
    /// </summary>
    [Theory]
    [InlineData(7, 0, "0#300000000")]
    [InlineData(7, 2, "0#")]
    [InlineData(8, 0, "0#000000001")]
    public void Wishes_begin_after_the_first_week(int day, int place, string wishes)
    {
        Counter.Begin();
        var customer = new ClientDefine.Editor.RoleEditorProperty { id = "D01", likeTaste = "000000003" };
        var order = Counter.MakeOrderWithSizeAndCategory([CupSizeEnum.Medium], 2, 1, customer, 8, GameTypeEnum.NormalLevel, day, place);
        Assert.Equal(wishes, order.DemandString);
    }

    [Theory]
    [InlineData("6100000", true)]
    [InlineData("1100000", false)]
    public void Less_sugar_is_wished_for_only_in_a_sweet_drink(string drink, bool isWished)
    {
        Counter.Begin();
        var customer = new ClientDefine.Editor.RoleEditorProperty { likeTaste = "100000000" };
        var order = new OrderOfZodizi();
        Counter.Fill(order, [CupSizeEnum.Medium], [drink]);
        // The wishes are drawn while Contains reads them, and it stops at the first match. The
        // sweet drink needs one hit in thirty draws; the other must get through all thirty without
        // any.
        var wishes = Enumerable.Range(0, 30)
            .Select(_ => Counter.MakeCustomerDemands(drink, [CupSizeEnum.Medium], order, customer, 20, GameTypeEnum.NormalLevel));
        Assert.Equal(isWished, wishes.Contains("0#100000000"));
    }

    [Fact]
    public void An_order_names_its_drink_again_for_another_size()
    {
        var mixed = new OrderOfZodizi();
        var same = new OrderOfZodizi();
        Counter.Fill(mixed, Counter.GetCupSizeOCupComNum(6), ["1100000", "1100000"]);
        Counter.Fill(same, Counter.GetCupSizeOCupComNum(7), ["1100000", "1100000"]);
        Assert.Equal("1100000,1100000", mixed.zodiziCategory);
        Assert.Equal("1100000", same.zodiziCategory);
    }

    [Fact]
    public void Cup_levels_share_the_whole_sum_however_many_visitors_there_are()
    {
        for (int i = 0; i < 200; i++)
        {
            var levels = CustomerManager.GetZodiziLvs(out int number, 30, GameTypeEnum.NormalLevel, customerNumMin: i % 6);
            Assert.Equal(number, levels.Count);
            Assert.True(levels.TrueForAll(level => level is >= 2 and <= 5));
            // A level is at least 2, so many visitors push the sum above 10: six need 12 or more,
            // and the upper limit grows to 2 * 6 = 12. With five or fewer it stays at 10.
            Assert.InRange(levels.Sum(), 7, Math.Max(10, 2 * number));
        }
    }
}
