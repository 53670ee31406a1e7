/*
 * Checks the rules behind the level screens without playing a level: start buttons, difficulty,
 * rewards, candidates, guide texts and the layout of the tag row. The first two tests call pure
 * calculations with plain numbers. The others open a PlayerStage first, whose loaded data the
 * rules and templates draw on.
 */
using Gloabal;
using LevelScene;
using Rule = LevelScene.Rule;

namespace Game.Tests.Levels;

public sealed class RuleTests
{
    /// <summary>
    /// The last argument of the call is the daily limit of 3: with 2 adverts used one is still
    /// offered, with 3 the card is for sale instead. A card in hand replaces the other buttons.
    /// </summary>
    [Theory]
    [InlineData(1, 2, false, 0, "start1")]
    [InlineData(1, 3, false, 2, "start2 advert")]
    [InlineData(2, 1, false, 3, "start2 buy")]
    [InlineData(1, 1, true, 0, "card")]
    public void The_start_buttons_follow_chapter_card_and_adverts(int map, int chapter, bool hasCard, int adverts, string shown)
    {
        var state = Rule.GetPrepareButtonState(map, chapter, hasCard, adverts, 3);
        (bool On, string Name)[] buttons =
        [
            (state.showStart1Button, "start1"), (state.showStart2Button, "start2"), (state.showADStartButton, "advert"),
            (state.showBuyPlayCardButton, "buy"), (state.showPlayCardStartButton, "card"),
        ];
        Assert.Equal(shown, string.Join(' ', buttons.Where(button => button.On).Select(button => button.Name)));
    }

    /// <summary>
    /// The count is required / brought and at least 1: 430 / 43 = 10, while 30 / 43 still gives 1.
    /// An item that brings 0 also gives 1 instead of dividing by zero. With easyCount 17, 19 is the
    /// middle word and 20 the hard one.
    /// </summary>
    [Theory]
    [InlineData(430, 43, 10, "简单")]
    [InlineData(30, 43, 1, "简单")]
    [InlineData(190, 10, 19, "一般")]
    [InlineData(200, 10, 20, "困难")]
    [InlineData(430, 0, 1, "简单")]
    public void An_item_divides_the_requirement(long required, long brought, long count, string word)
    {
        var difficulty = Difficulty.Of(required, brought, easyCount: 17);
        Assert.Equal(count, difficulty.Count);
        Assert.Equal(word, difficulty.Rating.Word);
    }

    [Fact]
    public void Each_reward_is_drawn_by_its_own_chance()
    {
        using var stage = new PlayerStage();
        var draws = Enumerable.Range(0, 400).Select(_ => Rule.ChangeRewardList("5,1,3,0#Money,2,7,100#5,5,1,25")).ToList();
        Assert.All(draws, drawn =>
        {
            Assert.Equal(10, drawn.Count);
            // The entry with chance 0 is dropped, yet Money keeps index 1, its place in the string
            // counted from 0.
            Assert.Equal(1, drawn[0].index);
            Assert.Equal(GoodsBigType.Money, drawn[0].bigGoodType);
        });
        // A chance of 25 in 400 draws gives about 100 hits. The bounds lie 40 to either side, more
        // than four standard deviations, so chance alone hardly ever fails this.
        Assert.InRange(draws.Count(drawn => drawn[1].goodId == "5"), 60, 140);
    }

    [Fact]
    public void Equal_rewards_stay_rewards_of_their_own()
    {
        using var stage = new PlayerStage();
        List<RewardInfo> listed = [];
        Rule.GetRewardList("5,5,1,50#5,5,2,50#5,2,3,100#5,2,4,100", ref listed, -1);
        Assert.Equal([(0, 1), (1, 2), (2, 3), (3, 4)], listed.Select(reward => (reward.index, reward.count)));
    }

    [Fact]
    public void Candidates_carry_every_label_and_a_locked_one_brings_nothing()
    {
        using var stage = new PlayerStage();
        Gallery.LevelSamples.Advance(1, 0);
        var sweets = Rule.GetRequireList(2, RequireType.Food, [3, 6], null);
        Assert.NotEmpty(sweets);
        Assert.All(sweets, sweet =>
        {
            var counted = sweet.ownedRequireInfoList.FindAll(label => label.showStar);
            Assert.Contains(sweet.foodExhibitType, (FoodExhibitType[])[FoodExhibitType.Donut, FoodExhibitType.CupCake]);
            Assert.Equal([3, 6], counted.Select(label => label.label).Order());
            Assert.Equal(counted.Sum(label => label.experience), sweet.totalExperience);
        });
        ProxyCollection.bagProxy.UpgradeCat("1", 1);
        var kitten = Rule.GetRequireList(3, RequireType.Cat, [9], null).Find(cat => cat.id == "1")!;
        // Cat 1 carries label 9 but has not unlocked it, so it stays in the list, adds nothing to
        // the total and shows a level in place of a value.
        Assert.Equal(0L, kitten.totalExperience);
        Assert.Equal("Lv.10", kitten.ownedRequireInfoList.Single(label => label.showStar).valueDescription);
    }

    [Fact]
    public void Every_lesson_and_obstacle_has_its_words()
    {
        using var stage = new PlayerStage();
        string[] obstacles = "61 * 1011 53 71 1034 102 41 1045 M 1021 1050 52 111 121 132 55 42 143".Split(' ');
        // Builds the keys level1-1, level1-2, level2-1 and so on up to level5-2, with as many
        // steps per level as the array says.
        var lessons = ((int[])[2, 4, 4, 4, 2]).SelectMany((steps, i) => Enumerable.Range(1, steps).Select(step => $"level{i + 1}-{step}"));
        Assert.All(obstacles.Concat(lessons), key => Assert.NotEmpty(new Match3GuideDataProxy().GetDesByType(key)));
    }

    [Fact]
    public void The_tag_row_closes_up_around_the_tags_that_are_left()
    {
        using var stage = new PlayerStage();
        var row = stage.World.Templates.Make("3d/Board/TagRow").Get<RequreTagMgr>()!;
        row.Init();
        Array.ForEach([2, 4, 5], row.SetZeroAnimation);
        stage.World.Advance(3);
        var places = row.needsUI.Concat(row.line).Where(part => part.Active).Select(part => MathF.Round(part.LocalPosition.X, 2));
        // The tags come first and the dividing line last. The line at 3.11 is midway between 2.28
        // and 3.94, and the width of 4.98 is the last tag's 3.94 plus the 1.04 left free before
        // the first.
        Assert.Equal([1.04f, 2.28f, 3.94f, 3.11f], places);
        Assert.Equal(4.98f, row.bgWidth, 0.001f);
    }
}
