/*
 * Takes a new player from the entrance through days 1 to 10 with LevelPlayer, and checks each
 * evening that the house is back and the progress one day further.
 */
using Engine;

namespace Game.Tests.Hall.Levels;

/// <summary>The first days of a new player, from the house and back to it each evening.</summary>
public sealed class LessonDayTests : HallDoor
{
    [Fact]
    public void A_new_player_is_led_through_the_first_days_and_goes_on_alone()
    {
        Enter();
        World.Seed(3);
        Tap("btn_skip", 1);
        Tap("leftBtn");
        Tap("btn_ok", 1);
        var player = new LevelPlayer(World);
        for (int day = 1; day <= 10; day++)
        {
            player.GoToWork();
            Assert.Equal(day, GameController.Instance.GetLevel());
            player.Play();
            World.Advance(1);
            Assert.Equal(House, Scene);
            Assert.Equal(day + 1, Records.PlayerData!.day_progress);
        }

        // Looked at once after the tenth day, so an error from whichever day shows up here.
        Assert.Equal([], Errors);
        Assert.Contains(player.Lines, line => line.StartsWith("小吕，来啦！", StringComparison.Ordinal));
    }
}
