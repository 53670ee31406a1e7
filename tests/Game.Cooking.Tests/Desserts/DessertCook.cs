/*
 * Carries out a recipe in any dessert kitchen by moving the pointer over the screen. Cook goes
 * through the steps: Finish handles plate, paper, decorating and serving, and the abstract Do
 * leaves the others to the subclass of the kitchen. Gestures run through Stroke to StrokeAtOnce,
 * which waits for the kitchen to rest, plays one tick for each point and, in a led run, checks
 * that the help hand shows the same gesture. Flick alone goes straight to the input. Taking a tool
 * with InCloseUp switches Stroke to a piecewise mode for a hasty cook.
 */
using System.Numerics;
using CookingScene;
using Engine;

namespace Game.Tests.Desserts;

/// <summary>Cooks a dessert after a recipe, with the pointer alone. A led run starts each gesture on the help hand.</summary>
public abstract class DessertCook(JourneyPlayer player)
{
    private static readonly Vector2 cloth = new(4, -2.8f);

    /// <summary>The points of a stroke after which a hasty cook looks at the steps.</summary>
    private const int Glance = 24;

    /// <summary>
    /// Bounds the repeats of a hasty cook, so that a step that is never ticked ends the loop.
    /// </summary>
    private const int MostGoes = 6;

    /// <summary>
    /// The fixed seed gives the same shaking in each run, so a failure can be repeated.
    /// </summary>
    private readonly Random tremor = new(5);
    /// <summary>
    /// Set by the first call of Cook and not taken back, so later gestures are held to the help
    /// hand as well.
    /// </summary>
    private bool isCooking;
    /// <summary>
    /// True only while a hasty cook uses a tool in InCloseUp.
    /// </summary>
    private bool isUsingTool;
    private string step = "";

    /// <summary>Every point of every gesture is off by up to so many pixels.</summary>
    public float Unsteadiness { get; init; }

    /// <summary>
    /// Uses each tool just until its step is ticked and nobody asks for more, and takes the dish out as soon as it is done.
    /// </summary>
    public bool IsHasty { get; init; }

    /// <summary>Told each step when it has been done.</summary>
    public Action<string>? Did { get; init; }

    /// <summary>
    /// Looked up once, so a cook belongs to the kitchen that was open when it was made. After
    /// another dish is opened a new cook is needed.
    /// </summary>
    public DessertKitchen Kitchen { get; } = player.World.FindAny<DessertKitchen>()!;

    protected JourneyPlayer Player => player;

    /// <summary>
    /// Amounts by ingredient id for the recipe in hand. Each call of Cook replaces them, and before
    /// the first call there are none.
    /// </summary>
    protected Dictionary<int, int> Amounts { get; private set; } = [];

    protected Vector2 Dish => Kitchen.Dish.Position.AsVector2();

    /// <summary>
    /// A tick alone is not enough, because the kitchen may still ask for more. The current step
    /// must be in the kitchen's list, or the lookup fails.
    /// </summary>
    private bool IsTicked =>
        Kitchen.Steps.Content.Children[Array.IndexOf(Kitchen.Steps.ListStr, step)].Need<Image>("Image").IsOn
        && Kitchen.Ui(DessertUi.MessageBox).GetBelow<Text>()!.Text != StepWords.More;

    private bool IsLed => Kitchen.Help.CompelHelp && !Kitchen.CloseUp.iszoom;

    /// <summary>The cook for the kitchen that is open.</summary>
    public static DessertCook For(JourneyPlayer player, float unsteadiness = 0, Action<string>? did = null) =>
        player.World.FindAny<DessertKitchen>() switch
        {
            cooking_Fried => new DoughnutCook(player) { Unsteadiness = unsteadiness, Did = did },
            cooking_baking => new CupcakeCook(player) { Unsteadiness = unsteadiness, Did = did },
            cooking_Icecream => new IcecreamCook(player) { Unsteadiness = unsteadiness, Did = did },
            cooking_Popsicle => new PopsicleCook(player) { Unsteadiness = unsteadiness, Did = did },
            _ => throw player.Stuck("found no dessert kitchen"),
        };

    /// <summary>
    /// Takes the dish out of the oil or the oven at the very time that the judges count as done.
    /// </summary>
    public static DessertCook Hasty(JourneyPlayer player) => player.World.FindAny<DessertKitchen>() switch
    {
        cooking_Fried => new DoughnutCook(player) { IsHasty = true, Seconds = FriedJudge.Done },
        cooking_baking => new CupcakeCook(player) { IsHasty = true, Seconds = BakingJudge.Done },
        cooking_Icecream => new IcecreamCook(player) { IsHasty = true },
        _ => new PopsicleCook(player) { IsHasty = true },
    };

