using System.Collections;
using System.Numerics;
using CookingScene;
using CookingScene.Coffee;
using Engine;
using QVFW;

/// <summary>
/// The coffee kitchen. It holds the scene's objects and the state of the run, and passes the pointer to the bench or the latte brush.
/// Its own object follows the pointer and carries the pictures of the latte tools.
/// </summary>
public sealed partial class cooking_zodizi : CookingGame
{
    private bool isMouseDown;

    public Camera camera_main { get; set; } = null!;

    /// <summary>Where the camera is to be; its x scale is the camera's size.</summary>
    public SceneObject CameraZoom { get; set; } = null!;

    /// <summary>The bench with all that stands on it.</summary>
    public SceneObject AllTool { get; set; } = null!;

    /// <summary>The cups, by their kinds.</summary>
    public Template[] CupPfb { get; set; } = [];

    public SceneObject Tray { get; set; } = null!;

    /// <summary>The serving mat.</summary>
    public SceneObject cloth { get; set; } = null!;

    /// <summary>Carries the cup, with the camera for its photo and the sign for its verdict.</summary>
    public SceneObject CupTouchObj { get; set; } = null!;

    /// <summary>The running espresso.</summary>
    public SceneObject ZodiziMaker { get; set; } = null!;

    /// <summary>The milk in the jug, which follows its tilt.</summary>
    public Timeline MilkAc { get; set; } = null!;

    /// <summary>Where <see cref="testp"/> writes.</summary>
    public WorldText? text1 { get; set; }

    public CookingType cookingType { get; private set; }

    /// <summary>The product that is made.</summary>
    public int CookingId { get; private set; }

    /// <summary>The dish of the menu whose recipe it follows.</summary>
    public int parentId { get; private set; }

    public CoffeeStage CookingStep { get; internal set; }

    /// <summary>The cup that was taken.</summary>
    public CoffeeCup CupObj { get; internal set; } = null!;

    public CupContents Contents { get; } = new();

    public CoffeeBench Bench => field ??= new(this);

    public LatteBrush Brush => field ??= new(this);

    public CoffeeCamera Views => field ??= new(this);

    public CoffeeHelp Help => field ??= new(this);

    public LatteLesson Lesson => field ??= new(this);

    public CoffeeFinish Finish => field ??= new(this);

    protected internal override string? LostStep =>
        Steps.ListStr.ElementAtOrDefault(Steps.index) is { } next && Help.IsTooLateFor(next) ? next : null;

    protected override bool HasBegun => !Contents.IsEmpty || Contents.HasIce || Contents.add204 || Contents.add205;

    private static cooking_zodizi? Running => World.Current.Find(ObjectName)?.Get<cooking_zodizi>();

    // The table of the coffee lesson, cooking.json, calls these by name.
    public static void Guide1() => Running?.Help.Resume();

    public static void Guide2() => Running?.Lesson.BeginStripes();

    public static void Guide3() => Running?.Lesson.BeginCarving();

    public static void Guide4() => Running?.Lesson.TakeFoam();

    public static void Guide5() => Running?.Finish.complete();

    public static void Guide6() => Running?.Steps.Zoom();

    public static void Guide7() => Running?.Lesson.BeginFoam();

    public static void ShowNewDish()
    {
        if (Running is { } game)
            game.Run(WonRun.popclose(game, 0));
    }

    public static void LeaveGuide() => Running?.Lesson.Leave();

    public override void share() => Finish.shareIE();

    /// <param name="path">A point of the world, or <see cref="CookingGame.LivePointer"/>.</param>
    public void TouchDown(Vector2 path)
    {
        if (CookingStep == CoffeeStage.LatteArt)
            Brush.Begin(PointOf(path));
        else
            Bench.TouchDown(PointOf(path));
    }

    public void TouchMove(Vector2 path)
    {
        if (TouchOff)
            return;

        Bench.TouchMove(PointOf(path));
        Brush.Continue(PointOf(path));
    }

    public void TouchUp(Vector2 path)
    {
        // The last stretch of a quick drag comes in the same tick as its release.
        TouchMove(path);
        LetGo();
    }

    public SceneObject Slot(CoffeeSlot slot) => UIObj[(int)slot];

    public override void Say(string text) => Slot(CoffeeSlot.Message).Get<msgbox>()!.PlayMsgbox(text);

    /// <summary>All sounds share one source, so each ends the one before.</summary>
    internal AudioComponent? Play(string sound, AudioLoopEnum loop = AudioLoopEnum.None) =>
        AudioComponent.PlayAudio(camera_main.Object, sound, loop);

    internal IEnumerator PlayAudio(string name, float time)
    {
        yield return Wait.Seconds(time);
        if (!TouchOff)
            Play(name);
    }

    protected override void Started()
    {
        var run = CookingRun.Record;
        cookingType = run.type;
        parentId = int.TryParse(run.foodId, out int food) ? food : 0;
        CookingId = cookingType is CookingType.Delivery or CookingType.Exhibition ? run.childFoodId : parentId;
        Object.LocalScale = Vector3.Zero;
        Views.Start();
        Bench.Start();
        Steps.editType((int)cookingType, run.comment, run.tips);
        Steps.InitStep(CookingId, parentId);
        Slot(CoffeeSlot.Compare).ActiveSelf = cookingType == CookingType.Test;
        Lesson.Start();
        Help.Start();
    }

    protected override void Tick()
    {
        // The first takeout begins without the arrow that makes a new cup. Once nothing else helps, the words lead to it.
        bool isServed = !Slot(CoffeeSlot.Exit).ActiveSelf;
        if (!TouchOff && !isServed && cookingType == CookingType.Delivery && (Steps.CookingErr || LostStep != null))
            Slot(CoffeeSlot.Reload).ActiveSelf = true;

        var input = World.Input;
        Bench.FollowJug();

        if (isMouseDown && input.IsPressed)
            LetGo(); // the window has missed a release
        else if (isMouseDown && !input.IsDown)
            TouchUp(LivePointer);

        if (input.IsPressed)
            Press();
        if (isMouseDown)
            TouchMove(LivePointer);
    }

    protected override void Destroyed() => Brush.Board?.Dispose();

    private Vector2 PointOf(Vector2 path) => path == LivePointer ? camera_main.ScreenToWorld(World.Input.Position).AsVector2() : path;

    /// <summary>Where the pointer went down. After a slow picture it has moved on in the same tick.</summary>
    private Vector2 PressedAt =>
        camera_main.ScreenToWorld(World.Input.Events.OfType<InputEvent.Press>().Last().At).AsVector2();

    private void Press()
    {
        isMouseDown = true;
        if (TouchOff)
            return;

        if (!World.Pointer.IsOverUi)
        {
            if (!Lesson.CompelHelp || CookingStep == CoffeeStage.LatteArt)
                TouchDown(PressedAt);
            else if (Help.IsHandPressed || Bench.IsSameThing(PressedAt, Help.Helppos1))
                OnPointerDownDelegate();
            else
                Bench.PointToHand(PressedAt);
        }

        Help.Hide();
    }

    /// <summary>A press anywhere on the hand of the lesson takes what the hand points at.</summary>
    private void OnPointerDownDelegate() => TouchDown(Help.Helppos1);

    private void LetGo()
    {
        isMouseDown = false;
        Help.Restart(0.5f);
        Brush.End();
        Lesson.Check();
        if (!TouchOff)
            Bench.TouchUp();
    }
}
