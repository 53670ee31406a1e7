using System.Collections;
using System.Numerics;
using Davo3VScene;
using Engine;
using KVX;

/// <summary>
/// A cat. Left alone it strolls and sits by turns; sent to a spot it runs there, does what the spot is for, and hands it back.
/// Without a director it only shows poses, as in previews and on the counter of other scenes.
/// </summary>
public sealed partial class YardCat3D : Component
{
    /// <summary>A cat that stops farther than this from its spot gives the spot up.</summary>
    private const float Reach = 2;

    /// <summary>By how much a cat grows or shrinks in a second where it comes close to the player.</summary>
    private const float Growth = 1;

    /// <summary>The spot that is booked for the cat.</summary>
    private (SpotKind Kind, int Key) held;

    /// <summary>
    /// What the cat is doing, and what it may do now. The properties from <see cref="action"/> on only pass on its values.
    /// </summary>
    public CatActivity Activity { get; } = new();

    public CatLegs Legs { get; private set; } = null!;

    public CatPoses Poses { get; private set; } = null!;

    public CatBubbles Bubbles { get; private set; } = null!;

    public CatPastimes Pastimes { get; private set; } = null!;

    public CatHandling Handling { get; private set; } = null!;

    [NotASetting] public CatCyc3D? cyc3D { get; set; }

    public int catID { get; set; }

    /// <summary>Whether the cat works in the cafe, and only takes its breaks in the yard.</summary>
    [NotASetting] public bool isWork { get; set; }

    /// <summary>Whether the cat sits before an empty bowl.</summary>
    [NotASetting] public bool ishungry { get; set; }

    /// <inheritdoc cref="CatActivity.Act"/>
    [NotASetting] public CatAct action { get => Activity.Act; set => Activity.Act = value; }

    /// <inheritdoc cref="CatActivity.State"/>
    [NotASetting] public CatState actionState { get => Activity.State; set => Activity.State = value; }

    /// <inheritdoc cref="CatActivity.TakesOrders"/>
    public bool CanAct => Activity.TakesOrders;

    /// <inheritdoc cref="CatActivity.IsTouchable"/>
    [NotASetting] public bool canDrag { get => Activity.IsTouchable; set => Activity.IsTouchable = value; }

    /// <inheritdoc cref="CatActivity.IsStrolling"/>
    public bool isXianguang => Activity.IsStrolling;

    /// <inheritdoc cref="CatActivity.StrollTime"/>
    public float XianGuangTime => Activity.StrollTime;

    /// <inheritdoc cref="CatActivity.IsPaused"/>
    [NotASetting] public bool isPause { get => Activity.IsPaused; set => Activity.IsPaused = value; }

    /// <inheritdoc cref="CatActivity.HasShadowAtPaws"/>
    public bool onGround => Activity.HasShadowAtPaws;

    /// <summary>Seconds since the cat came into the yard. <see cref="StoreTime"/> counts those in the cafe.</summary>
    [NotASetting] public float YardTime { get; set; }

    [NotASetting] public float StoreTime { get; set; }

    /// <summary>Where the cat's present way ends.</summary>
    [NotASetting] public Vector3 stopPos { get; set; }

    /// <summary>The index of the spot to which the cat was sent. <see cref="targetPx"/> is the spot's position.</summary>
    [NotASetting] public int targetid { get; set; }

    [NotASetting] public Vector3 targetPx { get; set; }

    /// <summary>The id of the toy, nest or perch to which the cat was sent.</summary>
    [NotASetting] public int TargetToyId { get; set; }

    /// <summary>Which of the toy's ways to play, from 1.</summary>
    [NotASetting] public int playToymethod { get; set; } = 1;

    /// <summary>The guest who plays with the cat or is on the way to it; 0 for nobody.</summary>
    [NotASetting] public int PlayWithCustomerID { get; set; }

    public bool IsInYard => Object.Position.X > CatGround.WallX;

    public bool IsStrollState => actionState is CatState.YardGuang or CatState.StoreGuang;

    /// <summary>Whether the cat strolls or rests in the cafe, and no guest plays with it.</summary>
    public bool IsIdleInCafe => actionState == CatState.StoreGuang && PlayWithCustomerID == 0;

    public CatState StrollState => IsInYard ? CatState.YardGuang : CatState.StoreGuang;

    /// <summary>Whether the cat sits there with nothing else to do than to offer its hearts.</summary>
    public bool CanOffer => action == CatAct.Sit && PlayWithCustomerID == 0 && (IsStrollState || actionState == CatState.WaitPlay1);