    /// <param name="recipe">The run's own if none is given.</param>
    public void Cook(Recipe? recipe = null)
    {
        recipe ??= Recipes.Find(Kitchen.CookingId)!;
        Amounts = DishJudge.ReadAmounts(recipe.tools);
        isCooking = true;

        // The steps may be just a part of a recipe. Calls can follow each other on one dish, as
        // nothing is reset but the amounts and the current step.
        foreach (string next in recipe.steps.Split(','))
        {
            step = next;
            if (step is "选盘子" or "选垫纸" or "装饰" or "完成")
                Finish(step, recipe);
            else
                Do(step);

            Did?.Invoke(step);
        }
    }

    /// <summary>
    /// A stroke with a single point: press, one tick, release.
    /// </summary>
    public void Tap(Vector2 at) => Stroke([at]);

    public void Tap(SceneObject thing) => Tap(Middle(thing));

    /// <summary>
    /// Nine points, from 0 to 8 eighths of the way, so both ends are included and the move takes
    /// nine ticks.
    /// </summary>
    public void Drag(Vector2 from, Vector2 to) => Stroke(Enumerable.Range(0, 9).Select(i => Vector2.Lerp(from, to, i / 8f)));

    /// <summary>So quick that the whole way comes in the tick of the release.</summary>
    public void Flick(SceneObject thing, Vector2 to)
    {
        // Skips the shaking, the checks against the help hand and the pause after the release that
        // the other gestures have.
        AwaitRest();
        var start = Kitchen.camera_main.WorldToScreen(new Vector3(Middle(thing), 0));
        var end = Kitchen.camera_main.WorldToScreen(new Vector3(to, 0));
        player.World.Input.Press(start.X, start.Y);
        player.World.Tick();
        player.World.Input.Release(end.X, end.Y);
        player.World.Tick();
    }

    /// <summary>Presses at the first point of the world, goes on to the next in each tick, and lets go at the last.</summary>
    public void Stroke(IEnumerable<Vector2> points)
    {
        if (!isUsingTool)
        {
            StrokeAtOnce(points);
            return;
        }

        // The tick is looked at before each piece, after the one before it has been drawn. A
        // stroke of 130 points becomes at most six presses, five of 24 points and one of 10.
        foreach (var piece in points.Chunk(Glance).TakeWhile(_ => !IsTicked))
        {
            // Old words asking for more would keep the step from counting as ticked.
            Kitchen.Say("");
            StrokeAtOnce(piece);
        }
    }

    public void Decorate(Face face)
    {
        // A face name is the four-digit id with an optional colour digit: "40131" is found in the
        // fourth category as 4013 and gets colour 1.
        var panel = Kitchen.Decoration.Object;
        var category = Kitchen.Decoration.Categories.Children[face.Name[0] - '1'];
        // The slots are gathered once and stay, while category and page change their entries, so
        // Offers sees the new page without another search.
        var slots = panel.GetAllBelow<AdornSlot>();
        if (!slots.Exists(Offers))
            Tap(category);
        for (int page = 0; page < 3 && !slots.Exists(Offers); page++)
            Tap(panel.FindDeep("下一页")!);

        var slot = slots.Single(Offers);
        // The piece is bought with diamonds, so a test that decorates needs enough of them.
        if (slot.Entry!.type == AdornOffer.ForSale)
        {
            Tap(slot.Object);
            player.Wait(0.5);
            player.Tap("btn_buy");
        }

        // The place of a face is relative to the food, so it is converted before the drag.
        Drag(Middle(slot.Object), Kitchen.Decoration.food!.ToWorld(new Vector3(face.At, 0)).AsVector2());
        // The piece just dropped is the last face. Its colour is changed only if the name does not
        // fit yet, and without a colour digit the first one is taken.
        if (Kitchen.Looks.Faces.Last().Name != face.Name)
            Tap(panel.FindDeep("colours")!.Children[face.Name.Length > 4 ? face.Name[4] - '0' : 0]);

        var handle = Kitchen.Decoration.Controls.Slidebar_98;
        // The slider's middle is size 1, and 3 units make one whole size: 1.5 lies 1.5 units to
        // the right.
        if (face.Size != 1)
            Drag(Middle(handle), handle.Parent!.ToWorld(new Vector3(3 * (face.Size - 1), 0, 0)).AsVector2());

        bool Offers(AdornSlot one) => one.Entry?.id == face.Name[..4];
    }

