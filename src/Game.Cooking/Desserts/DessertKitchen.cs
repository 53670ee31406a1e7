using System.Numerics;
using Engine;
using QVFW;

namespace CookingScene;

/// <summary>
/// The frame of the four dessert kitchens. It starts the run, hands each press, drag and release to the kitchen and to the decoration
/// panel, and answers the buttons that all kitchens have. A kitchen adds its tools and stages.
/// </summary>
public abstract partial class DessertKitchen : CookingGame
{
    private const string DecorationStep = "装饰";

    /// <summary>The depth at which the kitchen's own object follows the pointer.</summary>
    private const float Objz = -1;

    private readonly TapAnswers taps;

    private AudioComponent? musicAC;
    private bool hasWipedOff; // when the dish was to be served
    private bool wasOverCloth;

    /// <summary>The player has been told that the tool waits for a new touch.</summary>
    private bool isToldToLetGo;

    /// <summary>The decoration on which the player has got advice.</summary>
    private string adviceFor = "";

    /// <summary>Whether the camera was already on its way at the latest press, also at one that came too early and did nothing.</summary>
    private bool wasZooming;

    /// <summary>
    /// Where the pointer went down on the screen, while the press is handled. After a slow picture it has moved on in the same tick.
    /// </summary>
    private Vector2? pressedAt;

    /// <summary>Whether the latest press has taken something, which may have done its work since.</summary>
    private bool hasTaken;

    /// <summary>The latest press was answered by a question, so nothing else is to be said to it.</summary>
    private bool isAsked;

    /// <summary>The name of what the dish in the hand was lifted from, until it is carried away from there.</summary>
    private string? liftedFrom;

    protected DessertKitchen()
    {
        CloseUp = new CloseUpCamera(this);
        Hand = new ToolInHand();
        Table = new ServingTable(this);
        Recorder = new TouchRecorder();
        Fruit = new FruitBowl(this);
        taps = new TapAnswers(this);
    }

    public Camera camera_main { get; set; } = null!;

    /// <summary>The button that leaves the close-up.</summary>
    public SceneObject gobackCollider { get; set; } = null!;

    public SceneObject AllTool { get; set; } = null!;

    /// <summary>Carries plate, paper and dish to the decoration view.</summary>
    public SceneObject cloth { get; set; } = null!;

    public decorate Decoration { get; set; } = null!;

    /// <summary>The root of the dish; it is a tool itself.</summary>
    public SceneObject Dish { get; set; } = null!;

    /// <summary>
    /// How far the dish has come. Each kitchen has numbers of its own for it, such as <see cref="cooking_baking.Baked"/>.
    /// </summary>
    public int CookingStep { get; set; }

    /// <summary>No topping tool can be taken: the kitchen has locked them, or the camera moves.</summary>
    public bool OffTool
    {
        get => field || (Setup.ZoomLocksTools && CloseUp.zooming);
        set;
    }

    public bool isMouseDown { get; set; }

    public bool isReplay { get; set; }

    public int CookingId { get; private set; }

    public CookingType cookingType { get; private set; }

    /// <summary>When the run began, in Unix seconds.</summary>
    public long startTime { get; private set; }

    /// <summary>The point of the touch that is being handled.</summary>
    public Vector2 offset { get; private set; }

    /// <summary>The amounts that went into the dish, by the ingredient ids of the recipes.</summary>
    public float[] volume { get; } = new float[500];

    public CloseUpCamera CloseUp { get; }

    public ToolInHand Hand { get; }

    public ServingTable Table { get; }

    public TouchRecorder Recorder { get; }

    protected FruitBowl Fruit { get; }

    public StepHelp Help => field ??= MakeHelp();

    public Cooking_capture Capture => Dish.Need<Cooking_capture>("Camera截图");

    public abstract KitchenSetup Setup { get; }

    public bool IsServed => CookingStep == Setup.ServedStep;

    /// <summary>The dish has been baked or fried for so long that it can't be won any more.</summary>
    public virtual bool IsBurnt => false;

    /// <summary>A burnt dish that is served already may still be decorated for fun.</summary>
    public override bool IsBeyondSaving => IsBurnt && !IsServed;

    /// <summary>Touches wait for an animation, or for good.</summary>
    public virtual bool IsBusy => TouchOff;

    protected internal override string? LostStep => Steps.OpenSteps.FirstOrDefault(IsTooLateFor);

    protected override bool HasBegun => CookingStep > Setup.IdleStep;

