using System.Collections;
using System.Numerics;
using Davo3VScene;
using Engine;
using KVX;
using static CustomerMessageBlock;
using static CustomerState;

/// <summary>What a guest does besides eating: before going home, in a guide, or in the street.</summary>
public sealed partial class BarCustomer3D
{
    public static readonly Lane BehindCafe = new(-85, -35, 0.5f, 30, 40);

    private const float PettingDistance = 3.7f;
    private const float PettingTime = 10.167f;

    private int eventID;

    /// <summary>Goes off to a pastime, and home after it. False where it has no place left.</summary>
    public bool CustomerEvent(CustomerState pastime)
    {
        if ((eventID = Cafe.GetEmptyEvent(pastime)) == 0) return false;
        m_state = pastime == PlayArcGame_2 ? PlayArcGame : pastime;
        GoTo(Cafe.Layout.Events[eventID], () => Run(Enjoy()));
        return true;
    }

    /// <summary>Walks along the street in either direction.</summary>
    /// <param name="behind">How much of the way lies behind them already.</param>
    public void Stroll(Lane lane, Action arrived, float behind = 0)
    {
        (n_state, m_state) = (Strolling, Strolling);
        var (from, to) = Function.IsInRate(50) ? (lane.Left, lane.Right) : (lane.Right, lane.Left);
        var end = new Vector3(to, lane.Height, Between(lane.Near, lane.Far));
        StandAt(Spot.Facing(new Vector3(from + (Math.Sign(to - from) * behind), lane.Height, Between(lane.Near, lane.Far)), end));
        GoTo(new Spot(end), arrived, keep: 2);
    }

    /// <summary>Walks there and stays.</summary>
    public void SetWalkToPosition(Spot spot)
    {
        m_state = WalkTo;
        GoTo(spot);
    }

    /// <summary>Sits with a cup for ever, where no cafe looks after them.</summary>
    public void SitWithCup(Spot seat)
    {
        StandAt(seat);
        Act("sip", from: World.Random.NextSingle());
        Hold(RightHand, "kafeibei" + Dishes.PlateFor(Dishes.Coffee));
    }

    /// <summary>Goes to a cat that waits for it, and strokes it for a while.</summary>
    /// <param name="mode">One of the five ways to play.</param>
    public void EventOfPlayWithCat(YardCat3D cat, int mode)
    {
        m_state = PlayWithCat1 + mode - 1;
        var way = Vector3.Normalize((cat.Object.Position - Object.Position) with { Y = 0 });
        float yaw = Spot.Facing(Vector3.Zero, way).Yaw!.Value;
        GoTo(new Spot(cat.Object.Position, yaw), () =>
        {
            if (cat.Alive() is not { actionState: CatState.WaitPlay1 }) return;
            Act("pet");
            // Heads are large: a cat that sits too near makes room.
            cat.StandAt(new Spot(Object.LocalPosition + (way * PettingDistance), yaw + (ToViewer * 0.6f)));
            cat.ShowHearts();
            After(PettingTime, () => Act("stand"));
        }, PettingDistance);
    }

    private IEnumerator Enjoy()
    {
        yield return m_state switch
        {
            PlayPiano => CustomerPlayPiano(),
            LookPiano => Cafe.IsPianoHeard ? Spend("clap", 12.5f) : Spend("stand", 5.5f),
            PlayArcGame => CustomerPlayArcGame(),
            LookArcGame => Spend("peek", 15.5f),
            LookOrder => Spend("peek", 10.5f),
            LookCatTree => Spend("sway", 20.5f),
            _ => null,
        };
        EndPastime();
        m_state = n_state;
        GoHome();
    }

    /// <summary>Listeners come only during the first part.</summary>
    private IEnumerator CustomerPlayPiano()
    {
        RandomMessageOn(CustMessageAction.PlayPiano);
        Cafe.IsPianoHeard = true;
        yield return Spend("playPiano", 30);
        Cafe.IsPianoHeard = false;
        yield return Wait.Seconds(15);
        yield return Spend("stand", 2);
    }

    private Wait CustomerPlayArcGame()
    {
        RandomMessageOn(CustMessageAction.PlayArcGame);
        return Spend("playArcGame", 60.5f);
    }

    private Wait Spend(string movement, float seconds)
    {
        Act(movement);
        return Wait.Seconds(seconds);
    }

    private void EndPastime()
    {
        Cafe.StoreEvent.Free(eventID);
        eventID = 0;
    }

    /// <summary>A strip of pavement along x.</summary>
    public readonly record struct Lane(float Left, float Right, float Height, float Near, float Far);
}
