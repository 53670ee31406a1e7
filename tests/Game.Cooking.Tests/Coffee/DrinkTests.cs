/*
 * Makes whole drinks with the pointer and checks the verdict: the grade, the likeness of the latte
 * art and the advice given. The Barista mixes and draws, a tap on Tool5 hands in the drawing, and
 * Finish.SavePng returns how like the pattern it is. Good copies must stay above one bound and
 * scrawls below another, with the pass mark of 0.7 between them. Tests that go through many drinks
 * share one CoffeeRun and call StartOver for each, so nothing may carry over from the drink
 * before. Likenesses are written to the test output, which shows how near a bound each drink
 * comes.
 */
using System.Numerics;
using CookingScene;
using CookingScene.Coffee;
using Engine;
using Gallery;
using Xunit.Abstractions;

namespace Game.Tests.Cooking;

/// <summary>How drinks are judged, all made with the pointer.</summary>
public sealed class DrinkTests(ITestOutputHelper output)
{
    // Well apart from the 0.7 that latte art needs, so that no player is judged by chance.
    private const float LeastOfCopies = 0.75f;
    /// <summary>
    /// Scrawls have to stay 0.04 below the pass mark, much as copies have to stay 0.05 above it.
    /// </summary>
    private const float MostOfScrawls = 0.66f;

    /// <summary>
    /// What goes into the cup, in this order, before there is anything to draw on.
    /// </summary>
    private static readonly string[] latte = ["浓缩咖啡", "牛奶"];

    /// <summary>
    /// A recipe counts as a drink when its steps begin with choosing a cup. The array is built
    /// again at each use.
    /// </summary>
    private static Recipe[] Drinks => [.. Recipes.All.Where(recipe => recipe.steps.StartsWith("选杯子", StringComparison.Ordinal))];

    private static IEnumerable<Recipe> Lattes => Drinks.Where(drink => drink.steps.Contains(RecipeProgress.LatteArt));

