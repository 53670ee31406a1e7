using Gallery;
using GameScene;

namespace Game.Tests.Hall.Levels;

public sealed class DayIdeaTests : PopupStage
{
    [Theory]
    [InlineData(GameTypeEnum.NormalLevel, 14, "曲奇墙今天没留口子")]
    [InlineData(GameTypeEnum.ChallengeLevel, 14, null)]
    public void The_first_visitor_of_a_day_comes_with_its_idea(GameTypeEnum kind, int level, string? idea)
    {
        HallLevelSamples.Level(kind, level);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        ChooseCats(3);
        Assert.Equal(idea, Read());

        World.Advance(5);
        Assert.Null(Read());
    }

    private string? Read() => World.FindAll<DayIdeaSign>().Select(sign => sign.text)
        .FirstOrDefault(text => text.Object.Active)?.Text;
}
