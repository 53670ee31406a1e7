/*
 * Compares the sign over the machine with what serving really does to the tips. A test starts a
 * level, lays materials on the grid, lets some time pass so that the sign can follow, and reads
 * the sign through Said and FullCoins. The expected texts are built by Coins and Invitation from
 * the prices of the guests who will come to the counter, so they hold for whichever guests the day
 * brings. Grid, queue and machine are singletons of the loaded scene, which is why the level must
 * be loaded before anything is laid.
 */
using Engine;
using Gallery;
using GameScene;

namespace Game.Tests.Hall.Levels;

/// <summary>What the machine says about the tips, and whether it keeps its word.</summary>
public sealed class TipSignTests : PopupStage
{
    /// <summary>Where there is nothing to gain the order stands alone.</summary>
    private const string Nothing = "";

    private static VisitorsController Day => VisitorsController.Instance;

    private static HexGrid Grid => HexGrid.Instance;

    [Theory]
    [InlineData(0, 0, false)] // steps to spare are for the next drink
    [InlineData(0, 2, false)]
    [InlineData(2, 0, true)]
    [InlineData(2, 1, true)]
    public void A_ready_order_says_what_it_does_to_the_tips_and_does_it(int servedBefore, int above, bool invites)
    {
        // Starting at the third guest makes the difference between the cases: the machine invites
        // there, while the first guest gets no invitation with the same materials.
        BeginAt(servedBefore);
        HexBoardSamples.LayOrder(above);
        if (invites)
            LayMore(4, above); // by chance too little may come for a better one

        World.Advance(1);
        // Coins rounds down for each guest before adding up: prices of 17 and 26 at one tenth give
        // 1 + 2 = 3, not 4. The percentage is the number of tenths with a zero written behind it,
        // so 2 becomes +20%.
        string afterwards = above > 0 ? $"小费能多赚 {Coins(above)} 金币|+{above}0%" : Nothing;
        // An invitation replaces the sentence about the coins, but the percentage stays beside it
        // once there is a gain. With nothing gained yet the invitation stands alone, because Said
        // drops empty texts.
        Assert.Equal(!invites ? afterwards : above > 0 ? $"{Invitation(above)}|+{above}0%" : Invitation(0), Said);
        Assert.Equal(above, FullCoins);

        int before = Day.GetTotalGameVisitorQuality();
        TapMachine();
        // The second tap must change nothing: the order counts once, so materials two levels above
        // add 20 in all.
        TapMachine();
        Assert.Equal(before + (10 * above), Day.GetTotalGameVisitorQuality());
        Assert.Equal(afterwards, Said);
        // The coins must still be there when the served drink is done, since the gain now comes
        // from the guest's quality and no longer from materials on the grid.
        World.Advance(4);
        Assert.Equal(above, FullCoins);
    }

