using Engine;

namespace Game.Tests;

public sealed class RedDotTests
{
    /// <summary>
    /// A recipe calls until its dish is made, which takes ingredients and a run in the kitchen, and the stalls until a duel is won. The
    /// lucky wheel and the treasure call again some minutes after an advert.
    /// </summary>
    private static readonly string[] patient = ["btn_Food", "btn_stallMatch", "btn_LuckWheel", "CatLuck"];

    /// <summary>What a dot of the hub or its activities promises is there, and the dot is out once that was taken or used.</summary>
    [Fact]
    public void Whoever_follows_a_red_dot_can_put_it_out()
    {
        const string Interface = "QVFWCanvas";
        var now = new ManualClock().Now;
        var save = RandomPlayer.MakeSave(30, now);
        var followed = RedDots.FollowAll(Begin, Interface).ToList();
        Assert.True(followed.Count > 10, "hardly a dot was lit");
        Assert.All(followed, way => Assert.True(way.Taps != null || patient.Any(way.Dot.Contains), way.Dot + " stays lit"));

        JourneyPlayer Begin()
        {
            var files = new MemoryPlayerFiles();
            save.CopyTo(files);
            var player = new JourneyPlayer(files, now.AddDays(1));
            player.Settle();
            return player;
        }
    }
}
