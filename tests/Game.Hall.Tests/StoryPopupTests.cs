using Engine;
using Gallery;
using Review;
using Zodizi;

namespace Game.Tests.Hall;

public sealed class StoryPopupTests : PopupStage
{
    internal const string Continue = "btn_continue_dialogue";

    [Fact]
    public void A_tap_finishes_the_line_and_the_next_one_calls_another()
    {
        var story = StorySamples.Story("B01", "B0101");
        Tap(story, Continue);
        Assert.Equal(["哇……柜台好高。请问，这里可以只看猫，不买东西吗？ 小满"], Chat(story));
        Assert.True(story.Object.FindDeep("jingya")!.ActiveSelf);
        ReadOn(story, 4);
        Assert.Equal((5, "可以呀。看猫是免费的，被猫看也是。 小秋", false), (Chat(story).Count, Chat(story)[1], HasEnded(story)));
        ReadOn(story, 3);
        Assert.Equal((6, true), (Chat(story).Count, HasEnded(story)));
        Assert.Equal(0, story.Object.GetBelow<ScrollView>()!.Position.Y);
        DragDown();
        Assert.Equal(1, story.Object.GetBelow<ScrollView>()!.Position.Y, 0.05);
        Tap(story, "btn_close");
        World.Advance(0.5);
        Assert.True(story.IsDestroyed);
    }

    [Fact]
    public void A_second_guest_comes_in_and_a_choice_leads_on_without_being_saved()
    {
        var story = StorySamples.Story("B07", "B0705");
        World.Advance(0.1);
        Assert.Single(story.Object.GetAllBelow<people>());
        ReadOn(story, 5);
        Assert.Equal((2, 180), (story.Object.GetAllBelow<people>().Count, story.Object.FindDeep("Visitor")!.Rect!.Offset.X));
        AssertShows("ZodiziImg/6", story.Object.FindDeep("gift")!);
        Assert.Equal("很香。明天我还想要一个。 有点硬，不过耳朵很像。", Words(story.Object.FindDeep("field_selection")!));
        Tap(story, "btn_selection_2");
        World.Advance(2);
        Assert.Equal(["有点硬，不过耳朵很像。 小秋", "硬。我知道。猫也不吃。 安东"], Chat(story)[^2..]);
        ReadOn(story, 3);
        Assert.All(story.Object.GetAllBelow<people>(), guest => Assert.Equal(0, guest.Object.FindDeep("torso")!.Get<Group>()!.Alpha));
        Assert.Empty(ClientDefineFunction.ReadTriggerdStories(Records.ChapterData!, "B07"));
    }

    [Fact]
    public void The_book_leads_to_a_story_that_was_heard_and_to_no_other()
    {
        var book = StorySamples.Customers();
        World.Advance(0.5);
        var roles = book.ChapterScrollView;
        Assert.Equal((12, "还没来过"), (roles.Count, Words(roles.RowAt(3)!.Object)));
        Assert.Matches("^周  叔 第一章 .* 150/200", Words(roles.RowAt(0)!.Object));
        Records.LoadChapterData();
        Assert.DoesNotContain(Records.ChapterData!.triggeredRoles, role => role.isNew);

        TapOn(roles.RowAt(0)!.Object.Need("Role/Button"));
        var stories = World.FindAll<ChapterItemDialog>().Single().StoryScrollView;
        Assert.Equal("九点零五分 停了的怀表 ??? ???", Words(stories.Object));
        TapOn(stories.RowAt(2)!.Object);
        Assert.Empty(World.FindAll<ZodiziStoryDialog>());
        TapOn(stories.RowAt(0)!.Object);
        Assert.Equal(["早。老样子。 周叔"], Chat(World.FindAll<ZodiziStoryDialog>().Single()));
        PressBack();
        World.Advance(0.5);
        Assert.Equal(2, BaseDialog.DialogCount);
    }

    [Fact]
    public void Ordinary_customers_are_liked_within_limits_and_have_a_card()
    {
        var book = StorySamples.Customers();
        Tap(book, "General");
        World.Advance(0.5);
        Assert.StartsWith("第一章 阿德 100/100 第一章 顾阿婆 64/100 第一章 阿May 0/100", Words(book.GeneralScrollView.Object));
        TapOn(book.GeneralScrollView.RowAt(1)!.Object);
        Assert.Contains("顾阿婆 说自己眼花", Words(World.FindAll<GeneralItemDialog>().Single().Object));
    }

    private static List<string> Chat(BaseDialog story) => [.. story.Object.FindDeep("Content")!.Children.Select(Words)];

    private static bool HasEnded(BaseDialog story) => story.Object.FindDeep("btn_close")!.Active;

    private void DragDown()
    {
        World.Input.Press(540, 1700);
        for (int y = 1700; y >= 1100; y -= 50)
        {
            World.Input.Move(540, y);
            World.Tick();
        }
        World.Input.Release(540, 1100);
        World.Advance(2);
    }

    private void ReadOn(BaseDialog story, int lines)
    {
        World.Advance(2);
        for (int i = 0; i < lines; i++)
        {
            Tap(story, Continue);
            World.Advance(3);
        }
    }
}

public sealed class StoryReportTests
{
    [Theory]
    [InlineData(true, 1, """ "storyId":"A0101","timeLength":"4","skipped":1""")]
    [InlineData(true, 4, """ "storyId":"A0101","timeLength":"13","skipped":0""")]
    [InlineData(false, 1, null)]
    public void The_server_hears_how_far_a_visitors_story_was_read(bool isReported, int taps, string? report)
    {
        using var hall = new HallStage(isOnline: true);
        HallPlayer.Make();
        DialogManager.Instance.ShowZodiziStoryDialog().SetStoryInfo("A01", "A0101", isReported);
        hall.World.Advance(1);
        for (int i = 0; i < taps; i++) hall.Player.Tap(StoryPopupTests.Continue, wait: 3);
        hall.Player.Tap("btn_return");
        string? told = hall.Asked.SingleOrDefault(ask => ask.Page == "saveZodiziStory").Data;
        Assert.Equal(report?.Trim(), told?[(told.IndexOf(',') + 1)..^1]);
    }
}
