using System.Collections;
using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>
/// Mimes the next step of the recipe with the help hand whenever a new cook pauses. A kitchen says which gesture belongs to which of
/// its own steps; plate, paper, decoration, finishing and the way out of the close-up are the same in all.
/// </summary>
public abstract class StepHelp(DessertKitchen kitchen)
{
    /// <summary>Seconds without a touch after which a practised cook is told what comes next. The hand only comes when asked.</summary>
    public const float LongPause = 6;

    /// <summary>How large the square around the hand is in which a press counts.</summary>
    private const int Pressable = 200;

    private const int FirstPlateId = 10;

    private static readonly Vector2 cloth = new(4, -2.7f);
    private static readonly Vector2 doneButton = new(9.9f, -3.15f);

    private hand? helphand;
    private Routine? helpIE;

    /// <summary>In the first run of a kitchen the player acts only by pressing the hand, except in the close views.</summary>
    public bool CompelHelp { get; private set; }

    /// <summary>The least pause after which the hand comes. 0 for a practised cook, to whom it doesn't come by itself.</summary>
    public float HelpTime { get; private set; }

    private bool IsPractised => HelpTime == 0;

    /// <summary>Only a new dish can still be what the recipe asks for.</summary>
    private bool IsToBeginAnew => kitchen.IsBeyondSaving || (!kitchen.IsServed && kitchen.LostStep != null);

    /// <summary>Where the gesture starts; <see cref="CookingGame.LivePointer"/> while none is shown.</summary>
    public Vector2 Helppos1 { get; private set; } = DessertKitchen.LivePointer;

    /// <summary>Where the latest gesture has started, also while the hand makes its pause.</summary>
    public Vector2 LastStart { get; private set; } = DessertKitchen.LivePointer;

    /// <summary>Where the last drag ended.</summary>
    public Vector2 Helppos2 { get; private set; }

    /// <summary>The six places at the lower right: papers, or paper cups.</summary>
    protected static IReadOnlyList<Vector2> Shelf { get; } =
        [new(1.8f, -6), new(3, -6), new(4.2f, -6), new(1.8f, -7.7f), new(3, -7.7f), new(4.2f, -7.7f)];

    /// <summary>The rack of piping bags, by colour.</summary>
    protected virtual IReadOnlyList<Vector2> Bags { get; } =
        [new(1.77f, 1.41f), new(2.68f, 1), new(3.68f, 0.53f), new(2.41f, 2.24f), new(3.38f, 1.89f), new(4.29f, 1.51f)];

    /// <summary>The piles of plates, by id.</summary>
    protected virtual IReadOnlyList<Vector2> Plates { get; } = [new(-3.2f, -5.7f), new(-0.7f, -5.7f), new(-3.2f, -7.5f), new(-0.7f, -7.5f)];

    protected virtual int FirstPaperId => 311;

    protected Vector2 Dish => kitchen.Dish.Position.AsVector2();

    /// <summary>The dish stands in the oven, the fryer or the like.</summary>
    protected bool IsDishUp => Dish.Y > -1;

    protected bool IsClose => kitchen.CloseUp.iszoom;

    public void Start()
    {
        if (kitchen.cookingType == CookingType.Challenge)
            return;

        int wins = kitchen.Setup.Wins(CookingRun.Progress);
        CompelHelp = wins == 0 && kitchen.cookingType == CookingType.FoodDevelop;

        // The more dishes the player has won here, the later the hand comes.
        HelpTime = CompelHelp ? 0.5f
            : wins <= 2 ? 0.1f
            : wins <= 5 ? 3
            : 0;
        helphand = kitchen.Ui(DessertUi.HelpHand).Get<hand>()!;
        helphand.worldCamera = kitchen.camera_main;
        StartHelp(1);
    }

    /// <summary>
    /// Begins the pause after which a learner sees the hand, and a practised cook is reminded that there is help. With a burnt dish there
    /// is only one way on, which the hand shows to both.
    /// </summary>
    public void StartHelp(float time)
    {
        if (helphand == null)
            return;

        helpIE?.Stop();
        helpIE = kitchen.Run(IsPractised && !IsToBeginAnew ? Remind() : ShowHelp(Math.Max(HelpTime, time)));
    }

    private IEnumerator Remind()
    {
        yield return Wait.Seconds(LongPause);
        yield return Wait.While(() => kitchen.CloseUp.zooming || kitchen.IsBusy);

        if (kitchen.IsServed)
            kitchen.Say(WordOnDecoration());
        else if (kitchen.Steps.index == 0)
            kitchen.SayFirst(NextStep);
        else if (!kitchen.IsBurnt && !IsCooking(NextStep))
            kitchen.Say("想不起下一步？点一下正在做的餐品");
    }

    private string WordOnDecoration()
    {
        if (kitchen.Decoration.Missing.Count > 0)
            return "从下面挑装饰，拖到餐品上";

        return kitchen.Looks.AreGood ? "摆好了就点「完成」" : "对照图片，把装饰挪一挪";
    }

    /// <summary>A learner gets no help with a dish that is spoilt, but a practised cook may want to finish it all the same.</summary>
    private string NextStep => IsPractised && kitchen.Steps.CookingErr
        ? kitchen.Steps.ListStr.ElementAtOrDefault(kitchen.Steps.index) ?? ""
        : kitchen.Steps.GetStep();

    private IEnumerator ShowHelp(float delay)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.While(() => kitchen.CloseUp.zooming || kitchen.IsBusy);
        yield return Wait.Seconds(0.1f);
        string step = NextStep;
        for (int polls = 0; polls < 10 && IsCooking(step); polls++)
            yield return Wait.Seconds(0.3f);