    [Fact]
    public void Every_drink_gets_the_best_grade_from_its_recipe()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("1"));
        // Pins the number of drinks, so that a filter that finds too few can't let the loop pass
        // unnoticed. It has to change along with the recipes.
        Assert.Equal(20, Drinks.Length);
        // Stricter than LeastOfCopies, because this hand neither shakes nor bends the pattern.
        MakeWell(run, Drinks, leastLikeness: 0.9f);
    }

    [Theory]
    [InlineData(CookingType.FoodDevelop)]
    [InlineData(CookingType.Exhibition)]
    [InlineData(CookingType.Delivery)]
    public void Whoever_follows_the_hand_gets_the_best_grade(CookingType type)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("1"));
        foreach (var drink in Drinks)
        {
            // Set back before each start, so that a drink made earlier in the loop can't leave its
            // count to the next one.
            CookingRun.WriteProgress(progress => progress.zodiziCount = 0);
            run.StartOver(() => Begin($"{drink.id}"));
            run.Barista.FollowHand();
            // A missing grade gives null, which is not 100, so a drink that was never judged fails
            // here with its id.
            Assert.True(run.Kitchen.Finish.Grade?.score == 100, $"Drink {drink.id} got {run.Kitchen.Finish.Grade}");
        }

        // Starts the same drink in the mode under test. Delivery falls to the last branch, where
        // the drink's id serves for both arguments.
        void Begin(string drink)
        {
            if (type == CookingType.FoodDevelop)
                CoffeeSamples.Develop(drink);
            else if (type == CookingType.Exhibition)
                CoffeeSamples.Cabinet(drink);
            else
                CoffeeSamples.Takeout(drink, drink);
        }
    }

    /// <param name="bend">World units by which the drawing is out of shape; the coffee is nearly nine wide.</param>
    [Theory]
    [InlineData("trembling", 16, 0, 1, 0)]
    [InlineData("aside", 10, 0, 1, 0.35f)]
    [InlineData("bent", 6, 0.18f, 1, 0)]
    [InlineData("small and bent", 6, 0.18f, 0.92f, 0.1f)]
    [InlineData("large and bent", 6, 0.18f, 1.08f, -0.1f)]
    public void Latte_art_that_is_copied_by_eye_gets_full_marks(string hand, float shake, float bend, float size, float aside)
    {
        // The name of the hand only labels the output; the numbers do the work.
        output.WriteLine(hand);
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("1"), shake);
        // Maps a point of the pattern to where the hand puts it: scaled, moved by the same amount
        // on both axes, then warped. Each axis adds two sines, which lie between -2 and 2, so a
        // bend of 0.18 moves a point by at most 0.36 units along an axis. With a bend of 0 only
        // the size and the shift remain.
        run.Barista.Eye = point => (point * size) + new Vector2(aside) + (bend * new Vector2(
            MathF.Sin((point.Y * 1.7f) + 1) + MathF.Sin((point.X * 1.1f) + 2),
            MathF.Sin((point.X * 1.9f) + 3) + MathF.Sin((point.Y * 0.9f) + 1)));
        MakeWell(run, Lattes, LeastOfCopies);
    }

    /// <summary>
    /// Points of the screen that a hand drew in the window: all is in its place, but the eyes are tiny and the smile is thick.
    /// </summary>
    [Fact]
    public void A_bear_drawn_freehand_is_a_bear()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("31"));
        var barista = run.Barista;
        barista.Mix(latte, "0");
        barista.Choose(LatteTool.Foam);
        // The face is one long stroke of 300 points, while each ear is a stroke of a single point,
        // which leaves a dot.
        barista.Draw([.. Enumerable.Range(0, 300).Select(Face)]);
        foreach (var ear in (Vector2[])[At(360, 660), At(725, 665)])
            barista.Draw([ear]);

        barista.Choose(LatteTool.Chocolate);
        foreach (var dot in (Vector2[])[At(440, 840), At(645, 830), At(545, 920)])
            barista.Draw([dot]);

        // Both halves of the smile are joined into one stroke, so the pointer isn't lifted at the
        // corner where they meet.
        barista.Draw([.. Barista.Line(At(470, 980), At(545, 1025)), .. Barista.Line(At(545, 1025), At(615, 980))]);

        Assert.InRange(run.Kitchen.Finish.SavePng(), LeastOfCopies, 1);

        // Turns screen pixels into world units around the point (540, 840). The y axis is flipped
        // because pixels count downwards: the ear at (360, 660) lies 180 pixels left of the middle
        // and 180 above it.
        static Vector2 At(float x, float y) => new Vector2(x - 540, 840 - y) / World.PixelsPerUnit;

        // A spiral that fills the face from the inside. The reach grows from 10 to nearly 160
        // pixels in about three turns, so neighbouring rings lie some 50 pixels apart and the
        // brush has to be wide enough to close the gaps. The factor 0.95 makes the face slightly
        // flatter than a circle.
        static Vector2 Face(int i)
        {
            float reach = 10 + (150 * i / 300f);
            return At(540 + (reach * MathF.Cos(i / 16f)), 880 + (0.95f * reach * MathF.Sin(i / 16f)));
        }
    }

    /// <summary>A dot grows for as long as the pointer is held, so it easily gets too large.</summary>
    [Theory]
    [InlineData(0.9f)]
    [InlineData(1.2f)]
    public void A_paw_with_fat_toes_is_a_paw(float toes)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("32"));
        run.Barista.DotSize = toes;
        run.Barista.Make();
        output.WriteLine($"{toes}: {run.Kitchen.Finish.SavePng()} {run.Kitchen.Slot(CoffeeSlot.BrushHint).Get<Text>()!.Text}");
        // Toes up to 1.2 pass, while the next test has them refused from 1.5 on. What happens
        // between the two is left open.
        Assert.True(run.Kitchen.win);
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(1.8f)]
    [InlineData(2.2f)]
    public void Whose_dots_are_too_large_is_told_to_use_the_slider(float toes)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("32"));
        run.Barista.DotSize = toes;
        run.Barista.Make();
        output.WriteLine($"{toes}: {run.Kitchen.Finish.SavePng()}");
        Assert.False(run.Kitchen.win);
        // A refusal alone is not enough: the hint has to name the cure, moving the slider to the
        // left for smaller dots.
        Assert.Contains("滑块往左移", run.Kitchen.Slot(CoffeeSlot.BrushHint).Get<Text>()!.Text);
    }

    /// <summary>Each is drawn with all the tools that the pattern needs, so that only the shape is wrong.</summary>
    [Theory]
    [InlineData("zigzag")]
    [InlineData("smear")]
    [InlineData("full cup")]
    [InlineData("scribbled sauce")]
    public void Scrawls_are_refused_whatever_the_pattern(string scrawl)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("1"));
        var barista = run.Barista;
        foreach (var drink in Lattes)
        {
            // The pattern's own colours decide which sauces are used, so a scrawl can't be refused
            // merely because a sauce is missing or out of place.
            var colours = LattePatterns.Find(drink.id)!.Read();
            LatteTool[] sauces =
            [
                .. colours.Any(SimilarPicture.isChocolate) ? [LatteTool.Chocolate] : Array.Empty<LatteTool>(),
                .. colours.Any(SimilarPicture.isCaramel) ? [LatteTool.Caramel] : Array.Empty<LatteTool>(),
            ];
            // A pattern without sauce has nothing to scribble, and its well-traced foam would
            // rightly pass.
            if (scrawl == "scribbled sauce" && sauces.Length == 0)
                continue;

            run.StartOver(() => CoffeeSamples.Develop($"{drink.id}"));
            // The drink itself follows its recipe, which leaves the drawing as the only thing to
            // refuse.
            barista.Mix(drink.steps.Split(','), drink.tools);
            DrawFoam(drink.id);

            foreach (var sauce in sauces)
            {
                barista.Choose(sauce);
                barista.Draw(scrawl == "scribbled sauce" ? Scribble() : Barista.Line(new Vector2(-2, 1), new Vector2(2, -1)));
            }

            // The needle comes last, so that it is drawn through both the foam and the sauces.
            if (scrawl == "smear")
                Smear();

            run.Player.Tap("Tool5");
            float likeness = run.Kitchen.Finish.SavePng();
            output.WriteLine($"{drink.id}: {likeness} {run.Kitchen.Slot(CoffeeSlot.BrushHint).Get<Text>()!.Text}");
            // When a drink is developed, a refused drawing gets no grade at all, so null means
            // that it was turned down. The likeness is checked as well, to keep scrawls from
            // coming close to passing.
            Assert.True(run.Kitchen.Finish.Grade == null, $"The {scrawl} passes for drink {drink.id}");
            Assert.InRange(likeness, 0, MostOfScrawls);
        }

        void DrawFoam(int product)
        {
            // Here the foam is traced properly, so that the sauce alone has to bring the likeness
            // down.
            if (scrawl == "scribbled sauce")
            {
                barista.Trace(product, withSauces: false);
                return;
            }

            barista.Choose(LatteTool.Foam);
            // The smear starts from a ring of constant radius 1.3. The full cup is a spiral from
            // the middle out to a radius of nearly 4, which covers most of the coffee.
            barista.Draw(scrawl switch { "zigzag" => Zigzag(2.4f), "smear" => Rounds(1.3f, 0), _ => Rounds(0, 4) });
        }

        void Smear()
        {
            barista.Choose(LatteTool.Needle);
            // Five strokes from bottom to top that all cross in the middle: for i = -2 the line
            // runs from (-2, -3) to (2, 3), for i = 0 straight up.
            for (int i = -2; i <= 2; i++)
                barista.Draw(Barista.Line(new Vector2(i, -3), new Vector2(-i, 3)));
        }

        // Forty points make one sweep from right to left and back: x is 1 at i = 0, -1 at i = 20
        // and 1 again at i = 40. Over 200 points that gives five sweeps while y falls from 1 to
        // nearly -1, all scaled by the reach.
        static Vector2[] Zigzag(float reach) => [.. Enumerable.Range(0, 200)
            .Select(i => new Vector2((MathF.Abs((i % 40) - 20) / 10) - 1, 1 - (i / 100f)) * reach)];

        // Goes round between five and six times while the radius rises from the first argument by
        // nearly the second. A growth of 0 retraces the same circle.
        static Vector2[] Rounds(float from, float grow) => [.. Enumerable.Range(0, 500)
            .Select(i => new Vector2(MathF.Cos(i / 14f), MathF.Sin(i / 14f)) * (from + (grow * i / 500)))];

        // The two axes swing at different speeds, so the line keeps crossing itself within a
        // square that reaches 2.2 units each way.
        static Vector2[] Scribble() => [.. Enumerable.Range(0, 400)
            .Select(i => new Vector2(MathF.Sin(i / 9f), MathF.Cos(i / 14.3f)) * 2.2f)];
    }

    /// <summary>
    /// Expects a drink that can no longer succeed, and checks that after 4.5 seconds the helping
    /// hand rests on the arrow for starting over. The position is read after the wait, when the
    /// hand has had time to get there.
    /// </summary>
    private static void CheckHandStartsOver(CoffeeRun run)
    {
        run.Player.Wait(4.5);
        var startOver = run.Kitchen.Slot(CoffeeSlot.Reload).Position;
        Assert.InRange(Vector3.Distance(startOver, run.Kitchen.Help.helphand.Object.Position), 0, 0.01f);
    }

    /// <summary>
    /// Makes each drink from its recipe and demands a win, a score of 100 and enough likeness. The
    /// caller's run is started over for each drink, so whatever it held before is lost.
    /// </summary>
    private void MakeWell(CoffeeRun run, IEnumerable<Recipe> drinks, float leastLikeness)
    {
        foreach (var drink in drinks)
        {
            run.StartOver(() => CoffeeSamples.Develop($"{drink.id}"));
            run.Barista.Make();
            // A drink without latte art has no board to compare, so it counts as a perfect
            // likeness and only its grade matters.
            float likeness = run.Kitchen.Brush.Board == null ? 1 : run.Kitchen.Finish.SavePng();
            output.WriteLine($"{drink.id}: {likeness}");
            // Anonymous objects compare by value and print their members, so a failure shows the
            // drink's id next to its result.
            Assert.Equal(
                new { drink.id, win = true, score = 100 },
                new { drink.id, run.Kitchen.win, CookingRun.Record.score });
            Assert.True(likeness >= leastLikeness, $"Drink {drink.id} leaves too little room for error: {likeness}");
        }
    }

    /// <summary>
    /// The reason tells how far the drink got, the advice what to change. For drink 2, a second
    /// coffee before the milk is a mixing error, but the same coffee after the milk is reported as
    /// missing latte art; the advice is the same for both. A wrong cup outranks ingredients that
    /// are right.
    /// </summary>
    [Theory]
    [InlineData("2", "1", "浓缩咖啡,牛奶", "杯子错误", "图上是另一种杯子")]
    [InlineData("6", "4", "浓缩咖啡,牛奶,奶油", "调配错误", "还差「汤匙」")]
    [InlineData("1", "4", "冰块,纯净水,浓缩咖啡", "调配错误", "不用「冰块」")]
    [InlineData("2", "0", "浓缩咖啡,牛奶,焦糖", "没有拉花", "不用「焦糖」")]
    [InlineData("2", "0", "", "调配错误", "还差「浓缩咖啡」")]
    [InlineData("2", "0", "浓缩咖啡,浓缩咖啡,牛奶", "调配错误", "多放了浓缩咖啡")]
    [InlineData("2", "0", "浓缩咖啡,牛奶,浓缩咖啡", "没有拉花", "多放了浓缩咖啡")]
    [InlineData("6", "4", "浓缩咖啡,牛奶,奶油,浓缩咖啡", "调配错误", "还差「汤匙」")]
    [InlineData("9", "2", "纯净水,浓缩咖啡,浓缩咖啡,奶油,汤匙", "调配错误", "还差「巧克力酱」")]
    public void A_wrong_drink_fails_with_its_reason_and_can_be_made_again(
        string food, string cup, string steps, string reason, string advice)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop(food));
        run.Barista.Mix(steps.Split(','), cup);
        // The sign under the cup is read only after this wait, which gives it time to appear with
        // its texts.
        run.Player.Wait(3);
        Assert.Equal(reason, run.Kitchen.CupTouchObj.Need<WorldText>("牌子/研制失败/t2").Text);
        Assert.Equal(advice, run.Kitchen.CupTouchObj.Need<WorldText>("牌子/研制失败/advice").Text);
        Assert.False(run.Kitchen.win);
        // The record is the same for every kind of mistake; only the sign tells them apart.
        Assert.Equal(50, CookingRun.Record.score);
        Assert.Equal("这杯咖啡的味道怪怪的", CookingRun.Record.comment);
        run.Player.Tap("reloadButton2");
        Assert.Equal(CoffeeStage.NoCup, run.Kitchen.CookingStep);
        Assert.Equal("选杯子", run.Kitchen.Steps.GetStep());
    }

    /// <summary>
    /// None of these drinks is finished, yet none can be saved. Drink 9, for instance, needs two
    /// coffees before the cream, and here the cream went in after one, so pointing at a further
    /// ingredient would mislead.
    /// </summary>
    [Theory]
    [InlineData("2", "0", "浓缩咖啡,浓缩咖啡")]
    [InlineData("2", "0", "浓缩咖啡,牛奶,浓缩咖啡")]
    [InlineData("9", "2", "纯净水,浓缩咖啡,奶油")]
    [InlineData("9", "2", "纯净水,浓缩咖啡,奶油,巧克力酱")]
    public void The_hand_asks_for_nothing_that_the_cup_no_longer_takes(string food, string cup, string steps)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop(food));
        run.Barista.TakeCup(cup);
        Array.ForEach(steps.Split(','), run.Barista.Do);
        CheckHandStartsOver(run);
    }

    [Fact]
    public void A_scribble_is_refused_for_the_menu_and_fails_for_the_cabinet()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        Scribble(run);
        // The scribble is chocolate only, so besides being unlike the pattern it is told that foam
        // is missing.
        Assert.Contains("拉花不太像呀，再修改一下吧", run.Player.Words);
        Assert.Contains("还缺奶泡", run.Player.Words);
        run.Player.Tap("bt2");
        Assert.DoesNotContain("还缺奶泡", run.Player.Words);
        // The drawing is gone by now, so handing it in again is answered with the lack of any
        // pattern instead of a poor likeness.
        run.Player.Tap("Tool5");
        Assert.Contains("还没有图案", run.Player.Words);
        run.Player.Tap("bt1");
        Assert.DoesNotContain("还没有图案", run.Player.Words);
        // The same cup can still be drawn on after two refusals, and a proper tracing then wins.
        run.Barista.Trace(2);
        run.Player.Tap("Tool5");
        Assert.True(run.Kitchen.win);

        run.StartOver(() => CoffeeSamples.Cabinet("2"));
        Scribble(run);
        Assert.False(run.Kitchen.win);
        // The cabinet gives no second try: the first hand-in is final, and the well-mixed drink
        // loses the full forty points.
        Assert.Equal(new CoffeeGrade("拉花不符", 60), run.Kitchen.Finish.Grade);
    }

    [Fact]
    public void A_dot_of_foam_that_is_too_small_is_called_small()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("4"));
        run.Barista.Mix(["巧克力酱", "浓缩咖啡", "牛奶"], "0");
        run.Barista.Choose(LatteTool.Foam);
        // A single point leaves only a dot, so the foam is there but far too small, and the advice
        // must speak of its size, not its absence.
        run.Barista.Draw([Vector2.Zero]);
        run.Barista.Choose(LatteTool.Chocolate);
        // A ring of radius 2.6. The last angle is 199 / 31, about 6.42, just over a full turn, so
        // the ring closes.
        run.Barista.Draw([.. Enumerable.Range(0, 200).Select(i => new Vector2(MathF.Cos(i / 31f), MathF.Sin(i / 31f)) * 2.6f)]);
        run.Player.Tap("Tool5");
        Assert.Contains("奶泡太小了，再大一点", run.Player.Words);
    }

    /// <summary>
    /// A likeness of exactly 0.7 costs nothing, 0.6 costs 19 points and 0.2 the whole forty. With
    /// no points for the steps the score is still 10, not a negative number.
    /// </summary>
    [Theory]
    [InlineData(100, 0.7f, "", 100, "这是我这辈子喝到的最美味的咖啡，没有之一")]
    [InlineData(100, 0.6f, "拉花不符", 81, "一般吧，希望下次能做的更好")]
    [InlineData(100, 0.2f, "拉花不符", 60, "打开包装我仿佛看到了车祸现场")]
    [InlineData(0, 0.2f, "拉花不符", 10, "这杯咖啡的味道怪怪的")]
    public void Unlike_art_costs_up_to_forty_points(int steps, float similarity, string fault, int score, string comment)
    {
        var grade = CoffeeGrade.Of(steps, similarity);
        Assert.Equal(fault, grade.errtext);
        Assert.Equal(score, grade.score);
        Assert.Equal(comment, grade.Comment);
    }

    /// <summary>
    /// Hands in a chocolate scrawl without foam on a well-mixed latte. The verdict has already been
    /// given when this returns, so the caller can check it at once. The run has to be at the start
    /// of a drink that takes cup 0, coffee and milk.
    /// </summary>
    private static void Scribble(CoffeeRun run)
    {
        run.Barista.Mix(latte, "0");
        run.Barista.Choose(LatteTool.Chocolate);
        run.Barista.Draw([.. Enumerable.Range(0, 90).Select(i => new Vector2(MathF.Sin(i / 5f), MathF.Cos(i / 13f)) * 3)]);
        run.Player.Tap("Tool5");
    }
}
