using System.Collections;
using System.Numerics;
using Davo3VScene;
using Engine;

/// <summary>
/// The first guide: a guest orders, the player helps the cook, and another guest leaves coins on a table. The steps in the guide's table
/// call the public methods by way of <see cref="Davo3V4GuideCommand"/>, in the order in which they stand here.
/// </summary>
public sealed partial class CustomerCyc3D
{
    private const string BadgePanel = "Frame_ClerkBtn";
    private const int FirstGuest = 14;
    private const int SecondGuest = 10;

    // The place at the bar where the guest doesn't hide the cook from the player.
    private const int BarPlaceOfFirst = 3;
    private const int SeatOfSecond = 16;
    private const int FirstTip = 20;

    private SceneObject? badges;

    /// <summary>Whether the tip lies on the table, but isn't booked. A guide that is cut off begins anew and would give it twice.</summary>
    private bool owesTip;

    private ClerkRate? Badge => badges.Alive()?.Need<ClerkRate>("clerkRate_2");

    public void BeginGame_StartGuide() => Run(BeginGame());

    /// <summary>Does nothing, as the first guide has no clerk at the door.</summary>
    public void BeginGame_Clerk1IntroductionGuide() { }

    public void BeginGame_Clerk2IntroductionGuide()
    {
        PutBadges("Middle", show: true);
        Badge?.PanelOnClerkRateMode(ClerkRate.ClerkRateMode.RateOn);
    }

    public void BeginGame_CustComeInGuide()
    {
        var guest = OnRoster(CreatGuideCust(FirstGuest, new Vector3(-56, 0.55f, 20)));
        guest.PlayCustomerTotalAction(CustomerState.ComeIn, place: BarPlaceOfFirst);
        Gate?.SetOff();
    }

    public void BeginGame_CustComeInGuide2() => BeginGame_guidingCondition_onOrOff2();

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
        Tables.ShowCoins(SeatOfSecond, FirstTip);
        owesTip = true;
        Run(ShowDiner());
    }

    public void BeginGame_GetCoinsGuide()
    {
        BookTip();
        Tables.PileOf(CafeTables.TableOf(SeatOfSecond))?.Coin_Animation();
    }

    public void BeginGame_OverGuide(string rewardData)
    {
        BookTip();
        Run(BeginGameOver(rewardData));
    }

    private IEnumerator BeginGame()
    {
        yield return Wait.Seconds(1.2f);
        LookAtCounter(HouseX);
        StartGuide();
        MakeBadges();
        CreatGuideClerk2(1, withUI: true);
        GuideRoot.GetOrAdd<GuidingCondition>().guiding = guiding;
    }

    private void BookTip()
    {
        if (owesTip)
            Tables.BookCoins(SeatOfSecond, FirstTip);

        owesTip = false;
    }

    private IEnumerator ShowDiner()
    {
        var diner = OnRoster(CreatGuideCust(SecondGuest, new Vector3(-52.4f, 0.55f, -1.85f)));
        diner.PlayCustomerTotalAction(CustomerState.Dining, hasTransition: false, SeatOfSecond);
        Camera(DragCameraScript.MsgKey.BeginGameGuide1, -54);
        yield return Wait.Seconds(0.5f);
        Camera(DragCameraScript.MsgKey.ToPositionX, -54);
    }

    private IEnumerator BeginGameOver(string rewardData)
    {
        // Otherwise a dish that gets ready after the end of the guide would start its next step.
        Gate?.SetOff();
        ShowDark(delay: 1);
        yield return Wait.Seconds(2);
        Dismiss("clerk2", "cust_10", "cust_14");
        RemoveBadges();
        OverGuide(isDragCamera: true);
        Reward(rewardData);
    }

    private void MakeBadges()
    {
        RemoveBadges();
        badges = World.Templates.Make("Davo3V/Prefabs/" + BadgePanel, World.Find("QVFWCanvas/Tip"));
        badges.Name = BadgePanel;
        badges.ActiveSelf = false;
    }

    private void PutBadges(string layer, bool show)
    {
        badges.Alive()?.SetParent(World.Find("QVFWCanvas/" + layer), keepPlace: false);
        badges.Alive()?.ActiveSelf = show;
    }

    private void RemoveBadges() => badges.Alive()?.DestroyNow();
}
