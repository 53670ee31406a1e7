/*
 * Plays whole turns in both fishing dialogs and checks progress, catch and tackle. FishingStage
 * opens the dialog and empties the stored catch; its Press and Hook drive the single button that
 * casts, hooks and pulls. A turn goes from RodReady through Waiting and Bite to Reeling and back,
 * while the net goes through Netting to NetReady. Tests must await a state before they press,
 * because the same press means something else in each one.
 */
using Gallery;
using Review;
using State = Review.FishingState;

namespace Game.Tests.Hall;

public sealed class FishingTests : FishingStage<FishingDialog>
{
    public FishingTests() : base(YardSamples.Fishing) { }

    private Engine.SceneObject Dial => Pond("CenterOfRiseToFish");

    [Theory]
    [InlineData(false, 1, "x1")]
    [InlineData(true, 2, "x2，(半半也帮你抓了一条)")]
    public void Pulls_on_the_target_land_a_fish_of_the_bait(bool hasHelp, int count, string tip)
    {
        // The helped case has cat 16 and a skill value of 100 and lands two fish; the other has 99
        // without that cat and lands one.
        if (hasHelp)
            KVX.ResourceManager.GameStore.BuyCat("16", false);

        game.mXiaoYangSkillPro = hasHelp ? 100 : 99;
        // A single entry in the bait's table leaves only fish 10 to be drawn, so the id can be
        // foretold.
        Records.FishFoodEditData!.datas.Find(bait => bait.id == "4")!.fishProbability = "10:1";
        Records.Task!.levelList = [new() { id = "21" }];
        Tap(game, "4");
        Hook();
        for (int pull = 0; pull < 2; pull++)
            PullWhenOff(0, 0.3f);

        World.Advance(4.3);
        Assert.EndsWith(tip, Words(game.Object.Need("fishingTips")));
        Assert.Equal("10", Assert.Single(Saved.bag.ownedFishes).id);
        Assert.Equal(count, Fishes);
        Records.LoadTaskData();
        // The task counts fish and not turns: the helped turn adds 2.
        Assert.Equal(count, Records.Task!.levelList[0].count);
        Assert.Equal(1, Owned(Saved.bag.ownedFishFoods, "4"));
        Assert.False(Records.PlayerCatData4!.isFirstFishingSuccess);
        Assert.Equal(State.RodReady, game.fishing_state);
    }

    /// <summary>
    /// The nearer the mark is to the target, the more a pull is worth. The tested ranges leave
    /// gaps, such as 0.3 to 0.6, so that no case hangs on the exact border between two gains.
    /// </summary>
    [Theory]
    [InlineData(0, 0.3f, 50)]
    [InlineData(0.6f, 1.3f, 30)]
    [InlineData(1.4f, 2.4f, 10)]
    [InlineData(2.6f, 9, -10)]
    public void A_pull_counts_by_how_near_it_is_and_only_once(float from, float to, int gain)
    {
        Hook();
        float before = PullWhenOff(from, to);
        // The second press follows at once and must add nothing: a near pull gives 50, not 100.
        Press();
        Assert.Equal(before + gain, game.fishingDeg, 0.31);
    }

    [Theory]
    [InlineData(true, 120)]
    [InlineData(false, 119)]
    public void A_fish_that_is_not_reeled_in_takes_the_bait_of_all_but_beginners(bool isBeginner, int baits)
    {
        // The flag is true for a player who has yet to land a fish. Such a beginner keeps all 120
        // baits and sees no word of theft; others end with 119.
        Records.PlayerCatData4!.isFirstFishingSuccess = isBeginner;
        Hook();
        // The fish is still on the hook after 8.5 seconds and lost within the next three, unless
        // it is pulled.
        World.Advance(8.5);
        Assert.Equal(State.Reeling, game.fishing_state);
        World.Advance(3);
        Assert.Equal(!isBeginner, Words(game.Object).Contains("鱼儿偷走了你的鱼饵!"));
        Await(() => game.fishing_state == State.RodReady);
        Assert.Equal(baits, Owned(Saved.bag.ownedFishFoods, "1"));
        Assert.Equal(0, Fishes);
    }

