/*
 * Plays the drink counter the way a player does and checks what ends up in the cups. A test opens
 * the counter, mostly through Serve, then moves tools to numbered mats with Put, Pour or the finer
 * Hand calls, and reads the outcome from CupOn or from the counter's saved data. Contents are kept
 * as one string, with tool numbers before the # and their amounts after it in the same order.
 * Several tests skip the pouring and hand such a string to InitCup. Serve has to come first,
 * because orders, visitors and tools are only touched after it.
 */
using Engine;
using GameScene;

namespace Game.Tests.Hall.Counter;

public sealed class DrinkMakingTests : CounterStage
{
    /// <summary>
    /// Two pours and a straw must leave the entries 6, 18 and 7 in the order they were added. The D
    /// format prints the enum's number instead of its name. The straw needs no time, so its pour
    /// lasts 0 seconds.
    /// </summary>
    [Fact]
    public void A_drink_is_noted_as_it_is_made_and_stands_there_again_after_a_pause()
    {
        Serve();
        Put(At("Cup2"), Mat(2));
        Pour(At("WhiteSugar"), 2, 1.1);
        Pour(At("Zodizi"), 2, 2.6);
        Pour(At("DrinkTool/Straw"), 2, 0);

        var cup = CupOn(2)!.GetCupInfo()!;
        Assert.Equal(2, cup.index);
        Assert.Equal((int)CookingToolEnum.Cup2, cup.cupType);
        Assert.Equal(["6", "18", "7"], CupContents.Read(cup.cupInfo).Select(entry => $"{entry.Tool:D}"));
        Assert.InRange(CupContents.AmountOf(cup.cupInfo, CookingToolEnum.WhiteSugar), 0.6f, 0.9f);
        Assert.InRange(CupContents.AmountOf(cup.cupInfo, CookingToolEnum.Zodizi), 1.2f, 1.8f);
        Assert.All((string[])["WhiteSugar", "Zodizi"], tool => Assert.Equal(ToolStateEnum.None, ToolHelper.GetState(At(tool))));

        // The data is taken before ClearCups and has to survive it, because InitCup rebuilds the
        // counter from this same list. Assert.Same demands that the very info object comes back
        // and not an equal copy.
        var kept = Counter.GetCookingDataArhiving();
        Assert.Equal("0", kept.zodiziPotInfo);
        Counter.ClearCups();
        Assert.Empty(Counter.GetCookingDataArhiving().cupsInfo);
        Counter.InitCup(kept.cupsInfo);
        Assert.Same(cup, CupOn(2)!.GetCupInfo());
        Assert.True(CupOn(2)!.Look.Filling.Surface > 80);
    }

    [Fact]
    public void The_pot_fills_a_cup_on_the_mat_beside_it_and_only_while_it_is_held_there()
    {
        Serve();
        Put(At("Cup2"), Mat(3));
        Pour(At("Zodizi"), 3, 2.6);
        float poured = CupOn(3)!.AmountOf(CookingToolEnum.Zodizi);
        Assert.InRange(poured, 1.2f, 1.8f);
        // The pot is picked up again but held at its own place for two seconds, so the cup on mat
        // 3 must keep exactly the amount it had.
        Hand.Drag(At("Zodizi"), At("Zodizi").Position, hold: 2);
        Hand.LetGo();
        Assert.Equal(poured, CupOn(3)!.AmountOf(CookingToolEnum.Zodizi));
    }

    [Fact]
    public void Who_pulls_at_once_takes_a_thing_as_well_as_who_holds_it_first()
    {
        Serve();
        // The target lies 0.3 above the mat and hold and rest are very short, yet the cup must
        // still land on mat 1.
        Hand.Drag(At("Cup1"), Mat(1).Position + new System.Numerics.Vector3(0, 0.3f, 0), hold: 0.1, rest: 0.05);
        Hand.LetGo();
        Assert.Equal(CookingToolEnum.Cup1, CupOn(1)?.GetToolType());
    }

    /// <summary>
    /// Sugar falls in whole portions: 0.1 seconds over the cup gives none, 0.5 seconds gives one.
    /// </summary>
    [Theory]
    [InlineData(0.1, 0)]
    [InlineData(0.5, 1)]
    public void An_ingredient_falls_only_while_it_is_held_over_a_cup(double seconds, int portions)
    {
        Serve();
        Put(At("Cup2"), Mat(2));
        Hand.Pour(At("WhiteSugar"), Mat(2), seconds);
        Assert.Equal(portions * Pouring.Portion, CupOn(2)!.AmountOf(CookingToolEnum.WhiteSugar), 0.01f);
        Assert.Equal(ToolStateEnum.None, ToolHelper.GetState(At("WhiteSugar")));
    }