    /// <summary>A contest's entry has no recipe that it could differ from.</summary>
    public bool IsGraded => cookingType != CookingType.Challenge;

    /// <summary>Whoever has never won a dish here doesn't know yet how soon one burns.</summary>
    public bool IsFirstDish { get; private set; }

    /// <summary>The recipe's amounts by ingredient id.</summary>
    public Dictionary<int, int> Wanted => DishJudge.ReadAmounts(Steps.GetToolstr(CookingId));

    public IEnumerable<Face> Faces => Decoration.Placed.Select(one => one.Face);

    public bool IsWellDecorated => GetFaceScore() >= FaceLayout.GoodEnough;

    private List<Face> WantedFaces => FaceLayout.Read(Steps.GetFacestr(CookingId));

    /// <summary>Where the dish has to be dragged next.</summary>
    protected internal virtual Vector2 DishGoal => ServingTable.Middle;

    private Vector2 Pointer => camera_main.ScreenToWorld(pressedAt ?? World.Input.Position).AsVector2();

    protected override void Started()
    {
        var run = CookingRun.Record;
        startTime = KVX.Rule.Time.current;
        cookingType = run.type;
        if (cookingType is CookingType.Delivery or CookingType.Exhibition)
            CookingId = run.childFoodId;
        else if (int.TryParse(run.foodId, out int id))
            CookingId = id;

        IsFirstDish = Setup.Wins(CookingRun.Progress) == 0;
        this.Ui(DessertUi.Share).LocalScale = Vector3.Zero;
        CloseUp.Start();
        if (cookingType == CookingType.Delivery)
            Table.LayForTakeout();

        if (cookingType == CookingType.Challenge)
            Steps.editType((int)CookingType.Challenge, run.comment, run.tips);
        else
            Steps.InitStep(CookingId, -1);

        Help.Start();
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

    /// <summary>Whether the kitchen takes nothing more for a step.</summary>
    protected virtual bool IsTooLateFor(string step) =>
        IsServed || Setup.Order.Any(group => CookingStep > group.Last && group.Steps.Contains(step));

    protected override void Tick()
    {
        base.Tick();
        var input = World.Input;
        if (input.IsReleased)
            Help.StartHelp(0.5f);
        if (input.IsPressed)
            wasZooming = CloseUp.zooming;
        if (IsBusy)
            return;

        if (input.IsPressed)
        {
            pressedAt = input.Events.OfType<InputEvent.Press>().Last().At;
            RoutePress(pressedAt.Value);
            pressedAt = null;
        }

        // A release that came while touches were off is made up for here, so that no tool sticks to the pointer.
        if (isMouseDown && !isReplay && !input.IsDown)
            RouteRelease();
        if (isMouseDown && !isReplay)
            RouteMove();
    }

    private void RoutePress(Vector2 at)
    {
        bool isOnHand = Help.IsUnder(at);
        bool isLed = Help.CompelHelp && !CloseUp.iszoom;
        if (isLed)
            FollowHand(isOnHand);

        Help.Interrupt();
        if (isLed || World.Pointer.IsSecondHalf || World.Pointer.IsOverUi && !isOnHand)
            return;

        TouchDown(LivePointer);
        if (IsServed && !TouchOff)
            Decoration.TouchDown(offset);
    }

    /// <summary>
    /// The hand hides for a moment after each touch. Whoever presses what it has pointed at doesn't have to wait for it.
    /// </summary>
    private void FollowHand(bool isOnHand)
    {
        var pressed = World.Pointer.IsOverUi ? null : HitAt(Pointer);
        if (isOnHand || pressed != null && pressed == HitAt(Help.LastStart))
            OnPointerDownDelegate();
        else
            taps.PointToHand(pressed);
    }

    /// <summary>A led player's press on the help hand counts as one where its gesture starts.</summary>
    public void OnPointerDownDelegate()
    {
        if (Help.CompelHelp)
            TouchDown(Help.Helppos1);
    }

    /// <summary>Presses the dish, a tool or a button. The help hand and a replay press here as well.</summary>
    /// <param name="path">A point in the world, or <see cref="CookingGame.LivePointer"/>.</param>
    public void TouchDown(Vector2 path)
    {
        Aim(path);
        if (path == LivePointer)
            Recorder.Press(offset, World.Time.Real);

        isMouseDown = true;
        isToldToLetGo = isAsked = false;
        Hand.BeginTouch();
        var hit = HitAt(offset);
        taps.Begin(hit, offset);

        if (hit?.Name == "完成" && !Decoration.TouchOff)
            complete();
        else if (hit?.Name == "返回")
            LeaveCloseUp();
        else if (!Fruit.Grasp(offset))
            Press(hit);

        hasTaken = Hand.ToolID != 0;

        // What is in the hand can't be hit, so this is what the dish stood in.
        liftedFrom = Hand.Toolobj == Dish ? HitAt(offset)?.Name : null;
    }

    private void Aim(Vector2 path) => offset = path == LivePointer ? Pointer : path;

    private void RouteMove()
    {
        TouchMove(LivePointer);
        Decoration.TouchMove(offset);
    }

    public void TouchMove(Vector2 path)
    {
        Aim(path);
        if (CloseUp.IsAway)
            Recorder.Move(offset);

        MoveCube();
        Fruit.Carry(offset);
        Drag();
        if (Hand.IsJustTaken && CloseUp.iszoom && !CloseUp.zooming)
            AskToLetGo();

        if (HitAt(offset)?.Name != liftedFrom)
            liftedFrom = null;

        WatchCloth();
    }

    /// <summary>Brings the kitchen's own object to the point of the touch, with all that hangs on it.</summary>
    private void MoveCube() => Object.Position = new Vector3(offset, Objz);

    /// <summary>Whoever has dragged a tool into the close-up and rubs on wonders why nothing comes out.</summary>
    private void AskToLetGo()
    {
        bool isOverDish = Vector2.Distance(offset, Dish.Position.AsVector2()) < 1;
        if (!isOverDish || isToldToLetGo)
            return;

        isToldToLetGo = true;
        Say("松开手，再按一下就能用啦");
    }

    /// <summary>Tells the player what the dish still lacks when it is carried over the cloth, from which it doesn't come back.</summary>
    private void WatchCloth()
    {
        bool isOverCloth = Hand.Toolobj == Dish && ServingTable.Holds(offset);
        if (isOverCloth && !wasOverCloth)
        {
            if (!IsBurnt && !Steps.CookingErr && Steps.ShowOpenSteps() is { } missing)
                Say(LostStep is { } lost ? StepList.TooLate(lost) : $"还差「{missing}」，端走就补不上啦");

            Table.AskForPaper();
        }

        wasOverCloth = isOverCloth;
    }

    /// <summary>
    /// Asks once before a dish is served that is spoilt, or still lacks a step of the recipe. Toppings that the recipe lacks come off
    /// instead, and the player serves it again. Whoever then puts them on once more means it.
    /// </summary>
    internal bool AsksBeforeServing()
    {
        if (IsBurnt)
            return Asks("它已经糊啦，\n点左上角绿箭头重来吧");

        if (Steps.CookingErr && !hasWipedOff && WipeOff())
        {
            hasWipedOff = true;
            if (!Steps.CookingErr)
            {
                Say("多放的配料拿掉啦，再端一次吧");
                return true;
            }
        }

        if (Steps.CookingErr)
            return Asks(Steps.Spoilt);

        return Steps.ShowOpenSteps() is { } missing
            && Asks(LostStep is { } lost ? StepList.TooLate(lost) : StepList.BeforeServing(missing));
    }

    private void RouteRelease()
    {
        // The last stretch of a quick drag comes in the same tick as its release.
        if (Pointer != offset)
            RouteMove();

        TouchUp(LivePointer);

        // The camera brings something else under the finger, such as the cake where a piping bag was tapped. A double tap mustn't press it.
        if (CloseUp.zooming && !wasZooming)
            World.Pointer.TookThing();

        Decoration.TouchUp(offset);
        if (IsServed && !IsJudged)
            WatchDecoration();
    }

    public void TouchUp(Vector2 path)
    {
        Aim(path);
        if (path == LivePointer)
            Recorder.Release(offset, World.Time.Real);

        isMouseDown = false;
        var held = Hand.Toolobj;

        // A piece of fruit that was dragged lands where it is let go, as if the player had pressed there.
        bool wasDragged = Fruit.LetGo(offset);
        if (wasDragged)
            Press(HitAt(offset));

        Release();
        if (!IsServed && !CloseUp.iszoom && !CloseUp.zooming && Hand.ToolID == 0 && !isAsked)
            Explain(held);
    }

    /// <summary>Tells the player why a gesture may have done nothing: a thing was only tapped, or the plate comes first.</summary>
    private void Explain(SceneObject? held)
    {
        if (!hasTaken || taps.IsTap(offset))
            taps.Answer(hasTaken);
        else if (ServingTable.Holds(offset) && (held == Dish || held?.Name == ServingTable.PaperName))
            Table.AskForPlate();
    }

    /// <summary>Ticks the decoration while it would pass, and says what is wrong once all its pieces lie there.</summary>
    private void WatchDecoration()
    {
        // One of several decorations doesn't make the step: a dish that is served so would fail. A recipe without any lacks the step.
        if (Decoration.Placed.Any() && IsWellDecorated)
        {
            Record(DecorationStep);
            return;
        }

        Steps.TakeTickBack(DecorationStep);
        string faces = FaceLayout.Write(Faces);
        if (faces == adviceFor || Decoration.Missing.Count > 0)
            return;

        adviceFor = faces;
        if (FindFlaw() is { } flaw)
            Say(flaw.Advice);
    }

    /// <summary>What is to be mended on the decoration; null when it is good enough. A contest's entry may have any.</summary>
    public FaceFlaw? FindFlaw()
    {
        if (!IsGraded || IsWellDecorated)
            return null;

        return FindOverlaps().FirstOrDefault() ?? Setup.Judge.Faces.FindFlaw(Faces, WantedFaces);
    }

    private List<FaceFlaw> FindOverlaps() => Setup.Judge.Faces.FindOverlaps(
        [.. Decoration.Placed.Select(one => new Piece(one.Face, one.Shape, one.Scale))], WantedFaces);

    public Likeness CompareFaces() => Setup.Judge.Faces.Compare(Faces, WantedFaces);

    /// <summary>How well the decoration copies the recipe's, by the places of its pieces and by whether all of them can be seen.</summary>
    public int GetFaceScore() => CompareFaces().Score - FaceLayout.Stray * FindOverlaps().Count;

    /// <summary>The most points for the looks of a dish whose toppings don't look like those in the picture.</summary>
    protected internal virtual int BestLooks => int.MaxValue;

    public void complete() => new DishCompletion(this).Run();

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

    protected virtual void LeaveCloseUp()
    {
        PlayAudio("Zodizi_ToolDown1");
        CloseUp.Zoom_Scene(false);
        Hand.PutBack();
    }

    internal override Texture Shoot() => Capture.Shoot(-1);

    public override void share()
    {
        // The pointer is held back only until the camera rests; the panel must not take that for the kitchen's own state.
        if (CloseUp.zooming)
            return;

        Capture.ImgName = $"{CookingId}";
        Capture.CameraCapture(Cooking_capture.ShareKind, -1);
        Run(scanActive(this.Ui(DessertUi.SharePanel)));
    }

    /// <param name="hit">The front collider's object at <see cref="offset"/>.</param>
    protected abstract void Press(SceneObject? hit);

    protected abstract void Drag();

    protected abstract void Release();

    /// <summary>Writes into <see cref="volume"/> what is measured only at the end. It may be called several times.</summary>
    protected internal abstract void Measure();

    /// <summary>Switches the dish's colliders when the close-up begins or ends.</summary>
    protected internal abstract void OnCloseUp(bool amplify);

    /// <summary>The dish has arrived in the decoration view.</summary>
    protected internal virtual void OnServed() { }

    /// <summary>The plate is pulled from under an order.</summary>
    protected internal virtual void OnPacked() { }

    /// <summary>The timeline that packs the dish for takeout.</summary>
    protected internal virtual Timeline Packing => Dish.Need<Timeline>("packing");

    /// <summary>Why a thing on the counter answers no more; null if it only isn't its turn yet.</summary>
    protected internal virtual string? WhyRefused(SceneObject thing) => null;

    protected abstract StepHelp MakeHelp();

    public SceneObject? HitAt(Vector2 point) => World.Physics.FirstAt(point)?.Object;

    /// <summary>
    /// Whether the dish is set into this oven or pan. One that was lifted in there and never carried away is taken out instead, so that a
    /// mere tap never burns what is just right.
    /// </summary>
    protected bool IsPutInto(string appliance) => HitAt(offset)?.Name == appliance && liftedFrom != appliance;

    public void Take(SceneObject tool, string sound, string cooking = "")
    {
        PlayAudio(sound);
        Hand.Take(tool, cooking);
    }

    /// <summary>Ticks a step of the recipe.</summary>
    public void Record(string step) => Steps.EditStep(step);

    /// <summary>Ticks the step of a topping once there is enough of it on the dish.</summary>
    public void RecordTopping(string step, int ingredient, float amount, int wanted)
    {
        if (Setup.Judge.IsEnough(new Portion(ingredient, amount, wanted), Help.CompelHelp))
            IsRecorded(step, ingredient);
    }

    /// <summary>
    /// Ticks the step for which a cup, a sauce or the like was chosen. With a wrong one it stays open, so that the player is led to the
    /// right one, and asked before that is too late.
    /// </summary>
    public void RecordChoice(string step, int ingredient)
    {
        if (!IsRecorded(step, ingredient))
            Say(StepList.Replaceable);
    }

    private bool IsRecorded(string step, int ingredient)
    {
        bool isWrong = Steps.ListStr.Contains(step) && IsMistake(ingredient);
        if (isWrong)
            Steps.TakeTickBack(step);
        else
            Record(step);

        return !isWrong;
    }

    /// <summary>Asks before a cup, a sauce or the like is chosen by which the dish would fail.</summary>
    /// <param name="thing">The thing with its measure word.</param>
    public bool AsksAboutChoice(string thing, int ingredient) =>
        IsMistake(ingredient) && (isAsked = Asks(StepList.Unlike(thing), ingredient));

    /// <summary>Takes off all toppings that the recipe lacks, as the player now takes one that it has.</summary>
    internal void WipeOff(int taken)
    {
        if (!IsMistake(taken) && WipeOff())
            Say("多放的配料拿掉啦");
    }

    /// <returns>Whether there were any.</returns>
    private bool WipeOff()
    {
        var gone = Fruit.Remove(IsMistake).Concat(RemoveToppings(IsMistake)).ToList();
        foreach (var (ingredient, step) in gone)
        {
            volume[ingredient] = 0;
            if (step != null)
                Steps.TakeTickBack(step);
        }

        return gone.Count > 0;
    }

    /// <summary>Takes off what shakers and bottles have put on the dish.</summary>
    /// <returns>The ingredients with their steps.</returns>
    protected abstract IEnumerable<(int Ingredient, string? Step)> RemoveToppings(Predicate<int> isPicked);

    /// <summary>Whether the dish fails by a plate, a sauce or the like that isn't the recipe's.</summary>
    public bool IsMistake(int ingredient) => IsGraded && Setup.Judge.IsMistake(ingredient, Wanted);

    /// <summary>
    /// Asks before a thing is taken for a step that the recipe lacks, or for one that ends another which isn't done. Only the second press
    /// takes it.
    /// </summary>
    /// <param name="about">The ingredient, where the step can be done with several.</param>
    /// <returns>Whether the thing stays where it is.</returns>
    public bool AsksBefore(string step, int about = 0)
    {
        if (!IsGraded)
            return false;

        if (!Steps.ListStr.Contains(step))
        {
            isAsked = Asks(StepList.Unwanted(step), about);
        }
        else if (EndedBy(step) is { } open)
        {
            string question = Groundwork is { } first ? StepList.ComesFirst(first, step) : StepList.Ends(open, step);
            isAsked = Asks(question);
            if (isAsked)
                Steps.ShowOpenSteps();
            else
                Say(question);
        }

        return isAsked;
    }

    /// <summary>The open step that everything on the dish should wait for. As long as there is one, no other step is too late.</summary>
    protected virtual string? Groundwork => null;

    /// <summary>The first open step that can still be done, but no more after this one.</summary>
    private string? EndedBy(string step) => Setup.Order.TakeWhile(group => !group.Steps.Contains(step))
        .SelectMany(group => group.Steps).FirstOrDefault(one => Steps.IsOpen(one) && !IsTooLateFor(one));

    public void PlayAudio(string name, float time = 0)
    {
        if (time > 0)
            After(time, () => PlayAudio(name));
        // Whoever leaves takes the kitchen's sounds along, while the scene stays a moment longer.
        else if (UIManager.GetInstance().CurrentScene == Define.SceneKey)
            AudioComponent.PlayClipAtPoint(name);
    }

    public override void Say(string text) => this.Ui(DessertUi.MessageBox).Get<msgbox>()!.PlayMsgbox(text);

    /// <summary>Plays a sound over and over, in place of the one that did so before.</summary>
    public void StartLoop(string name) => musicAC = AudioComponent.PlayAudio(camera_main.Object, name, AudioLoopEnum.Loop);

    public void StopLoop() => musicAC?.Stop();
}
