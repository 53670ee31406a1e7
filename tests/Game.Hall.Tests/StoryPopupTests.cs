/*
 * Plays visitors' stories on screen, tap by tap, and checks the chat, the figures around it, the
 * way out and what the server is told. Most tests open a dialog through StorySamples, drive it
 * with ReadOn, which taps and lets simulated time pass, and read it back with Chat, which gives
 * one string per cell. Tests of the chat tool alone build it with PlainChat and step it with Read.
 * The figures and btn_close are found under the camera of SceneryLayer, so Scenery can be asked
 * only while a story is open.
 */
using ClientDefine.Editor;
using Engine;
using Gallery;
using KVX;
using Review;
using Zodizi;

namespace Game.Tests.Hall;

public sealed class StoryPopupTests : PopupStage
{
    /// <summary>
    /// Internal, since StoryReportTests taps the same button.
    /// </summary>
    internal const string Continue = "btn_continue_dialogue";

    [Fact]
    public void A_tap_finishes_the_line_and_the_next_one_calls_another()
    {
        var story = StorySamples.Story("B01", "B0101");
        Tap(story, Continue);
        Assert.Equal(["哇……柜台好高。请问，这里可以只看猫，不买东西吗？ 小满"], Chat(story));
        Assert.True(Scenery.FindDeep("jingyaz")!.ActiveSelf); // the lid; the mouth is busy talking
        // One line is there already, so four taps make five cells.
        ReadOn(story, 4);
        Assert.Equal(5, Chat(story).Count);
        Assert.Equal("可以呀。看猫是免费的，被猫看也是。 雪姐", Chat(story)[1]);
        Assert.False(HasEnded(story));
        // Three taps add just one cell, from 5 to 6: the sixth line is the last, and tapping on at
        // the end must add or repeat nothing.
        ReadOn(story, 3);
        Assert.Equal(6, Chat(story).Count);
        Assert.True(HasEnded(story));
        Assert.Equal(0, story.Object.GetBelow<ScrollView>()!.Position.Y);
        DragDown();
        Assert.Equal(1, story.Object.GetBelow<ScrollView>()!.Position.Y, 0.05);
        TapOn(Scenery.FindDeep("btn_close")!);
        Assert.True(story.IsDestroyed);
        // The layer's camera has to go together with the dialog, or the figures would outlive
        // their story.
        Assert.Null(DialogVantor.Instance.GetCamera(SceneryLayer));
    }

    [Theory]
    [InlineData(0.4)] // It finishes the line, as the first half of a double tap.
    [InlineData(3)] // The line has just finished by itself.
    public void A_tap_for_the_last_line_leaves_it_to_be_read(double after)
    {
        var story = StorySamples.Story("B01", "B0101");
        // Taken before the end, while the button is still inactive, because the taps below go to a
        // point on the screen and hit whatever is there at that moment.
        var end = World.DrawOrder.CenterOnScreen(Scenery.FindDeep("btn_close")!)!.Value;
        ReadOn(story, 4);
        Tap(story, Continue);
        // Ends early once the story has ended, so the longer wait stops at the very step in which
        // the last line is done.
        for (double waited = 0; waited < after && !HasEnded(story); waited += Clock.Step)
            World.Tick();

        // Three taps on one point: after the first the story has ended, the second must not close
        // it, and only the third does. Someone tapping quickly would otherwise lose the last line
        // unread.
        World.Tap(end, 0.2);
        Assert.True(HasEnded(story));
        World.Tap(end, 1);
        Assert.False(story.IsDestroyed);
        World.Tap(end, 1);
        Assert.True(story.IsDestroyed);
    }

    [Fact]
    public void A_second_guest_comes_in_and_a_choice_leads_on_without_being_saved()
    {
        var story = StorySamples.Story("B07", "B0705");
        World.Advance(0.1);
        Assert.Single(Scenery.GetAllBelow<people>());
        ReadOn(story, 4);
        Assert.Equal(2, Scenery.GetAllBelow<people>().Count);
        Assert.Equal(1.8, Scenery.FindDeep("Visitor")!.LocalPosition.X, 0.001);
        // Assert.Same compares references, so this also relies on Load giving the same object for
        // the same path.
        Assert.Same(World.Pictures.Load("ZodiziImg/6"), Scenery.FindDeep("gift")!.Get<Sprite>()!.Picture);
        ReadOn(story, 1);
        Assert.Equal("很香。明天我还想要一个。 有点硬，不过耳朵很像。", Words(story.Object.FindDeep("field_selection")!));
        Tap(story, "btn_selection_2");
        World.Advance(2);
        // The chosen answer becomes a line of its own in the chat, and the branch carries on right
        // after it.
        Assert.Equal(["有点硬，不过耳朵很像。 雪姐", "硬。我知道。猫也不吃。 安东"], Chat(story)[^2..]);
        ReadOn(story, 3);
        Assert.Empty(Scenery.GetAllBelow<people>());
        // The story has run to its end here, branch included, and still no story of B07 may be
        // listed as heard.
        Assert.Empty(ClientDefineFunction.ReadTriggerdStories(Records.ChapterData!, "B07"));
        TapOn(Scenery.FindDeep("btn_close")!);
        Assert.True(story.IsDestroyed);
    }