    [Fact]
    public void On_the_first_days_the_machine_tells_the_rule()
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 5);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        ChooseCats(6);
        // Nothing has been laid, so the sign has no gain to show and explains the rule instead.
        Assert.Equal("比要的高一级，小费+10%", Said);
    }

    [Fact]
    public void A_better_material_counts_as_soon_as_it_lies_ready_and_is_gone_with_it()
    {
        BeginAt(0);
        HexBoardSamples.LayOrder(1);
        // Sorted by level, the first cell holds the lowest material and the last one the better
        // material. Clearing the first leaves the order incomplete while the gain stays; clearing
        // the last takes the gain away.
        var laid = Grid.cells.Where(cell => HexCellCommonMethod.IsCellActive(cell) && cell.GetCellType(0) != 0)
            .OrderBy(cell => cell.GetCellLevel(0)).ToList();
        laid[0].ClearCell(true, true);
        World.Advance(1);
        Assert.False(MakeZodiziController.Instance.CanServe);
        Assert.Equal($"小费能多赚 {Coins(1)} 金币|+10%", Said);

        laid[^1].ClearCell(true, true);
        World.Advance(1);
        Assert.Equal(Nothing, Said);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void On_a_day_with_a_lesson_the_machine_waits_until_the_teacher_has_gone(int day)
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, day);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        var player = new LevelPlayer(World);
        // Both conditions matter: the sign can invite at the last guest, so its silence there is
        // owed to the teacher who is still present.
        PlayUntil(() => Day.IsLastAtBoard && World.FindAll<GameGuidePepoleController>().Count > 0);
        HexBoardSamples.LayOrder(0);
        LayMore(2);
        World.Advance(1);
        Assert.Equal("", Said);

        PlayUntil(() => World.FindAll<GameGuidePepoleController>().Count == 0);
        World.Advance(1);
        Assert.Equal("可以上了", MakeZodiziController.Instance.Screen!.Words.Text);
        Assert.StartsWith(Invitation(FullCoins), Said, StringComparison.Ordinal); // the player may have raised the tips before

        HexBoardSamples.LayOrder(1);
        World.Advance(1);
        TapMachine();
        // FullCoins is read after the tap and so contains the level just served as well as what
        // the player gained before.
        Assert.Equal($"小费能多赚 {Coins(FullCoins)} 金币|+{FullCoins}0%", Said);
        Assert.Contains(World.FindAll<WorldText>(), text => text.Text.StartsWith("小费 +", StringComparison.Ordinal));

        // While the teacher takes leave, the machine doesn't ask again for what it has got.
        PlayUntil(() => World.FindAll<GameGuidePepoleController>().Count > 0);
        World.Advance(1);
        var screen = MakeZodiziController.Instance.Screen!;
        Assert.Equal("备好了", screen.Words.Text);
        // Places for materials are recognised by their child named Found. Their number has to
        // match what is wanted, as Assert.All would also pass on an empty list.
        var places = screen.Object.Children.Where(place => place.Find("Found") != null).ToList();
        Assert.Equal(screen.Wanted.Count, places.Count);
        Assert.All(places, place => Assert.True(place.Need("Found").ActiveSelf || place.Need("Better").ActiveSelf));

        // Plays on until the condition holds, answering popups before taking steps. Time is moved
        // by hand only when the player can do neither; after 200 rounds the test fails and shows
        // the player's story.
        void PlayUntil(Func<bool> isReached)
        {
            for (int step = 0; !isReached(); step++)
            {
                Assert.True(step < 200, player.Story);
                if (!player.AnswerPopup() && !player.TakeStep())
                    World.Advance(0.5);
            }
        }
    }

    /// <summary>The sign had no time to show the materials that the last step brought.</summary>
    [Fact]
    public void An_order_that_serves_itself_raises_the_tips_on_the_sign_as_well()
    {
        BeginAt(0);
        HexBoardSamples.LayOrder(0);
        // Gives the sign time to settle at no gain, so that the coin seen later must come from the
        // second laying.
        World.Advance(1);
        Assert.Equal(0, FullCoins);
        HexBoardSamples.LayOrder(1);
        Day.gameCustomerList[0].currentStep = 0;
        // Asked with no steps left and without letting time pass after the laying. The ready order
        // is served instead of the level failing, and the sign has had no chance to notice the
        // better material beforehand.
        Grid.Run(Grid.SetGameFailedIfNeededAsync(0));
        World.Advance(0.5);
        Assert.Equal(VisitorGameStateEnum.Doing, Day.gameCustomerList[0].gameState); // the machine is at work
        Assert.Equal($"小费能多赚 {Coins(1)} 金币|+10%", Said);
        Assert.Equal(1, FullCoins);
    }

    [Fact]
    public void Nobody_is_invited_to_take_steps_that_cost_or_to_raise_what_is_at_its_highest()
    {
        BeginAt(2);
        HexBoardSamples.LayOrder(0);
        LayMore(2);
        World.Advance(1);
        var visitor = Day.gameCustomerList[2];
        // One step above tipStep is the least that can be spent freely. At tipStep itself the next
        // step would cost, so the invitation has to vanish.
        visitor.currentStep = visitor.visitorInfo.tipStep + 1;
        World.Advance(0.5);
        Assert.Equal(Invitation(0), Said);
        visitor.currentStep--;
        World.Advance(0.5);
        Assert.Equal(Nothing, Said);

        visitor.currentStep++;
        Grid.NextStepAddCellCount = 0;
        // The cells to clear are gathered into a list first; those marked for the order keep their
        // material, so the order itself stays ready.
        Grid.cells.Where(cell => Marks(cell) == 0).ToList().ForEach(cell => cell.InitCell(0, 0, 0, 0));
        World.Advance(0.5);
        Assert.Equal(Nothing, Said); // nothing is left to compose

        // With plenty of steps, the silence can come only from the materials. One portion isn't
        // enough to compose a better one; the second, laid below, is.
        visitor.currentStep = 20;
        LayMore(1);
        World.Advance(0.5);
        Assert.Equal(Nothing, Said); // too little is left

        LayMore(1);
        // The first guest has been served already, yet their quality still counts towards the
        // day's total.
        Day.gameCustomerList[0].quality = 90;
        World.Advance(0.5);
        Assert.Equal($"{Invitation(9)}|+90%", Said);
        // Three levels above would make 90 + 30 = 120 percent, but the sign stops at 100 percent
        // and ten full coins.
        HexBoardSamples.LayOrder(3);
        World.Advance(0.5);
        Assert.Equal($"小费翻倍，多赚 {Coins(10)} 金币|+100%", Said);
        Assert.Equal(10, FullCoins);
    }

    [Fact]
    public void The_machine_takes_the_lowest_material_that_will_do()
    {
        BeginAt(2);
        string food = Day.GetGameVisitorFood(out int wanted);
        HexBoardSamples.LayOrder(0);
        var better = Grid.cells.Find(cell => HexCellCommonMethod.IsCellActive(cell) && cell.GetCellType(0) == 0)!;
        // The first digit of the food is its type, so this is the same material at level 6, in a
        // cell that was empty. The order must leave it unmarked and take the wanted level.
        better.InitCell(food[0] - '0', 6, 0, 0);
        World.Advance(1);
        Assert.Equal(0, Marks(better));
        TapMachine();
        Assert.Equal(wanted, Day.gameCustomerList[2].getFoodLevel.Max());
    }

    [Theory]
    [InlineData(GameTypeEnum.GameMatchLevel)]
    [InlineData(GameTypeEnum.ChallengeLevel)]
    [InlineData(GameTypeEnum.UnlockZodiziLevel)]
    public void Levels_without_tips_say_nothing_of_them(GameTypeEnum type)
    {
        HallLevelSamples.Level(type, 1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        // Not every one of these levels asks for cats, so the choice is made only where the dialog
        // has come up.
        if (World.FindAll<Review.CatSelectionDialog3>().Count > 0)
            ChooseCats(3);

        World.Advance(6);
        while (!Day.IsLastAtBoard)
        {
            HallLevelSamples.Serve();
            World.Advance(4);
        }

        // Materials two levels above would show a gain on a normal day. The screen still says that
        // the order is ready, so the silence isn't due to a missing order.
        HexBoardSamples.LayOrder(2);
        World.Advance(1);
        Assert.Equal("可以上了", MakeZodiziController.Instance.Screen!.Words.Text);
        Assert.Equal("", Said);
    }

    /// <summary>A day that asks to save materials for the last guest doesn't praise who composes them before.</summary>
    [Fact]
    public void What_a_later_guest_needs_is_not_praised_on_a_day_that_asks_to_wait()
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 10);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        ChooseCats(6);
        HexBoardSamples.LayOrder(1);
        World.Advance(1);
        Assert.Equal(Nothing, Said);

        // What was served is another matter.
        TapMachine();
        Assert.Equal($"小费能多赚 {Coins(1)} 金币|+10%", Said);
    }

    /// <param name="tenths">By how much the tips rise already.</param>
    private static string Invitation(int tenths) => $"再高一级，多赚 {Coins(tenths + 1) - Coins(tenths)} 金币";

    /// <summary>
    /// Joins the visible, non-empty texts of the signs with a bar. A hidden text counts as not
    /// said, and a silent sign gives an empty string.
    /// </summary>
    private string Said => string.Join('|', World.FindAll<TipSign>().SelectMany(sign => sign.Object.GetAllBelow<WorldText>(hidden: false))
        .Select(text => text.Text).Where(text => text.Length > 0));

    /// <summary>
    /// Counts the coins whose full half is shown, one for each tenth. It throws unless exactly one
    /// sign is in the scene.
    /// </summary>
    private int FullCoins => World.FindAll<TipSign>().Single().Coins.Children.Count(coin => coin.Need("full").Active);

    /// <summary>What the tips rise by with flawless drinks, for which each is as high as the price.</summary>
    private static int Coins(int tenths) => Day.cookCustomerList.Sum(visitor => visitor.visitorInfo.price * tenths / 10);

    /// <summary>
    /// Counts both kinds of mark by the names that copies of their templates bear, so a renamed
    /// template would make each cell look unmarked.
    /// </summary>
    private static int Marks(HexCell place) =>
        place.Object.GetAllBelow<Sprite>().Count(sprite => sprite.Object.Name is "takenMark(Clone)" or "betterMark(Clone)");

    /// <summary>
    /// Loads a level with cats already brought along and serves the given number of guests, with
    /// four seconds after each for the next to take their place. With 2 the third guest is at the
    /// board.
    /// </summary>
    private void BeginAt(int visitor)
    {
        LevelCatSamples.Bring("1", "2");
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(6);
        for (int i = 0; i < visitor; i++)
        {
            HallLevelSamples.Serve();
            World.Advance(4);
        }

        // A locked grid would keep the tests from getting anywhere, so this fails early and in one
        // place.
        Assert.False(Grid.IsMapLocked());
    }

    /// <summary>Lays more portions of what the last guest gets.</summary>
    private static void LayMore(int portions, int above = 0)
    {
        // Reads type and level from the guest now at the board. It fills the first empty places on
        // the map, and fewer than asked if there aren't enough.
        string food = Day.GetGameVisitorFood(out int level);
        foreach (var place in Grid.cells.Where(cell => cell.IsOnMap && cell.GetCellType(0) == 0).Take(portions).ToList())
            place.InitCell(food[0] - '0', level + above, 0, 0);
    }

    private void TapMachine() => World.TapPlace(MakeZodiziController.Instance.Object.Position, 0.4);
}
