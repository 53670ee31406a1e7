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

    private int eventID;

    /// <summary>Goes off to a pastime, and on with the visit after it. False where it has no place left.</summary>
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

    /// <summary>Goes on with the visit after a pastime or a play with a cat.</summary>
    public void ReturnToTotalState()
    {
        EndPastime();
        DesHandObj();
        m_state = n_state;
        if (n_state == ComeIn) GoToBar();
        else if (n_state == Leave) GoHome();
        else Act("stand");
    }

    internal void TakeOutPhone() => Hold(LeftHand, "phone");

    private IEnumerator Enjoy()
    {
        yield return m_state switch
        {
            PlayPiano => CustomerPlayPiano(),
            LookPiano => Cafe.IsPianoHeard ? Spend("clap", 12.5f) : Spend("stand", 5.5f),
            PlayArcGame => CustomerPlayArcGame(),
            LookArcGame => Spend("peek", 15.5f),
            LookOrder => Spend("peek", 10.5f),
            LookCatTree when CatPlay.holdCat != 0 => CatPlay.PutCatIntoTree(),
            LookCatTree => Spend("sway", 20.5f),
            _ => null,
        };
        ReturnToTotalState();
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
