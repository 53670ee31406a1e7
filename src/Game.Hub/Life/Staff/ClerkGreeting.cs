using System.Collections;
using Engine;
using KVX;
using static ClerkState;

namespace Davo3VScene;

/// <summary>
/// The round of the clerk at the door: greets while the badge runs, goes out to dance and call guests in, and comes back. When the shop is
/// full, the clerk may spend a greeting on a tour of the shelves and dishes.
/// </summary>
public sealed class ClerkGreeting(BarClerk3D clerk)
{
    private const float GreetingTime = 30, BowDelay = 5.5f, LastDance = 10;

    /// <summary>The chance, in percent, that the clerk of a full shop walks about instead of greeting.</summary>
    private const int Restless = 50;

    private CustomerCyc3D Cafe => clerk.customerCyc!;

    /// <summary>Begins the round with a clerk who stands at the door.</summary>
    public void Begin()
    {
        clerk.m_state = Welcome;
        Greet();
    }

    private void GoToDoor() => clerk.GoToWork(Welcome, StoreLayout.Door, then: Greet);

    private void Greet()
    {
        clerk.Poses.ani_stand();

        // A clerk who comes back from a tour goes on with the greeting that was running before it.
        if (clerk.CookingRate is { cooking: true })
            return;

        // The badge calls EndGreeting when its time is up.
        clerk.isSpeedUp = false;
        clerk.CookingRateStart(GreetingTime);

        // A badge that runs only while the player helps belongs to a guide, which speaks of the clerk at the door.
        bool mayLeaveDoor = clerk.CookingRate is not { speed_normal: 0 } && Cafe.Guests.Count >= Math.Max(Cafe.Places.Room, 1);
        if (mayLeaveDoor && Function.IsInRate(Restless))
            clerk.After(1, Function.IsInRate(50) ? GoToShelves : GoToDishes);
        else
            BowLater();
    }

    /// <summary>Lets the clerk bow after a while, unless they have left the door by then.</summary>
    public void BowLater() => clerk.After(BowDelay, () =>
    {
        if (clerk is { m_state: Welcome, IsWalking: false, Body.State: "stand" })
            clerk.Poses.ani_welcome();
    });

    /// <summary>Begins a tour from the door to the shelves, on to the dishes, and back.</summary>
    public void GoToShelves() => Visit(CleanShelves, StoreLayout.Shelves, "cleanShelves", 10.5f, then: GoToDishes);

    internal void GoToDishes() => Visit(IntroduceFood, StoreLayout.Showcase, "introduceFood", 5.5f, then: GoToDoor);

    /// <summary>Goes to a place and works there for some seconds. The cold shop has no such places.</summary>
    private void Visit(ClerkState state, int place, string pose, float seconds, Action then)
    {
        if (!Cafe.Layout.Clerks.ContainsKey(place))
            return;

        clerk.GoToWork(state, place, () =>
        {
            clerk.Poses.Work(pose);
            clerk.After(seconds, then);
        });
    }

    /// <summary>Ends the greeting, wherever the clerk is by then, and sends them out to call guests in.</summary>
    /// <param name="accelerated">Whether the player has helped. The clerk then cheers first, and goes out at the end of that clip.</param>
    public void EndGreeting(bool accelerated)
    {
        clerk.StopRoutines();
        if (accelerated)
        {
            clerk.Cheer();
        }
        else if (clerk.IsWalking)
        {
            // Whoever is on a tour of the shop turns round at once, before the next stop of the tour begins.
            GoOut();
        }
        else
        {
            // That stop would also begin at the end of the turn with which a way ends.
            clerk.Halt();
            clerk.After(0.5f, GoOut);
        }
    }

    internal void GoOut() => clerk.GoToWork(AttractCustomer, StoreLayout.Pavement, then: () => clerk.Run(CallGuestsIn()));

    /// <summary>
    /// Dances before the door and calls guests in, more of them when there are two cooks. Once two guests have found no place, the clerk
    /// only dances.
    /// </summary>
    internal IEnumerator CallGuestsIn()
    {
        clerk.Poses.ani_dance(Function.GetRandomNum(1, 2));
        int calls = Cafe.Staff.HasSecondCook ? 7 : 5;
        int turnedAway = 0;
        for (int call = 1; call <= calls; call++)
        {
            bool isInVain = turnedAway < 2 && !Cafe.Guests.CallIn();
            if (isInVain)
                turnedAway++;

            yield return Wait.Seconds(call < calls ? Person.Between(1, 3) : LastDance);
        }

        clerk.Poses.ani_danceOver();
        yield return Wait.Seconds(4.667f);
        GoToDoor();
    }

    /// <summary>Ends the greeting early to call guests in, for a cafe that something else has emptied.</summary>
    public void CallGuests()
    {
        clerk.CookingRateOver();
        EndGreeting(accelerated: false);
    }

    /// <summary>Brings a clerk who calls guests in or walks about back to the door.</summary>
    public void CallBack()
    {
        clerk.StopRoutines();
        GoToDoor();
    }
}
