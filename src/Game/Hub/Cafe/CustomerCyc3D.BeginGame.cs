/*
 * Holds the steps of the first guide, each a public method that sets actors, badge or coins for
 * its moment. BeginGame must come first: it clears the cafe and makes the badge panel, the cook
 * and the GuidingCondition whose flags later steps raise. The badge panel is moved between two
 * canvas layers and found again by name. BeginGameOver removes the actors and the panel and gives
 * the cafe back.
 */
using System.Collections;
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;

/// <summary>The first guide: a guest orders, the player helps the cook, and another guest leaves coins on a table.</summary>
public sealed partial class CustomerCyc3D
{
    /// <summary>
    /// The number becomes part of the actor's name, "cust_14" here and "cust_10" for the second
    /// guest. BeginGameOver dismisses them by those names, so change both places together.
    /// </summary>
    private const int FirstGuest = 14;
    private const int SecondGuest = 10;
    /// <summary>
    /// Seats 15 and 16 are the two sides of table 8, since (15 + 1) / 2 and (16 + 1) / 2 both give
    /// 8.
    /// </summary>
    private const int SeatOfFirst = 15;
    private const int SeatOfSecond = 16;
    private const int FirstTip = 20;

    /// <summary>
    /// Looked up anew on each use, under either layer, because PutBadges moves the panel. It is
    /// null before MakeBadges and after RemoveBadges, and the steps then skip the badge.
    /// </summary>
    private ClerkRate? Badge => (World.Find("QVFWCanvas/Tip/" + BadgePanel) ?? World.Find("QVFWCanvas/Middle/" + BadgePanel))
        ?.Find("clerkRate_2")?.Get<ClerkRate>();

    public void BeginGame_StartGuide() => Run(BeginGame());

    public void BeginGame_Clerk2IntroductionGuide()
    {
        PutBadges("Middle", show: true);
        Badge?.PanelOnClerkRateMode(ClerkRate.ClerkRateMode.RateOn);
    }

    public void BeginGame_CustComeInGuide()
    {
        var guest = CreatGuideCust(FirstGuest, new Vector3(-56, 0.55f, 20));
        guest?.PlayCustomerTotalAction(CustomerState.ComeIn);
        Gate?.SetOff();
    }

    public void BeginGame_CustComeInGuide2() => BeginGame_guidingCondition_onOrOff2();

    public void BeginGame_ClerkRateOnGuide() => BeginGame_guidingCondition_onOrOff2();

    public void BeginGame_ClickSpeedUpGuide()
    {
        BeginGame_guidingCondition_onOrOff2();
        PutBadges("Tip", show: true);
        Badge?.SetClick2();
        Badge?.ClickHandOn();
    }

    public void BeginGame_CustLeaveGuide()
    {
        PutBadges("Tip", show: false);
        // Books the tip as income and makes the pile if table 8 has none, so that
        // BeginGame_GetCoinsGuide finds one to collect.
        AddCoinsOnTable(SeatOfSecond, FirstTip);
        Run(ShowDiner());
    }

    /// <summary>
    /// Takes the coins by the same path as a tap on the pile.
    /// </summary>
    public void BeginGame_GetCoinsGuide() => PileOf(SeatOfSecond)?.Coin_Animation();

    public void BeginGame_OverGuide(string rewardData) => Run(BeginGameOver(rewardData));

    /// <summary>The cook gets the order of a guest at the bar.</summary>
    public void TakeOrder(BarCustomer3D guest) => Actor<BarClerk3D>("clerk2")?.Cook(guest);

    /// <summary>A dish is ready: its guest takes it to a table.</summary>
    public void CookingOver(BarCustomer3D guest)
    {
        // The seat is set before the action, so that the guest has it when told to sit down.
        guest.seatID = SeatOfFirst;
        guest.PlayCustomerTotalAction(CustomerState.Seated);
        BeginGame_guidingCondition_onOrOff1();
    }

    private IEnumerator BeginGame()
    {
        yield return Wait.Seconds(1.2f);
        LookAtCounter(HouseX);
        StartGuide();
        MakeBadges();
        CreatGuideClerk2(1, withUI: true);
        // Comes after StartGuide, which sets guiding; earlier, the condition would get the
        // previous value.
        GuideRoot.GetOrAdd<GuidingCondition>().guiding = guiding;
    }

    private IEnumerator ShowDiner()
    {
        var diner = CreatGuideCust(SecondGuest, new Vector3(-52.4f, 0.55f, -1.85f));
        diner?.seatID = SeatOfSecond;
        diner?.PlayCustomerTotalAction(CustomerState.Dining);
        Camera(DragCameraScript.MsgKey.BeginGameGuide1, -54);
        yield return Wait.Seconds(0.5f);
        Camera(DragCameraScript.MsgKey.ToPositionX, -54);
    }

    private IEnumerator BeginGameOver(string rewardData)
    {
        ShowDark(delay: 1);
        // The dark is asked for with a delay of 1, so after 2 seconds the actors vanish behind it
        // and not in plain view.
        yield return Wait.Seconds(2);
        Dismiss("clerk2", "cust_10", "cust_14");
        RemoveBadges();
        OverGuide(isDragCamera: true);
        Reward(rewardData);
    }

    private void MakeBadges()
    {
        // An old panel goes first, or two of the same name would stand there and Badge might find
        // the wrong one.
        RemoveBadges();
        if (VantorFunction.InstantiatePrefab("Davo3V/Prefabs/" + BadgePanel) is not { } panel) return;
        panel.SetParent(World.Find("QVFWCanvas/Tip"), keepPlace: false);
        // Badge searches by this name, so without it no later step would reach the panel.
        panel.Name = BadgePanel;
        panel.ActiveSelf = false;
    }

    private void PutBadges(string layer, bool show)
    {
        // The badge is a child of the panel, and the whole panel is moved and shown, not the badge
        // alone.
        if (Badge?.Object.Parent is not { } panel) return;
        panel.SetParent(World.Find("QVFWCanvas/" + layer), keepPlace: false);
        panel.ActiveSelf = show;
    }

    private void RemoveBadges() => Badge?.Object.Parent?.DestroyNow();
}
