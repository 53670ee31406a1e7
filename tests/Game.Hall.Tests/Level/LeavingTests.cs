/*
 * Plays a day by random moves and checks that closing the game changes nothing the player could
 * notice. Act makes one move or uses one item, ComeToRest waits until the board takes taps again,
 * and AssertShown compares each picture with the data behind it. ComeBack then starts everything
 * anew and opens the level, and Describe turns the state into text that must be equal before and
 * after. Cats and edited saves have to be written before OpenLevel, which loads the scene that
 * reads them.
 */
using Engine;
using Gallery;
using GameScene;

namespace Game.Tests.Hall.Levels;

/// <summary>Somebody who plays a day at random, with cats and items, and closes the game again and again.</summary>
public sealed class LeavingTests : HallDoor
{
    /// <summary>
    /// With 24 turns and a return after each fourth, a game is closed at most six times.
    /// </summary>
    private const int Day = 12, Turns = 24, TurnsBetween = 4;
    /// <summary>
    /// Seconds of game time, not of real time, after which a board that still moves counts as
    /// stuck.
    /// </summary>
    private const double Longest = 40;

    private static HexGrid Grid => HexGrid.Instance;

    private static GameController Session => GameController.Instance;

    private static VisitorsController Visitors => VisitorsController.Instance;

    private static PropertyController Bar => PropertyController.Instance;

    [Theory]
    [InlineData("1", "19")]
    [InlineData("12", "30")]
    [InlineData("18", "30")]
    [InlineData("6", "19")]
    public void The_board_rests_after_each_move_shows_what_lies_there_and_is_the_same_after_the_game_was_closed(
        string skillCat, string talentCat)
    {
        Start(isOnline: false);
        SkillSamples.Bring(skillCat, talentCat, 1);
        Records.SavePlayerData();
        OpenLevel();
        HallLevelSamples.AddSteps(90);
        // The added steps are put into the save at once, because the later returns start from what
        // was saved.
        Session.SaveArchiving(ArchivingEnum.GameVisitor);
        // The seed comes from the cat's number, so each row plays the same moves on each run and a
        // failure can be repeated.
        var random = new Random(int.Parse(skillCat));
        for (int turn = 1; turn <= Turns && Session.GetGameState() == GameStateEnum.Playing; turn++)
        {
            Act(random);
            ComeToRest();
            Grid.cells.ForEach(AssertShown);

            // What a cat has earned without a move comes onto the board with the next one, or when the game begins again.
            if (turn % TurnsBetween != 0 || CatsController.Instance.GetCatsInfoArhiving()![0].petSkill!.skillCount > 0)
                continue;

            // Reached at turns 4, 8, 12 and so on, and only when the first cat has no skill
            // waiting. A waiting skill would act at the return and make the two texts differ.
            string left = Describe();
            ComeBack();
            Assert.Equal(left, Describe());
        }
    }

    [Fact]
    public void A_nearly_full_board_waits_for_a_move_after_the_game_was_closed_though_a_cat_could_lay_something()
    {
        Start(isOnline: false);
        SkillSamples.Bring("24", "30", 1);
        var places = Session.g_archiving!.map.gridMaps;
        // Rows of seven alternate: place 8 is in row 1 and gets ice, place 16 is in row 2, column
        // 2, and gets tile 1 + 2 % 3 = 3.
        for (int place = 0; place < places.Count; place++)
        {
            places[place] = place / 7 % 2 > 0
                ? new MapInfo { map = 1, tile = (int)MaterialEnum.IceCube }
                : new MapInfo { map = 1, tile = 1 + (place % 7 % 3), tileLevel = 1 };
        }

        // Place 30 lies in row 4 and would have held a material. It becomes the only empty place,
        // the one a cat could fill without waiting for a move.
        places[30] = new MapInfo { map = 1 };
        Session.SaveArchiving2Config(sync: false);
        Records.SavePlayerData();
        OpenLevel();
        Assert.Equal(GameStateEnum.Playing, Session.GetGameState());
        Assert.Equal(0, Grid.cells[30].GetCellType(0));
    }

    [Fact]
    public void The_machine_promises_the_same_after_the_game_was_closed()
    {
        Start(isOnline: false);
        SkillSamples.Bring("1", "19", 0);
        Records.SavePlayerData();
        OpenLevel();
        // Serving the first two makes the visitor with index 2 the one whose order is laid below.
        HallLevelSamples.Serve();
        World.Advance(4);
        HallLevelSamples.Serve();
        World.Advance(4);
        HexBoardSamples.LayOrder(2);
        Grid.Level.Save(isMove: true);
        World.Advance(0.1); // the sign still jumps
        ComeBack();
        Assert.Equal("+20%", World.FindAll<TipSign>()[0].Sum.Text);
        World.TapPlace(MakeZodiziController.Instance.Object.Position, 6);
        Assert.Equal(120, Visitors.GetTotalGameVisitorQuality());
        ComeBack();
        // Checked again after another return, so that the bonus is neither lost nor added a second
        // time.
        Assert.Equal(120, Visitors.GetTotalGameVisitorQuality());
    }

