/*
 * Checks the popup that follows a lost level and the bar of visitors that it shows. Fail opens the
 * popup through the manager with two callbacks, and Told collects which of them answered; Lose
 * first sets up the level and the records on which the offer of help depends. Do and Part work on
 * the open popup by the names of its objects. The bar is built by MakeBar and turned into one line
 * of text by Read, so that a whole state can be compared at once.
 */
using Engine;
using Gallery;
using KVX;
using static GameTypeEnum;
using static VisitorGameStateEnum;

namespace Game.Tests.Hall;

public sealed class FailedPopupTests : LevelPopupStage
{
    private static ResourceManager Records => ResourceManager.Instance;

    [Theory]
    [InlineData(NormalLevel, typeof(FailedGameDialogController), "ReplayButton", "replay")]
    [InlineData(HelpLevel, typeof(FailedGameDialogController), "back", "close")]
    [InlineData(UnlockZodiziLevel, typeof(ChallengFailedGameDialogController), "CloseButton", "close")]
    [InlineData(ChallengeLevel, typeof(ChallengFailedGameDialogController), "ReplayButton", "replay")]
    [InlineData(GameAdvancedLevel, typeof(TeachFailedGameDialogController), "ReplayButton", "replay")]
    [InlineData(CookingLevel, typeof(TeachFailedGameDialogController), "back", "close")]
    [InlineData(GameMatchLevel, typeof(MatchFailedGameDialogController), "ReplayButton", "close")]
    public void Each_kind_of_level_has_its_popup_which_closes_with_an_answer(GameTypeEnum type, Type popup, string deed, string answer)
    {
        // ShowFailedGameDialog isn't told the type of the level, so the level must be started
        // before it is lost.
        Samples.StartLevel(type, 5);
        Fail(new FailedInformation());
        // A tap beside the popup must neither close it nor give an answer.
        Do("beside");
        Assert.Equal(popup, Open.Single().GetType());
        Assert.Equal("FailedPopup", Open[0].Frame.Name);
        Do(deed);
        Assert.Equal([answer], Told);
        Assert.Empty(Open);
    }

    [Fact]
    public void A_hasty_tap_does_not_leave_the_player_in_a_lost_level_without_its_popup()
    {
        Fail(new FailedInformation());
        // Taps directly and lets just one tick pass after the popup has opened. Such an early tap
        // must be ignored: no answer is told and the popup stays.
        Stage.Tap(Part("ReplayButton"));
        World.Tick();
        Assert.Empty(Told);
        Assert.Single(Open);
    }

    [Fact]
    public void The_advice_for_each_day_fits_and_tears_no_word()
    {
        Fail(new FailedInformation());
        var hint = Part("BottomBar/Hint").Get<Text>()!;
        var advice = LevelTable.Read<GameScene.DayIdeaList>(PlayGameResourceAsset.ConfigLevel_DayIdeas_File).datas
            .Where(day => day.next.Length > 0).Select(day => $"下次试试：{day.next}").Distinct().ToList();
        // Assert.All passes on an empty list, so the table must first be shown to hold advice.
        Assert.NotEmpty(advice);
        Assert.All(advice, words =>
        {
            hint.Text = words;
            Assert.False(hint.Layout.TearsWords || hint.LineCount > 2, words);
        });
    }

    [Fact]
    public void A_lost_lesson_tells_why()
    {
        Samples.StartLevel(GameAdvancedLevel, 5);
        Fail(new FailedInformation { failedCause = "步数耗尽" });
        Assert.Equal("步数耗尽", TextAt("Cause"));
    }

    [Theory]
    [InlineData(true, "9", 1)]
    [InlineData(false, "no cat", 0)]
    public void It_tells_how_the_day_went(bool isOtherCatBetter, string cat, int pictures)
    {
        Fail(new FailedInformation { day = 107, failedCause = "步数耗尽", suggest = "建议", isShowSuggest = isOtherCatBetter, catId = cat });
        // The day is drawn with one picture per digit, and the last character of a picture's
        // source is its digit: three pictures make "107".
        Assert.Equal("107", string.Concat(Part("DayFrame/Day").GetAllBelow<Image>().Select(digit => digit.Source[^1])));
        Assert.Equal("步数耗尽", TextAt("Cause"));
        Assert.Equal("建议", TextAt("BottomBar/Text"));
        Assert.Equal(pictures, Part("CenterBar/Cat").Children.Count);
        Assert.Equal(isOtherCatBetter, Part("ImageNotSuggest").Active);
        Assert.Equal(isOtherCatBetter, Part("ImageCat").Active);
        Assert.Equal(!isOtherCatBetter, Part("ImageSkill").Active);
    }

    /// <summary>
    /// Help is offered on a normal level after a streak below zero, if help was asked for on no day
    /// (0) or on this same day. Day 28 with 27 asked for gets no offer, and day 19 is too early.
    /// </summary>
    [Theory]
    [InlineData(NormalLevel, 28, -1, 0, true)]
    [InlineData(NormalLevel, 28, -3, 28, true)]
    [InlineData(NormalLevel, 28, -1, 27, false)]
    [InlineData(NormalLevel, 28, 0, 0, false)]
    [InlineData(NormalLevel, 19, -1, 0, false)]
    [InlineData(HelpLevel, 28, -1, 0, false)]
    public void Friends_can_be_asked_for_one_day_that_was_lost(GameTypeEnum type, int day, int streak, int askedFor, bool isOffered)
    {
        Lose(type, day, streak, askedFor);
        Assert.Equal(isOffered, Part("btn_askhelp").Active);
        // Without the offer the replay button stands at offset 0; with it the button moves to make
        // room.
        Assert.Equal(!isOffered, Part("ReplayButton").Rect!.Offset.X == 0);
    }