        // Who leaves closes the forms first, and the hand with them. The kitchen goes a moment later.
        if (helphand.Alive() == null)
            yield break;

        Helppos1 = DessertKitchen.LivePointer;

        if (IsToBeginAnew && !IsClose)
            PointAtReload();
        // What was forgotten before a dish was served can't be made up for, but it can still be decorated and finished.
        else if (kitchen.IsServed || step is "选盘子" or "选垫纸" or "装饰" or "完成")
            PointAtServing(step);
        else
            Point(step);

        // A step that has no gesture in the close-up is done outside.
        if (kitchen.gobackCollider.Active && Helppos1 == DessertKitchen.LivePointer)
            Tap(kitchen.gobackCollider.Position.AsVector2(), 0);
    }

    /// <summary>Shows the gesture for one of the kitchen's own steps, if there is one.</summary>
    protected abstract void Point(string step);

    /// <summary>True while the step needs only patience, as the dish cooks.</summary>
    protected virtual bool IsCooking(string step) => false;

    private void PointAtServing(string step)
    {
        if (kitchen.IsServed)
            PointAtDecoration();
        else if (!IsClose)
            PointAtCloth(step);
    }

    /// <summary>Plate, paper and dish are all dragged to the cloth, in this order.</summary>
    private void PointAtCloth(string step)
    {
        Vector2? dragged = Dish;

        // Some recipes have no step for the plate, though nothing can be served without one.
        if (kitchen.Setup.HasPlates && kitchen.Table.Plate == null)
            dragged = Chosen(Plates, FirstPlateId + kitchen.Setup.PlateIdOffset) ?? Plates[0];
        else if (step == "选垫纸")
            dragged = Chosen(Shelf, FirstPaperId);

        if (dragged is { } start)
            Drag(start, cloth);
    }

    private void PointAtDecoration()
    {
        var panel = kitchen.Decoration;

        // A decoration that only lies in the wrong place is to be moved, not joined by another.
        if (panel.Missing is [_, ..] missing)
            PointAtMissing(missing);
        else if (kitchen.Looks.AreGood)
            Tap(doneButton);
        else if (kitchen.Looks.FindFlaw() is { Kind: FlawKind.Misplaced } flaw)
            Drag(panel.PlaceOf(flaw.Placed!.Value), panel.PlaceOf(flaw.Wanted!.Value));
    }

    private void PointAtMissing(List<string> missing)
    {
        var panel = kitchen.Decoration;
        if (panel.FindSlot(missing) is { } slot)
            Drag(slot.Position.AsVector2(), Dish);
        else
            Tap(panel.CategoryOf(missing[0]).Position.AsVector2());
    }

    private void PointAtReload()
    {
        if (kitchen.World.DrawOrder.CenterOnScreen(kitchen.Ui(DessertUi.InPlay)) is { } button)
            Tap(kitchen.camera_main.ScreenToWorld(button).AsVector2(), 0);
    }

    /// <summary>Mimes the drag that a tapped thing needs. A learner gets the next step of the recipe instead.</summary>
    public void ShowDrag(Vector2 from, Vector2 to)
    {
        if (helphand == null || !IsPractised)
            return;

        Interrupt();
        Drag(from, to);
    }

    /// <summary>Answers a player who asks by a tap on the dish what comes next.</summary>
    public void ShowNextStep()
    {
        if (helphand == null || !IsPractised)
            return;

        Interrupt();
        helpIE = kitchen.Run(ShowHelp(0));
    }

    /// <summary>Nothing saves a burnt dish, so the hand shows the button that begins anew.</summary>
    public void ShowReload()
    {
        Interrupt();
        if (helphand != null)
            PointAtReload();
    }

    /// <summary>Shows at once what is wrong with the decoration.</summary>
    public void ShowDecoration()
    {
        Interrupt();
        if (helphand != null)
            PointAtServing("");
    }

    /// <summary>Hides the hand until the next pause.</summary>
    public void Interrupt()
    {
        helphand?.hide();
        helpIE?.Stop();
        Helppos1 = DessertKitchen.LivePointer;
    }

    public void End()
    {
        Interrupt();
        HelpTime = 0;
        helphand = null;
    }

    public bool IsUnder(Vector2 screenPoint) => helphand?.Covers(screenPoint) == true;

    protected void Tap(Vector2 at, int size = Pressable)
    {
        Helppos1 = LastStart = at;
        helphand!.clickSprite(at.X, at.Y, 0, size, IsClose ? null : kitchen.PictureAt(at));
    }

    protected void Drag(Vector2 from, Vector2 to)
    {
        Helppos1 = LastStart = from;
        Helppos2 = to;
        helphand!.dragSprite(new Vector3(from, 0), new Vector3(to, 0), kitchen.PictureAt(from));
    }

    protected void Circle(Vector2 around, int radius = 200)
    {
        Helppos1 = Vector2.Zero;
        helphand!.dragRoundSprite(new Vector3(around, 0), radius);
    }

    protected void Zigzag(Vector2 around)
    {
        Helppos1 = Vector2.Zero;
        helphand!.dragZSprite(new Vector3(around, 0), 200);
    }

    /// <summary>Points at a topping's tool, and in the close-up shows its use if it is the one in the hand.</summary>
    protected void Topping(int toolId, Vector2 place, Action use)
    {
        if (!IsClose)
            Tap(place);
        else if (kitchen.Hand.ToolID == toolId)
            use();
    }

    /// <summary>The place of the one thing of a row that the recipe wants.</summary>
    protected Vector2? Chosen(IReadOnlyList<Vector2> places, int firstId) => kitchen.Wanted.Keys
        .Where(id => id >= firstId && id < firstId + places.Count).Select(id => (Vector2?)places[id - firstId]).LastOrDefault();
}
