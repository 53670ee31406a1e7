using Davo3VScene;
using Engine;

/// <summary>The visitor who waits at the counter: goes from one idle pose to the next until the level is decided.</summary>
public sealed partial class LevelCustomer3D : HandHolder
{
    private const string Applause = "applaud", Fretting = "fret", Resting = "sit";

    private const float BlendSeconds = .3f;

    private SitPoses? poses;

    public int customerID { get; set; }

    /// <summary>1 for a girl, 2 for a boy.</summary>
    public int gender { get; set; }

    /// <summary><see cref="SitPoses.Counter"/>, or any other number for a guest at a table.</summary>
    public int mode { get; set; }

    /// <summary>The number of the cup that they would hold.</summary>
    public int plateNo { get; set; } = 1;

    public CustomerState n_state { get; private set; }

    public int sitMode => poses?.sitMode ?? 0;

    /// <summary>How long the present pose has lasted, in seconds.</summary>
    public float m_stateTime { get; private set; }

    /// <summary>How long it is to last.</summary>
    public float m_limit_stateTime { get; private set; }

    public SceneObject LeftHand => field ??= Object.FindDeep("Tpose1 L Hand")!;

    public SceneObject RightHand => field ??= Object.FindDeep("Tpose1 R Hand")!;

    public SceneObject HeadPos => field ??= Object.FindDeep("Tpose1 Head")!;

    private bool IsFretting => custAni.State == Fretting;

    private Animator custAni => field ??= Object.GetBelow<Animator>()!;

    public void PlayCustomerTotalAction(CustomerState state)
    {
        n_state = state;
        if (state != CustomerState.Order)
            return;

        SetqunziDynamicBone(false);
        m_limit_stateTime = 10;
    }

    public void SetqunziDynamicBone(bool isOn) => Object.FindDeep(SkirtSpring.Joint)?.GetOrAdd<SkirtSpring>().IsOn = isOn;

    public void ChangeSitMode()
    {
        poses ??= new SitPoses(World.Random, gender, mode);
        var pose = poses.Next();
        if (pose.EmptiesHands)
            DesHandObj();
        if (pose.PhoneGrip != 0)
            CreatHandObj(PersonHands.Phone, pose.PhoneGrip, PersonHands.Left);

        m_limit_stateTime = pose.Seconds;
        m_stateTime = 0;
        ani_waitMode(sitMode);
    }

    /// <param name="PosMode">The way in which it is held.</param>
    /// <param name="bodyPart">1 for the left hand, 2 for the right.</param>
    public void CreatHandObj(string tableWare, int PosMode, int bodyPart)
    {
        var hand = bodyPart == PersonHands.Left ? LeftHand : RightHand;
        var thing = Hold(hand, bodyPart, Dishes.Folder + GetTableWareName(tableWare), tableWare);
        (thing.LocalPosition, thing.LocalAngles) = PersonHands.GripOf(bodyPart, PosMode, gender);
    }

    public string GetTableWareName(string tableWare) => PersonHands.GetTableWareName(tableWare, plateNo);

    /// <summary>Claps for a fine move, unless the phone has their attention.</summary>
    public void Applaud()
    {
        if (n_state == CustomerState.Order && LeftObj1 == null && custAni.State != Applause)
            custAni.SetTrigger(Applause);
    }

    /// <summary>Begins to fret, or calms down. The phone is forgotten over it.</summary>
    public void Fret(bool isTense)
    {
        if (n_state != CustomerState.Order || IsFretting == isTense || custAni.State == Applause)
            return;

        DesHandObj();
        poses = null;
        custAni.Play(isTense ? Fretting : Resting, blend: BlendSeconds);
    }

    public void ani_gender() => custAni.SetInt("gender", gender);

    public void ani_waitMode(int pose) => Play("wait", pose);

    public void ani_vectory(int winMode) => React("win", winMode);

    public void ani_defeat(int loseMode) => React("lose", loseMode);

    protected override void Started()
    {
        ani_gender();
        if (n_state == CustomerState.None)
            PlayCustomerTotalAction(CustomerState.Order);
    }

    protected override void Tick()
    {
        if (n_state != CustomerState.Order || IsFretting)
            return;

        m_stateTime += World.Time.Delta;
        if (m_stateTime > m_limit_stateTime)
            ChangeSitMode();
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