    /// <summary>
    /// The middle of the collider in the world, or the object's own position if it has none.
    /// </summary>
    protected static Vector2 Middle(SceneObject thing) =>
        thing.ToWorld(new Vector3(thing.Get<Collider2D>()?.Centre ?? default, 0)).AsVector2();

    /// <summary>
    /// One whole turn is one round. The height is divided by 1.3, because the dish is seen at a
    /// slant.
    /// </summary>
    protected static Vector2 OnEllipse(Vector2 centre, float radius, float turns) =>
        centre + radius * new Vector2(MathF.Cos(turns * MathF.Tau), MathF.Sin(turns * MathF.Tau) / 1.3f);

    /// <summary>Does one of the kitchen's own steps.</summary>
    protected abstract void Do(string step);

    /// <summary>
    /// The one id of the recipe within the range, both ends included: with 12 and 70 in the
    /// amounts, 11 to 16 gives 12. It throws if there is none or more than one.
    /// </summary>
    protected int Wanted(int firstId, int lastId) => Amounts.Keys.Single(id => id >= firstId && id <= lastId);

    protected SceneObject Tool(int id) => Kitchen.AllTool.GetAllBelow<ToolScript>().Single(tool => tool.toolid == id).Object;

    /// <summary>
    /// Give the name where things of different kinds share an id, or Single fails.
    /// </summary>
    protected SceneObject Numbered(int id, string? name = null) =>
        Kitchen.AllTool.GetAllBelow<FaceData>().Single(thing => thing.id == id && (name == null || thing.Name == name)).Object;

    /// <summary>Takes a tool, uses it in the close-up, and comes back.</summary>
    protected void InCloseUp(int tool, Action use)
    {
        Tap(Tool(tool));
        isUsingTool = IsHasty;
        use();
        // The first use is already done, so a hasty cook makes at most six in all. Others use the
        // tool once.
        for (int go = 1; isUsingTool && !IsTicked && go < MostGoes; go++)
            use();

        // Must come before the tap that leaves the close-up. Otherwise Stroke would see the ticked
        // step and drop that tap.
        isUsingTool = false;
        Did?.Invoke($"tool {tool}");
        Tap(Kitchen.gobackCollider);
    }

    /// <summary>
    /// Between minus and plus Unsteadiness, drawn separately for x and y.
    /// </summary>
    private float Shake() => (tremor.NextSingle() * 2 - 1) * Unsteadiness;

    private void StrokeAtOnce(IEnumerable<Vector2> points)
    {
        AwaitRest();
        // In a led run the hand may not have its place yet, and the checks below need it.
        if (IsLed)
            player.WaitUntil(() => Kitchen.Help.Helppos1 != DessertKitchen.LivePointer, "the help hand");

        var input = player.World.Input;
        bool isShown = isCooking && IsLed && !Kitchen.CloseUp.iszoom;
        // No copy of a thing, or one without any area, means that the hand shows a tap or a stroke
        // with nothing carried.
        bool isEmptyHand = Kitchen.Ui(DessertUi.HelpHand).GetBelow<Replica>()?.Bounds.IsEmpty != false;
        if (isShown && !isEmptyHand)
            CheckFinger();

        Vector2? start = null;
        foreach (var point in points)
        {
            start ??= point;
            // A hand that carries nothing must not stand for a long drag, so all points have to
            // stay within 1 unit of the first.
            if (isShown && isEmptyHand)
                Assert.True(Vector2.Distance(start.Value, point) < 1, "The hand drags nothing along");

            // The hand must show what the recipe needs next.
            if (isCooking && IsLed && !input.IsDown)
                Assert.InRange(Vector2.Distance(point, Kitchen.Help.Helppos1), 0, 1);

            // The shake is added after the checks and in pixels, so an unsteady cook is still
            // judged by where he aims.
            var at = Kitchen.camera_main.WorldToScreen(new Vector3(point, 0)).AsVector2() + new Vector2(Shake(), Shake());
            if (input.IsDown)
                input.Move(at.X, at.Y);
            else
                input.Press(at.X, at.Y);

            player.World.Tick();
        }

        // Lets go where the last point really was, shake included. The pause lets the kitchen
        // react before the next gesture.
        input.Release(input.Position.X, input.Position.Y);
        player.Wait(0.35);
    }

