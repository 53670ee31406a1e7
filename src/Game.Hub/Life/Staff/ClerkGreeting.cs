using System.Collections;
using Engine;
using KVX;
using static ClerkState;

namespace Davo3VScene;

/// <summary>The round of the clerk at the door: greets while the badge runs, then goes out to dance and call guests in.</summary>
public sealed class ClerkGreeting(BarClerk3D clerk)
{
    private const float GreetingTime = 30, BowDelay = 5.5f, LastDance = 10;

    /// <summary>The chance, in percent, that the clerk of a full shop walks about instead of greeting.</summary>
    private const int Restless = 50;

    private CustomerCyc3D Cafe => clerk.customerCyc!;

    /// <summary>Lets the clerk bow after a while, unless they have left the door by then.</summary>
    public void Clerk1ReadyToWelcome() => clerk.After(BowDelay, () =>
    {
        if (clerk is { m_state: Welcome, IsWalking: false, Body.State: "stand" })
            clerk.Poses.ani_welcome();
    });

    public void HangUpOver(bool accelerated)
    {
        clerk.StopRoutines();
        HangUpOver2(accelerated);
    }

    /// <summary>Brings a clerk who calls guests in or walks about back to the door.</summary>
    public void CallBack()
    {
        clerk.StopRoutines();
        Clerk1ToWelcome();
    }

    /// <summary>Ends the greeting early to call guests in, for a cafe that something else has emptied.</summary>
    public void CallGuests()
    {
        clerk.CookingRateOver();
        HangUpOver(accelerated: false);
    }

    public void restSpeedUp_over() => Clerk1ToAttractCustomer();

    /// <summary>Begins a tour from the door to the shelves, on to the dishes, and back. The cold shop has no such places.</summary>
    public void Clerk1ToCleanShelves() => Visit(CleanShelves, StoreLayout.Shelves);

    public void Clerk1ToIntroduceFood() => Visit(IntroduceFood, StoreLayout.Showcase);

    internal void Clerk1CleanShelves() => Stay("cleanShelves", 10.5f, Clerk1ToIntroduceFood);

    internal void Clerk1IntroduceFood() => Stay("introduceFood", 5.5f, Clerk1ToWelcome);

    internal void Clerk1Welcome()
    {
        clerk.Poses.ani_stand();

        // A clerk who comes back from a tour goes on with the greeting that was running before it.
        if (clerk.CookingRate is { cooking: true })
            return;

        clerk.isSpeedUp = false;
        clerk.CookingRateStart(GreetingTime);

        // A badge that runs only while the player helps belongs to a guide, which speaks of the clerk at the door.
        bool isFree = clerk.CookingRate is not { speed_normal: 0 } && Cafe.customers_num >= Math.Max(Cafe.tables_num, 1);
        if (!isFree || !Function.IsInRate(Restless))
            Clerk1ReadyToWelcome();
        else
            clerk.After(1, Function.IsInRate(50) ? Clerk1ToCleanShelves : Clerk1ToIntroduceFood);
    }

    /// <summary>
    /// Dances before the door and calls guests in, more of them when there are two cooks. Once two guests have found no place, the clerk
    /// only dances.
    /// </summary>
    internal IEnumerator Clerk1AttractCustomer()
    {
        clerk.Poses.ani_dance(Function.GetRandomNum(1, 2));
        int calls = Cafe.GetClerkNum() == 2 ? 7 : 5;
        int turnedAway = 0;
        for (int call = 1; call <= calls; call++)
        {
            if (turnedAway < 2)
                turnedAway += Cafe.CustomerComeInNew2(1);

            yield return Wait.Seconds(call < calls ? Person.Between(1, 3) : LastDance);
        }

        clerk.Poses.ani_danceOver();
        yield return Wait.Seconds(4.667f);
        Clerk1ToWelcome();
    }

    private void HangUpOver2(bool accelerated)
    {
        if (accelerated)
        {
            clerk.Cheer();
        }
        else if (clerk.IsWalking)
        {
            // Whoever is on a tour of the shop turns round at once, before the next stop of the tour begins.
            Clerk1ToAttractCustomer();
        }
        else
        {
            // That stop would also begin at the end of the turn with which a way ends.
            clerk.Halt();
            clerk.After(0.5f, Clerk1ToAttractCustomer);
        }
    }

    private void Clerk1ToAttractCustomer() => clerk.MoveCustomer(AttractCustomer, StoreLayout.Pavement);

    private void Clerk1ToWelcome() => clerk.MoveCustomer(Welcome, StoreLayout.Door);

    private void Visit(ClerkState state, int place)
    {
        if (Cafe.Layout.Clerks.ContainsKey(place))
            clerk.MoveCustomer(state, place);
    }

    private void Stay(string pose, float seconds, Action next)
    {
        clerk.Poses.Work(pose);
        clerk.After(seconds, next);
    }
}
