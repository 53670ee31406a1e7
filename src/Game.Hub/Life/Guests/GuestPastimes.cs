using System.Collections;
using System.Numerics;
using Engine;
using static CustomerMessageBlock;
using static CustomerState;

namespace Davo3VScene;

/// <summary>
/// What a guest does between the stages of a visit: the piano, the game machine, the menu board and the cat tree. None of it earns coins.
/// </summary>
public sealed class GuestPastimes(BarCustomer3D guest)
{
    /// <summary>How far to the left of the stool the pianist stands before sitting down.</summary>
    private const float BesideStool = 1.9f;

    private const int FromLeft = 2;
    private const float SittingDown = 1.4f, GirlsCushion = 0.5f;

    /// <summary>The number of the place that the guest has booked; 0 for none.</summary>
    public int eventID { get; private set; }

    private CustomerCyc3D Cafe => guest.customerCyc!;

    /// <summary>Lets the guest begin a pastime, a random one for <see cref="None"/>. Returns false when it has no free place.</summary>
    public bool CustomerEvent(CustomerState kind) => (kind == None ? GetRandomCustomerEvent() : kind) switch
    {
        PlayPiano => EventOfPlayPiano(),
        LookPiano => EventOfLookPiano(),
        PlayArcGame => EventOfPlayArcGame(),
        LookArcGame => EventOfLookArcGame(),
        LookOrder => EventOfLookOrder(),
        LookCatTree => EventOfLookCatTree(),
        PlayArcGame_2 => EventOfPlayArcGame_2(),
        LookArcGame_2 => EventOfLookArcGame_2(),
        _ => false,
    };

    public CustomerState GetRandomCustomerEvent() => Cafe.Places.Pastimes.GetRandomCustomerEvent(guest.World.Random);

    public bool EventOfPlayPiano() => Start(PlayPiano, PlayPiano, keep: 0);

    public bool EventOfLookPiano() => Start(LookPiano, LookPiano, keep: 0.1f);

    public bool EventOfPlayArcGame() => Start(PlayArcGame, PlayArcGame, keep: 0.1f);

    public bool EventOfLookArcGame() => Start(LookArcGame, LookArcGame, keep: 0.3f);

    public bool EventOfLookOrder() => Start(LookOrder, LookOrder, keep: 0.3f);

    public bool EventOfLookCatTree() => Start(LookCatTree, LookCatTree, keep: 0.3f);

    // The game machine of the cold shop has places of its own.
    public bool EventOfPlayArcGame_2() => Start(PlayArcGame_2, PlayArcGame, keep: 0.1f);

    public bool EventOfLookArcGame_2() => Start(LookArcGame_2, LookArcGame, keep: 0.1f);

    /// <summary>Frees the place that the pastime has booked.</summary>
    internal void End()
    {
        guest.customerCyc?.Places.Events.Free(eventID);
        eventID = 0;
    }

    /// <summary>The guest does what they came for, at the place that they have booked.</summary>
    internal IEnumerator Enjoy()
    {
        yield return guest.m_state switch
        {
            PlayPiano => CustomerPlayPiano(Cafe.Layout.Events[eventID]),
            LookPiano => CustomerLookPiano(),
            PlayArcGame => CustomerPlayArcGame(),
            LookArcGame => CustomerLookArcGame(),
            LookOrder => CustomerLookOrder(),
            LookCatTree when guest.CatPlay.holdCat != 0 => guest.CatPlay.CustomerLookCatTree(),
            _ => Spend("lookCatTree", 20.5f),
        };
        guest.ReturnToTotalState();
    }

    private static Spot Beside(Spot stool)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(stool.Yaw ?? 0));
        return new Spot(stool.Place + (new Vector3(-cos, 0, sin) * BesideStool), stool.Yaw + 45);
    }

    /// <summary>Sends the guest to a free place for a pastime. Returns false when there is none.</summary>
    /// <param name="place">The kind of place. The two shops have different ones for the same pastime.</param>
    /// <param name="keep">How far before the place the guest halts.</param>
    private bool Start(CustomerState place, CustomerState pastime, float keep)
    {
        if (GetEventPos(place) is not { } spot)
            return false;

        guest.m_state = pastime;
        guest.MoveCustomer(pastime == PlayPiano ? Beside(spot) : spot, keep);
        return true;
    }

    /// <summary>Books a place for a pastime, and frees the one that the guest had.</summary>
    private Spot? GetEventPos(CustomerState kind)
    {
        End();
        eventID = Cafe.Places.TakeEvent(kind);
        return eventID == 0 ? null : Cafe.Layout.Events[eventID];
    }

    /// <summary>Plays the piano. Other guests come to listen only during the first part.</summary>
    private IEnumerator CustomerPlayPiano(Spot stool)
    {
        guest.RandomMessageOn(CustMessageAction.PlayPiano);
        Cafe.Places.Pastimes.IsPianoHeard = true;
        guest.Poses.ani_sitMode(FromLeft);
        guest.SitDown(stool);
        yield return Wait.Seconds(SittingDown);

        const float Rising = 3 - SittingDown;
        guest.Poses.ani_playPiano(blend: Rising);
        if (guest.gender == Person.Girl)
            guest.ChangePosHeight(GirlsCushion, Rising);

        yield return Wait.Seconds(30 - SittingDown);
        Cafe.Places.Pastimes.IsPianoHeard = false;
        yield return Wait.Seconds(15);
        guest.GetUp(Beside(stool));
        yield return Wait.Seconds(2);
    }

    /// <summary>Listens to the piano. A guest who comes when the music is over only stands there for a moment.</summary>
    private IEnumerator CustomerLookPiano()
    {
        bool isHeard = Cafe.Places.Pastimes.IsPianoHeard;
        if (isHeard)
            guest.Poses.ani_lookPiano();
        else
            guest.Poses.stand();

        yield return Wait.Seconds(isHeard ? 12 : 5);
        yield return CustomerLookPianoOver();
    }

    /// <summary>A short pause between listening and walking on.</summary>
    private static Wait CustomerLookPianoOver() => Wait.Seconds(0.5f);

    private Wait CustomerPlayArcGame()
    {
        guest.RandomMessageOn(CustMessageAction.PlayArcGame);
        guest.Poses.ani_playArcGame();
        return Wait.Seconds(60.5f);
    }

    private Wait CustomerLookArcGame() => Spend("lookArcGame", 15.5f);

    private Wait CustomerLookOrder() => Spend("lookOrder", 10.5f);

    private Wait Spend(string movement, float seconds)
    {
        guest.Act(movement);
        return Wait.Seconds(seconds);
    }
}
