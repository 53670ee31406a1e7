/*
 * Drives a level scene with simulated taps and the Escape key. Play and GoToWork repeat one cycle:
 * a waiting popup is answered first, otherwise one step is taken or time is let pass. TakeStep
 * goes by the game state, to the keeper's lesson and then the board while Playing, to the counter
 * while Cooking or Win. The step methods return true when they acted and false when they found
 * nothing to do, and that false is what makes Play advance the clock. The log in told feeds the
 * failure messages, while Lines also steers the lesson.
 */
using System.Numerics;
using Engine;
using GameScene;
using Levels;
using static GameScene.CookingToolEnum;

namespace Game.Tests.Hall.Levels;

/// <summary>
/// Plays a level by the pointer alone, from its first picture back to the house. Does what the lesson asks; else composes what the
/// visitor at the board wants, and makes at the counter what was ordered.
/// </summary>
public sealed class LevelPlayer(World world)
{
    /// <summary>
    /// Measured on the world's own clock, which moves only as the world is advanced, so a slow
    /// machine does not use it up.
    /// </summary>
    private const int Longest = 900; // seconds

    private readonly CounterHand counter = new(world);
    private readonly List<string> told = [];

    /// <summary>What was done and heard, for whoever looks for the reason of a failure.</summary>
    public string Story => string.Join('\n', told.TakeLast(40));

    /// <summary>
    /// Texts of the lesson bubbles in the order they appeared. A text equal to the last entry is
    /// not added again, and FollowKeeper uses that comparison to tell a new line from one already
    /// seen.
    /// </summary>
    public List<string> Lines { get; } = [];

    private static GuideController Lesson => GuideController.Instance;

    private static VisitorsController Day => VisitorsController.Instance;

    private static VisitorStateEnum State => (VisitorStateEnum)Day.GetVisitorState();

    public void Play()
    {
        double end = world.Time.Now + Longest;
        while (world.Scenes.Active.Name == GameManager.LevelSceneName)
        {
            Assert.True(world.Time.Now < end, "The level never ends:\n" + Story);
            // The order matters: a popup is answered before the level is touched, and the clock is
            // advanced here only when neither call did anything.
            if (!AnswerPopup() && !TakeStep())
                world.Advance(0.5);
        }

        world.Advance(1); // until the house has settled the day
    }

    /// <summary>From the house into the next day, past all that greets the player there.</summary>
    public void GoToWork()
    {
        double end = world.Time.Now + Longest;
        while (world.Scenes.Active.Name != GameManager.LevelSceneName)
        {
            Assert.True(world.Time.Now < end, "No way leads from the house into the day:\n" + Story);
            if (AnswerPopup())
                continue;

            // The button may be missing or inactive for a while, so its absence is no failure; the
            // loop waits and looks again until the deadline.
            if (world.Find("Canvas/UI/Frame_Function/btn_business/btn_name") is { Active: true } door)
                Tap(door);

            world.Advance(3);
        }
    }

    /// <summary>Does the next thing that the level asks for, if it asks.</summary>
    public bool TakeStep() => GameController.Instance.GetGameState() switch
    {
        GameStateEnum.Playing => FollowKeeper() || PlayBoard(),
        GameStateEnum.Cooking or GameStateEnum.Win => PlayCounter(),
        _ => false,
    };

    /// <summary>False when nothing waits for an answer.</summary>
    public bool AnswerPopup()
    {
        // A lost level has its own way out. The replay button is looked for under the popups' tag
        // and pressed before the general button names are tried, since one of those could close
        // the popup without a new start.
        if (GameController.Instance.GetGameState() == GameStateEnum.Failed
            && world.FindAllByTag(PopupManager.PopupTag).Select(popup => popup.FindDeep("ReplayButton"))
                .FirstOrDefault(found => found != null) is { } again)
        {
            Note("plays the level once more");
            Tap(again);
            world.Advance(5);
            return true;
        }

        if (!GestrueController.Instance.IsExistDialogPopup() && world.FindAll<Review.CatSelectionDialog3>().Count == 0)
            return false;

        // The order is a ranking. The names are tried one after another against the active
        // buttons, so with both btn_close and btn_ok on screen btn_ok is pressed, wherever it
        // stands in the scene.
        string[] ways = ["btn_ok", "ok", "OKButton", "btn_close", "btnClose", "CloseButton", "btn_cancel"];
        var buttons = world.FindAll<Button>().FindAll(found => found.Object.Active);
        var button = ways.Select(name => buttons.Find(found => found.Name == name)).FirstOrDefault(found => found != null);
        Note($"answers {button?.Object.FullPath ?? "by the back key"}");

        if (button != null)
            Tap(button.Object);
        else
        {
            // No known button is active, so the dialog gets the Escape key instead.
            world.Input.Add(new InputEvent.KeyDown(Key.Escape));
            world.Advance(1);
        }

        return true;
    }