    [Fact]
    public void The_fish_waits_for_who_looks_away()
    {
        Hook();
        World.Advance(0.15);
        float hooked = game.fishingDeg;
        World.Input.IsAttended = false;
        // Thirty seconds are far more than a fish needs to get away, so only a halted turn keeps
        // the state and the progress. Once attention returns, twelve seconds are enough to end it.
        World.Advance(30);
        Assert.Equal(State.Reeling, game.fishing_state);
        Assert.Equal(hooked, game.fishingDeg, 0.31);
        World.Input.IsAttended = true;
        World.Advance(12);
        Assert.NotEqual(State.Reeling, game.fishing_state);
    }

    [Fact]
    public void A_missed_bite_comes_again_and_an_early_pull_ends_the_turn()
    {
        Press();
        Await(() => game.fishing_state == State.Bite);
        // No press answers the bite, and the float goes back to waiting within the same cast.
        Await(() => game.fishing_state == State.Waiting);
        // Bait cannot be changed during a cast, so bait 1 stays chosen.
        Tap(game, "2");
        Assert.Equal(1, game.BaitNow);
        Assert.Equal(119, game.BaitNum[0]);
        // A press while waiting ends the turn and gives the bait back: 119 during the cast, 120 in
        // the saved bag afterwards.
        Press();
        World.Advance(4.3);
        Assert.Equal(State.RodReady, game.fishing_state);
        Assert.Equal(120, Owned(Saved.bag.ownedFishFoods, "1"));
    }

    [Fact]
    public void The_mark_swings_as_wide_in_every_turn()
    {
        for (int turn = 0; turn < 4; turn++)
        {
            Hook();
            Await(() => game.fishing_state == State.Reeling);
            List<float> angles = [];
            // The 125 ticks must cover a full swing, or the extremes of 32 and 58 degrees would
            // not be met. Four turns show that the swing neither shrinks nor grows from one to the
            // next.
            for (int tick = 0; tick < 125; tick++)
            {
                World.Tick();
                angles.Add(Dial.Need("CenterOfSign").LocalAngles.Z);
            }

            Assert.Equal(32, angles.Min(), 1f);
            Assert.Equal(58, angles.Max(), 1f);
            World.Advance(6);
            // Hook begins with a cast, so the fish must be gone and the rod ready before the next
            // round.
            Await(() => game.fishing_state == State.RodReady);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.6)]
    public void Leaving_as_soon_as_the_fish_is_landed_keeps_it(double seconds)
    {
        Hook();
        for (int pull = 0; pull < 2; pull++)
            PullWhenOff(0, 0.3f);

        World.Advance(seconds);
        // The player leaves before the turn has played out. The catch is counted in the saved bag,
        // so it must be stored without waiting for the rest.
        PressBack();
        World.Advance(1);
        Assert.True(game.IsDestroyed);
        Assert.Equal(1, Fishes);
    }

    [Fact]
    public void Leaving_while_reeling_silences_the_reel()
    {
        Hook();
        World.Advance(1);

        // Looks for a sound that both plays and loops, so short single sounds do not count. It is
        // asked anew before and after leaving.
        bool Reels() =>
            AudioManager.Instance.Object.GetAllBelow<Engine.SoundSource>().Any(source => source is { IsPlaying: true, Loop: true });

        Assert.True(Reels());
        Tap(game, "fishingClose");
        World.Advance(1);
        Assert.False(Reels());
        Assert.Equal(0, Fishes);
    }

    [Theory]
    [InlineData("1", 119)]
    [InlineData("5", 2)]
    public void A_cast_costs_its_tackle_also_for_who_leaves_at_once(string choice, int left)
    {
        Tap(game, choice);
        Press();
        World.Advance(1);
        // Closing does not give the tackle back, unlike a press while waiting: one bait of 120 is
        // gone.
        Tap(game, "fishingClose");
        World.Advance(1);
        Assert.Equal(left, Owned(Saved.bag.ownedFishFoods, choice));
    }

    [Fact]
    public void The_fish_waits_while_the_player_reads_the_help()
    {
        Press();
        Await(() => game.fishing_state == State.Bite);
        // Fifteen seconds of reading would let a bite pass or a fish escape if the turn ran on
        // behind the help.
        ReadHelp();
        Assert.Equal(State.Bite, game.fishing_state);
        Press();
        Await(() => game.fishing_state == State.Reeling);
        float before = game.fishingDeg;
        ReadHelp();
        Assert.Equal(before, game.fishingDeg, 1f);

        void ReadHelp()
        {
            game.FishingHelp();
            World.Advance(15);
            Shown<ExplainFishingDialog>().Dismiss();
            World.Tick();
        }
    }

