using System.Numerics;
using Davo3VScene;
using Dialog3D;

/// <summary>The small scenes that introduce features: who appears in them, and where the camera looks.</summary>
public sealed partial class CustomerCyc3D
{
    private const float CounterX = -41.4f;
    private const float Usual = 1.2f;
    private const float Short = 0.4f;
    private const int Napping = 101;

    // Cats of these scenes, by their ids.
    private const int RiceCake = 2, Inspector = 4, MilkFoam = 5, Snowball = 12;

    private static readonly Vector3 beforeCounter = new(-42, 0.55f, 6);
    private static readonly Vector3 inDoor = new(-76, 0.55f, 20);
    private static readonly Vector3 onFloor = new(-40, 0.55f, 0);
    private static readonly Vector3 inYard = new(-12, 0.05f, 0);

    // What is to happen once a scene is prepared. Done earlier, it would be lost when the cafe is cleared for the scene.
    private Action? afterStaging;

    // Counts the scenes that were begun or ended, so that one which has ended early isn't prepared any more.
    private int scenes;

    public void DeskChair_StartGuide() => Stage(Usual, LookAtCounter, Cook);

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

    public void CatWord_StartGuide() => Stage(1, () => { }, () =>
    {
        var cat = CreatGuideCat(MilkFoam, new Vector3(-13, 0.05f, 0));
        cat?.sitdown(navObstacleIsOn: true, Napping, force: true);
        Redirect(RedirectionType.Yard_CatBasin);
        cat?.Bubbles.TalkAdd(CatBubbles.AtOnce);
    });

    public void Level_StartGuide() => Stage(Short, LookAtCounter, Cook);

    [PublicAPI]
    public void Cooking_StartGuide() => Stage(Usual, () => Redirect(RedirectionType.Yard_FishPool), () =>
        CreatGuideCat(RiceCake, new Vector3(-17, 0.05f, 0))?.sitdown(navObstacleIsOn: true, Napping, force: true));

    [PublicAPI]
    public void Purchase_StartGuide() => Stage(Usual, LookAtCounter, Cook);

    public void FoodMenu_StartGuide() => Stage(Usual, LookAtCounter, Cook);

    [PublicAPI]
    public void CatToy_StartGuide() => Stage(Usual, LookAtCounter, () =>
    {
        Cook();
        RegisteredCat(Snowball, inDoor)?.Move(new Vector3(CounterX, 0.55f, 2.9f));
    });

    public void Takeout_StartGuide() => Stage(Usual, () => LookAtCounter(HouseX), Cook);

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

    public void Sweet_StartGuide() => Stage(Usual, LookAtCounter, Cook);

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

    private void LookAtCounter() => LookAtCounter(CounterX);

    private static void Redirect(RedirectionType place) => KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(place));

    private void Cook() => CreatGuideClerk2(1, withUI: false);

    [PublicAPI]
    private void CookAndBoss()
    {
        Cook();
        CreatGuidePerson(beforeCounter, "boss");
    }

    /// <summary>Prepares a scene while the screen is dark.</summary>
    private void Stage(float wait, Action look, Action actors)
    {
        afterStaging = () => { };
        int scene = ++scenes;
        After(wait, () =>
        {
            if (scene != scenes)
                return;

            var then = afterStaging;
            afterStaging = null;
            look();
            StartGuide();
            actors();
            then?.Invoke();
        });
    }
}
