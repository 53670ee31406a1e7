/*
 * Stages the cafe scenes of single guides in short steps that hand their work to `Guides` and, for
 * badges and the first guide, to `First`. A start step usually gives `Prepare` a delay, a camera
 * move and a delegate that makes the actors; they run in that order, with the cafe cleared just
 * before the actors are made. Later steps find people and cats by name below `Guides.Root`, so a
 * scene's start and end must agree on names and cat ids. Cats that get orders through `cyc3D` are
 * made with `RegisteredCat`, which hands them over.
 */
using System.Collections;
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using static Davo3VScene.GuideStage;

public sealed partial class CustomerCyc3D
{
    /// <summary>
    /// The id is also part of the actor's name: `Inspector` becomes "guide_cat_4", which
    /// `GetCat_OverGuide` builds again to remove the cat.
    /// </summary>
    private const int RiceCake = 2, Inspector = 4;

    /// <summary>
    /// Floor points inside the cafe have the height 0.55, those in the yard 0.05. A new point needs
    /// the height of its area.
    /// </summary>
    private static readonly Vector3 beforeCounter = new(-42, 0.55f, 6);
    private static readonly Vector3 inDoor = new(-76, 0.55f, 20);
    private static readonly Vector3 onFloor = new(-40, 0.55f, 0);
    private static readonly Vector3 inYard = new(-12, 0.05f, 0);

    [PublicAPI]
    public void GetCat_StartGuide() => Guides.Prepare(Usual, Guides.LookAtCounter, () =>
    {
        AddCook();
        // The waiter and the cat both start near the door and set off at once, to places beside
        // each other at the counter. The cat is null if there is no template for its id; the scene
        // then plays without it.
        CreatGuideClerk1(3, new Vector3(-56, 0.55f, 20)).GoTo(new Spot(-40.3f, 2.9f, Walker.ToViewer));
        CreatGuideCat(Inspector, inDoor)?.Move(new Vector3(-43.5f, 0.55f, 2.9f));
    });

    [PublicAPI]
    public void CatFood_StartGuide() => Guides.Prepare(Short, Guides.LookAtCounter, () => RegisteredCat(RiceCake, inYard));

    /// <summary>
    /// Bypasses `Prepare`: only the camera moves after 0.4 seconds. The cafe isn't cleared,
    /// `guiding` isn't set here, and a scene still being prepared isn't stopped.
    /// </summary>
    [PublicAPI]
    public void CatDesign_StartGuide() => After(Short, () => Camera(DragCameraScript.MsgKey.ToHouse));

    /// <summary>
    /// The cat lies in the yard, so the camera goes to the fish pool instead of the counter.
    /// </summary>
    [PublicAPI]
    public void Cooking_StartGuide() => Guides.Prepare(Usual, () => Redirect(RedirectionType.Yard_FishPool), () =>
        CreatGuideCat(RiceCake, new Vector3(-17, 0.05f, 0))?.sitdown(navObstacleIsOn: true, Napping, force: true));

    [PublicAPI]
    public void Purchase_StartGuide() => ShowCook(Usual);

    [PublicAPI]
    public void CatToy_StartGuide() => Guides.Prepare(Usual, Guides.LookAtCounter, () =>
    {
        AddCook();
        // Registered, as `CatToy_CatPlayGuide` later gives this cat an order by its id.
        RegisteredCat(Snowball, inDoor)?.Move(new Vector3(CounterX, 0.55f, 2.9f));
    });

    [PublicAPI]
    public void Buy_StartGuide() => After(Usual, () => Camera(DragCameraScript.MsgKey.ToHouse));

    [PublicAPI]
    public void LittleGame_StartGuide() => Guides.Prepare(Usual, () =>
    {
        // The redirect goes first, so that the camera's last order is the guide's view at -80,
        // close to the waiter at -78.2.
        Redirect(RedirectionType.Yard_LittleGame);
        Camera(DragCameraScript.MsgKey.ToGuide1, -80);
    }, () =>
    {
        AddCook();
        CreatGuideClerk1(3, new Vector3(-78.2f, 0.55f, 14));
    });