    /// <summary>
    /// Follows the lesson as long as exactly one keeper is in the scene. False hands the turn to
    /// PlayBoard, either because there is no lesson figure or because the keeper waits for a move.
    /// </summary>
    private bool FollowKeeper()
    {
        if (world.FindAll<GameGuidePepoleController>() is not [var keeper])
            return false;

        // A new line is recorded and then tapped on in the same call. When the same line is met
        // again, HoldsLine decides: if set, the board must be played first; if not, the keeper is
        // tapped once more.
        if (keeper.Object.GetBelow<BubbleTextVertical>() is { } bubble && Lines.LastOrDefault() != bubble.showString)
            Lines.Add(bubble.showString);
        else if (Lesson.HoldsLine)
            return false; // the keeper goes on only after a composition

        if (world.FindAll<hand>().Find(hand => hand.Object.Active) is { } hand)
        {
            Note("taps where the hand points");
            Tap(hand.Object);
        }
        else
            Tap(keeper.Object.Need("People"));

        return true;
    }

    private bool PlayBoard()
    {
        var grid = HexGrid.Instance;
        // A locked board takes no moves, except where the lesson itself gives way to play.
        if (grid.IsMapLocked() && !Lesson.GivesWayToPlay)
            return false;

        string food = Day.GetGameVisitorFood(out int level);
        // An empty list of missing types means that the board already holds the order, so the
        // machine is tapped. If Missing is null the pattern does not match and a move is sought
        // instead.
        if (MakeZodiziController.Instance.Missing is { Types.Length: 0 })
        {
            Note("taps the machine for " + food);
            world.TapPlace(MakeZodiziController.Instance.Object.Position, 4);
            return true;
        }

        // The planner is built anew for each move, so nothing is remembered between moves and the
        // board is judged as it lies now. No move found means false, and the caller waits.
        if (new ThoughtfulPlayer(grid, new PlainLevel()).NextMove(new Wish(food, level)) is not var (from, to))
            return false;

        Note($"moves {from} to {to} for {food} of level {level}, {Day.GetGameVisitorStep()} steps left");
        world.TapPlace(grid.cells[from].Object.Position, 0.3);
        world.TapPlace(grid.cells[to].Object.Position, 1.5);
        return true;
    }

    /// <summary>
    /// Checks run from the most specific to the least: talk first, then a taught step, then free
    /// cooking, and the money last. A lesson must come before Cook, or the cup would be made
    /// without following the taught steps.
    /// </summary>
    private bool PlayCounter()
    {
        if (State == VisitorStateEnum.Ordering && world.FindByTag("Bubble") is { } words)
        {
            Note("hears: " + words.Get<BubbleText>()?.showString);
            if (words.FindDeep("OK") is { Active: true } ok)
                Tap(ok);
            else
                Tap(words.Need("Text"));

            return true;
        }

        if (State == VisitorStateEnum.WillStory && world.FindByTag("StoryBubble") is { } story)
        {
            Tap(story);
            return true;
        }

        if (State != VisitorStateEnum.None && Lesson.IsBeingCookingGuide()
            && Lesson.GetCookingGuideStep(GuideEnum.Cooking) is > 0 and var step)
        {
            return Learn((CookingToolEnum)step);
        }

        if (State == VisitorStateEnum.MakingZodizi)
            return Cook();

        return TakeMoney();
    }

