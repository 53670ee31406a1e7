/*
 * Lets a RandomPlayer tap about for some minutes of play in new saves, each test with a fixed seed
 * and its own kind of trouble, and expects its list of faults to stay empty.
 */
using Engine;

namespace Game.Tests;

public sealed class RandomPlayTests
{
    [Theory]
    [InlineData(10, ServerMood.Well)]
    [InlineData(30, ServerMood.Confused)]
    public void Whatever_is_tapped_nothing_breaks(int shopLevel, ServerMood mood)
    {
        var begin = new ManualClock().Now;
        // The save is made at begin but played a day later, so the game opens after an absence.
        using var player = new RandomPlayer(RandomPlayer.MakeSave(shopLevel, begin), begin.AddDays(1), seed: 1, mood, pressesEnter: true);
        player.Play(TimeSpan.FromMinutes(3));
        Assert.Empty(player.Faults);
    }

    [Fact]
    public void A_second_tap_never_pays_joins_leaves_or_closes_unread()
    {
        var begin = new ManualClock().Now;
        using var player = new RandomPlayer(RandomPlayer.MakeSave(30, begin), begin.AddDays(1), seed: 3, tapsTwice: true);
        player.Play(TimeSpan.FromMinutes(5));
        Assert.Empty(player.Faults);
    }

    [Fact]
    public void A_clumsy_hand_and_a_sleepy_machine_do_no_harm()
    {
        var begin = new ManualClock().Now;
        // Faults are gathered during play, so they are checked only after it.
        using var player = new RandomPlayer(RandomPlayer.MakeSave(30, begin), begin.AddDays(1), seed: 2, isClumsy: true);
        player.Play(TimeSpan.FromMinutes(3));
        Assert.Empty(player.Faults);
    }
}