    /// <summary>
    /// Makes no save of its own, so only what the game has kept by itself can come back. The
    /// resources are loaded and the day is started before the scene opens.
    /// </summary>
    private void ComeBack()
    {
        Start(isOnline: false);
        var login = new LoginTool();
        login.LoadPresetResource();
        login.LoadResource();
        GameManager.Instance.CurrentSceneName = GameManager.LevelSceneName;
        Session.StartPlayGame(GameTypeEnum.NormalLevel, Day, -1);
        OpenLevel();
    }

    private void OpenLevel()
    {
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(3);
        ComeToRest();
    }

    private void ComeToRest()
    {
        var player = new LevelPlayer(World);
        double end = World.Time.Now + Longest;
        // The popup is answered before the lock is looked at, since an open question could keep
        // the board locked for good. A game that is no longer Playing ends the wait at once.
        do
        {
            World.Advance(0.5);
            Assert.True(World.Time.Now < end, "The board never comes to rest");
        }
        while (Session.GetGameState() == GameStateEnum.Playing && (player.AnswerPopup() || Grid.IsMapLocked()));

        // The lock can end before the pictures lie still, and AssertShown allows them to be off by
        // no more than 0.01.
        World.Advance(1.5);
    }

    private void Act(Random random)
    {
        var organ =
            Grid.cells.Find(cell => cell.GetCellType(0) is >= (int)MaterialEnum.RotatingOrgan and <= (int)MaterialEnum.StorageBoxFull);
        // One of six outcomes uses an item, one taps an organ and one adds a material; three make
        // a move. Without an organ on the board its case falls to the default, so four of six are
        // moves.
        switch (random.Next(6))
        {
            case 0:
                UseItem(random.Next(2) == 0 ? 2 : 4, random);
                break;
            case 1 when organ != null:
                Grid.Tap(organ.Index);
                break;
            case 2:
                Grid.Add1GoodMaterial();
                break;
            default:
                // The first tap selects a material that can move, the second sends it to an empty
                // place.
                Grid.Tap(Any(random, HexCellCommonMethod.IsCellCanMove));
                Grid.Tap(Any(random, cell => HexCellCommonMethod.IsCellActive(cell) && cell.GetCellType(0) == 0));
                break;
        }
    }

    private void UseItem(int index, Random random)
    {
        Bar.OnPropertyItemSelected(index);
        // Some items need one tap and some two, so tapping stops as soon as the board locks.
        for (int tap = 0; tap < 2 && !Grid.IsMapLocked(); tap++)
            Grid.Tap(Any(random, cell => cell.GetCellType(0) != 0));

        World.Advance(4);
        // An item that found no use is put back, or the taps of the next turn would go to it and
        // not to the materials.
        if (PropertyController.CurrentProperty != PropertyEnum.None)
            Bar.OnCancelButtonClicked();
    }

    /// <summary>
    /// Gives the index of a random cell that fits, or 0 when none does, so the caller taps place 0
    /// in that case.
    /// </summary>
    private static int Any(Random random, Predicate<HexCell> isMeant) =>
        Grid.cells.FindAll(isMeant) is { Count: > 0 } found ? found[random.Next(found.Count)].Index : 0;

    /// <summary>The place has one picture, which is that of its material.</summary>
    private static void AssertShown(HexCell cell)
    {
        // Single fails both for a place that has lost its picture and for one where an old picture
        // was left behind.
        var view = Assert.Single(cell.Object.Children, child => child.Get<kScript>() != null);
        Assert.Same(view.Get<kScript>(), cell.kuaiChild);
        int type = cell.GetCellType(0);
        string? lid = view.FindDeep("gai")?.Get<Sprite>()?.Source;
        if (type == 0)
            Assert.Null(lid);
        else
            Assert.Equal(0, view.LocalPosition.Length(), 0.01f);

        // Types up to 3 have a picture for each level, as in Hex/Board/2/3, while higher types
        // have one in all, as in Hex/Board/7.
        if (lid != null)
            Assert.Equal(type <= 3 ? $"Hex/Board/{type}/{cell.GetCellLevel(0)}" : $"Hex/Board/{type}", lid);
        if (type is > 0 and <= 3)
            Assert.Equal($"Hex/Board/Mark/{cell.GetCellLevel(0)}", view.Need<Sprite>("ss").Source);
    }

    /// <summary>
    /// Joins all that has to survive a return: the cells, both lists of customers, the cats, the
    /// goods in the bag and the steps left. A failed comparison shows the differing part as text.
    /// </summary>
    private static string Describe() => string.Join('\n',
    [
        string.Join(
            ' ',
            Grid.cells.Select(cell => $"{cell.GetCellType(0)}-{cell.GetCellLevel(0)}-{cell.GetCellEffectType()}{cell.GetCellExtraInfo()}")),
        ObjectJson.Write(Visitors.gameCustomerList), ObjectJson.Write(Visitors.cookCustomerList),
        ObjectJson.Write(CatsController.Instance.GetCatsInfoArhiving()),
        ObjectJson.Write(Records.PlayerData!.bag.ownedGoods), $"{Visitors.GetGameVisitorStep()}",
    ]);
}
