using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;

/// <summary>
/// A member of staff, at the door (<see cref="Greeting"/>) or behind the bar (<see cref="Cooking"/>). A badge on the screen shows how far
/// their work is. The player holds it to help.
/// </summary>
public sealed partial class BarClerk3D : Person
{
    /// <summary>The numbers of the jobs. The second cook has the next one.</summary>
    public const int Waiter = 1, Cook = 2;

    /// <summary>The name by which guides wait for the player to have helped a clerk.</summary>
    private const string Helped = "helped";

    private const string Effects = "animation/店员加速/";
    private const float Hurried = 5;
    private const float Strolling = 2.4f, Running = 5, Carrying = 3.3f;

    /// <summary>The effect that surrounds the clerk while the player helps, and the one that thanks for it.</summary>
    private SceneObject? accelerating_animation, accelerated_animation;

    public int clerkID { get; private set; }

    /// <summary><see cref="Waiter"/>, <see cref="Cook"/>, or 3 for the second cook.</summary>
    public int clerkJob { get; private set; }

    /// <summary>What the clerk does, or is walking to do.</summary>
    [NotASetting]
    public ClerkState m_state { get; internal set; }

    public ClerkAct action => IsWalking ? ClerkAct.Walk : m_state switch
    {
        ClerkState.MakeZodizi => ClerkAct.MakeZodizi,
        ClerkState.MakeBread => ClerkAct.MakeBread,
        ClerkState.MakeIceCream => ClerkAct.MakeIceCream,
        ClerkState.MakePopsicle => ClerkAct.MakePopsicle,
        _ => ClerkAct.Stand,
    };

    /// <summary>Whether the player has helped with the present job.</summary>
    [NotASetting]
    public bool isSpeedUp { get; internal set; }

    /// <summary>The guest whose dish the cook makes or carries.</summary>
    public BarCustomer3D? workingForCustomer => Cooking.Guest;

    internal override int DishNo => workingForCustomer.Alive()?.DishNo ?? 0;

    public ClerkRate? CookingRate { get => field.Alive(); private set; } // the interface ends before the staff when the hub is left

    public override ClerkPoses Poses => field ??= new ClerkPoses(this);

    public ClerkGreeting Greeting => field ??= new ClerkGreeting(this);

    public ClerkCooking Cooking => field ??= new ClerkCooking(this);

    protected internal override (string Walking, string Standing) Bearing =>
        m_state == ClerkState.AttractCustomer ? ("run", "stand") : base.Bearing;

    protected override float Pace => m_state switch
    {
        ClerkState.AttractCustomer => Running,
        ClerkState.Serving => Carrying,
        _ when clerkJob == Waiter && m_state != ClerkState.None => Strolling,
        _ => gender == Boy ? 4
            : Function.IsInRate(50) ? 3.8f
            : 4.4f,
    };

    // Kept, so that walks make no garbage.
    private Action OnArrival => field ??= ChangeClerkStation;

    /// <summary>Makes a clerk at the place where their work begins.</summary>
    public static BarClerk3D Make(int id, int job, CustomerCyc3D cafe, SceneObject parent)
    {
        var clerk = Make<BarClerk3D>("clerk" + id, id.ToString(), parent, SetGender(id, Staff));
        clerk.clerkID = id;
        clerk.clerkJob = job;
        clerk.customerCyc = cafe;
        clerk.StandAt(cafe.Layout.Clerks[job == Waiter ? StoreLayout.Door : clerk.Cooking.Own(StoreLayout.Waiting)]);
        clerk.Cooking.SetClerkWorkPos();
        return clerk;
    }

    public void Wear(ClerkRate badge)
    {
        badge.clerk = this;
        CookingRate = badge;
        var (work, heightOfHurry, heightOfJoy) = clerkJob == Waiter ? ("促销员", 3, 0) : ("制作", 5.03f, 5.2f);
        accelerating_animation = Attach(Effects + work + "加速", new Vector3(0, heightOfHurry, 0));
        accelerated_animation = Attach(Effects + work + "完成", new Vector3(0, heightOfJoy, 0));
        accelerating_animation?.ActiveSelf = false;
        accelerated_animation?.ActiveSelf = false;
        Object.Add<ClerkRateUpdate>();
    }

    /// <summary>Lets a cook do what they came for, at the end of a walk.</summary>
    public void ChangeClerkStation()
    {
        switch (m_state)
        {
            case ClerkState.None:
                Poses.ani_stand();
                break;
            case ClerkState.Waiting:
                Cooking.Clerk2Waiting();
                break;
            case ClerkState.MakeZodizi:
                Cooking.Clerk2MakeZodizi();
                break;
            case ClerkState.MakeBread:
                Cooking.Clerk2MakeBread();
                break;
            case ClerkState.MakeIceCream:
                Cooking.Clerk2MakeIceCream();
                break;
            case ClerkState.MakePopsicle:
                Cooking.Clerk2MakePopsicle();
                break;
            case ClerkState.Serving:
                Cooking.Clerk2Serving();
                break;
        }
    }

    public void ClickAttractCustomer_SpeedUp() => isSpeedUp = true;

    public void ClickCooking_SpeedUp()
    {
        if (Body.Speed == 1)
        {
            Body.Speed = Hurried;
            isSpeedUp = true;
        }
    }

    public void ClickCooking_SpeedUpEnd() => Body.Speed = 1;

    /// <summary>Called when the player begins or stops helping.</summary>
    public void SpeedUp(bool isOn)
    {
        if (!isOn)
            ClickCooking_SpeedUpEnd();
        else if (clerkJob == Waiter)
            ClickAttractCustomer_SpeedUp();
        else
            ClickCooking_SpeedUp();

        accelerating_animation?.ActiveSelf = isOn;
        if (IsWalking)
            return;

        if (isOn)
            Poses.ani_accelerating();
        else
            Poses.ResumeWork();
    }

    /// <summary>Starts the badge's bar for a job of so many seconds.</summary>
    public void CookingRateStart(float time)
    {
        CookingRate?.StartCooking(time);
        if (customerCyc!.guiding == GuideType.BeginGame && clerkJob == Cook)
            BeginGame4ContinueGuide();
    }

    /// <summary>Stops and empties the badge.</summary>
    public void CookingRateOver() => CookingRate?.Stop();

    /// <summary>Called when the time on the badge is up.</summary>
    /// <param name="accelerated">Whether the player has helped.</param>
    public void RateOver(bool accelerated)
    {
        if (clerkJob == Waiter)
            Greeting.EndGreeting(accelerated);
        else
            Cooking.CookingOver(accelerated);
    }

    /// <param name="place">One of <see cref="StoreLayout.Clerks"/>.</param>
    /// <param name="then">What the clerk does there; null for the work that belongs to the state of a cook.</param>
    internal void GoToWork(ClerkState state, int place, Action? then = null)
    {
        m_state = state;
        Poses.ForgetWork();
        accelerated_animation?.ActiveSelf = false;
        GoTo(customerCyc!.Layout.Clerks[place], then ?? OnArrival);
    }

    /// <summary>Lets the clerk thank the player for the help.</summary>
    internal void Cheer()
    {
        GuideCommand.Note(Helped);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Waiter_SpeedUp, 1);
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Waiter_WorlkQuickly, clerkID.ToString(), 1);
        accelerated_animation?.ActiveSelf = true;
        Halt();
        Face(ToViewer);
        Poses.ani_accelerated();
    }

    private void BeginGame4ContinueGuide() => customerCyc!.BeginGame_guidingCondition_onOrOff1();
}
