using System.Collections;
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;

public sealed partial class CustomerCyc3D
{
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
    public void FoodMenu_CustLeaveGuide() => Actor<BarCustomer3D>("cust_3")?.PlayCustomerTotalAction(CustomerState.Leave);

    [PublicAPI]
    public void CatWord_HideCatTalkGuide() => Actor<YardCat3D>(NameOfCat(MilkFoam))?.Bubbles.TalkDel();

    [PublicAPI]
    public void CatToy_ToYard() => Run(CatToy_ToYard_1());

    [PublicAPI]
    public void Daily_ToTV()
    {
        // A scene that is still being prepared will turn the camera to the counter. The television is shown after that.
        if (afterStaging != null)
            afterStaging += Daily_ToTV;
        else
            Run(Daily_ToTV_1());
    }

    [PublicAPI]
    private IEnumerator CatToy_ToYard_1()
    {
        Dismiss(NameOfCat(Snowball));
        ShowDark();
        yield return Wait.Seconds(1);
        Camera(DragCameraScript.MsgKey.ToYard);
        Camera(DragCameraScript.MsgKey.ToPositionX, 0);
        RegisteredCat(Snowball, inYard);
    }

    [PublicAPI]
    private IEnumerator Daily_ToTV_1()
    {
        ShowDark(hold: 0.6f);
        yield return Wait.Seconds(1);
        Redirect(RedirectionType.Yard_TV);
        Camera(DragCameraScript.MsgKey.ToPositionX, -1.617f);
    }

    [PublicAPI]
    public void Sweet_CustLeaveGuide()
    {
        FoodMenu_CustLeaveGuide();
        After(1, () =>
        {
            Facade.GetInstance().SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, guiding);
            CreatGuidePerson(new Vector3(-56, 0.55f, 6), "dessert").SetWalkToPosition(new Spot(-40, 4, Walker.ToViewer));
        });
    }
}
