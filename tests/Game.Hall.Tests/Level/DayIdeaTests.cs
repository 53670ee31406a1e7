using Gallery;
using GameScene;

namespace Game.Tests.Hall.Levels;

public sealed class DayIdeaTests : PopupStage
{
    [Theory]
    [InlineData(GameTypeEnum.NormalLevel, true)]
    [InlineData(GameTypeEnum.ChallengeLevel, false)]
    public void The_first_visitor_of_a_day_comes_with_its_idea(GameTypeEnum kind, bool isDay)
    {
        HallLevelSamples.Level(kind, 14);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        ChooseCats(3);
        Assert.Equal(isDay ? IdeaOf(14) : null, Read());

        World.Advance(5);
        Assert.Null(Read());
    }

    [Fact]
    public void The_idea_waits_until_what_is_new_is_explained_and_comes_again_with_a_level_that_was_left()
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 13);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        TapOn(Shown<Review.CatSelectionDialog3>().Object.FindDeep("btn_ok")!, 8);
        Assert.Null(Read());
        Assert.Single(World.FindAll<IntroductionDialogController>()).OnReturn();
        World.Advance(1.5);
        Assert.Empty(World.FindAll<IntroductionDialogController>());
        Assert.Equal(IdeaOf(13), Read());

        GameController.Instance.SaveArchiving(ArchivingEnum.All);
        GameController.Instance.SaveArchiving2Config(false);
        GameController.Instance.StartPlayGame(GameTypeEnum.NormalLevel, 13, -1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(3);
        Assert.True(GameController.Instance.IsPlayByArchiving);
        Assert.Equal(IdeaOf(13), Read());
    }

    private static string IdeaOf(int day) =>
        LevelTable.Read<DayIdeaList>(PlayGameResourceAsset.ConfigLevel_DayIdeas_File).datas.Single(row => row.id == $"{day}").idea;

    private string? Read() => World.FindAll<DayIdeaSign>().Select(sign => sign.text)
        .FirstOrDefault(text => text.Object.Active)?.Text;
}