    [Fact]
    public void Who_comes_back_to_a_counter_that_was_hidden_during_pouring_pours_nothing_from_afar()
    {
        Serve();
        Put(At("Cup2"), Mat(2));
        // The hand doesn't let go here, so the pot is hidden in the middle of a pour. The amount
        // is read only after it is shown again, and a further second at the pot's own place must
        // not add to it.
        Hand.Drag(At("Zodizi"), Mat(2).Position + new System.Numerics.Vector3(0.5f, 3, 0), hold: 0.6);
        At("Zodizi").ActiveSelf = false;
        World.Advance(0.5);
        At("Zodizi").ActiveSelf = true;
        float poured = CupOn(2)!.AmountOf(CookingToolEnum.Zodizi);
        Hand.Drag(At("Zodizi"), At("Zodizi").Position, hold: 1);
        Hand.LetGo();
        Assert.Equal(poured, CupOn(2)!.AmountOf(CookingToolEnum.Zodizi));
    }

    [Fact]
    public void The_stream_rests_at_the_mark_and_goes_on_for_who_keeps_pouring()
    {
        Serve();
        Put(At("Cup2"), Mat(2));
        // These 3.4 seconds must end at aCupOfTime, so the stream stops there by itself. The
        // second pour starts from that mark and has to get past it, to more than 2.
        Pour(At("Zodizi"), 2, 3.4);
        Assert.Equal(CustomerManager.Instance.aCupOfTime, CupOn(2)!.AmountOf(CookingToolEnum.Zodizi), 0.01f);
        Pour(At("Zodizi"), 2, 2);
        Assert.True(CupOn(2)!.AmountOf(CookingToolEnum.Zodizi) > 2);
    }

    [Fact]
    public void Who_only_taps_a_thing_learns_how_it_is_taken()
    {
        Serve();
        // A tap brings up a hint to hold the thing and drag it, and puts no cup on the mat. The
        // Put that follows shows that the tap doesn't block a real move.
        Hand.Tap(At("Cup1"));
        Assert.Equal("按住它不放，再拖过去", World.FindByTag(ToastAnimTool2.TIP_TAOST_NAME)?.FindDeep("TextChild")?.Get<Text>()?.Text);
        Assert.Null(CupOn(1));
        Put(At("Cup1"), Mat(1));
        Assert.Equal(CookingToolEnum.Cup1, CupOn(1)?.GetToolType());
    }

    [Fact]
    public void A_tap_on_a_cup_tells_what_is_in_it_and_adds_nothing()
    {
        Serve();
        OrderSugar(2);
        // Read in pairs this is tool 1 with 0.9, tool 18 with 1.5 and tool 6 with 0.6. At 0.3 a
        // portion the ice counts as 3 and the sugar as 2, while the drink itself is labelled as a
        // full cup instead of being counted.
        const string Contents = "1,18,6#0.9,1.5,0.6";
        Counter.InitCup([new() { index = 2, cupType = (int)CookingToolEnum.GlassCup1, cupInfo = Contents }]);
        Assert.Empty(Counts());
        Hand.Tap(Mat(2));
        Assert.Equal(["冰 ×3", "满杯", "糖 ×2"], Counts());
        Assert.Equal(Contents, CupOn(2)!.GetCupInfo()!.cupInfo);
        // Four seconds later the labels are still below the cup but have faded out, so their alpha
        // is checked and not their text.
        World.Advance(4);
        Assert.All(CupOn(2)!.Object.GetAllBelow<WorldText>(), count => Assert.Equal(0, count.Object.Get<Group>()!.Alpha, 0.01f));

        // Unused labels have an empty text and are left out. Sorting makes the result independent
        // of the order in which the labels hang below the cup.
        IEnumerable<string> Counts() =>
            CupOn(2)!.Object.GetAllBelow<WorldText>().Select(count => count.Text).Where(text => text != "").Order();
    }

    /// <summary>How much "a little more" makes is for the player to say. The counter only tells what is usual.</summary>
    [Theory]
    [InlineData(2, "糖 ×2", true)]
    [InlineData(3, "糖 ×2 平时×2", false)]
    [InlineData(1, "糖 ×2 平时×2", false)]
    public void What_a_visitor_wants_more_or_less_of_is_counted_by_the_player(int wanted, string count, bool isCalledRight)
    {
        Serve();
        OrderSugar(wanted);
        // The cup holds 0.6 sugar, two portions, in every row; only the wish changes. An order for
        // the usual 2 shows the bare count, while 3 or 1 adds the usual amount and the outline is
        // no longer green.
        Counter.InitCup([new() { index = 2, cupType = (int)CookingToolEnum.GlassCup1, cupInfo = "6#0.6" }]);
        Hand.Tap(Mat(2));
        var shown = Assert.Single(CupOn(2)!.Object.GetAllBelow<WorldText>(), text => text.Text != "");
        Assert.Equal(count, shown.Text);
        Assert.Equal(isCalledRight, shown.Outline.Green > shown.Outline.Red);
    }

