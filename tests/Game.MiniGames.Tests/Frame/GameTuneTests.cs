using Engine;

namespace Game.MiniGames.Tests;

public sealed class GameTuneTests
{
    /// <summary>Runs last a minute or two, so a tune that begins anew each time is known by its opening only.</summary>
    [Theory]
    [InlineData("RollDownScene")]
    [InlineData("RedidAdidovOzara")]
    public void A_games_tune_goes_on_where_the_last_visit_left_it(string scene)
    {
        using var game = new GameStage(scene);
        float heard = PlayAndLeave();
        Assert.True(heard > 5);

        game.Open(scene);
        Assert.InRange(PlayAndLeave(), heard + 5, heard + 15);

        float PlayAndLeave()
        {
            game.World.Advance(8);
            float place = game.World.FindAll<SoundSource>()
                .Single(sound => sound is { IsPlaying: true, Loop: true, Clip.Length: > 60 }).Time;
            game.Hub.PressBack();
            game.World.Advance(0.7);
            if (game.IsOpen)
                game.Hub.TapSeen("btn_left", 1.2);

            Assert.False(game.IsOpen);
            return place;
        }
    }
}
