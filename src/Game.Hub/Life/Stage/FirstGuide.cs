using System.Collections;
using System.Numerics;
using Engine;
using static Davo3VScene.GuideStage;

namespace Davo3VScene;

/// <summary>
/// The first guide: a guest orders, the player helps the cook, and another guest leaves coins on a table. The guide's steps call the public
/// methods in the order in which they stand here.
/// </summary>
internal sealed class FirstGuide(CustomerCyc3D cafe)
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

    private GuideStage Stage => cafe.Guides;

    /// <summary>Holds the next step back until both the cafe and the guide are ready for it.</summary>
    private GuidingCondition? Gate => Stage.Root.Get<GuidingCondition>();

    private ClerkRate? CookBadge => BadgeOf(BarClerk3D.Cook);

    public void Begin() => cafe.Run(ShowCook());

    private IEnumerator ShowCook()
    {
        yield return Wait.Seconds(1.2f);
        Stage.LookAtCounter(HouseX);
        Stage.Clear();
        MakeBadges();
        GiveBadge(Stage.AddCook());
        Stage.Root.GetOrAdd<GuidingCondition>().guiding = cafe.guiding;
    }

    public void IntroduceCook()
    {
        PutBadges("Middle", show: true);
        CookBadge?.PanelOnClerkRateMode(ClerkRate.ClerkRateMode.RateOn);
    }

    public void LetGuestComeIn()
    {
        var guest = Stage.OnRoster(Stage.AddGuest(FirstGuest, new Vector3(-56, 0.55f, 20)));
        guest.PlayCustomerTotalAction(CustomerState.ComeIn, place: BarPlaceOfFirst);
        Gate?.SetOff();
    }

    public void AskForHelp()
    {
        GuideIsReady();
        PutBadges("Tip", show: true);
        CookBadge?.SetClick2();
        CookBadge?.ClickHandOn();
    }

    public void LeaveTip()
    {
        PutBadges("Tip", show: false);
        cafe.Tables.ShowCoins(SeatOfSecond, FirstTip);
        owesTip = true;
        cafe.Run(ShowDiner());
    }

    private IEnumerator ShowDiner()
    {
        var diner = Stage.OnRoster(Stage.AddGuest(SecondGuest, new Vector3(-52.4f, 0.55f, -1.85f)));
        diner.PlayCustomerTotalAction(CustomerState.Dining, hasTransition: false, SeatOfSecond);
        Camera(DragCameraScript.MsgKey.BeginGameGuide1, -54);
        yield return Wait.Seconds(0.5f);
        Camera(DragCameraScript.MsgKey.ToPositionX, -54);
    }

    public void TakeTip()
    {
        BookTip();
        cafe.Tables.PileOf(CafeTables.TableOf(SeatOfSecond))?.Coin_Animation();
    }

    public void End(string rewardData)
    {
        BookTip();
        cafe.Run(ClearUp(rewardData));
    }

    private void BookTip()
    {
        if (owesTip)
            cafe.Tables.BookCoins(SeatOfSecond, FirstTip);

        owesTip = false;
    }

    private IEnumerator ClearUp(string rewardData)
    {
        // Otherwise a dish that gets ready after the end of the guide would start its next step.
        Gate?.SetOff();
        ShowDark(delay: 1);
        yield return Wait.Seconds(2);
        Stage.Dismiss(Cook, NameOfGuest(SecondGuest), NameOfGuest(FirstGuest));
        RemoveBadges();
        Stage.LetGuestsBack(movesCamera: true);
        Reward(rewardData);
    }

    public void CafeIsReady() => Gate?.onOrOff1 = true;

    public void GuideIsReady() => Gate?.onOrOff2 = true;

    /// <summary>Gives the cook a badge whose bar only moves while the player helps.</summary>
    public void GiveBadge(BarClerk3D cook)
    {
        if (CookBadge is not { } badge)
            return;

        cook.Wear(badge);
        badge.SetClerkiconBG(cook.clerkID);
        badge.speed_normal = 0;
    }

    public ClerkRate? BadgeOf(int job) => badges.Alive()?.Need<ClerkRate>("clerkRate_" + job);

    private void MakeBadges()
    {
        RemoveBadges();
        badges = cafe.World.Templates.Make("Davo3V/Prefabs/" + BadgePanel, cafe.World.Find("QVFWCanvas/Tip"));
        badges.Name = BadgePanel;
        badges.ActiveSelf = false;
    }

    private void PutBadges(string layer, bool show)
    {
        badges.Alive()?.SetParent(cafe.World.Find("QVFWCanvas/" + layer), keepPlace: false);
        badges.Alive()?.ActiveSelf = show;
    }

    public void RemoveBadges() => badges.Alive()?.DestroyNow();
}
