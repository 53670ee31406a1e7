namespace Davo3VScene;

/// <summary>
/// What a cat is doing, and what others may do with it meanwhile: whether its director may send it somewhere, and whether the player may
/// touch it. Everything that happens to a cat is one method here, which brings all of these facts up to date together.
/// </summary>
public sealed class CatActivity
{
    /// <summary>What the cat is doing. <see cref="Act"/> is the movement of its body.</summary>
    public CatState State
    {
        get;
        internal set
        {
            field = value;
            HasShadowAtPaws = value is CatState.ComeToChangeView or CatState.Shit or CatState.Climber or CatState.PlayWithCust2;
        }
    }

    public CatAct Act { get; internal set; }

    /// <summary>Whether the director may give the cat something to do.</summary>
    public bool TakesOrders { get; private set; } = true;

    /// <summary>Whether the player may pet the cat and lift it.</summary>
    public bool IsTouchable { get; internal set; }

    /// <summary>Whether the cat strolls, or sits between two strolls.</summary>
    public bool IsStrolling { get; private set; }

    /// <summary>The seconds since the cat began to stroll.</summary>
    public float StrollTime { get; private set; }

    /// <summary>Whether the cat stands still: its timers are halted, and it can't be sent anywhere.</summary>
    public bool IsPaused { get; internal set; }

    /// <summary>Whether the shadow lies right below the paws, as on a lap or a perch. Otherwise it lies on the floor of the room.</summary>
    public bool HasShadowAtPaws { get; private set; }

    /// <summary>The cat has just come, and the director may give it something to do.</summary>
    internal void Come() => TakesOrders = true;

    /// <summary>The cat is told where to go. Until it is done there, it takes no other orders.</summary>
    internal void SetOff()
    {
        TakesOrders = false;
        IsStrolling = false;
    }

    /// <summary>The cat has nothing to do and walks about.</summary>
    /// <param name="side">Strolling in the yard, or in the cafe.</param>
    internal void Stroll(CatState side)
    {
        State = side;
        TakesOrders = true;
        if (IsStrolling)
            return;

        IsStrolling = true;
        StrollTime = 0;
    }

    internal void Tick(float seconds)
    {
        if (IsStrolling)
            StrollTime += seconds;
    }

    /// <summary>The cat jumps or falls. The player can't catch it in the air.</summary>
    internal void LeaveFloor() => IsTouchable = false;

    /// <summary>The cat stands on its feet again.</summary>
    internal void TouchFloor() => IsTouchable = true;

    /// <summary>The cat has come to where it was sent, and nobody disturbs it there.</summary>
    internal void Arrive()
    {
        TakesOrders = false;
        IsTouchable = false;
    }

    /// <summary>The cat eats, plays, or does whatever else it came for.</summary>
    internal void Do(CatAct act, CatState state)
    {
        Act = act;
        State = state;
    }

    /// <summary>The player touches the cat, which forgets what it was doing.</summary>
    internal void BeTouched()
    {
        SetOff();
        Do(CatAct.Drag, CatState.Drag);
    }

    /// <summary>The player carries the cat, which can go nowhere meanwhile.</summary>
    internal void BeLifted() => IsPaused = true;

    /// <summary>The cat has landed where the player let go of it.</summary>
    /// <param name="onFloor">False on a toy or a lap, where it is busy at once.</param>
    internal void Land(bool onFloor)
    {
        IsPaused = false;
        if (onFloor)
            TouchFloor();
    }

    /// <summary>A guest plays with the cat, which has waited for one.</summary>
    internal void MeetGuest()
    {
        IsTouchable = false;
        Do(CatAct.PlayWithCust, CatState.PlayWithCust1);
    }

    /// <summary>The cat leaps from the lap of a guest down to the floor, where its shadow awaits it.</summary>
    internal void LeaveLap() => HasShadowAtPaws = false;

    /// <summary>The cat sits down for its picture.</summary>
    internal void SitForPicture() => HasShadowAtPaws = true;

    /// <summary>The cat is only looked at from now on, in a preview or as the company of a level or match.</summary>
    public void Pose()
    {
        Arrive();
        State = CatState.SitOnChairMode2;
        HasShadowAtPaws = true;
        IsPaused = true;
    }
}
