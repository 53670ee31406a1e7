/*
 * Follows a new player from the hall's house into the cafe scene and home again, and checks what
 * both places share, such as the diamonds. The constructor takes the newcomer through the first
 * screens, so a test starts in the house and goes over by the yard button. Scene changes need
 * time, which is why taps are followed by some seconds.
 */
using Engine;
using Gloabal;

namespace Game.Tests.Hall;

/// <summary>What the hall and the cafe have to do with each other, for somebody who has begun in the hall.</summary>
public sealed class VisitToCafeTests : HallDoor
{
    private const string Cafe = "Davo3V";
    private const string Yard = "Canvas/UI/Frame_Function/btn_yard/btn_name";

    public VisitToCafeTests()
    {
        // The test runner makes a new object for each test, so these steps run before each one.
        // Their order matters, as a tap needs the screen that the step before has opened.
        Enter();
        Tap("btn_skip", 1);
        Tap("leftBtn");
        Tap("btn_ok", 3);
    }

    [Fact]
    public void The_back_key_and_a_button_lead_home_from_the_cafe()
    {
        Tap(Yard, 4);
        Assert.Equal(Cafe, Scene);

        // The first one closes the question for a name, which the cafe asks newcomers.
        PressBack(4);
        Assert.Equal(Cafe, Scene);
        PressBack(4);
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);

        Tap(Yard, 4);
        Assert.Equal(Cafe, Scene);
        World.FindAny<Davo3VScene.MainView>()!.viewHolder.btnHallHouse.Click();
        World.Advance(4);
        Assert.Equal(House, Scene);
        // Neither the back key nor the button may have asked the game to quit on the way.
        Assert.False(World.QuitRequested);
    }

    [Fact]
    public void Who_comes_to_the_cafe_first_is_told_that_the_house_stays_and_can_go_home_at_once()
    {
        // Guides have to be on before the cafe is entered, or there is no text for the reader to
        // find.
        QVFW.SysConfig.GuideOn = true;
        Tap(Yard, 6);
        Assert.Contains("小屋那边原样留着", Words);
        var reader = new GuideReader();
        reader.Look(World);
        Assert.Single(reader.Read);
        Assert.Empty(reader.Faults);
        Tap("btn_hallHouse", 4);
        Assert.Equal(House, Scene);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
    }

    [Fact]
    public void A_gift_code_pays_who_has_never_been_in_the_cafe()
    {
        var popup = DialogManager.Instance.GiftCodeExchangeDialog();
        popup.CheckCode("MAOMAO");
        World.Advance(2);
        Assert.True(popup.IsDestroyed);
        Assert.Single(World.FindAll<openbox>());
        // The amount is taken after the gift is paid. Neither the refused second try nor the first
        // visit to the cafe may change it.
        long diamonds = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        Assert.True(diamonds >= 50);
        World.FindAll<Zodizi.BaseDialog>().ToList().ForEach(dialog => dialog.Dismiss());
        World.Advance(1);

        popup = DialogManager.Instance.GiftCodeExchangeDialog();
        popup.CheckCode("MAOMAO");
        World.Advance(0.5);
        Assert.StartsWith("重复领取", popup.Object.Need<Text>("warningPanel/Text").Text);
        popup.Dismiss();

        Tap(Yard, 4);
        Assert.Equal(diamonds, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
    }
}
