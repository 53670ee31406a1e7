using Davo3VScene;
using Engine;
using static Davo3VScene.PersonHands;

/// <summary>Sits on a person's model and passes the events of its animator on to the guest, clerk or judge that it shows.</summary>
public sealed partial class CustomerAni : Component
{
    /// <summary>An event with this argument takes effect even while two poses blend.</summary>
    private const int Always = 1;

    private BarCustomer3D? Guest => Object.Parent?.Get<BarCustomer3D>();

    private BarClerk3D? Clerk => Object.Parent?.Get<BarClerk3D>();

    /// <summary>The guest; null while two of their poses blend, as the hand isn't yet where the event expects it.</summary>
    private BarCustomer3D? SettledGuest => Guest is { Body.IsInTransition: false } guest ? guest : null;

    public void HaveASeat_start() => Guest?.SetqunziDynamicBone(false);

    public void HaveASeat_Pay() => Guest?.Meal.HaveASeat_Pay();

    public void HaveASeat_end() => Guest?.Meal.HaveASeat_end();

    public void OnSeat_loop() => Guest?.Meal.ChangeSitMode();

    public void LeaveSeat_start() => Guest?.SetqunziDynamicBone(true);

    public void LeaveSeat_end() => Guest?.Meal.LeaveSeat_Over();

    public void DesPlate() => Guest?.Meal.DesPlate();

    public void CreatGrass() => SettledGuest?.CreatHandObj(Cup, Drinking, Right);

    public void DesGrass() => SettledGuest?.PutDown(LifeSound.Cup);

    public void CreatPhone(int mode) => SettledGuest?.CreatHandObj(Phone, mode, Left);

    public void waitingBar_12_boy_CreatPhone() => Guest?.CreatHandObj(Phone, Typing, Right);

    public void CreatSpoon(int mode) => (mode == Always ? Guest : SettledGuest)?.CreatHandObj(Spoon, Spooning, Right);

    public void CreatPopsicle(int mode) => (mode == Always ? Guest : SettledGuest)?.CreatHandObj(Popsicle, Licking, Right);

    public void CookingBegin_start() => Clerk?.Cooking.CookingBegin();

    public void cookSpeedUp_over() => Clerk?.Cooking.SpeedUpSucces();

    public void restSpeedUp_over() => Clerk?.Greeting.GoOut();

    public void ServingOver_end() => Clerk?.Cooking.ServingOver();

    /// <summary>The judge of a match raises the winner's sign.</summary>
    public void JudgeWin(int winPlace) => Object.GetAbove<IJudgeStage>()?.CreatHandObj("paizi", 1, winPlace);
}
