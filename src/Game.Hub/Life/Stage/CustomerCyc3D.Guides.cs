using System.Numerics;
using Davo3VScene;
using Dialog3D;
using static Davo3VScene.GuideStage;

/// <summary>
/// The steps of the guides that play in the cafe. The guides' tables name them, and <see cref="Davo3V4GuideCommand"/> calls them: first the
/// start of a scene, then what happens in it, and its end. Steps that no table names now stand in the file beside this one.
/// </summary>
public sealed partial class CustomerCyc3D
{
    /// <summary>Seconds until the screen is dark, by the way in which a guide darkens it.</summary>
    private const float Usual = 1.2f, Quick = 1, Short = 0.4f;

    // Cats of these scenes, by their ids, and the pose in which one of them is found.
    private const int MilkFoam = 5, Snowball = 12;
    private const int Napping = 101;

    internal GuideStage Guides => field ??= new GuideStage(this);

    private FirstGuide First => field ??= new FirstGuide(this);

    public void BeginGame_StartGuide() => First.Begin();

    public void BeginGame_Clerk2IntroductionGuide() => First.IntroduceCook();

    public void BeginGame_CustComeInGuide() => First.LetGuestComeIn();

    public void BeginGame_CustComeInGuide2() => First.GuideIsReady();

    public void BeginGame_ClickSpeedUpGuide() => First.AskForHelp();

    public void BeginGame_CustLeaveGuide() => First.LeaveTip();

    public void BeginGame_GetCoinsGuide() => First.TakeTip();

    public void BeginGame_OverGuide(string rewardData) => First.End(rewardData);

    /// <summary>Tells the first guide that the cafe is ready for its next step, which begins once the guide is ready, too.</summary>
    public void BeginGame_guidingCondition_onOrOff1() => First.CafeIsReady();

    /// <inheritdoc cref="CafeStaff.LetCookWaitForHelp"/>
    public void LetCookWaitForHelp(bool isWaiting) => Staff.LetCookWaitForHelp(isWaiting);

    /// <inheritdoc cref="CafeStaff.LetGreeterWaitForHelp"/>
    public void LetGreeterWaitForHelp(bool isWaiting) => Staff.LetGreeterWaitForHelp(isWaiting);

    public void Welcome_OverGuide() => Guides.End([]);

    public void DeskChair_StartGuide() => ShowCook(Usual);

    public void DeskChair_OverGuide()
    {
        First.RemoveBadges();
        Guides.End([Cook, "cust_10", "cust_14"], hold: 1);
    }

    public void Level_StartGuide() => ShowCook(Short);

    public void FoodMenu_StartGuide() => ShowCook(Usual);

    public void FoodMenu_OverGuide() => Guides.End([Cook, "cust_3"]);

    public void Takeout_StartGuide() => Guides.Prepare(Usual, () => Guides.LookAtCounter(HouseX), AddCook);

    public void Takeout_OverGuide() => Guides.End([Cook, "cust_9"], closesDialogs: true);

    public void Sweet_StartGuide() => ShowCook(Usual);

    public void Sweet_OverGuide() => Guides.End([Dessert, Cook, "cust_3"]);

    public void LittleGame_OverGuide() => Guides.EndAtOnce(Waiter, Cook);

    public void CatWord_StartGuide() => Guides.Prepare(Quick, () => { }, () =>
    {
        var cat = Guides.AddCat(MilkFoam, new Vector3(-13, 0.05f, 0));
        cat?.sitdown(navObstacleIsOn: true, Napping, force: true);
        Redirect(RedirectionType.Yard_CatBasin);
        cat?.Bubbles.TalkAdd(CatBubbles.AtOnce);
    });

    /// <summary>Ends the guide; the player stays in the yard.</summary>
    public void CatWord_OverGuide() => Guides.End([Cook, NameOfCat(MilkFoam), NameOfCat(Snowball)], movesCamera: false);

    public void CatDesign_PutCatWork() => cyc3D?.CatDesign_PutCatWork_Guide();

    private void ShowCook(float wait) => Guides.Prepare(wait, Guides.LookAtCounter, AddCook);

    private void AddCook() => Guides.AddCook();
}