    [PublicAPI]
    public void Daily_StartGuide() => Guides.Prepare(Short, Guides.LookAtCounter, CookAndBoss);

    [PublicAPI]
    public void CatCloths_StartGuide() => Guides.Prepare(Usual, Guides.LookAtCounter, () =>
    {
        AddCook();
        var cat = RegisteredCat(MilkFoam, onFloor);
        // Made before the check for the cat, so the guest stands in the scene even if the cat has
        // no template. If the player owns guest 9, their roster entry now points to this figure.
        var guest = Guides.OnRoster(CreatGuideCust(9, new Vector3(-43, 0.55f, 0)));
        if (cat == null)
            return;

        cat.WaitToPlay();
        guest.CatPlay.EventOfPlayWithCat(cat, 4);
    });

    [PublicAPI]
    public void PurchaseCard_StartGuide() => Guides.Prepare(Usual, Guides.LookAtCounter, () =>
    {
        AddCook();
        CreatGuideCust(24, beforeCounter).Act("sway");
    });

    [PublicAPI]
    public void Match_StartGuide() => Guides.Prepare(Usual, Guides.LookAtCounter, () =>
    {
        AddCook();
        CreatGuidePerson(beforeCounter, Dessert).Act("greet");
    });

    [PublicAPI]
    public void NoVIP_StartGuide() => Guides.Prepare(Usual, Guides.LookAtCounter, CookAndBoss);

    [PublicAPI]
    public void VIP_StartGuide() => Guides.Prepare(Usual, Guides.LookAtCounter, () => CreatGuidePerson(beforeCounter, Boss));

    [PublicAPI]
    public void Wheel_StartGuide() => Guides.Prepare(Usual, Guides.LookAtCounter, () =>
    {
        AddCook();
        CreatGuideCat(Snowball, onFloor);
    });

    /// <summary>
    /// Runs inside `Prepare`, after the cafe is cleared. The end steps of both scenes that use it
    /// list `Cook` and `Boss`.
    /// </summary>
    [PublicAPI]
    private void CookAndBoss()
    {
        AddCook();
        CreatGuidePerson(beforeCounter, Boss);
    }

    /// <summary>
    /// Reaches the cat through the director by its id, not by its name, and so relies on
    /// `CatFood_StartGuide` having registered it.
    /// </summary>
    [PublicAPI]
    public void CatFood_CatEatGuide() => cyc3D?.MoveAndAction(RiceCake, CatAct.Eat, 1);

    [PublicAPI]
    public void CatFood_CatPlayGuide() => cyc3D?.MoveAndAction(RiceCake, CatAct.Play, 0);

    [PublicAPI]
    public void CatToy_CatPlayGuide() => cyc3D?.MoveAndAction(Snowball, CatAct.Play, 0);

    [PublicAPI]
    public void CatDesign_CreatCatGuide() => RegisteredCat(MilkFoam, onFloor)?.WaitToPlay();

    /// <summary>Does nothing, as this step needs no actors.</summary>
    [PublicAPI]
    public void CatDesign_CustPlayWithCatGuide() { }

    /// <summary>Does nothing, as the cat has been talking since its scene began.</summary>
    [PublicAPI]
    public void CatWord_CatTalkGuide() { }

    /// <summary>Lets the guest who is there leave.</summary>
    [PublicAPI]
    public void FoodMenu_CustLeaveGuide() => Guides.Actor<BarCustomer3D>("cust_3")?.PlayCustomerTotalAction(CustomerState.Leave);

    /// <summary>
    /// Ends the talk that `CatWord_StartGuide` began. Without that cat, nothing happens.
    /// </summary>
    [PublicAPI]
    public void CatWord_HideCatTalkGuide() => Guides.Actor<YardCat3D>(NameOfCat(MilkFoam))?.Bubbles.TalkDel();

    [PublicAPI]
    public void CatToy_ToYard() => Run(CatToy_ToYard_1());