    /// <summary>The grade forgives one portion too many, so the counter raises no alarm about it.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void A_count_is_green_while_the_visitor_is_content(int sugar, bool isGreen)
    {
        Serve();
        OrderSugar(2);
        // Starting from an empty cup, 2, 3 and 4 portions are measured against an order for 2.
        // Three still counts as right, four doesn't.
        string contents = CupContents.Add("", CookingToolEnum.WhiteSugar, sugar * Pouring.Portion);
        Counter.InitCup([new() { index = 2, cupType = (int)CookingToolEnum.GlassCup1, cupInfo = contents }]);
        Hand.Tap(Mat(2));
        var shown = Assert.Single(CupOn(2)!.Object.GetAllBelow<WorldText>(), text => text.Text != "");
        Assert.Equal(isGreen, shown.Outline.Green > shown.Outline.Red);
    }

    /// <summary>The present visitor orders a drink that usually holds two sugar and no ice.</summary>
    private static void OrderSugar(int portions)
    {
        // Changes the first cup of the first customer's order in place, so it must run after Serve
        // and before the tap that compares the cup with the order.
        var visitors = VisitorsController.Instance;
        var ordered = visitors.GetOrder($"{visitors.cookCustomerList[0].visitorInfo.visitOrder}")!.zodiziCup[0];
        ordered.zodiziName = "1100000";
        ordered.sugarNum = portions;
        ordered.iceNum = 0;
    }

    [Fact]
    public void Cups_beside_the_visitors_mat_wait_for_the_next_one_and_for_the_next_start_of_the_game()
    {
        Serve();
        VisitorsController.Instance.gameCustomerList.ForEach(visitor => visitor.gameState = VisitorGameStateEnum.Finish);
        GameController.Instance.SaveArchiving(ArchivingEnum.All);
        // The cups are put down after the explicit save above, so they must be kept without
        // another call to it.
        Put(At("Cup1"), Mat(1));
        Put(At("Cup2"), Mat(2));
        Put(At("GlassCup1"), Mat(3));
        Pour(At("IceCube"), 3, 0.6);
        string filled = CupOn(3)!.GetCupInfo()!.cupInfo;
        ComeBack();
        Assert.Equal([CookingToolEnum.Cup1, CookingToolEnum.Cup2, CookingToolEnum.GlassCup1], Cups());
        // Without this check the next line would also pass if no ice had fallen at all.
        Assert.True(filled.Length > 0);
        Assert.Equal(filled, CupOn(3)!.GetCupInfo()!.cupInfo);

        // The visitor goes, and the game is closed before the next one has come.
        var day = VisitorsController.Instance;
        // UpdateCookVisitor returns false because nobody has taken the leaving visitor's place
        // yet. Coming back in this state must drop the cup on mat 2 and keep those on mats 1 and
        // 3, and the second customer must then be the one served.
        day.cookVisitor!.customerInfo.gameState = VisitorStateEnum.Leaving;
        Assert.False(day.UpdateCookVisitor());
        ComeBack();
        World.Advance(2);
        Assert.Equal([CookingToolEnum.Cup1, CookingToolEnum.GlassCup1], Cups());
        Assert.Same(VisitorsController.Instance.cookCustomerList[1], VisitorsController.Instance.cookVisitor!.customerInfo);

        IEnumerable<CookingToolEnum> Cups() => World.FindAll<CookingCup>().Select(cup => cup.GetToolType()).Order();

        void ComeBack()
        {
            // Starts the same level again and loads its scene anew, so the cups found afterwards
            // were rebuilt from kept data.
            GameController.Instance.StartPlayGame(GameTypeEnum.NormalLevel, 12, -1);
            World.Scenes.LoadNow(GameManager.LevelSceneName);
            World.Advance(3);
        }
    }