    /// <summary>The finger of the hand must lie on what the hand carries, and not on its neighbour on the shelf.</summary>
    private void CheckFinger()
    {
        var finger = Kitchen.Ui(DessertUi.HelpHand).Need("img");
        var onScreen = player.World.DrawOrder.OnScreen(finger, finger.Position)!.Value;
        var tip = Kitchen.camera_main.ScreenToWorld(onScreen);
        // Both tools and numbered things are searched. A thing is wrong only if the fingertip
        // touches it and the place to be pressed does not.
        var things = Kitchen.AllTool.GetAllBelow<ToolScript>().Select(tool => tool.toolobj)
            .Concat(Kitchen.AllTool.GetAllBelow<FaceData>().Select(thing => thing.Object));

        // A doughnut may lie in a bowl, which the finger touches as well.
        var neighbour = things.FirstOrDefault(thing => Covers(thing, tip.AsVector2()) && !Covers(thing, Kitchen.Help.Helppos1));
        Assert.True(neighbour == null, $"The finger lies on the thing at {neighbour?.Position}");

        // A thing without an area covers nothing.
        static bool Covers(SceneObject thing, Vector2 point) => Replica.AreaOf(thing)?.Contains(point.X, point.Y) == true;
    }

    /// <summary>
    /// Input during a running movement or zoom might be lost, so gestures wait for both to end.
    /// </summary>
    private void AwaitRest() => player.WaitUntil(() => !Kitchen.IsBusy && !Kitchen.CloseUp.zooming, "the kitchen to rest");

    private void Finish(string step, Recipe recipe)
    {
        int offset = Kitchen.Setup.PlateIdOffset;
        // Plate ids in a recipe are shifted by the kitchen's offset: with an offset of 60, id 70
        // would be tool 10. Tool 10 is also taken if the recipe names no plate.
        int plate = Amounts.Keys.Select(id => id - offset).FirstOrDefault(tool => tool is >= 10 and <= 13, 10);
        // Done for whichever closing step comes first, since a recipe need not list the plate. The
        // plate has to lie there before the dish is served.
        if (Kitchen.Setup.HasPlates && Kitchen.Table.Plate == null)
            Drag(Middle(Tool(plate)), cloth);
        if (step == "选垫纸")
            Drag(Middle(Tool(Kitchen is cooking_Fried ? Wanted(14, 19) : Wanted(311, 316))), cloth);
        if (step is "选盘子" or "选垫纸")
            return;

        // Decorating may have served the dish already, and then finishing must not drag it again.
        if (!Kitchen.IsServed)
            Drag(Dish, cloth);
        player.WaitUntil(() => !Kitchen.IsBusy, "the decoration view");

        if (step == "装饰")
            FaceLayout.Read(recipe.faces).ForEach(Decorate);
        else
            Tap(Kitchen.Decoration.Object.FindDeep("完成")!);
    }
}

/// <summary>
/// Fries, dips and strews doughnuts. Toppings are used in the close-up, while frying and dipping
/// are drags there and back.
/// </summary>
public sealed class DoughnutCook(JourneyPlayer player) : DessertCook(player)
{
    private static readonly Vector2 fryer = new(-4, 3), board = new(0, -2.4f);
    /// <summary>
    /// The order carries the tool ids: the place in the list plus 2, so the first is tool 2 and the
    /// last tool 9.
    /// </summary>
    private static readonly string[] toppings = ["糖粉", "白巧克力", "黑巧克力", "蜂蜜", "彩糖", "椰蓉", "坚果", "MM豆"];

    public float Seconds { get; init; } = 3.4f;

    private Vector2 Ring => Dish + new Vector2(0, 0.08f);

    protected override void Do(string step)
    {
        // A step that is no topping gives -1 + 2 = 1 and goes on to frying or dipping.
        int tool = Array.IndexOf(toppings, step) + 2;
        if (tool >= 2)
        {
            // The length of the stroke follows from the amount: tool 2 with 40 gets 12 + 10 = 22
            // points, about half a round.
            InCloseUp(tool, () => Stroke(Spread(tool, Amounts[tool])));
            return;
        }

        // Dipping goes to the bowl numbered 79 below the sauce, so sauce 80 is in bowl 1.
        if (step == "油炸")
            Drag(Dish, fryer);
        else
            Drag(Dish, Middle(Numbered(Wanted(80, 85) - 79)));

        // The fryer's own clock is asked, because the drag itself takes time as well.
        if (step == "油炸")
            Player.WaitUntil(() => ((cooking_Fried)Kitchen).Fryer.Seconds >= Seconds, "the doughnut to brown");

        Did?.Invoke(step + " begun");
        Drag(Dish, board);
    }