    [Fact]
    public void The_pond_begins_with_the_first_bait_whatever_the_player_has()
    {
        game.Dismiss();
        World.Advance(1);
        // Bait 1 has an entry without a count and bait 3 has two, yet the dialog opens with bait 1
        // and does not look for one in stock.
        Records.PlayerData!.bag.ownedFishFoods = [new() { id = "1" }, new() { id = "3", count = 2 }];
        var again = Open(DialogManager.Instance.ShowFishingDialog());
        Assert.Equal(1, again.BaitNow);
        Assert.Equal(State.RodReady, again.fishing_state);
    }

    [Theory]
    [InlineData("1", 1, 0)]
    [InlineData("5", 0, 1)]
    public void Each_cast_counts_for_the_tasks_of_its_tackle(string choice, int rods, int nets)
    {
        Records.Task!.levelList = [new() { id = "3" }, new() { id = "17" }];
        Tap(game, choice);
        Press();
        Records.LoadTaskData();
        Assert.Equal(rods, CountOf("3"));
        Assert.Equal(nets, CountOf("17"));

        // A counter that is missing from the list counts as 0, so the check for the other tackle
        // holds either way.
        static int CountOf(string task) => Records.Task!.levelList.Find(counter => counter.id == task)?.count ?? 0;
    }

    [Fact]
    public void Without_bait_nothing_is_cast()
    {
        Assert.False(game.uDlg.ShowsOverlay);
        Tap(game, "3");
        Press();
        Assert.Contains("木有鱼饵!", Words(game.Object));
        // The press leads to the message instead of a cast, and the button's turn is over after
        // 2.7 seconds.
        World.Advance(2.7);
        Assert.Equal(State.RodReady, game.fishing_state);
    }

    [Fact]
    public void Who_lacks_bait_fetches_some_and_fishes_on()
    {
        Tap(game, "3");
        Press();
        Tap(game, "btn_shop");
        World.Advance(1);
        PetShopOffer.Of("3", ClientDefine.PetShopGoodsType.fishFood).Grant(1);
        Shown<PetShopDialog1>().Dismiss();
        World.Advance(3);
        // BaitNum starts at zero and the bait ids at one, so bait 3 is at index 2. The pond must
        // have taken over the new stock after the shop closed.
        Assert.Equal(1, game.BaitNum[2]);

        Press();
        Await(() => game.fishing_state == State.Waiting);
        // While a cast is out, the shop button opens nothing.
        Tap(game, "btn_shop");
        Assert.False(IsShown<PetShopDialog1>());
    }

    [Fact]
    public void A_press_without_bait_leaves_the_button_ready_also_after_a_turn()
    {
        Press();
        Await(() => game.fishing_state == State.Waiting);
        Press();
        Await(() => game.fishing_state == State.RodReady);
        Tap(game, "3");
        Press();
        Assert.Contains("木有鱼饵!", Words(game.Object));
        // The earlier turn has changed the button's picture, so a refused press must leave the
        // first picture there and not one from the turn.
        Assert.Equal(game.buttons[0], game.Button_0.Object.Get<Engine.Image>()!.Source);
    }

    [Fact]
    public void The_net_takes_only_what_is_in_the_hoop_and_five_at_most()
    {
        Tap(game, "5");
        Press();
        Await(() => game.fishing_state == State.Netting);
        // A press right after the throw finds no fish in the hoop and takes none.
        Press();
        Assert.Equal(0, Fishes);
        var arms = Dial.Need("CenterOfFishs").Children;
        for (int tick = 0; tick < 2400 && game.fishing_state != State.NetReady; tick++)
        {
            // The hoop is met when an arm stands between 33 and 35 degrees. The loop presses each
            // time and would take more than five, so the end at five comes from the game; the tick
            // limit only stops a test that hangs.
            if (arms.Any(arm => arm.LocalAngles.Z is > 33 and < 35))
                Press();

            World.Tick();
        }

        Assert.Equal(5, Fishes);
        Assert.Equal(2, Owned(Saved.bag.ownedFishFoods, "5"));
        Assert.Empty(arms);
    }

