using System.Collections;
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;

/// <summary>
/// Somebody of the staff. A cook makes one order after another; who is at the door greets for a while, and then goes out to call
/// guests in. Their badge on the screen shows how far that is.
/// </summary>
public sealed class BarClerk3D : Person
{
    /// <summary>Jobs; the second cook has the next.</summary>
    public const int Waiter = 1, Cook = 2;

    private const string Effects = "animation/店员加速/";
    private const float CookingTime = 5, GreetingTime = 30;
    private const float Hurried = 5;
    private const float Strolling = 2.4f, Running = 5, Carrying = 3.3f;

    private static readonly int[] girls = [2, 5, 8, 11, 14, 15, 16, 17, 18, 19];

    private SceneObject? accelerating_animation;
    private SceneObject? accelerated_animation;
    private int plateNo;

    public int clerkID { get; private set; }

    public int clerkJob { get; private set; }

    /// <summary>Whose dish the cook makes or carries.</summary>
    public BarCustomer3D? workingForCustomer { get; private set; }

    public ClerkRate? CookingRate { get; private set; }

    private bool IsFirstCook => clerkJob == Cook;

    /// <summary>Somebody who stands at the place where their work begins.</summary>
    public static BarClerk3D Make(int id, int job, CustomerCyc3D cafe, SceneObject parent)
    {
        var clerk = Make<BarClerk3D>("clerk" + id, id.ToString(), parent);
        (clerk.clerkID, clerk.clerkJob, clerk.customerCyc, clerk.gender) = (id, job, cafe, girls.Contains(id) ? Girl : Boy);
        clerk.StandAt(job == Waiter ? cafe.Layout.Clerks[StoreLayout.Door] : clerk.Own(StoreLayout.Waiting));
        return clerk;
    }

    public void Wear(ClerkRate badge)
    {
        (badge.clerk, CookingRate) = (this, badge);
        var (work, hurry, joy) = clerkJob == Waiter ? ("促销员", 3, 0) : ("制作", 5.03f, 5.2f);
        accelerating_animation = Attach(Effects + work + "加速", new Vector3(0, hurry, 0));
        accelerated_animation = Attach(Effects + work + "完成", new Vector3(0, joy, 0));
        accelerating_animation?.ActiveSelf = false;
        accelerated_animation?.ActiveSelf = false;
        Object.Add<ClerkRateUpdate>();
    }

    public void Clerk1Welcome()
    {
        Act("greet");
        CookingRate?.StartCooking(GreetingTime);
    }

    /// <summary>Goes to make something for a guest, and tells which kind of food it will be.</summary>
    public int Clerk2ToWork(BarCustomer3D guest)
    {
        var (food, place) = ChooseWork();
        (workingForCustomer, plateNo) = (guest, Dishes.PlateFor(food));
        GoTo(place, () =>
        {
            Act(food is Dishes.Coffee or Dishes.IceCream ? "pour" : "cook");
            Hold(LeftHand, "kafeibei" + plateNo);
            Hold(RightHand, food is Dishes.Coffee or Dishes.IceCream ? "kafeibei1" : "shaozi");
            CookingRate?.StartCooking(CookingTime);
            if (customerCyc!.guiding == GuideType.BeginGame) customerCyc.BeginGame_guidingCondition_onOrOff1();
        });
        return food;
    }

    /// <summary>The player begins or ceases to help.</summary>
    public void SpeedUp(bool isOn)
    {
        Body.Speed = isOn ? Hurried : 1;
        accelerating_animation?.ActiveSelf = isOn;
    }

    /// <summary>The time on the badge is up.</summary>
    /// <param name="accelerated">The player has lent a hand.</param>
    public void RateOver(bool accelerated)
    {
        DesHandObj();
        if (!accelerated)
        {
            GoOn();
            return;
        }
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Waiter_SpeedUp, 1);
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Waiter_WorlkQuickly, clerkID.ToString(), 1);
        accelerated_animation?.ActiveSelf = true;
        Face(ToViewer);
        Act("accelerated");
    }

    /// <summary>Told by the movement, when the cheering is over.</summary>
    public void SpeedUpSucces()
    {
        accelerated_animation?.ActiveSelf = false;
        GoOn();
    }

    /// <summary>Told by the movement, when the dish touches the bar.</summary>
    public void ServingOver()
    {
        DropDish();
        customerCyc!.CookingOver(workingForCustomer!, plateNo);
        workingForCustomer = null;
        GoTo(Own(StoreLayout.Waiting));
        customerCyc.ClerkStartWork();
    }

    private Spot Own(int place) => customerCyc!.Layout.Clerks[IsFirstCook ? place : place + StoreLayout.SecondCook];

    private (int Food, Spot Place) ChooseWork()
    {
        var cafe = customerCyc!;
        if (cafe.StoreID == (int)ShopType.Cold)
        {
            return Function.IsInRate(IsFirstCook ? 60 : 20) ? (Dishes.Popsicle, Own(StoreLayout.Freezer))
                : (IsFirstCook ? Dishes.CoffeeOrBread() : Dishes.IceCream, Own(StoreLayout.Machine));
        }
        bool isAlone = cafe.GetClerkNum() == 1 && cafe.guiding == GuideType.None;
        int food = !IsFirstCook ? Dishes.Bread : isAlone ? Dishes.CoffeeOrBread() : Dishes.Coffee;
        return (food, cafe.Layout.Clerks[StoreLayout.Machine + (food == Dishes.Bread ? StoreLayout.SecondCook : 0)]);
    }

    private void GoOn()
    {
        if (clerkJob == Waiter)
        {
            GoTo(customerCyc!.Layout.Clerks[StoreLayout.Pavement], () => Run(Clerk1AttractCustomer()), speed: Running);
            return;
        }
        TakeDish(plateNo);
        GoTo(Own(StoreLayout.Serving), () => Act("putOnBar"), speed: Carrying);
    }

    /// <summary>Two cooks can cope with more guests. When two have found no place, the dance goes on for its own sake.</summary>
    private IEnumerator Clerk1AttractCustomer()
    {
        Act("dance" + Function.GetRandomNum(1, 2));
        for (int calls = customerCyc!.GetClerkNum() == 2 ? 7 : 5, turnedAway = 0; calls > 0; calls--)
        {
            if (turnedAway < 2 && customerCyc.CustomerComeInNew2()) turnedAway++;
            yield return Wait.Seconds(calls > 1 ? Between(1, 3) : 10);
        }
        Act("danceOver");
        yield return Wait.Seconds(4.667f);
        GoTo(customerCyc.Layout.Clerks[StoreLayout.Door], Clerk1Welcome, speed: Strolling);
    }
}
