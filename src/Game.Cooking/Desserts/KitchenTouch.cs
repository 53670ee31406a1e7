using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>
/// Brings each touch to a dessert kitchen. What the player does goes through the left ones; the help hand and a replay enter in the middle:
/// <code>
/// OnPress   -> Down -> kitchen.Press
/// OnMove    -> Move -> kitchen.Drag
/// OnRelease -> Up   -> kitchen.Release
/// </code>
/// </summary>
internal sealed class KitchenTouch(DessertKitchen kitchen)
{
    /// <summary>The depth of the kitchen's own object.</summary>
    private const float Depth = -1;

    private readonly TapAnswers taps = new(kitchen);

    /// <summary>Where the pointer is in the world. While a press is handled, it is where the pointer went down.</summary>
    private Vector2 pointer;

    /// <summary>Whether the camera was already on its way at the latest press, also at one that came too early and did nothing.</summary>
    private bool wasZooming;

    /// <summary>Whether the press has taken something, which may have done its work since.</summary>
    private bool hasTaken;

    /// <summary>The name of what the dish in the hand was lifted from, until it is carried away from there.</summary>
    private string? liftedFrom;

    private bool isToldToLetGo;
    private bool wasOverCloth;

    /// <summary>The point of the world that is touched.</summary>
    public Vector2 At { get; private set; }

    public bool IsDown { get; private set; }

    private World World => kitchen.World;

    private SceneObject? Touched => kitchen.HitAt(At);

    public void Tick()
    {
        var input = World.Input;
        if (input.IsReleased)
            kitchen.Help.StartHelp(0.5f);
        if (input.IsPressed)
            wasZooming = kitchen.CloseUp.zooming;
        if (kitchen.IsBusy)
            return;

        if (input.IsPressed)
        {
            // After a slow picture the pointer has already moved on in the same tick.
            var pressedAt = input.Events.OfType<InputEvent.Press>().Last().At;
            pointer = InWorld(pressedAt);
            OnPress(isOnHand: kitchen.Help.IsUnder(pressedAt));
        }

        pointer = InWorld(input.Position);

        // A release that came while the kitchen was busy is made up for here, so that no tool sticks to the pointer.
        if (IsDown && !kitchen.isReplay && !input.IsDown)
            OnRelease();
        if (IsDown && !kitchen.isReplay)
            OnMove();
    }

    private Vector2 InWorld(Vector2 screenPoint) => kitchen.camera_main.ScreenToWorld(screenPoint).AsVector2();

    private void OnPress(bool isOnHand)
    {
        bool isLed = kitchen.Help.CompelHelp && !kitchen.CloseUp.iszoom;
        if (isLed)
            FollowHand(isOnHand);

        kitchen.Help.Interrupt();
        if (isLed || World.Pointer.IsSecondHalf || World.Pointer.IsOverUi && !isOnHand)
            return;

        Down();
        if (kitchen.IsServed && !kitchen.TouchOff)
            kitchen.Decoration.TouchDown(At);
    }

    /// <summary>
    /// A led player can only press what the hand shows. The hand hides for a moment after each touch, but nobody has to wait for it.
    /// </summary>
    private void FollowHand(bool isOnHand)
    {
        var pressed = World.Pointer.IsOverUi ? null : kitchen.HitAt(pointer);
        if (isOnHand || pressed != null && pressed == kitchen.HitAt(kitchen.Help.LastStart))
            PressHand();
        else
            taps.PointToHand(pressed);
    }

    /// <summary>Presses where the gesture of the help hand starts; while it shows none, where the pointer is.</summary>
    public void PressHand() => Down(PointOf(kitchen.Help.Helppos1));

    public static Vector2? PointOf(Vector2 place) => place == CookingGame.LivePointer ? null : place;

    /// <param name="point">A point of the world; null for that of the pointer.</param>
    public void Down(Vector2? point = null)
    {
        At = point ?? pointer;
        if (point == null)
            kitchen.Recorder.Press(At, World.Time.Real);

        IsDown = true;
        isToldToLetGo = false;
        kitchen.Hand.BeginTouch();
        var pressed = Touched;
        taps.Begin(pressed, At);

        if (pressed?.Name == "完成" && !kitchen.Decoration.TouchOff)
            kitchen.complete();
        else if (pressed?.Name == "返回")
            kitchen.LeaveCloseUp();
        else if (!kitchen.Fruit.Grasp(At))
            kitchen.Press(pressed);

        hasTaken = kitchen.Hand.ToolID != 0;

        // What is in the hand can't be hit, so this is what the dish stood in.
        liftedFrom = kitchen.Hand.Toolobj == kitchen.Dish ? Touched?.Name : null;
    }