    /// <summary>Whether the cat sits there and waits for the player to fetch its hearts.</summary>
    public bool IsOffering => action == CatAct.Sit && Bubbles.Heartobj != null;

    /// <summary>Whether the cat sits there for the player, who is to fetch its hearts or to hear its word. Nobody sends it away.</summary>
    public bool AwaitsPlayer => IsOffering || (action == CatAct.Sit && Bubbles.IsInviting);

    /// <summary>Whether the cat has something to say to the player.</summary>
    public bool HasWord => Bubbles.HasWord;

    /// <summary>Makes the cat of that number, looking at the player; cat 1 where there is no such template.</summary>
    /// <param name="isPlayers">False for another player's cat, which wears none of the clothes in the bag.</param>
    public static YardCat3D Make(int id, SceneObject parent, Vector3 at, CatCyc3D? director = null, bool isPlayers = true)
    {
        var templates = parent.World.Templates;
        if (!templates.Exists(CatCyc3D.Template + id))
            id = 1;

        var cat = templates.Make(CatCyc3D.Template + id, parent).Add<YardCat3D>();
        cat.catID = id;
        cat.cyc3D = director;
        cat.stopPos = at;
        cat.Object.LocalPosition = at;
        cat.Object.LocalAngles = new Vector3(0, Walker.ToViewer, 0);
        cat.Poses.Grow();
        if (isPlayers)
            cat.Poses.GetCatCloth();

        return cat;
    }

    protected override void Created()
    {
        Poses = new CatPoses(this);
        Legs = new CatLegs(this, Object.GetOrAdd<NavigationAgent>());
        Bubbles = new CatBubbles(this);
        Pastimes = new CatPastimes(this);
        Handling = new CatHandling(this);
    }

    protected override void Started() => Get<CatDrag>()?.OnSpritePressDown = Handling.OnCatPressDown;

    protected override void Tick()
    {
        if (isPause)
            return;

        float seconds = World.Time.Delta;
        if (IsInYard)
            YardTime += seconds;
        else
            StoreTime += seconds;

        Activity.Tick(seconds);
        Legs.Tick(seconds);
        if (cyc3D != null)
            Approach(cyc3D.Ground, seconds);
    }

    /// <summary>A cat on the floor before the player looks larger. With guests, and wherever it has climbed, it has its own size.</summary>
    private void Approach(CatGround ground, float seconds)
    {
        bool isFree = !onGround && PlayWithCustomerID == 0;
        float wanted = isFree ? ground.SizeAt(Object.Position) : 1;
        float size = Object.LocalScale.Y;
        if (size == wanted)
            return;

        Object.LocalScale = new Vector3(size + Math.Clamp(wanted - size, -Growth * seconds, Growth * seconds));
    }

    protected override void LateTick()
    {
        Poses.ShadowWithCatMove();
        Bubbles.TalkTurnUp();
    }

    /// <summary>The cat strolls to a random point of the cafe or yard, wherever it is.</summary>
    /// <param name="force">Whether a cat that is strolling already sets off again.</param>
    public void Stroll(bool force)
    {
        if ((IsStrollState && !force) || cyc3D == null)
            return;

        HandBack();
        Activity.Stroll(StrollState);
        Begin(Legs.CatMove(cyc3D.Ground.StrollPoint(IsInYard, this) + new Vector3(0, 0.03f, 0), CatPace.Stroll));
    }

    /// <summary>Sits for some seconds, 10 to 19 where <paramref name="time"/> is 0, and strolls on.</summary>
    public void SitAndStroll(float time = 0)
    {
        StopRoutines();
        if (Legs.IsJumping || Legs.IsUp)
        {
            Run(LandAndWait(time));
            return;
        }

        bool isInFront = cyc3D?.Ground.IsFirstPlace(Object.Position) == true;
        sitdown(navObstacleIsOn: true, isInFront ? CatPoses.ForPlayer() : 0);
        After(time != 0 ? time : Function.GetRandomNum(10, 19), () =>
        {
            if (!isPause && actionState != CatState.ComeToPlay)
                Stroll(force: true);
        });
    }

    /// <summary>
    /// Brings a cat down before it sits. Otherwise one that is told to wait in the middle of a leap would hang in the air, and one on a
    /// perch would stay there.
    /// </summary>
    private IEnumerator LandAndWait(float time)
    {
        yield return Legs.GetDown();
        Activity.TouchFloor();
        SitAndStroll(time);
    }

