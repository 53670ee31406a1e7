using ClientDefine;
using Engine;

namespace Game.Tests.Hall;

/// <summary>The ways between the house, the hub and the levels, as the player goes them.</summary>
public sealed class DoorTests : HallDoor
{
    private static double Place => AudioManager.Instance.Get<SoundSource>()!.Time;

    [Fact]
    public void Music_is_heard_through_every_door_and_the_houses_tune_goes_on_after_a_level()
    {
        Enter();
        PressBack(2); // skips the opening story
        int silentTicks = 0;
        World.Ticked += () =>
        {
            if (!World.FindAll<SoundSource>().Exists(source => source is { IsPlaying: true, Loop: true }))
                silentTicks++;
        };

        AssistTool.Scene_ToYard(House, TaskRedirectionType.None);
        World.Advance(4);
        Assert.Equal("Davo3V", Scene);
        new Modules.HallModule().ReturnToHouse();
        World.Advance(4);
        Assert.Equal(House, Scene);
        double heard = Place;

        // The house has only been open for four seconds again.
        Assert.True(heard > 6);

        // A day's tune goes on the next day, also when it has faded away at the end of the last one.
        Records.PlayerData!.day_progress = 12;
        double heardAtWork = 0;
        for (int day = 0; day < 2; day++)
        {
            DialogManager.Instance.StartLoadProgress(GameManager.LevelSceneName, AssistTool.CheckBusiness, 1);
            World.Advance(4);
            Assert.Equal(GameManager.LevelSceneName, Scene);
            Assert.InRange(Place, heardAtWork, heardAtWork + 5);
            World.Advance(8);
            AudioManager.Instance.MusicFadeOut(1, 0, 1, 1);
            heardAtWork = Place;
            LevelOutcome.ReturnToHouse();
            World.Advance(4);
            Assert.Equal(House, Scene);
        }

        Assert.InRange(Place, heard, heard + 10);
        Assert.InRange(silentTicks, 0, 4);
    }

    [Fact]
    public void Who_leaves_the_hub_in_the_middle_of_its_greeting_is_greeted_again()
    {
        Enter();
        PressBack(2);
        QVFW.SysConfig.GuideOn = true;
        for (int visit = 0; visit < 2; visit++)
        {
            AssistTool.Scene_ToYard(House, TaskRedirectionType.None);
            World.Advance(6);
            Assert.Contains("这里是你的第二家店", Words);
            Tap("btn_hallHouse", 4);
            Assert.Equal(House, Scene);
        }
    }
}