    [Fact]
    public void A_story_can_be_left_at_its_question()
    {
        var story = StorySamples.Story("B07", "B0705");
        ReadOn(story, 5);
        // Makes sure that the question is really up; otherwise closing the dialog would prove
        // nothing about it.
        Assert.NotEqual("", Words(story.Object.FindDeep("field_selection")!));
        TapOn(Scenery.FindDeep("btn_close")!);
        Assert.True(story.IsDestroyed);
    }

    [Fact]
    public void The_book_leads_to_a_story_that_was_heard_and_to_no_other()
    {
        var book = StorySamples.Customers();
        World.Advance(0.5);
        var roles = book.ChapterScrollView;
        Assert.Equal(12, roles.Count);
        Assert.Equal("还没来过", Words(roles.RowAt(3)!.Object));
        Assert.Matches("^周  叔 第一章 .* 150/200", Words(roles.RowAt(0)!.Object));
        // Loads the chapter data again, so that the flags are checked on what was stored and not
        // just on the objects the open book uses.
        Records.LoadChapterData();
        Assert.DoesNotContain(Records.ChapterData!.triggeredRoles, role => role.isNew);

        TapOn(roles.RowAt(0)!.Object.Need("Role/Button"));
        var stories = World.FindAll<ChapterItemDialog>().Single().StoryScrollView;
        // Four rows: two stories with their titles and two as ???. Row 2 is the first of the
        // hidden ones, so the tap on it below must open nothing, while row 0 opens its story.
        Assert.Equal("九点零五分 停了的怀表 ??? ???", Words(stories.Object));
        TapOn(stories.RowAt(2)!.Object);
        Assert.Empty(World.FindAll<ZodiziStoryDialog>());
        TapOn(stories.RowAt(0)!.Object);
        Assert.Equal(["早。老样子。 周叔"], Chat(World.FindAll<ZodiziStoryDialog>().Single()));
        PressBack();
        World.Advance(0.5);
        // Going back closes the story alone; the book and the role's list of stories stay open.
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

    [Fact]
    public void A_damaged_list_of_customers_still_leaves_a_book()
    {
        StorySamples.MakePlayer();
        // One entry is null, one has no id and one is sound. The file is written after the player
        // is made and before the book opens, so the book has to cope with it while loading, and
        // the first row must still be a usable customer.
        List<GameScene.CustomerData?> damaged = [null, new() { customerId = null! }, new() { customerId = "D01" }];
        ResourceManager.WritePersistentFileWithLit("GameData/customer.json", damaged);
        var book = Open(DialogManager.Instance.ShowCustomerDialog());
        Assert.Equal("阿德", book.GeneralScrollView.RowAt(0)!.Object.Need<Text>("Role/name").Text);
    }

    [Fact]
    public void Every_story_plays_to_its_end_for_both_keepers()
    {
        StorySamples.MakePlayer();
        var stories = Records.StoryEditData!.datas.FindAll(row => row.show_position == 0);
        // Without a single row the loop below would pass without having played anything.
        Assert.NotEmpty(stories);

        foreach (var row in stories)
        {
            // Set before the story opens. An id that ends in B belongs to sex 1, so A0101B is
            // played with 1 and A0101 with 0.
            Records.UserData!.sex = row.id.EndsWith('B') ? 1 : 0;
            // A story without branches is still played once, with choice 0; one with two branches
            // is played twice, with 0 and 1.
            for (int choice = 0; choice < Math.Max(1, row.branches.Count); choice++)
                PlayThrough(row.role_is.Split(':')[0], row.id, choice);
        }
    }

    [Fact]
    public void Stories_that_wait_follow_each_other_and_an_empty_line_can_be_passed()
    {
        var chat = PlainChat();
        var told = new List<string>();
        chat.OnAddViewData(info => told.Add(info.story.id));
        chat.OnDialogueEnd(() => told.Add("end"));
        // The first story begins with an empty line, which takes its taps like any other, so it
        // needs two lines' worth of reading and the second story one.
        chat.SetDatas([Group("one", "", "第一行。"), Group("two", "好。")]);
        chat.UpdateData(0);
        Read(chat, 2);
        Assert.Equal(["one", "two"], told);
        // So far the end was not told, although the first story is through. It comes only after
        // the second story has been updated and read as well.
        chat.UpdateData(0);
        Read(chat, 1);
        Assert.Equal(["one", "two", "end"], told);
        Assert.Equal("D01", chat.GetUserId());
    }

    [Fact]
    public void Stories_call_a_cat_as_the_player_does()
    {
        var chat = PlainChat();
        ResourceManager.Instance.PlayerData!.bag.ownedCats = [new() { id = "9", nickname = "小炭" }];
        // The mark %%A:9% stands for the owned cat with id 9 and is replaced by its nickname, here
        // 小炭.
        chat.SetDatas([Group("one", "%%A:9%在听。")]);
        chat.UpdateData(0);
        Read(chat, 1);
        Assert.StartsWith("小炭在听。", Assert.Single(Chat(Shown<ZodiziStoryDialog>())));
    }

    [Fact]
    public void Answers_may_go_through_an_input_field_and_one_given_before_is_repeated()
    {
        var chat = PlainChat();
        var frame = Shown<ZodiziStoryDialog>().Object.FindDeep("Frame_Bottom")!;
        // The input field and its button are added by hand to the dialog's frame, before the chat
        // gets its data, so that answers take the way through the field.
        var input = new SceneObject("field_input", frame);
        input.MakeRect();
        var field = new SceneObject("InputField", input).Add<InputField>();
        var send = new SceneObject("btn_send", input).Add<Button>();
        // Role and story come in one string, and the spaces around them must not matter.
        var info = new NormalStoryInfoProxy().ContinueTriggerNormalStoryInfo(" B07 B0705 ")!;
        string next = "";
        chat.OnNextStory(story => next = story.branchStoryId);
        chat.SetData(info);
        chat.UpdateData(0);
        Read(chat, 5);
        // Nothing has been chosen yet, so sending must not lead on. Choosing then only fills the
        // field, and the second send empties it and names the next story, B0707.
        Click(send);
        Assert.Equal("", next);
        Click(frame.FindDeep("btn_selection_2")!.Get<Button>()!);
        Assert.Equal("有点硬，不过耳朵很像。", field.Text);
        Assert.Equal("", next);
        Click(send);
        Assert.Equal("", field.Text);
        Assert.Equal("B0707", next);
        // The choice is reported through the callback alone; the info that was passed in keeps its
        // empty branch.
        Assert.Equal("", info.story.branchStoryId);

        next = "";
        // With a branch already set, nobody is asked: five lines are read, no answer is clicked,
        // and the chat goes on to B0706 by itself, repeating that answer as its last cell.
        info.story.branchStoryId = "B0706";
        chat.SetData(info);
        chat.UpdateData(0);
        Read(chat, 5);
        Assert.Equal("B0706", next);
        Assert.StartsWith("很香。明天我还想要一个。", Words(chat.ScrollViewContent.Children[^1]));
    }

    /// <summary>
    /// The layer next to L_1. Its camera is gone once the story is closed.
    /// </summary>
    private const int SceneryLayer = (int)DialogVantor.Layer.L_1 + 1;

    /// <summary>The figures and all that stands around them.</summary>
    private static SceneObject Scenery => DialogVantor.Instance.GetCamera(SceneryLayer)!;

    /// <summary>
    /// One story with a single speaker, D01, who is also the user. The first argument is the
    /// story's id and each further one a sentence, so Group("two", "好。") has one line.
    /// </summary>
    private static MessageInfo Group(string story, params string[] lines) => new()
    {
        userId = "D01",
        story = new() { id = story },
        dialogue = new()
        {
            idLabelDic = new() { ["D01"] = "D01" },
            dialogues = [.. lines.Select(line => new ChapterDialogue { role_side = "D01", sentence = line })]
        },
    };

    /// <summary>A chat without figures.</summary>
    private static StoryDialogScrollTool PlainChat()
    {
        // The dialog only lends its object, canvas and cell. The chat under test is a new tool on
        // top of them, which is why it needs its own callbacks to make and clear cells.
        var dialog = StorySamples.Story("B01", "none");
        var chat = new StoryDialogScrollTool(dialog.Object) { CanvasRectTransform = dialog.DialogCanvas.Object.Rect! };
        chat.OnInstantiateItem(() => dialog.cell.Make());
        chat.OnClearView(cell => cell.DestroyNow());
        return chat;
    }

    /// <summary>
    /// Clicks the button itself and not a point on the screen, so whatever lies over it plays no
    /// part. Time passes on both sides, to let the chat settle before and react after.
    /// </summary>
    private void Click(Button button)
    {
        World.Advance(0.4);
        button.Click();
        World.Advance(0.4);
    }

    /// <summary>Lets lines be typed at once, and goes on from each.</summary>
    private void Read(DialogueScrollTool chat, int lines)
    {
        // Two calls for each line: one completes the typing, the other goes on. Two lines thus
        // take four calls, 0.35 seconds apart.
        for (int i = 0; i < lines * 2; i++)
        {
            World.Advance(0.35);
            chat.CallClickNextStory();
        }

        World.Advance(0.1);
    }

    /// <summary>
    /// Plays one story without saving it, gives the same choice at each question, and compares the
    /// chat with the story's data. The player's sex has to fit the id beforehand.
    /// </summary>
    private void PlayThrough(string role, string storyId, int choice)
    {
        var story = DialogManager.Instance.ShowZodiziStoryDialog();
        story.SetStoryInfo(role, storyId, needSaveCache: false);
        World.Advance(0.05);
        var answers = story.Object.FindDeep("Frame_Bottom")!;
        // The height of the answers' frame before any question. Whenever it is higher than this, a
        // question is waiting and a tap to continue would not do.
        float hidden = answers.Position.Y;
        // The limit of 80 steps, about 26 seconds of simulated time, turns a story that hangs into
        // a failure that names its id.
        for (int i = 0; i < 80 && !story.btnClose!.Object.ActiveSelf; i++)
        {
            if (answers.Position.Y > hidden)
                answers.FindDeep($"btn_selection_{choice + 1}")!.Get<Button>()!.Click();
            else
                story.CallClickNext();

            World.Advance(0.32);
        }

        Assert.True(story.btnClose!.Object.ActiveSelf, $"{storyId} doesn't end");
        var lines = ResourceManager.EditorCommon.GetChapterEditorDataById(
            ResourceManager.EditorCommon.GetStoryEditorDataByNo(storyId)!.dialogues)!.dialogues;
        // A cell reads as sentence, space, speaker, so the part before the first space is the
        // sentence; this needs sentences without spaces. Lines of side Y are expected without one.
        // Take leaves out what a chosen branch adds after the story's own lines.
        Assert.Equal(lines.Select(line => line.role_side == "Y" ? "" : GameRule.Common.ReplaceCustomName(line.sentence!)),
            Chat(story).Take(lines.Count).Select(said => said.Split(' ')[0]));
        Assert.All(Scenery.GetAllBelow<people>(), guest => Assert.InRange(guest.Object.Position.X, -5, 5));
        // Closed before the next story opens, so that Scenery finds the figures of one story only.
        story.Dismiss();
        World.Advance(0.05);
    }

    private static List<string> Chat(BaseDialog story) => [.. story.Object.FindDeep("Content")!.Children.Select(Words)];

    /// <summary>
    /// The button can be found from the beginning but is inactive until the end, so its state
    /// counts and not its presence.
    /// </summary>
    private static bool HasEnded(BaseDialog story) => Scenery.FindDeep("btn_close")!.Active;

    private void DragDown()
    {
        World.Drag(new(540, 1700), new(0, -600), 12);
        World.Advance(2);
    }

    private void ReadOn(BaseDialog story, int lines)
    {
        // Lets the current line finish by itself, so that each tap below calls a new line instead
        // of completing the old one. The 3 seconds after a tap do the same for the next.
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
    /// <summary>
    /// The time is the second of opening plus 3 for each tap: 1 + 3 = 4 for one tap and 1 + 12 = 13
    /// for four. Only the story that was left early counts as skipped.
    /// </summary>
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
        for (int i = 0; i < taps; i++)
            hall.Player.Tap(StoryPopupTests.Continue, wait: 3);

        hall.Player.Tap("btn_return");
        // Without a report the default has null as its data, as the third case expects; two
        // reports would throw.
        string? told = hall.Asked.SingleOrDefault(ask => ask.Page == "saveZodiziStory").Data;
        // Drops everything up to the first comma and the closing character, so only the fields
        // after the first are compared.
        Assert.Equal(report?.Trim(), told?[(told.IndexOf(',') + 1)..^1]);
    }
}
