using System.Numerics;
using Engine;
using QVFW;

namespace CookingScene;

/// <summary>
/// What the four dessert kitchens share. Touches come in through <see cref="KitchenTouch"/>, and each kitchen answers them with its own
/// things in <see cref="Press"/>, <see cref="Drag"/> and <see cref="Release"/>. The panel <see cref="CookingGame.Steps"/> shows the steps
/// of the recipe, where the kitchens tick them. A dish that is carried to the <see cref="Table"/> is decorated, and judged by
/// <see cref="DishCompletion"/>.
/// </summary>
public abstract partial class DessertKitchen : CookingGame
{
    private AudioComponent? loop;

    // The file of the scene sets these objects, before the kitchen starts.
    public Camera camera_main { get; set; } = null!;

    /// <summary>The button that leaves the close-up.</summary>
    public SceneObject gobackCollider { get; set; } = null!;

    public SceneObject AllTool { get; set; } = null!;

    /// <summary>Carries plate, paper and dish to the decoration view.</summary>
    public SceneObject cloth { get; set; } = null!;

    public decorate Decoration { get; set; } = null!;

    /// <summary>The root of the dish; it is a tool itself.</summary>
    public SceneObject Dish { get; set; } = null!;

    // The parts of the kitchen, each with its own state.
    public ToolInHand Hand { get; } = new();

    public CloseUpCamera CloseUp => field ??= new(this);

    public ServingTable Table => field ??= new(this);

    public DishLooks Looks => field ??= new(this);

    protected internal FruitBowl Fruit => field ??= new(this);

    private KitchenTouch Touch => field ??= new(this);

    public TouchRecorder Recorder { get; } = new();

    public StepHelp Help => field ??= MakeHelp();

    public Cooking_capture Capture => Dish.Need<Cooking_capture>("Camera截图");

    /// <summary>The numbers in which this kitchen differs from the others.</summary>
    public abstract KitchenSetup Setup { get; }

    public CookingType cookingType { get; private set; }

    /// <summary>The product that is made.</summary>
    public int CookingId { get; private set; }

    /// <summary>The player has been told that something in the dish isn't the recipe's.</summary>
    private bool isUnlike;

    /// <summary>When the run began, in Unix seconds.</summary>
    public long startTime { get; private set; }

    /// <summary>A contest's entry has no recipe that it could differ from.</summary>
    public bool IsGraded => cookingType != CookingType.Challenge;

    /// <summary>The recipe's amounts by ingredient id.</summary>
    public Dictionary<int, int> Wanted => DishJudge.ReadAmounts(Steps.GetToolstr(CookingId));

    /// <summary>The amounts that went into the dish, by the ingredient ids of the recipes.</summary>
    public float[] volume { get; } = new float[500];

    /// <summary>
    /// How far the dish has come. Each kitchen has numbers of its own for it, such as <see cref="cooking_baking.Baked"/>. They rise with
    /// the work, up to <see cref="KitchenSetup.ServedStep"/>.
    /// </summary>
    public int CookingStep { get; set; }

    protected override bool HasBegun => CookingStep > Setup.IdleStep;

    public bool IsServed => CookingStep == Setup.ServedStep;

    /// <summary>The dish has been baked or fried for so long that it can't be won any more.</summary>
    public virtual bool IsBurnt => false;

    /// <summary>A burnt dish that is served already may still be decorated for fun.</summary>
    public override bool IsBeyondSaving => IsBurnt && !IsServed;

    /// <summary>Whether no touch gets through. To hold them back, set <see cref="CookingGame.TouchOff"/>.</summary>
    public virtual bool IsBusy => TouchOff;

    /// <summary>Whether no tool for toppings can be taken, as the dish is being cooked. The dish itself can be.</summary>
    public bool OffTool
    {
        get => field || (Setup.ZoomLocksTools && CloseUp.zooming);
        set;
    }

    protected override void Started()
    {
        var run = CookingRun.Record;
        startTime = KVX.Rule.Time.current;
        cookingType = run.type;
        if (cookingType is CookingType.Delivery or CookingType.Exhibition)
            CookingId = run.childFoodId;
        else if (int.TryParse(run.foodId, out int id))
            CookingId = id;

        this.Ui(DessertUi.Share).LocalScale = Vector3.Zero;
        CloseUp.Start();
        if (cookingType == CookingType.Delivery)
            Table.LayForTakeout();

        if (cookingType == CookingType.Challenge)
            Steps.editType((int)CookingType.Challenge, run.comment, run.tips);
        else
            Steps.InitStep(CookingId, -1);

        Help.Start();

        // The panel starts after the kitchen, and reads its catalogue then.
        After(0.1f, initdecorate);
    }

    private void initdecorate()
    {
        Decoration.SetfaceStr(Steps.GetFaceId(CookingId));
        Decoration.BuyBt = this.Ui(DessertUi.Share);
        Decoration.Tapped = place =>
        {
            Say(TapAnswers.HowToDrag);
            Help.ShowDrag(place, Dish.Position.AsVector2());
        };
    }

    protected override void Tick() => Touch.Tick();