    private void OnMove()
    {
        Move();
        kitchen.Decoration.TouchMove(At);
    }

    public void Move(Vector2? point = null)
    {
        At = point ?? pointer;
        if (kitchen.CloseUp.IsAway)
            kitchen.Recorder.Move(At);

        // It carries what is to follow the pointer.
        kitchen.Object.Position = new Vector3(At, Depth);
        kitchen.Fruit.Carry(At);
        kitchen.Drag();
        if (kitchen.Hand.IsJustTaken && kitchen.CloseUp.iszoom && !kitchen.CloseUp.zooming)
            TellToLetGo();
        if (liftedFrom != null && Touched?.Name != liftedFrom)
            liftedFrom = null;

        WatchCloth();
    }

    /// <summary>Whoever has dragged a tool into the close-up and rubs on wonders why nothing comes out.</summary>
    private void TellToLetGo()
    {
        bool isOverDish = Vector2.Distance(At, kitchen.Dish.Position.AsVector2()) < 1;
        if (!isOverDish || isToldToLetGo)
            return;

        isToldToLetGo = true;
        kitchen.Say("松开手，再按一下就能用啦");
    }

    /// <summary>Tells the player what the dish still lacks when it is carried over the cloth, from which it doesn't come back.</summary>
    private void WatchCloth()
    {
        bool isOverCloth = kitchen.Hand.Toolobj == kitchen.Dish && ServingTable.Holds(At);
        if (isOverCloth && !wasOverCloth)
        {
            SayWhatIsWrong();
            kitchen.Table.AskForPaper();
        }

        wasOverCloth = isOverCloth;
    }

    private void SayWhatIsWrong()
    {
        if (kitchen.IsBurnt)
            return;

        if (kitchen.Steps.CookingErr)
            kitchen.Say(StepWords.Stray(kitchen.Steps.Advice));
        else if (kitchen.Steps.ShowOpenSteps() is { } missing)
            kitchen.Say(kitchen.LostStep is { } lost ? StepWords.TooLate(lost) : StepWords.Missing(missing));
        else if (kitchen.IsGraded && kitchen.Table.TakesDish && kitchen.Grade(FaceLayout.GoodEnough) is { win: false } verdict)
            kitchen.Say(StepWords.Unfit(verdict.ErrText));
    }

    private void OnRelease()
    {
        // The last stretch of a quick drag comes in the same tick as its release.
        if (pointer != At)
            OnMove();

        Up();

        // The camera brings something else under the finger, such as the cake where a piping bag was tapped. A double tap mustn't press it.
        if (kitchen.CloseUp.zooming && !wasZooming)
            World.Pointer.TookThing();

        kitchen.Decoration.TouchUp(At);
        if (kitchen.Decoration.addok)
            kitchen.Steps.EditStep("装饰");
        if (kitchen.IsServed && !kitchen.IsJudged)
            kitchen.Looks.Watch();
    }

    public void Up(Vector2? point = null)
    {
        At = point ?? pointer;
        if (point == null)
            kitchen.Recorder.Release(At, World.Time.Real);

        IsDown = false;
        var held = kitchen.Hand.Toolobj;

        // A piece of fruit that was dragged lands where it is let go, as if the player had pressed there.
        bool wasDragged = kitchen.Fruit.LetGo(At);
        if (wasDragged)
            kitchen.Press(Touched);

        kitchen.Release();
        bool isInKitchen = !kitchen.IsServed && !kitchen.CloseUp.iszoom && !kitchen.CloseUp.zooming;
        if (isInKitchen && kitchen.Hand.ToolID == 0)
            Explain(held);
    }

    /// <summary>Tells the player why a gesture may have done nothing: a thing was only tapped, or the plate comes first.</summary>
    private void Explain(SceneObject? held)
    {
        if (!hasTaken || taps.IsTap(At))
            taps.Answer(hasTaken);
        else if (ServingTable.Holds(At) && (held == kitchen.Dish || held?.Name == ServingTable.PaperName))
            kitchen.Table.AskForPlate();
    }

    /// <summary>
    /// Whether the dish is set into this oven or pan. One that was lifted in there and never carried away is taken out instead, so that a
    /// mere tap never burns what is just right.
    /// </summary>
    public bool IsPutInto(string appliance) => Touched?.Name == appliance && liftedFrom != appliance;
}
