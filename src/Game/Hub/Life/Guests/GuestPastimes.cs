using System.Collections;
using System.Numerics;
using Engine;
using static CustomerMessageBlock;
using static CustomerState;

namespace Davo3VScene;

/// <summary>What breaks into a guest's visit: the piano, the game machine, the menu board and the cat tree. None of it pays.</summary>
public sealed class GuestPastimes(BarCustomer3D guest)
{
    /// <summary>The pianist gets onto the stool from its left, this far away.</summary>
    private const float BesideStool = 1.9f;

    private const int FromLeft = 2;
    private const float SittingDown = 1.4f, GirlsCushion = 0.5f;

    /// <summary>The place that they have booked; 0 for none.</summary>
    public int eventID { get; private set; }

    private CustomerCyc3D Cafe => guest.customerCyc!;

    /// <summary>Goes off to a pastime; any by the cafe's weights for <see cref="None"/>. False where it has no place left.</summary>
    public bool CustomerEvent(CustomerState kind)
    {
        if (kind == None) kind = Cafe.CustEventPro.GetRandomCustomerEvent(guest.World.Random);
        var pastime = kind switch { PlayArcGame_2 => PlayArcGame, LookArcGame_2 => LookArcGame, _ => kind };
        if (pastime is < PlayPiano or > LookCatTree) return false;
        End();
        if ((eventID = Cafe.GetEmptyEvent(kind)) == 0) return false;
        guest.m_state = pastime;
        var spot = Cafe.Layout.Events[eventID];
        guest.GoTo(pastime == PlayPiano ? Beside(spot) : spot, () => guest.Run(Enjoy(spot)), keep: DistanceOf(kind));
        return true;
    }

    /// <summary>Frees their place.</summary>
    internal void End()
    {
        guest.customerCyc?.StoreEvent.Free(eventID);
        eventID = 0;
    }

    private static float DistanceOf(CustomerState kind) => kind switch
    {
        PlayPiano => 0,
        LookArcGame or LookOrder or LookCatTree => 0.3f,
        _ => 0.1f,
    };

    private static Spot Beside(Spot stool)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(stool.Yaw ?? 0));
        return new Spot(stool.Place + (new Vector3(-cos, 0, sin) * BesideStool), stool.Yaw + 45);
    }

    private IEnumerator Enjoy(Spot spot)
    {
        yield return guest.m_state switch
        {
            PlayPiano => CustomerPlayPiano(spot),
            LookPiano => CustomerLookPiano(),
            PlayArcGame => CustomerPlayArcGame(),
            LookArcGame => Spend("lookArcGame", 15.5f),
            LookOrder => Spend("lookOrder", 10.5f),
            LookCatTree when guest.CatPlay.holdCat != 0 => guest.CatPlay.CustomerLookCatTree(),
            _ => Spend("lookCatTree", 20.5f),
        };
        guest.ReturnToTotalState();
    }

    /// <summary>Listeners come only during the first part.</summary>
    private IEnumerator CustomerPlayPiano(Spot stool)
    {
        guest.RandomMessageOn(CustMessageAction.PlayPiano);
        Cafe.CustEventPro.IsPianoHeard = true;
        guest.SitDown(stool, FromLeft);
        yield return Wait.Seconds(SittingDown);
        const float Rising = 3 - SittingDown;
        guest.Poses.ani_playPiano(blend: Rising);
        if (guest.gender == Person.Girl) guest.ChangePosHeight(GirlsCushion, Rising);
        yield return Wait.Seconds(30 - SittingDown);
        Cafe.CustEventPro.IsPianoHeard = false;
        yield return Wait.Seconds(15);
        guest.GetUp(Beside(stool), FromLeft);
        yield return Wait.Seconds(2);
    }

    /// <summary>Who comes too late only stands for a moment.</summary>
    private Wait CustomerLookPiano()
    {
        bool isHeard = Cafe.CustEventPro.IsPianoHeard;
        if (isHeard) guest.Poses.ani_lookPiano(); else guest.Poses.stand();
        return Wait.Seconds(isHeard ? 12.5f : 5.5f);
    }

    private Wait CustomerPlayArcGame()
    {
        guest.RandomMessageOn(CustMessageAction.PlayArcGame);
        guest.Poses.ani_playArcGame();
        return Wait.Seconds(60.5f);
    }

    private Wait Spend(string movement, float seconds)
    {
        guest.Act(movement);
        return Wait.Seconds(seconds);
    }
}