    [Fact]
    public void Every_fish_of_the_table_can_be_caught()
    {
        // The casts go round baits 1 to 4, 5,000 each. The sets must be equal, so a fish that is
        // never drawn fails as much as a drawn id that the table lacks.
        var caught = Enumerable.Range(0, 20_000).Select(cast => $"{FishingDialog.GetRandomFish((cast % 4) + 1)}").ToHashSet();
        Assert.Equal(Records.FishEditData!.datas.Select(fish => fish.id).ToHashSet(), caught);
    }

    /// <summary>Answers the progress before the pull.</summary>
    private float PullWhenOff(float from, float to)
    {
        // The state is checked first, then the angle between mark and target is measured once and
        // held against both bounds, which are inclusive.
        Await(() => game.fishing_state == State.Reeling
            && MathF.Abs(Dial.Need("CenterOfSign").LocalAngles.Z - Dial.Need("CenterOfTarget").LocalAngles.Z) is var off
            && off >= from && off <= to);
        float before = game.fishingDeg;
        Press();
        return before;
    }
}

public sealed class OlderFishingTests : FishingStage<FishingDialog1>
{
    public OlderFishingTests() : base(YardSamples.OlderFishing) { }

    [Fact]
    public void Two_pulls_on_the_target_land_one_fish()
    {
        // The target gets a place by chance, and now and then one that the second pull misses.
        World.Seed(1);
        Hook();
        for (int pull = 0; pull < 2; pull++)
        {
            // Here the distance is measured along a line and not as an angle: less than 0.14
            // counts as on the target.
            Await(() => game.fishing_state == State.Reeling
                && MathF.Abs(Pond("FishToGet").LocalPosition.X - Pond("Target").LocalPosition.X) < 0.14f);
            Press();
        }

        World.Advance(4.3);
        Assert.Equal(State.RodReady, game.fishing_state);
        Assert.Equal(119, Owned(Saved.bag.ownedFishFoods, "1"));
        Assert.Equal(1, Fishes);
    }

    [Fact]
    public void A_fish_that_is_not_reeled_in_takes_the_bait_even_of_beginners()
    {
        // The flag that spares a beginner's bait in the other dialog has no such effect here: 119
        // remain.
        Records.PlayerCatData4!.isFirstFishingSuccess = true;
        Hook();
        World.Advance(6.9);
        Assert.Equal(State.Reeling, game.fishing_state);
        Assert.Equal(2, game.fishingDeg);
        World.Advance(5);
        Assert.Equal(State.RodReady, game.fishing_state);
        Assert.Equal(119, Owned(Saved.bag.ownedFishFoods, "1"));
        Assert.Equal(0, Fishes);
    }

    [Fact]
    public void The_net_stays_chosen_and_takes_five_fish_at_most()
    {
        Tap(game, "5");
        // Choosing the net a second time must not put it away.
        Tap(game, "5");
        Press();
        var fish = Pond("FishsToGet").Children;
        // The state must have left NetReady with the press above, or this loop would end before
        // the first tick.
        for (int tick = 0; tick < 2400 && game.fishing_state != State.NetReady; tick++)
        {
            if (fish.Any(one => one.LocalPosition.X is > 2.1f and < 3.2f))
                Press();

            World.Tick();
        }

        Assert.Equal(5, Fishes);
        Assert.Equal(2, Owned(Saved.bag.ownedFishFoods, "5"));
        Assert.Empty(fish);
    }
}

public abstract class FishingStage<TGame> : YardStage where TGame : FishingGame
{
    protected readonly TGame game;

    /// <summary>
    /// The dialog is passed as a function, so it is opened only after the base constructor has run.
    /// </summary>
    protected FishingStage(Func<TGame> open)
    {
        game = Open(open());
        // Emptied and saved, so that Fishes counts only what the test itself catches.
        Records.PlayerData!.bag.ownedFishes = [];
        Records.SavePlayerData();
    }

    /// <summary>
    /// Sums the counts, since two fish of one kind share an entry.
    /// </summary>
    protected static int Fishes => Saved.bag.ownedFishes.Sum(fish => fish.count);

    protected Engine.SceneObject Pond(string name) => game.DialogCamera!.FindDeep(name)!;

    protected void Press() => TapNow(game.Object.FindDeep("Button_0")!);

    /// <summary>
    /// Casts, waits for the bite and strikes. Reeling may begin later, so callers that need it must
    /// await it.
    /// </summary>
    protected void Hook()
    {
        Press();
        Await(() => game.fishing_state == State.Bite);
        Press();
    }
}
