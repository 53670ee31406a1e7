using Engine;

/// <summary>The visitor who waits at the counter: goes from one idle pose to the next until the level is decided.</summary>
public sealed class LevelCustomer3D : Component
{
    private const int LeftSide = 1;

    private SitPoses? poses;

    public int customerID { get; set; }

    /// <summary>1 for a girl, 2 for a boy.</summary>
    public int gender { get; set; }

    public int mode { get; set; }

    /// <summary>The number of the cup that they would hold.</summary>
    public int plateNo { get; set; } = 1;

    public CustomerState n_state { get; private set; }

    public int sitMode => poses?.sitMode ?? 0;

    public float m_stateTime { get; private set; }

    public float m_limit_stateTime { get; private set; }

    public SceneObject? LeftObj1 { get; private set; }

    public SceneObject? RightObj1 { get; private set; }

    private Animator custAni => field ??= Object.GetBelow<Animator>()!;

    public void PlayCustomerTotalAction(CustomerState state)
    {
        n_state = state;
        if (state == CustomerState.Order) m_limit_stateTime = 10;
    }

    public void ChangeSitMode()
    {
        poses ??= new SitPoses(World.Random, gender, mode);
        var pose = poses.Next();
        if (pose.EmptiesHands) DesHandObj();
        if (pose.TakesPhone) CreatHandObj("phone", LeftSide);
        (m_limit_stateTime, m_stateTime) = (pose.Seconds, 0);
        ani_waitMode(sitMode);
    }

    /// <summary>The things are modelled to lie in a raised hand, so they need no placing.</summary>
    /// <param name="bodyPart">1 for the left hand, 2 for the right.</param>
    public void CreatHandObj(string tableWare, int bodyPart)
    {
        var hand = Object.FindDeep(bodyPart == LeftSide ? "Tpose1 L Hand" : "Tpose1 R Hand")!;
        if (hand.Find(tableWare) != null) return;
        var thing = World.Templates.Make("3d/Prefab/Tableware/cantingdaoju/" + GetTableWareName(tableWare), hand);
        thing.Name = tableWare;
        (bodyPart == LeftSide ? LeftObj1 : RightObj1).Alive()?.DestroyNow();
        if (bodyPart == LeftSide) LeftObj1 = thing;
        else RightObj1 = thing;
    }

    public string GetTableWareName(string tableWare) =>
        tableWare switch { "Grass" => $"kafeibei{plateNo}", "Spoon" => "shaozi", _ => tableWare };

    public void DesHandObj()
    {
        LeftObj1.Alive()?.DestroyNow();
        RightObj1.Alive()?.DestroyNow();
        LeftObj1 = RightObj1 = null;
    }

    public void ani_gender() => custAni.SetInt("gender", gender);

    public void ani_waitMode(int pose) => Play("wait", pose);

    public void ani_eatMode(int eatMode) => custAni.SetInt("eatMode", eatMode);

    public void ani_vectory(int winMode) => React("win", winMode);

    public void ani_defeat(int loseMode) => React("lose", loseMode);

    protected override void Started()
    {
        ani_gender();
        if (n_state == CustomerState.None) PlayCustomerTotalAction(CustomerState.Order);
    }

    protected override void Tick()
    {
        if (n_state == CustomerState.Order && (m_stateTime += World.Time.Delta) > m_limit_stateTime) ChangeSitMode();
    }

    private void React(string trigger, int variant)
    {
        PlayCustomerTotalAction(CustomerState.Seated);
        DesHandObj();
        Play(trigger, variant);
    }

    private void Play(string trigger, int variant)
    {
        custAni.SetInt(trigger + "Mode", variant);
        custAni.SetTrigger(trigger);
    }
}