    [Fact]
    public void It_steps_aside_while_friends_are_asked()
    {
        HallPlayer.Make();
        Lose(NormalLevel, 28, -1, 0);
        Do("btn_askhelp");
        Assert.Empty(Open);
        Do("back");
        // Coming back must close the dialog for friends and bring the popup back without telling
        // an answer, so that the replay afterwards is the only one told.
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
        Assert.Single(Open);
        Assert.Empty(Told);
        Do("ReplayButton");
        Assert.Equal(["replay"], Told);
    }

    [Fact]
    public void The_bar_follows_the_visitors_and_tells_their_wishes_when_the_level_is_lost()
    {
        var bar = MakeBar("112", "123", "0", "333");
        Assert.Equal("Head:Doing CenterReady:123@10 Center:Unknow End:Unknow", Read(bar));
        bar.UpdateVisitorInfomationIndex(0, 40);
        // Gives the change time to finish; the score must then stand at full size and be fully
        // visible.
        World.Advance(1.6);
        Assert.Equal("Head:Finish=40 +Center:Doing Center:Unknow End:Unknow", Read(bar));
        var score = bar.Object.Children[0].Need("Score");
        Assert.Equal(1f, score.LocalScale.X);
        Assert.Equal(1f, score.Get<Group>()!.Alpha);

        Fail(new FailedInformation { visitors = bar.GetVisitorInfomationIfFailed() });
        // A lost level reveals the last wish, 333 at level 10. The third visitor stays unknown
        // even now because its food is "0", and the finished one shows no score here.
        Assert.Equal("Head:Finish +Center:Failed Center:Unknow EndReady:333@10", Read(Open[0].Object.GetBelow<VisitorInfomationWidget>()!));
    }

    [Fact]
    public void Who_owns_the_detective_sees_all_wishes()
    {
        Records.LoadCat();
        Records.PlayerData!.bag.ownedCats.RemoveAll(cat => cat.id == "4");
        var bar = MakeBar("112", "123", "233");
        Assert.EndsWith("End:Unknow", Read(bar));
        Records.PlayerData.bag.ownedCats.Add(new() { id = "4" });
        // The bar was built before the cat was owned, so it must be refreshed to reveal the last
        // wish.
        bar.UpdateUI(isInit: true);
        Assert.Equal("Head:Doing CenterReady:123@10 EndReady:233@10", Read(bar));
    }

    private void Fail(FailedInformation info) => Manager.ShowFailedGameDialog(info, Tell("replay"), Tell("close"));

    private void Lose(GameTypeEnum type, int day, int streak, int askedFor)
    {
        Samples.StartLevel(type, day);
        // The chapter is loaded before failureCount is written, or loading could replace the
        // streak. All records must be set before Fail opens the popup.
        Records.LoadChapterData();
        Records.PlayerData!.day_progress = day;
        Records.PlayerData.helpDay = askedFor;
        Records.ChapterData!.failureCount = streak;
        Fail(new FailedInformation());
    }

    private VisitorInfomationWidget MakeBar(params string[] foods)
    {
        var bar = World.Templates.Make("Prefabs/PlayGameScene/VisitorInfomationWidget").Get<VisitorInfomationWidget>()!;
        // Everyone is passed in as Unknow; the states that Read finds at the start are worked out
        // by the bar itself.
        bar.InitVisitorInfomationBar(
            [.. foods.Select((food, i) => new VisitorInfomation { index = i, food = food, level = 10, state = Unknow })]);
        return bar;
    }

    /// <summary>For each visitor: a plus for a lit link, the frame, the mark or the wish with its level, and the score.</summary>
    private static string Read(VisitorInfomationWidget bar) => string.Join(' ', bar.Object.Children.Select(frame =>
    {
        // The mark is the frame's last child. If it holds a "Number" it is a wish, written as
        // kinds and level like 123@10; otherwise its name tells the state.
        var mark = frame.Children[^1];
        string shown = mark.Find("Number") is { } number ? $"{Kinds(mark)}@{Digits(number)}" : Kind(mark);
        string score = frame.Need("Score").ActiveSelf ? "=" + frame.Need<Text>("Score/Text").Text : "";
        return $"{(frame.Need("Process").ActiveSelf ? "+" : "")}{Kind(frame)}:{shown}{score}";
    }));

    /// <summary>
    /// Takes what stands between the first two separators: "x_Head(1)" gives "Head". A name with
    /// neither '_' nor '(' throws.
    /// </summary>
    private static string Kind(SceneObject made) => made.Name.Split('_', '(')[1];

    // A material's picture is named by its kind and its level.
    private static string Kinds(SceneObject wish) =>
        string.Concat(wish.Children.Select(child => child.Get<Image>()?.Source.Split('/')[^2]));

    private static string Digits(SceneObject row) => string.Concat(row.Children.Select(child => child.Get<Image>()?.Source[^1]));
}
