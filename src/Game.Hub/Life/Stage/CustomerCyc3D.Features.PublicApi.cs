using System.Numerics;
using Davo3VScene;
using Dialog3D;

public sealed partial class CustomerCyc3D
{
    private static readonly Vector3 beforeCounter = new(-42, 0.55f, 6);
    private static readonly Vector3 inDoor = new(-76, 0.55f, 20);
    private static readonly Vector3 onFloor = new(-40, 0.55f, 0);
    private static readonly Vector3 inYard = new(-12, 0.05f, 0);

    [PublicAPI]
    public void GetCat_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuideClerk1(3, new Vector3(-56, 0.55f, 20)).GoTo(new Spot(-40.3f, 2.9f, Walker.ToViewer));
        CreatGuideCat(Inspector, inDoor)?.Move(new Vector3(-43.5f, 0.55f, 2.9f));
    });

    [PublicAPI]
    public void CatFood_StartGuide() => Stage(Short, LookAtCounter, () => RegisteredCat(RiceCake, inYard));

    [PublicAPI]
    public void CatDesign_StartGuide() => After(Short, () => Camera(DragCameraScript.MsgKey.ToHouse));

    [PublicAPI]
    public void Cooking_StartGuide() => Stage(Usual, () => Redirect(RedirectionType.Yard_FishPool), () =>
        CreatGuideCat(RiceCake, new Vector3(-17, 0.05f, 0))?.sitdown(navObstacleIsOn: true, Napping, force: true));

    [PublicAPI]
    public void Purchase_StartGuide() => Stage(Usual, LookAtCounter, Cook);

    [PublicAPI]
    public void CatToy_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        RegisteredCat(Snowball, inDoor)?.Move(new Vector3(CounterX, 0.55f, 2.9f));
    });

    [PublicAPI]
    public void Buy_StartGuide() => After(Usual, () => Camera(DragCameraScript.MsgKey.ToHouse));

    [PublicAPI]
    public void LittleGame_StartGuide() => Stage(Usual, () =>
    {
        Redirect(RedirectionType.Yard_LittleGame);
        Camera(DragCameraScript.MsgKey.ToGuide1, -80);
    }, () =>
    {
        Cook();
        CreatGuideClerk1(3, new Vector3(-78.2f, 0.55f, 14));
    });

    [PublicAPI]
    public void Daily_StartGuide() => Stage(Short, LookAtCounter, CookAndBoss);

    [PublicAPI]
    public void CatCloths_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        var cat = RegisteredCat(MilkFoam, onFloor);
        var guest = OnRoster(CreatGuideCust(9, new Vector3(-43, 0.55f, 0)));
        if (cat == null)
            return;

        cat.WaitToPlay();
        guest.CatPlay.EventOfPlayWithCat(cat, 4);
    });

    [PublicAPI]
    public void PurchaseCard_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuideCust(24, beforeCounter).Act("sway");
    });

    [PublicAPI]
    public void Match_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuidePerson(beforeCounter, "dessert").Act("greet");
    });

    [PublicAPI]
    public void NoVIP_StartGuide() => Stage(Usual, LookAtCounter, CookAndBoss);

    [PublicAPI]
    public void VIP_StartGuide() => Stage(Usual, LookAtCounter, () => CreatGuidePerson(beforeCounter, "boss"));

    [PublicAPI]
    public void Wheel_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        CreatGuideCat(Snowball, onFloor);
    });

    [PublicAPI]
    private void CookAndBoss()
    {
        Cook();
        CreatGuidePerson(beforeCounter, "boss");
    }
}
