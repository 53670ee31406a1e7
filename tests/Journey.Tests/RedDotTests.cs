using Engine;

namespace Game.Tests;

public sealed class RedDotTests
{
    [Theory]
    [InlineData("btn_RmbShop")]
    [InlineData("btn_vip")]
    public void Whoever_follows_a_red_dot_can_put_it_out(string entrance)
    {
        var begin = new ManualClock().Now;
        using var player = new JourneyPlayer(RandomPlayer.MakeSave(30, begin), begin.AddDays(1));
        player.Settle();
        Assert.NotNull(player.LookFor(entrance + "/reddot"));
        Assert.NotNull(RedDots.PutOut(player, entrance + "/reddot"));
    }
}