    [PublicAPI]
    public void Daily_ToTV() => cyc3D?.Run(Daily_ToTV_1()); // a scene that begins meanwhile stops all that runs here

    /// <summary>
    /// Replaces the cat instead of walking it out: the one at the counter goes at once, and a new
    /// one is made in the yard a second later, after the camera has turned there. The new cat is
    /// registered again, as the director knew the old figure.
    /// </summary>
    [PublicAPI]
    private IEnumerator CatToy_ToYard_1()
    {
        Guides.Dismiss(NameOfCat(Snowball));
        ShowDark();
        yield return Wait.Seconds(1);
        Camera(DragCameraScript.MsgKey.ToYard);
        Camera(DragCameraScript.MsgKey.ToPositionX, 0);
        RegisteredCat(Snowball, inYard);
    }

    [PublicAPI]
    private IEnumerator Daily_ToTV_1()
    {
        // Such a scene turns the camera to the counter. The television is shown after that.
        yield return Wait.While(() => Guides.IsPreparing);
        ShowDark(hold: 0.6f);
        yield return Wait.Seconds(1);
        Redirect(RedirectionType.Yard_TV);
        Camera(DragCameraScript.MsgKey.ToPositionX, -1.617f);
    }

    /// <summary>
    /// The guest "cust_3" is told to leave first. A second later the guide's next step starts and
    /// the dessert clerk walks in from x = -56 to the counter at -40.
    /// </summary>
    [PublicAPI]
    public void Sweet_CustLeaveGuide()
    {
        FoodMenu_CustLeaveGuide();
        After(1, () =>
        {
            Facade.GetInstance().SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, guiding);
            CreatGuidePerson(new Vector3(-56, 0.55f, 6), Dessert).SetWalkToPosition(new Spot(-40, 4, Walker.ToViewer));
        });
    }

    /// <summary>
    /// `End` waits a second behind the dark screen before it removes these actors, then refills the
    /// cafe and gives the reward; an empty `rewardData` gives none.
    /// </summary>
    [PublicAPI]
    public void GetCat_OverGuide(string rewardData) => Guides.End([Waiter, Cook, NameOfCat(Inspector)], rewardData, hold: 1);

    [PublicAPI]
    public void CatFood_OverGuide() => Guides.End([NameOfCat(RiceCake)], closesDialogs: true);

    [PublicAPI]
    public void CatDesign_OverGuide() => Guides.End([Cook, "cust_14", NameOfCat(MilkFoam)]);

    [PublicAPI]
    public void Level_OverGuide() => Guides.End([Cook], closesDialogs: true);

    [PublicAPI]
    public void Cooking_OverGuide() => Guides.End([Cook, NameOfCat(RiceCake)], closesDialogs: true);

    [PublicAPI]
    public void Purchase_OverGuide() => Guides.End([Cook]);

    [PublicAPI]
    public void CatToy_OverGuide() => Guides.End([Cook, NameOfCat(Snowball)]);

    [PublicAPI]
    public void Buy_OverGuide() => Guides.End([Cook, "cust_5"], closesDialogs: true);

    [PublicAPI]
    public void Daily_OverGuide(string rewardData) => Guides.End([Cook, Boss, NameOfCat(Inspector)], rewardData, closesDialogs: true);

    [PublicAPI]
    public void CatCloths_OverGuide() => Guides.End([Cook, "cust_9", NameOfCat(MilkFoam)], closesDialogs: true);

    [PublicAPI]
    public void PurchaseCard_OverGuide(string rewardData) => Guides.End([Cook, "cust_24"], rewardData, closesDialogs: true);

    [PublicAPI]
    public void NoVIP_OverGuide(string rewardData) => Guides.End([Cook, Boss], rewardData, closesDialogs: true);

    /// <summary>
    /// The VIP scene has no cook, but the shared list may name one: `Dismiss` skips names it
    /// doesn't find.
    /// </summary>
    [PublicAPI]
    public void VIP_OverGuide(string rewardData) => NoVIP_OverGuide(rewardData);

    [PublicAPI]
    public void Wheel_OverGuide() => Guides.End([Cook, Boss, NameOfCat(Snowball)], closesDialogs: true);

    /// <inheritdoc cref="LittleGame_OverGuide"/>
    [PublicAPI]
    public void Match_OverGuide() => Guides.EndAtOnce(Dessert, Cook);

    /// <param name="personName"><see cref="Boss"/> or <see cref="Dessert"/>.</param>
    [PublicAPI]
    public BarCustomer3D CreatGuidePerson(Vector3 at, string personName) =>
        Guides.Add(Person.Make<BarCustomer3D>(personName == Boss ? "boss" : "clerk2", "", Guides.Root), personName, at);

    /// <summary>Makes a waiter for a guide.</summary>
    /// <param name="withUI">Whether the waiter has a badge on the guide's panel, which stays hidden until a step shows it.</param>
    [PublicAPI]
    public BarClerk3D CreatGuideClerk1(int clerkID, Vector3 at, bool withUI = false)
    {
        // `Add` removes an earlier waiter of the same name, so repeating the step leaves one.
        var waiter = Guides.Add(BarClerk3D.Make(clerkID, BarClerk3D.Waiter, this, Guides.Root), Waiter, at);
        if (withUI && First.BadgeOf(BarClerk3D.Waiter) is { } badge)
        {
            // Reached only while the first guide's badge panel exists; otherwise `BadgeOf` gives
            // null and the waiter stays without a badge.
            badge.InitClerkRateData(BarClerk3D.Waiter, clerkID);
            badge.Object.ActiveSelf = false;
            waiter.Wear(badge);
        }

        return waiter;
    }

    /// <summary>Makes a cat that takes orders from the cats' director.</summary>
    [PublicAPI]
    private YardCat3D? RegisteredCat(int catID, Vector3 at)
    {
        var cat = CreatGuideCat(catID, at);
        // Without a template there is no cat, and the director gets nothing; callers must expect
        // null.
        if (cat != null)
            cyc3D?.Cat_DataGuide(cat);

        return cat;
    }

    [PublicAPI]
    public BarCustomer3D CreatGuideCust(int custID, Vector3 at) => Guides.AddGuest(custID, at);

    [PublicAPI]
    public YardCat3D? CreatGuideCat(int catID, Vector3 at) => Guides.AddCat(catID, at);

    /// <summary>Makes the cook at the bar for a guide.</summary>
    /// <param name="withUI">Whether the cook has a badge, whose bar only moves while the player helps.</param>
    [PublicAPI]
    public BarClerk3D CreatGuideClerk2(int clerkID, bool withUI)
    {
        var cook = Guides.AddCook(clerkID);
        // Does nothing unless the first guide has made its badges.
        if (withUI)
            First.GiveBadge(cook);

        return cook;
    }

    /// <inheritdoc cref="GuideStage.Clear"/>
    public void StartGuide() => Guides.Clear();

    /// <inheritdoc cref="GuideStage.LetGuestsBack"/>
    [PublicAPI]
    public void OverGuide(bool isDragCamera) => Guides.LetGuestsBack(isDragCamera);

    /// <inheritdoc cref="GuideStage.CloseDialogs"/>
    [PublicAPI]
    public void BackToHouse() => CloseDialogs();

    /// <summary>Tells the first guide that the player has read the step before.</summary>
    [PublicAPI]
    public void BeginGame_guidingCondition_onOrOff2() => First.GuideIsReady();

    /// <summary>
    /// Sets the same flag as `BeginGame_guidingCondition_onOrOff2`. The next step still waits for
    /// `CafeIsReady`, and both flags are cleared when it starts.
    /// </summary>
    [PublicAPI]
    public void BeginGame_ClerkRateOnGuide() => First.GuideIsReady();

    /// <summary>Does nothing, as the first guide has no clerk at the door.</summary>
    [PublicAPI]
    public void BeginGame_Clerk1IntroductionGuide() { }
}