    /// <param name="mode">The pose; 0 for any.</param>
    /// <param name="force">Whether a cat that sits already sits down again.</param>
    public void sitdown(bool navObstacleIsOn, int mode = 0, bool force = false)
    {
        if (action == CatAct.Sit && !force)
            return;

        Legs.navAgentOff(navObstacleIsOn);
        Bubbles.TalkON();
        action = CatAct.Sit;
        Legs.Face((float)Function.RandomDoubleNum(170, 191));
        Legs.SetObstacle(Vector2.Zero, Vector2.One);
        Poses.ani_sitDown(mode);
    }

    /// <summary>Books a spot for the cat, and frees the one that it has.</summary>
    public void Claim(SpotKind kind, int index)
    {
        HandBack();
        if (kind != SpotKind.None && cyc3D != null)
            held = (kind, cyc3D.Spots.Take(kind, index, catID));
    }

    public void Move(Vector3 target, int playmode = 1, CatPace mode = CatPace.Run)
    {
        if (isPause)
            return;

        Activity.SetOff();
        playToymethod = playmode;
        Begin(Legs.CatMove(target, mode));
    }

    /// <param name="mode">2 is the eager run to a toy.</param>
    public void run(int mode)
    {
        action = CatAct.Run;
        Poses.ani_run(mode);
    }

    public void walk()
    {
        action = CatAct.Walk;
        Poses.ani_walk();
    }

    /// <summary>Starts a routine and stops the one that is running.</summary>
    internal void Begin(IEnumerator routine)
    {
        StopRoutines();
        Run(routine);
    }

    /// <summary>Called at the end of each way. What follows depends on why the cat came.</summary>
    internal void CatReachTarget()
    {
        switch (actionState)
        {
            case CatState.None:
                StopRoutines();
                sitdown(navObstacleIsOn: false, 1);
                break;
            case CatState.YardGuang or CatState.StoreGuang:
                SitAndStroll();
                break;
            case CatState.ComeToChangeView:
                CatChangeView();
                break;
            case CatState.ComeToEat or CatState.ComeToPlay or CatState.ComeToSleep or CatState.ComeToShit or CatState.ComeToClimber:
                Activity.Arrive();
                StopAndPlay();
                break;
            case CatState.ComeToWaitPlay1:
                StopAndPlay();
                break;
            case CatState.SitOnChairMode2:
                CatSitOnChairMode2();
                break;
        }
    }

    /// <summary>The cat has changed between cafe and yard, and its stay there begins.</summary>
    private void CatChangeView()
    {
        Activity.Arrive();
        actionState = StrollState;

        if (IsInYard)
            YardTime = 0;
        else
            StoreTime = 0;

        SitAndStroll();
    }

    private void CatSitOnChairMode2()
    {
        Activity.Arrive();
        Legs.navAgentOff();
        Legs.Face(230);
        Poses.ani_sitDown(CatPoses.Upright);
    }

    /// <summary>Starts what the cat came for, unless somebody else has taken the toy, or the way ended too far from the spot.</summary>
    private void StopAndPlay()
    {
        bool isForToy = held.Kind is SpotKind.Toy or SpotKind.Nest;
        bool isToyInUse = isForToy && cyc3D!.Spots.InfoIsWorking(TargetToyId, held.Kind);
        if (isToyInUse || Vector3.Distance(Object.Position, targetPx) > Reach)
            Pastimes.Finish();
        else
            Pastimes.CatPlay();
    }

    /// <summary>The cat sits down until a guest comes to play.</summary>
    public void WaitToPlay()
    {
        sitdown(navObstacleIsOn: false);
        actionState = CatState.WaitPlay1;
        Begin(Pastimes.WaitForGuest());
    }

    /// <param name="toXianGuang">
    /// Whether the play is over, so that the cat sits for a while and strolls on. Until then no other cat comes to its place.
    /// </param>
    public void LeavePlayArea(float waitTime, bool toXianGuang)
    {
        if (!toXianGuang)
        {
            HandBack();
            return;
        }

        PlayWithCustomerID = 0;
        SitAndStroll(waitTime);
    }

    /// <summary>Frees the spot that the cat holds and the toy that it uses.</summary>
    public void HandBack()
    {
        cyc3D?.Spots.SetInfo(held.Key, held.Kind);
        held = default;
        Pastimes.LeaveToy();
    }

    /// <summary>Removes the cat from the scene.</summary>
    public void Dismiss()
    {
        isPause = true;
        HandBack();
        Object.DestroyNow();
    }

    public void Init()
    {
        catID = 0;
        Activity.Come();
    }
}
