/*
 * Follows the end of the first map, from its last level to the farewell picture that can be looked
 * at again. One test wins the last level on the stage and sees the picture come by itself; the
 * other starts with all levels won, so the picture is still owed when the map is entered. Both
 * check that it doesn't come back unasked.
 */
using LevelScene;
using static Game.Tests.Levels.LevelStage;

namespace Game.Tests.Levels;

public sealed class MapEndTests
{
    private const string Picture = "MapFarewellUIForm";
    private const int OldStreet = 1, LastChapter = 24, Levels = 240;

    [Fact]
    public void The_last_place_counts_down_to_a_picture_with_everybody_that_can_be_seen_again()
    {
        // 24 chapters of ten levels make 240, so 239 wins leave just level 10 of the last chapter.
        using var stage = new LevelStage(wins: Levels - 1, shopLevel: 50).InChapter(LastChapter);
        var player = stage.Player;
        Assert.Contains("再完成1单", player.Words);

        player.OpenLevel(10);
        player.Start();
        stage.Finish(stars: 2, score: 3000, wait: 3);
        Assert.Contains("老街走完了", player.Words);
        // The short wait catches the picture before its own button has appeared; four seconds
        // later the total stands there and the button can be tapped.
        player.Tap("Win/Card/OKButton", 0.2);
        Assert.True(IsOpen(Picture));
        Assert.Null(player.Seen($"{Picture}(Clone)/OKButton"));
        player.Wait(4);
        Assert.Contains($"{Levels}", player.Words);
        Assert.Contains("星光天桥", player.Words);
        player.Tap($"{Picture}(Clone)/OKButton");
        Assert.False(IsOpen(Picture));

        player.Tap("PictureButton");
        Assert.True(IsOpen(Picture));
        // The first press closes the picture, the second the level list beneath it. The wait after
        // them gives the picture time to come up by itself, which it must not.
        player.PressBack();
        player.PressBack();
        Assert.False(IsOpen("LevelListUIForm2"));
        player.Wait(3);
        Assert.False(IsOpen(Picture));
    }

    [Fact]
    public void Who_finished_a_map_before_is_asked_to_the_picture_once_and_then_finds_the_stars_that_are_left()
    {
        using var stage = new LevelStage(wins: Levels, shopLevel: 50);
        var player = stage.Player;
        player.Tap("btn_levelEntrance");
        player.WaitUntil(() => IsOpen(Picture), "the picture");
        // The picture stays due while it is shown, and closing it settles the debt.
        Assert.True(MapEnd.IsPictureDue(OldStreet));
        player.PressBack();
        Assert.False(MapEnd.IsPictureDue(OldStreet));

        player.Wait(1);
        Assert.Contains("走完啦", player.Words);
        Assert.Null(player.Seen("ReplayButton"));
        player.Tap("StarsButton");
        Assert.Contains($"{LastChapter} · ", player.Words);
        player.PressBack();
        // Leaving for the other city and coming back enters the finished map anew, which must not
        // bring the picture again.
        player.Tap("Map2", 4);
        player.Tap("Map1", 4);
        Assert.False(IsOpen(Picture));
    }
}
