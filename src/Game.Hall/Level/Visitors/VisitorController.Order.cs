/*
 * Takes the visitor from speaking the order to waiting for the drinks. SayOrder shows the order
 * and, where there are more words, passes on to SayHowToCook; the last bubble leads to
 * ConfirmOrder, which calls StartCooking and saves. In CookingLevel a spoken order starts the
 * cooking at once, without confirmation. StartCooking also serves a continued level, and sets the
 * gameState on which LookAround depends.
 */
using Engine;
using GameScene;
using static GameTypeEnum;

// The visitor's order, up to the moment when the player begins to make it.
public sealed partial class VisitorController
{
    private const float BetweenGlances = 15;

    private static GuideController Guides => GuideController.Instance;

    /// <summary>Begins to make the order.</summary>
    /// <param name="isArchving">Whether the level is continued, and the order was being made when it was left.</param>
    public void StartCooking(bool isArchving)
    {
        var info = customerInfo.visitorInfo;
        // Must be set before LookAround below, which returns at once in any other state.
        customerInfo.gameState = VisitorStateEnum.MakingZodizi;
        Counter.StartCooking(isArchving, info.food, info.foodLevel, info.price, TipOfOrder(), customerInfo.cookingData);

        if (isArchving)
            ShowReceivedCups();
        else
            StartGuide();

        if (LevelType == UnlockZodiziLevel)
            Counter.ShowUnLockZodizi(GetUnLockZodiziInfo(), 0);

        LookAround();
    }

    private static bool IsSaid(string line) => line is not ("" or "null");

    private void SayOrder(float delay)
    {
        var info = customerInfo.visitorInfo;
        if (!IsSaid(info.orderLines))
        {
            // A visitor without words for the order gets the drink all the same.
            After(delay, ConfirmOrder);
            return;
        }

        bool saysMore = LevelType != CookingLevel && IsSaid(info.cookingZodiziLines);
        // SayHowToCook brings the confirmation when more words follow, and CookingLevel starts
        // below by itself; confirming here too would start the cooking twice.
        Action? confirm = LevelType == CookingLevel || saysMore ? null : ConfirmOrder;
        Run(ShowBubbleTextAsync(info.orderLines, Keep, delay, saysMore, textAnimate: true, confirm, saysMore ? SayHowToCook : null));
        if (LevelType == CookingLevel)
            StartCooking(isArchving: false);

        Run(ShowAnimateAsync(info.animateOrder, delay));
    }

    private void SayHowToCook()
    {
        ShowBubbleText(customerInfo.visitorInfo.cookingZodiziLines, Keep, showNext: false, textAnimate: true, ConfirmOrder, null);
        Run(ShowAnimateAsync(customerInfo.visitorInfo.animateCookingZodizi, 1));
    }

    private void ConfirmOrder()
    {
        DestoryBubble();
        DoPeopleAnimate(PeopleAnimateEnum.Yes);
        StartCooking(isArchving: false);
        // Saved last, when gameState is already MakingZodizi, the state from which SetInfo resumes
        // with isArchving true.
        CookingController.Save();
    }

    private CookingTipInfo TipOfOrder()
    {
        var tip = new CookingTipInfo { foodName = customerInfo.visitorInfo.foodName };
        if (order == null)
            return tip;

        tip.cup1 = TipOf(order.zodiziCup1);
        tip.cup2 = TipOf(order.zodiziCup2);
        tip.cup3 = TipOf(order.zodiziCup3);
        // Only the first cup carries a demand; without a first cup the right side isn't evaluated,
        // so a null zodiziCup1 does no harm here.
        tip.cup1?.require = order.zodiziCup1.zodiziDemand;
        return tip;
    }

    /// <summary>
    /// A missing cup, or one with a null or empty name, gives null, so the ticket has no entry for
    /// it.
    /// </summary>
    private static CookingTipCupInfo? TipOf(CustomerManager.ZodiziCup? cup) => cup is not { zodiziName.Length: > 0 } ? null : new()
    {
        isPackage = cup.packaged,
        type = Rule.CupSize2CookingToolEnum((int)cup.cupSize, cup.packaged),
        cupName = Rule.CupSize2NameEnum((int)cup.cupSize),
    };

    /// <summary>Begins the lesson at the counter, in the levels that have one.</summary>
    public void StartGuide()
    {
        if (order == null || !GuideController.IsCookingGuideLevel() || !Guides.IsBeingCookingGuide())
            return;

        // Each cup's code is its row's sequence plus one letter per extra: 2 sticks, 0 spoons and
        // 1 straw append "zzx". Without a row, only the letters remain.
        Guides.InitGuide(GuideEnum.Cooking, VisitorsController.CupsOf(order).Select(cup => new CookingGuideStep
        {
            cupType = Rule.CupSize2CookingToolEnum((int)cup.cupSize, cup.packaged),
            guideInfo = OrderCodes.RowOf(cup.zodiziName!)?.sequence + new string('z', cup.stickNum)
                + new string('y', cup.spoonNum) + new string('x', cup.strawNum),
        }).ToList());
    }

    /// <summary>Lets the waiting visitor look around.</summary>
    private void LookAround()
    {
        if (customerInfo.gameState != VisitorStateEnum.MakingZodizi)
            return;

        DoPeopleAnimate(World.Random.Next(2) == 0 ? PeopleAnimateEnum.Left : PeopleAnimateEnum.Right);
        // Each call books the next, so the chain ends at the first call after gameState has
        // changed.
        After(BetweenGlances, LookAround);
    }
}
