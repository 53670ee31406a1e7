/*
 * Sets up short scenes for guides that introduce a feature. Most entry points go through Stage,
 * which waits, points the camera, clears the cafe with StartGuide and then places the actors.
 * Those that just move the camera use Later and leave the cafe as it is. Follow-up steps find
 * actors by the names they were created with, so the numbers used in both must agree.
 */
using System.Collections;
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;

/// <summary>The small scenes that introduce a feature: who is there, and what the camera sees.</summary>
public sealed partial class CustomerCyc3D
{
    private const float CounterX = -41.4f;
    /// <summary>
    /// Seconds before a scene is set; Short serves a few of them.
    /// </summary>
    private const float Usual = 1.2f;
    private const float Short = 0.4f;

    /// <summary>
    /// Places in the house have a height of 0.55, those in the yard 0.05.
    /// </summary>
    private static readonly Vector3 beforeCounter = new(-42, 0.55f, 6);
    private static readonly Vector3 inDoor = new(-76, 0.55f, 20);

    public void DeskChair_StartGuide() => Stage(Usual, () => Camera(DragCameraScript.MsgKey.ToGuide1, CounterX), Cook);

    /// <summary>
    /// The waiter and the cat start walking as soon as they are made, and end side by side at depth
    /// 2.9, 3.2 apart.
    /// </summary>
    public void GetCat_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuideClerk1(3, new Vector3(-56, 0.55f, 20))?.Walk(new Vector3(-40.3f, 0.55f, 2.9f));
        CreatGuideCat(4, inDoor)?.Walk(new Vector3(-43.5f, 0.55f, 2.9f));
    });

    public void CatFood_StartGuide() => Stage(Short, LookAtCounter, () => CreatGuideCat(2, new Vector3(-12, 0.05f, 0)));

    /// <summary>
    /// Goes through Later and not Stage, so guiding isn't set and nobody is sent away.
    /// </summary>
    public void CatDesign_StartGuide() => Run(Later(Short, () => Camera(DragCameraScript.MsgKey.ToHouse)));

    /// <summary>
    /// The camera move stands among the actors' steps, after the cat has sat down, so the look step
    /// is empty.
    /// </summary>
    public void CatWord_StartGuide() => Stage(1, () => { }, () =>
    {
        var cat = CreatGuideCat(5, new Vector3(-13, 0.05f, 0));
        cat?.sitdown();
        Redirect(RedirectionType.Yard_CatBasin);
        cat?.TalkAdd();
    });

    public void Level_StartGuide() => Stage(Short, LookAtCounter, Cook);

    public void Cooking_StartGuide() => Stage(Usual, () => Redirect(RedirectionType.Yard_FishPool), () =>
        CreatGuideCat(2, new Vector3(-17, 0.05f, 0))?.sitdown());

    public void Purchase_StartGuide() => Stage(Usual, LookAtCounter, Cook);

    public void FoodMenu_StartGuide() => Stage(Usual, LookAtCounter, Cook);

    public void CatToy_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuideCat(12, inDoor)?.Walk(new Vector3(CounterX, 0.55f, 2.9f));
    });

    public void Takeout_StartGuide() => Stage(Usual, () => LookAtCounter(HouseX), Cook);

    public void Buy_StartGuide() => Run(Later(Usual, () => Camera(DragCameraScript.MsgKey.ToHouse)));

    /// <summary>
    /// The redirect comes first and the camera is then set to -80, close to the waiter at -78.2.
    /// </summary>
    public void LittleGame_StartGuide() => Stage(Usual, () =>
    {
        Redirect(RedirectionType.Yard_LittleGame);
        Camera(DragCameraScript.MsgKey.ToGuide1, -80);
    }, () =>
    {
        Cook();
        CreatGuideClerk1(3, new Vector3(-78.2f, 0.55f, 14));
    });

    public void Daily_StartGuide() => Stage(Short, LookAtCounter, CookAndBoss);

    public void CatCloths_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuideCat(5, new Vector3(-40, 0.55f, 0))?.Act("play");
        CreatGuideCust(9, new Vector3(-43, 0.55f, 0));
    });

    public void Sweet_StartGuide() => Stage(Usual, LookAtCounter, Cook);

    public void PurchaseCard_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuideCust(24, beforeCounter);
    });

    public void Match_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuidePerson(beforeCounter, "dessert");
    });

    public void NoVIP_StartGuide() => Stage(Usual, LookAtCounter, CookAndBoss);

    /// <summary>
    /// No cook is made here, unlike in NoVIP_StartGuide, so the boss is the one actor this scene
    /// adds.
    /// </summary>
    public void VIP_StartGuide() => Stage(Usual, LookAtCounter, () => CreatGuidePerson(beforeCounter, "boss"));

    public void Wheel_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuideCat(12, new Vector3(-40, 0.55f, 0));
    });

    /// <summary>The guest who is there goes.</summary>
    public void FoodMenu_CustLeaveGuide() => Actor<BarCustomer3D>("cust_3")?.PlayCustomerTotalAction(CustomerState.Leave);

    /// <summary>
    /// Finds the cat by the name that CatWord_StartGuide gave it through number 5; if it is gone,
    /// nothing happens.
    /// </summary>
    public void CatWord_HideCatTalkGuide() => Actor<YardCat3D>("guide_cat_5")?.TalkDel();

    public void CatToy_ToYard()
    {
        // The cat in the house goes at once; its double in the yard is made a second later, when
        // the camera has been sent there.
        Dismiss("guide_cat_12");
        ShowDark();
        Run(Later(1, () =>
        {
            Camera(DragCameraScript.MsgKey.ToYard);
            Camera(DragCameraScript.MsgKey.ToPositionX, 0);
            CreatGuideCat(12, new Vector3(-12, 0.05f, 0));
        }));
    }

    public void Daily_ToTV()
    {
        ShowDark(hold: 0.6f);
        Run(Later(1, () =>
        {
            Redirect(RedirectionType.Yard_TV);
            Camera(DragCameraScript.MsgKey.ToPositionX, -1.617f);
        }));
    }

    /// <summary>
    /// The leaving guest gets a second before the next person walks in. guiding is read after that
    /// second, so the command carries the guide that is set by then.
    /// </summary>
    public void Sweet_CustLeaveGuide()
    {
        FoodMenu_CustLeaveGuide();
        Run(Later(1, () =>
        {
            Facade.GetInstance().SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, guiding);
            CreatGuidePerson(new Vector3(-56, 0.55f, 6), "dessert")?.Walk(new Vector3(-40, 0.55f, 4));
        }));
    }

    /// <summary>
    /// An iterator: calling it does nothing until Run plays it.
    /// </summary>
    private static IEnumerator Later(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    /// <summary>
    /// Has no parameter so that it can be handed to Stage as the look step.
    /// </summary>
    private static void LookAtCounter() => LookAtCounter(CounterX);

    private static void Redirect(RedirectionType place) => KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(place));

    /// <summary>
    /// Safe to repeat in scene after scene, as a new "clerk2" takes the place of the old one.
    /// </summary>
    private void Cook() => CreatGuideClerk2(1, withUI: false);

    private void CookAndBoss()
    {
        Cook();
        CreatGuidePerson(beforeCounter, "boss");
    }

    /// <summary>Changes the stage while the screen is dark.</summary>
    private void Stage(float wait, Action look, Action actors) => Run(Later(wait, () =>
    {
        // Comes first because LookAtCounter may switch the shop, and the cook's place depends on
        // the shop that is open.
        look();
        StartGuide();
        // Comes after StartGuide has cleared the cafe and hidden the usual staff, so the actors
        // enter an emptied room.
        actors();
    }));
}