    /// <param name="hit">The front collider's object at <see cref="TouchPoint"/>.</param>
    protected internal abstract void Press(SceneObject? hit);

    protected internal abstract void Drag();

    protected internal abstract void Release();

    /// <summary>The point of the world that is touched.</summary>
    public Vector2 TouchPoint => Touch.At;

    public bool isMouseDown => Touch.IsDown;

    /// <summary>Whether a replay touches in place of the player.</summary>
    public bool isReplay { get; set; }

    public SceneObject? HitAt(Vector2 point) => World.Physics.FirstAt(point)?.Object;

    /// <inheritdoc cref="KitchenTouch.IsPutInto"/>
    protected bool IsPutInto(string appliance) => Touch.IsPutInto(appliance);

    public void Take(SceneObject tool, string sound, string cooking = "")
    {
        PlayAudio(sound);
        Hand.Take(tool, cooking);
    }

    protected internal override string? LostStep => Steps.OpenSteps.FirstOrDefault(IsTooLateFor);

    /// <summary>Whether the kitchen takes nothing more for a step.</summary>
    protected internal virtual bool IsTooLateFor(string step) =>
        IsServed || Setup.Order.Any(group => CookingStep > group.Last && group.Steps.Contains(step));

    /// <summary>Where the dish has to be dragged next, as <see cref="TapAnswers"/> shows whoever taps it.</summary>
    protected internal virtual Vector2 DishGoal => ServingTable.Middle;

    /// <summary>What <see cref="TapAnswers"/> says of a thing that answers no more; null if it only isn't its turn yet.</summary>
    protected internal virtual string? WhyRefused(SceneObject thing) => null;

    protected abstract StepHelp MakeHelp();

    /// <summary>Switches the dish's colliders when the close-up begins or ends.</summary>
    protected internal abstract void OnCloseUp(bool amplify);

    internal void LeaveCloseUp()
    {
        PlayAudio("Zodizi_ToolDown1");
        CloseUp.Zoom_Scene(false);
        Hand.PutBack();
    }

    public override bool LeaveView()
    {
        if (base.LeaveView())
            return true;
        if (!gobackCollider.ActiveSelf)
            return false;

        // A tool that is being used stays in the hand.
        if (!IsBusy && !isMouseDown)
            LeaveCloseUp();

        return true;
    }

    /// <summary>The dish has arrived in the decoration view.</summary>
    protected internal virtual void OnServed() { }

    /// <summary>The button 完成 of the decoration view.</summary>
    public void complete() => new DishCompletion(this).Run();

    /// <summary>Tells at once when a cup, a sauce or the like isn't the recipe's, as it can't be exchanged any more.</summary>
    internal void Compare(int ingredient)
    {
        if (!IsGraded || isUnlike || Wanted.ContainsKey(ingredient))
            return;

        isUnlike = true;
        Say(StepWords.Unlike);
    }

    /// <summary>Judges the dish as it is now.</summary>
    /// <param name="faceScore">How alike the decorations are to those of the recipe.</param>
    internal Verdict Grade(int faceScore)
    {
        Measure();

        // Takeout comes on its own tray, so the recipe's plate can't be laid.
        var wanted = Wanted
            .Where(entry => cookingType != CookingType.Delivery || ToolKinds.Of(entry.Key - Setup.PlateIdOffset) != ToolKind.Plate)
            .ToDictionary();
        return Setup.Judge.Grade(new Tasting(volume, wanted, faceScore, Help.CompelHelp));
    }

    // DishCompletion uses these three: the first to judge the dish, the others to pack an order.

    /// <summary>Writes into <see cref="volume"/> what is measured only at the end. It may be called several times.</summary>
    protected internal abstract void Measure();

    /// <summary>The plate is pulled from under an order.</summary>
    protected internal virtual void OnPacked() { }

    /// <summary>The timeline that packs the dish for takeout.</summary>
    protected internal virtual Timeline Packing => Dish.Need<Timeline>("packing");

    public override void share()
    {
        // The pointer is held back only until the camera rests; the panel must not take that for the kitchen's own state.
        if (CloseUp.zooming)
            return;

        Capture.ImgName = $"{CookingId}";
        Capture.CameraCapture(Cooking_capture.ShareKind, -1);
        Run(scanActive(this.Ui(DessertUi.SharePanel)));
    }

    public override void Say(string text) => this.Ui(DessertUi.MessageBox).Get<msgbox>()!.PlayMsgbox(text);

    public void PlayAudio(string name, float time = 0)
    {
        if (time > 0)
            After(time, () => PlayAudio(name));
        // Whoever leaves takes the kitchen's sounds along, while the scene stays a moment longer.
        else if (UIManager.GetInstance().CurrentScene == Define.SceneKey)
            AudioComponent.PlayClipAtPoint(name);
    }

    /// <summary>Plays a sound over and over, in place of the one that did so before.</summary>
    public void StartLoop(string name) => loop = AudioComponent.PlayAudio(camera_main.Object, name, AudioLoopEnum.Loop);

    public void StopLoop() => loop?.Stop();
}