    /// <summary>As far as the amount needs, without a look at the count: rounds for shakers and pieces, a wavy ring for sauces.</summary>
    private IEnumerable<Vector2> Spread(int tool, int amount) => tool switch
    {
        2 or 7 => Enumerable.Range(0, 12 + amount / 4).Select(tick => OnEllipse(Ring, 0.45f, tick / 42f)),
        3 or 4 or 5 => Enumerable.Range(0, amount * 2 / 3)
            .Select(tick => OnEllipse(Ring, 0.46f + 0.2f * MathF.Sin(tick / 3f), tick / 130f)),
        _ => Enumerable.Range(0, 6 + amount * 5).Select(tick => OnEllipse(Ring, 0.48f + 0.08f * MathF.Sin(tick / 4f), tick / 60f)),
    };
}

/// <summary>
/// Makes cupcakes from the paper cup to the fruit. Shelf ids are 100 above the ids in the amounts.
/// </summary>
public sealed class CupcakeCook(JourneyPlayer player) : DessertCook(player)
{
    private static readonly Vector2 oven = new(-2.36f, 2.2f), tray = new(-0.5f, -2.5f);
    /// <summary>
    /// Places for pieces of fruit, relative to the dish, in the order in which they are filled.
    /// </summary>
    private static readonly Vector2[] spots =
        [new(0, 0.72f), new(-0.3f, 0.36f), new(0.3f, 0.36f), new(0, 0.2f), new(-0.38f, 0.1f), new(0.38f, 0.1f)];

    /// <summary>
    /// Counts on over all fruits and all calls of Cook, so a second fruit does not land on the
    /// first. The six spots are the limit for one cook.
    /// </summary>
    private int pieces;

    public float Seconds { get; init; } = 3.8f;

    protected override void Do(string step)
    {
        switch (step)
        {
            case "选纸杯":
                Drag(Middle(Numbered(100 + Wanted(11, 16))), tray);
                break;
            case "面糊":
                Drag(Middle(Tool(107)), Dish);
                break;
            case "烤制":
                Bake();
                break;
            case "奶油":
                // 130 ticks at 40 a round make three and a quarter rounds of cream, whatever the
                // amount.
                InCloseUp(100 + Wanted(1, 6), () => Stroke(Rounds(0.45f, 130, 40)));
                break;
            case "压平":
                Press();
                break;
            case "坚果":
                // Seven ticks for each unit: an amount of 15 gives 105 points, almost two rounds.
                InCloseUp(130, () => Stroke(Rounds(0.3f, 7 * Amounts[30], 54)));
                break;
            case "彩糖":
                InCloseUp(131, () => Stroke(Rounds(0.3f, 7 * Amounts[31], 54)));
                break;
            default:
                // Fruit ids start at 20 and follow the order of FruitBowl.Names, so that order
                // must not change by itself.
                SetFruit(20 + FruitBowl.Names.ToList().IndexOf(step));
                break;
        }
    }

    private void Press()
    {
        Drag(Middle(Tool(135)), Dish);
        Player.Wait(1);
    }

    private IEnumerable<Vector2> Rounds(float radius, int ticks, float ticksARound) =>
        Enumerable.Range(0, ticks).Select(tick => OnEllipse(Dish + new Vector2(0, 0.25f), radius, tick / ticksARound));

    private void Bake()
    {
        Drag(Dish, oven);
        // Waits by the oven's own clock, then taps the oven before the cake is dragged out.
        Player.WaitUntil(() => ((cooking_baking)Kitchen).oven.Seconds >= Seconds, "the cake to brown");
        Did?.Invoke("烤制 begun");
        Tap(oven);
        Drag(oven, tray);
    }

    private void SetFruit(int id) => InCloseUp(100 + id, () =>
    {
        // Ingredient 35 is the press, and pressed cream is lower, so the spots sink with it: a
        // height of 0.72 becomes 0.504.
        float height = Amounts.ContainsKey(35) ? 0.7f : 1;
        for (int i = 0; i < Amounts[id]; i++)
        {
            var spot = Dish + spots[pieces++] * new Vector2(1, height);
            // The bowl is in the hand only after InCloseUp has taken it, so it is read in here and
            // not before.
            var bowl = Kitchen.Hand.Tool!;

            // A player may also take the piece that hangs ready to its place.
            if (i == 0)
                Drag(bowl.objz[bowl.index].Position.AsVector2(), spot);
            else
                Tap(spot);
        }
    });
}
