/*
 * Adds won rewards to the Unseen list, forgets those that a reward view shows, and compares what
 * is left as type:id:num.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;
using static Game.Testing.PlayerStage;
using Task = KVX.Rule.Task;

namespace Game.Tests.Rules;

public sealed class UnseenTests
{
    /// <summary>Written as rewards of tasks: "5,9,100" is 100 gold, "6,2" a cat.</summary>
    [Theory]
    [InlineData("5,9,100#6,2", "5,9,100#6,2", "")]
    [InlineData("5,9,100#6,2", "5,9,100", "6:2:1")]
    [InlineData("5,9,100#5,9,30#6,2", "5,9,130#6,2", "")]
    [InlineData("5,9,100#5,9,30", "5,9,30", "5:9:100")]
    [InlineData("5,9,100", "5,9,40", "5:9:100")]
    [InlineData("5,9,100", "5,4,100#6,2", "5:9:100")]
    public void A_box_of_rewards_takes_only_what_it_has_shown_off_the_list_for_the_next_start(string won, string shown, string left)
    {
        using var stage = new PlayerStage();
        Unseen.Add(Task.ParseRewards(won));
        // A shown 130 clears the entries of 100 and 30 together, while a shown 40 leaves a single
        // 100 whole.
        Unseen.Forget(RewardViews.Of(Task.ParseRewards(shown)).list);
        Assert.Equal(left, string.Join(' ', Unseen.Goods.Select(goods => $"{(int)goods.type}:{goods.id}:{goods.num}")));
    }
}