    [Fact]
    public void A_filled_cup_that_was_left_takes_on_the_colour_of_the_next_order()
    {
        Serve();
        Visitor.order!.zodiziCup1.zodiziName = "1";
        Put(At("Cup2"), Mat(3));
        Pour(At("Zodizi"), 3, 2.6);
        var filling = CupOn(3)!.Look.Filling;
        // Colour and height are copied out now, because the same filling object is read again
        // after the order has changed. The colour must then follow the new drink while the level
        // stays within 1.
        var (coffee, height) = (filling.Drink, filling.Surface);
        Visitor.order!.zodiziCup1.zodiziName = "9";
        Visitor.StartCooking(isArchving: false);
        Assert.NotEqual(coffee, filling.Drink);
        Assert.Equal(CupLook.DrinkColor, filling.Drink);
        Assert.Equal(height, filling.Surface, 1f);
    }

    [Fact]
    public void Only_a_free_mat_takes_a_new_cup()
    {
        Serve();
        Put(At("GlassCup1"), Mat(3));
        // Mat 3 is taken, so the paper cup is refused, and the next cup is dropped where there is
        // no mat. Only the glass may remain, and moving it to the free mat 1 must leave it on mat
        // 3.
        Put(At("PaperCup1"), Mat(3));
        Put(At("Cup1"), At("FormulaButton"));
        Assert.Equal(CookingToolEnum.GlassCup1, CupOn(3)!.GetToolType());
        Assert.Equal(3, CupOn(3)!.GetCupInfo()!.index);
        Assert.Single(World.FindAll<CookingCup>());
        Put(CupOn(3)!.Object, Mat(1));
        Assert.NotNull(CupOn(3));
    }

    [Fact]
    public void A_refused_cup_can_still_be_filled_and_thrown_away()
    {
        Serve();
        Visitor.customerInfo.receiveFoodInfo = new ReceiveFoodInfo { cupInfos = [new()] };
        Put(At("Cup1"), Mat(2));
        // The visitor doesn't take this cup, so it must be back on mat 2, where ice can still be
        // added.
        Put(CupOn(2)!.Object, Visitor.Object);
        Pour(At("IceCube"), 2, 0.5);
        Assert.True(CupOn(2)!.AmountOf(CookingToolEnum.IceCube) > 0);

        // The cup is held above the bin without letting go, because the bin is enlarged only
        // during that time. Letting go destroys the cup and brings the scale back to 1.
        Hand.Drag(CupOn(2)!.Object, At("Trash").Position + new System.Numerics.Vector3(0, 0.9f, 0), 0.7);
        Assert.True(At("Trash").LocalScale.X > 1.1f);
        Hand.LetGo();
        Assert.Empty(World.FindAll<CookingCup>());
        Assert.Equal(1, At("Trash").LocalScale.X, 0.01f);
    }

    [Fact]
    public void Nothing_can_be_taken_before_somebody_has_ordered()
    {
        Serve();
        // Set after Serve, this puts the visitor back to a state in which the counter refuses to
        // hand out cups.
        Visitor.customerInfo.gameState = VisitorStateEnum.Ordering;
        Put(At("Cup1"), Mat(2));
        Assert.Null(CupOn(2));
    }

    [Theory]
    [InlineData(GameTypeEnum.NormalLevel, 30, "UnLockZodizi ChallengeTicket")]
    [InlineData(GameTypeEnum.UnlockZodiziLevel, 30, "Account ChallengeTicket")]
    [InlineData(GameTypeEnum.ChallengeLevel, 30, "UnLockZodizi Account")]
    [InlineData(GameTypeEnum.CookingLevel, 30, "UnLockZodizi ChallengeTicket Cup1 Cup2 GlassCup1 GlassCup2 DineInSign")]
    [InlineData(GameTypeEnum.NormalLevel, 4, "UnLockZodizi ChallengeTicket Tea Caramel Chocolate Icecream IcecreamStore")]
    public void The_counter_has_what_the_shop_and_the_level_allow(GameTypeEnum type, int shopLevel, string hidden)
    {
        Open(type, shopLevel);
        // The money piles m1 and m2 are left out of the comparison. Both sides are sorted, so the
        // order of names in a row doesn't matter.
        var parts = World.Find("CookingArea")!.Children.Where(part => !part.ActiveSelf && part.Name is not ("m1" or "m2"));
        Assert.Equal(hidden.Split(' ').Order(), parts.Select(part => part.Name).Order());
    }

    /// <summary>
    /// The suffix (Clone) is ignored only when it follows the name directly; with a space before
    /// it, or with an empty name, the result is None.
    /// </summary>
    [Theory]
    [InlineData("Cup2(Clone)", CookingToolEnum.Cup2)]
    [InlineData("Cup2 (Clone)", CookingToolEnum.None)]
    [InlineData("", CookingToolEnum.None)]
    public void A_tool_is_known_by_its_name(string name, CookingToolEnum tool) =>
        Assert.Equal(tool, CookingBaseTool.GetCookingToolType(name));
}