    /// <summary>
    /// Carries out one taught step on the first cup of the order. Steps that name a place are
    /// answered by a tap on the first mat, cups are fetched or handed over, and what remains is
    /// treated as an ingredient.
    /// </summary>
    private bool Learn(CookingToolEnum tool)
    {
        if (world.FindByTag("Bubble")?.Get<BubbleText>() is { } words && Lines.LastOrDefault() != words.showString)
            Lines.Add(words.showString);

        var cup = Order().zodiziCup[0];
        Note($"is taught {tool}");

        switch (tool)
        {
            case ZodiziPot or PapaerCupArea or Formula:
                world.Advance(3);
                world.TapPlace(counter.At("OperatorStation/CupMat1").Position, 0.5);
                break;
            case MoneyTip:
                return TakeMoney();
            // The range relies on the order of the enum members. Cutting "Factory" off the name
            // gives the object to drag, so Cup1Factory becomes Cup1.
            case >= Cup1Factory and <= PaperCup4Factory:
                counter.Put(counter.At($"{tool}".Replace("Factory", "")), Mat.Position);
                break;
            case >= Cup1 and <= PaperCup4:
                HandOver();
                break;
            default:
                Add(tool, Barista.Steps(cup).Find(part => part.Tool == tool).Amount);
                break;
        }

        return true;
    }

    private bool Cook()
    {
        // The number of cups already received is also the index of the next one. With two ordered
        // and one received it is 1, the second cup; with both received the lookup gives null and
        // the method returns false.
        int made = Day.cookVisitor!.customerInfo.receiveFoodInfo?.cupInfos.Count ?? 0;
        if (Order().zodiziCup.ElementAtOrDefault(made) is not { } cup)
            return false;

        var kind = Rule.CupSize2CookingToolEnum((int)cup.cupSize, cup.packaged);
        Note($"makes {cup.zodiziName} in {kind}");
        counter.Put(counter.At($"{kind}"), Mat.Position);
        foreach (var (tool, amount) in Barista.Steps(cup))
            Add(tool, amount);

        HandOver();
        return true;
    }

    private CustomerManager.OrderOfZodizi Order() => Day.cookVisitor!.order!;

    private SceneObject Mat => counter.At("OperatorStation/CupMat2");

    /// <summary>
    /// Drags the cup from the second mat to a point 3.6 above the visitor's position. The cup must
    /// be on that mat, or the test stops here with the story.
    /// </summary>
    private void HandOver()
    {
        var cup = Mat.GetBelow<CookingCup>();
        Assert.True(cup != null, "There is no cup to hand over:\n" + Story);
        counter.Put(cup.Object, Day.cookVisitor!.Object.Position + new Vector3(0, 3.6f, 0));
        world.Advance(1);
    }

    private bool TakeMoney()
    {
        if (State is not VisitorStateEnum.Finish || counter.At("Account").Find("GetGold") is not { Active: true } money)
            return false;

        Note("takes the money");
        world.TapPlace(money.Position, 2);
        return true;
    }

    private void Add(CookingToolEnum tool, float amount)
    {
        // Drink tools are counted: an amount of 3 drags the straw three times with no pouring
        // time. Other tools are used once, with the amount turned into time: 0.6 gives 0.85 for
        // most of them, but 0.35 + 1 = 1.35 for Zodizi.
        bool isDrinkTool = tool is Straw or PlasticSpoon or SteelSpoon;
        var taken = counter.At(isDrinkTool ? $"DrinkTool/{tool}" : $"{tool}");
        for (int i = 0; i < (isDrinkTool ? (int)amount : 1); i++)
        {
            counter.Pour(taken, Mat, tool switch
            {
                >= Straw and <= SteelSpoon => 0,
                CookingToolEnum.Zodizi => 0.35 + (amount / 0.6), // it runs more slowly
                _ => 0.25 + amount,
            });
        }
    }

    /// <summary>
    /// The target must have a centre on screen; without one the Value access throws.
    /// </summary>
    private void Tap(SceneObject target) => world.Tap(world.DrawOrder.CenterOnScreen(target)!.Value, 0.6);

    private void Note(string what) => told.Add($"{world.Time.Now:F0} {what}");
}
