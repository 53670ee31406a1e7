using Engine;
using GameScene;

namespace Game.Tests.Hall.Levels;

/// <summary>The first days of a new player, from the house and back to it.</summary>
public sealed class LessonDayTests : HallDoor
{
    [Fact]
    public void A_new_player_is_led_through_the_first_day()
    {
        Enter();
        Tap("btn_skip", 1);
        Tap("leftBtn");
        Tap("btn_ok", 1);
        Tap("Canvas/UI/Frame_Function/btn_business/btn_name", 5);
        Assert.Equal(("GameScene", 1), (Scene, GameController.Instance.GetLevel()));
        var player = new LevelPlayer(World);
        player.Play();
        Assert.Equal((House, 2), (Scene, Records.PlayerData!.day_progress));
        Assert.Equal([], Errors);
    }
}
