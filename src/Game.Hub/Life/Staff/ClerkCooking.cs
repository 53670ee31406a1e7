using Gloabal;
using KVX;
using static ClerkState;
using static Davo3VScene.PersonHands;

namespace Davo3VScene;

/// <summary>The round of a cook: to the machine, make the dish while the badge runs, put it on the bar, and back to wait.</summary>
public sealed class ClerkCooking(BarClerk3D clerk)
{
    private const float CookingTime = 5;
    private const int WaysToWait = 6;

    /// <summary>
    /// The numbers of this cook's places in <see cref="StoreLayout.Clerks"/>: the machine, and the freezer where there is one.
    /// </summary>
    private int[] workPos = [];

    /// <summary>The guest whose dish is being made or carried.</summary>
    public BarCustomer3D? Guest { get; private set; }

    private CustomerCyc3D Cafe => clerk.customerCyc!;

    private bool IsFirstCook => clerk.clerkJob == BarClerk3D.Cook;

    /// <summary>Whether this cook has to bake, too, because there is no second one.</summary>
    private bool IsAlone => !Cafe.Staff.HasSecondCook && Cafe.guiding == GuideType.None;

    /// <summary>Sends the cook to make something for a guest. Returns the kind of food.</summary>
    public int Clerk2ToWork(BarCustomer3D guest)
    {
        Guest = guest;
        return Cafe.Shop switch
        {
            ShopType.Cold => ToWorkInColdShop(),
            ShopType.Zodizi => ToWorkInCoffeeShop(),
            _ => Clerk2ToMakeZodizi(),
        };
    }

    /// <summary>Both cooks make popsicles. Besides, the first makes coffee and bread, and the second ice cream.</summary>
    private int ToWorkInColdShop()
    {
        if (Function.IsInRate(IsFirstCook ? 60 : 20))
            return Clerk2ToMakePopsicle();

        return IsFirstCook ? Clerk2ToMakeZodiziAndBread() : Clerk2ToMakeIceCream();
    }

    /// <summary>The first cook makes coffee, and the second bakes.</summary>
    private int ToWorkInCoffeeShop()
    {
        bool bakes = !IsFirstCook || (IsAlone && Function.IsInRate(50));
        return bakes ? Clerk2ToMakeBread() : Clerk2ToMakeZodizi();
    }

    /// <summary>Sends the cook to work without an order.</summary>
    /// <param name="workPlaceIndex">0 for the cook's machine, 1 for the freezer of the cold shop.</param>
    public void Clerk2ToWork(ClerkState clerkWork, int workPlaceIndex)
    {
        if (workPlaceIndex < 0 || workPlaceIndex >= workPos.Length)
            return;

        clerk.plateNo = Dishes.PlateFor(Dishes.Coffee);
        clerk.GoToWork(clerkWork, workPos[workPlaceIndex]);
    }

    /// <summary>Ice cream and popsicles come out of the machine, and need nothing in the hands.</summary>
    public void CookingBegin()
    {
        if (clerk.action is not (ClerkAct.MakeZodizi or ClerkAct.MakeBread))
            return;

        var (tool, grip) = clerk.action == ClerkAct.MakeBread ? (Spoon, Baking) : (Cup, Pouring);
        clerk.Hands.CreatHandObj(Cup, grip, Left);
        clerk.Hands.CreatHandObj(tool, grip, Right);
    }

    public void CookingOver(bool accelerated)
    {
        clerk.Hands.DesHandObj();
        clerk.ClickCooking_SpeedUpEnd();

        if (accelerated)
            clerk.Cheer();
        else
            Clerk2ToServing();
    }

    public void SpeedUpSucces() => Clerk2ToServing();

    /// <summary>Called when the dish touches the bar.</summary>
    public void ServingOver()
    {
        clerk.Hands.DesPlate();
        Cafe.Sounds.Hear(LifeSound.Plate, clerk.Object);
        if (Guest != null)
            Cafe.Staff.Serve(Guest, clerk.plateNo);

        Guest = null;
        clerk.isSpeedUp = false;

        // This cook walks back first. The other one may take the next order meanwhile.
        Clerk2ToWait();
        Cafe.Staff.BeginNextOrder();
    }

    /// <summary>Finds the places where this cook makes dishes in the open shop. The clerk at the door has none.</summary>
    internal void SetClerkWorkPos() => workPos = clerk.clerkJob == BarClerk3D.Waiter
        ? []
        : Array.FindAll([Own(StoreLayout.Machine), Own(StoreLayout.Freezer)], Cafe.Layout.Clerks.ContainsKey);

    internal void Clerk2MakeZodizi() => Make(isPoured: true, LifeSound.Coffee);

    internal void Clerk2MakeBread() => Make(isPoured: false, LifeSound.Dough);

    internal void Clerk2MakeIceCream() => Make(isPoured: true, LifeSound.IceCream);

    internal void Clerk2MakePopsicle() => Make(isPoured: false, LifeSound.Popsicle);

    internal void Clerk2Serving() => clerk.Poses.ani_putOnBar();

    internal void Clerk2Waiting()
    {
        MessageFoodIsEmpty();
        clerk.Poses.ani_wait(Function.GetRandomNum(1, WaysToWait));
    }

    /// <summary>The number of this cook's place that corresponds to a place of the first cook.</summary>
    internal int Own(int place) => IsFirstCook ? place : place + StoreLayout.SecondCook;

    private int Clerk2ToMakeZodizi() => ToMake(Dishes.Coffee, Own(StoreLayout.Machine));

    private int Clerk2ToMakeBread() => ToMake(Dishes.Bread, StoreLayout.Machine + StoreLayout.SecondCook);

    private int Clerk2ToMakeZodiziAndBread() => ToMake(Dishes.CoffeeOrBread(), StoreLayout.Machine);

    private int Clerk2ToMakeIceCream() => ToMake(Dishes.IceCream, StoreLayout.Machine + StoreLayout.SecondCook);

    private int Clerk2ToMakePopsicle() => ToMake(Dishes.Popsicle, Own(StoreLayout.Freezer));

    private int ToMake(int food, int place)
    {
        // The states in which a cook makes something follow on each other as the kinds of food do.
        var making = MakeZodizi + food - Dishes.Coffee;
        clerk.plateNo = Dishes.PlateFor(food);
        clerk.GoToWork(making, place);
        return food;
    }

    private void Make(bool isPoured, LifeSound sound)
    {
        if (isPoured)
            clerk.Poses.ani_makeZodizi();
        else
            clerk.Poses.ani_makeBread();

        clerk.CookingRateStart(CookingTime);
        Cafe.Sounds.Hear(sound, clerk.Object);
    }

    /// <summary>
    /// Carries the dish to the bar. The tea shop has no place of its own for that, and uses the one where the cold shop has its freezer.
    /// </summary>
    private void Clerk2ToServing()
    {
        clerk.Hands.CreatPlate();
        int place = Own(Cafe.Layout.Clerks.ContainsKey(StoreLayout.Serving) ? StoreLayout.Serving : StoreLayout.Freezer);
        clerk.GoToWork(Serving, place);
    }

    private void Clerk2ToWait() => clerk.GoToWork(Waiting, Own(StoreLayout.Waiting));

    private void MessageFoodIsEmpty()
    {
        if (!KVX.Rule.ShopUnlock.IsEntrancenOpened(UnlockEntranceType.CatBasin))
            return;

        bool isEmpty = ProxyCollection.feedProxy.GetRemainTime() < 1;
        if (isEmpty && Function.GetRandomNum(1, 99) <= 19)
            clerk.MessageOn("猫咪好像没有吃的了");
    }
}
