/*
 * Tests small views one at a time, most of them outside a running level. Several build the object
 * tree that the view expects by hand, with the child names it looks up, then feed it data and read
 * sizes, texts or pictures back. World.Advance moves the animations and timers on. The test about
 * leaving a level is the exception: it loads the game scene and goes through the back button or
 * the closing window.
 */
using Engine;
using GameScene;
using Review;

namespace Game.Tests.Hall.Counter;

public sealed class SmallViewTests : PopupStage
{
    /// <summary>
    /// The bar's scale is the value divided by 100, so 30 to 25 goes from 0.3 to 0.25. No change is
    /// written as +0.
    /// </summary>
    [Theory]
    [InlineData(30, 25, "-5", 0.3f, 0.25f)]
    [InlineData(25, 25, "+0", 0.25f, 0.25f)]
    public void A_change_of_heart_is_shown_and_goes(int from, int to, string change, float before, float after)
    {
        var tip = World.Templates.Make("Prefabs/PlayGameScene/LikeTip").Get<LikeTip>()!;
        var bar = tip.Object.Need("Content/Like/Process/LikeProcessMask");
        Assert.Equal(2.1f, tip.AddLike(from, to, 100), 0.001f);
        Assert.Equal(change, tip.Object.Need<WorldText>("Content/Like/Text").Text);
        Assert.Equal(before, bar.LocalScale.X);
        World.Advance(1.6);
        Assert.Equal(after, bar.LocalScale.X, 0.001f);
        // 1.6 + 0.6 seconds is just more than the 2.1 that AddLike returned, so the tip must have
        // destroyed itself by now.
        World.Advance(0.6);
        Assert.True(tip.Object.IsDestroyed);
    }

    [Fact]
    public void A_box_follows_its_text_until_that_wraps()
    {
        var box = new SceneObject("box").Add<AutoText>();
        box.Object.Rect!.SetSize(new(50, 40));
        var frame = new SceneObject("Text", box.Object).Add<Image>().Object;
        frame.Rect!.SetSize(new(72, 38));
        var text = new SceneObject("TextChild", frame).Add<Text>();
        text.Object.Rect!.SetSize(new(200, 38));

        foreach (string words in (string[])["糖", "少糖少冰", "少糖少冰多加一点点焦糖，谢谢你"])
        {
            box.SetText(words);
            // The box is 24 wider than its text until the text needs more than 300, where the box
            // stays at 300. A text of 100 gives a box of 124; the frame follows it but never gets
            // narrower than 72.
            float wanted = text.Measure().X, width = wanted > 300 ? 300 : wanted + 24;
            Assert.Equal(width, box.Object.Rect.Width);
            Assert.Equal(width > 72 ? width : 72, frame.Rect.Width);
        }

        // The last text is too long for one line, so it gets the full 300 less the margin of 24
        // and wraps.
        Assert.Equal(276, text.Object.Rect.Width);
    }

    [Fact]
    public void The_three_materials_of_a_drink_are_shown_with_their_names()
    {
        var bar = new SceneObject("bar").Add<UnLockZodiziVisitorInfoWidget>();
        bar.waterSprite = "water";
        bar.milkSprite = "milk";
        bar.zodiziSprite = "coffee";
        bar.waterTextSprite = "水";
        bar.milkTextSprite = "奶";
        bar.zodiziTextSprite = "咖啡";
        // The materials fill these places in the order they are passed, each with its picture
        // first and its name below.
        for (int place = 1; place <= 3; place++)
        {
            var material = new SceneObject($"Material{place}", bar.Object).Add<Image>();
            new SceneObject("Name", material.Object).Add<Image>();
        }

        bar.InitVisitorInfomationBar([MaterialEnum.Milk, MaterialEnum.Zodizi, MaterialEnum.Water]);
        Assert.Equal("milk 奶 coffee 咖啡 water 水", string.Join(' ', bar.Object.GetAllBelow<Image>().Select(image => image.Source)));
    }

    [Theory]
    [InlineData(GameTypeEnum.CookingLevel, false)]
    [InlineData(GameTypeEnum.NormalLevel, false)]
    [InlineData(GameTypeEnum.CookingLevel, true)]
    public void Whoever_leaves_a_takeout_or_a_day_with_a_lesson_is_told_that_nothing_of_it_is_kept(GameTypeEnum type, bool closesWindow)
    {
        Gallery.HallLevelSamples.Level(type, 1);
        World.Scenes.LoadNow("GameScene");
        World.Advance(3);
        // The first question whether closing has to wait is answered with yes and brings up the
        // warning. While that is open the answer is no, so a second attempt goes through.
        if (closesWindow)
            Assert.True(QVFW.ClosingWindow.HasToWait());
        else
            World.Tap("Topbar/BackButton", 0);

        World.Advance(1);
        Assert.Contains("此模式下退出不保留游戏进度", World.ReadScreen());
        Assert.False(QVFW.ClosingWindow.HasToWait());

        World.FindAll<MessagePopupDialog>().Single().Dismiss();
        World.Advance(1);
        // Once the level is won there is nothing left to lose, so neither way out may warn again.
        GameController.Instance.WinGame();
        GameCanvasController.Instance.OnReturnButtonClicked();
        Assert.False(QVFW.ClosingWindow.HasToWait());
        Assert.Empty(World.FindAll<MessagePopupDialog>());
    }

    [Fact]
    public void The_head_of_a_cat_leads_to_its_details()
    {
        Gallery.HallPlayer.Make();
        var place = new SceneObject("head", new SceneObject("canvas").Add<Canvas>().Object);
        place.MakeRect();
        var button = new SceneObject("catImgButton", place);
        button.Add<Image>();
        button.Add<Button>();
        var picture = new SceneObject("catImg", button).Add<Image>();
        // Added last, when the button and picture it works with already exist below it.
        var head = place.Add<CatItemController>();
        string shown = "";
        head.SetShowDetailFrame((_, cat) => shown = cat);
        head.InitData(new() { id = "7" });
        Assert.NotNull(picture.Picture);
        World.Advance(1);
        World.Tap(World.DrawOrder.CenterOnScreen(button)!.Value, 0.5);
        Assert.Equal("7", shown);
    }

    [Fact]
    public void Two_hours_of_endless_power_are_counted_down()
    {
        // An hour of the two is already over, so 3600 seconds are left. The timer reports 3601
        // first and then one less each second.
        Gallery.HallPlayer.Make().infinateBeginTimestamp = $"{GameRule.Time.current - 3600}";
        var told = new List<int>();
        new PowerInfinateTimerTool().Start(told.Add);
        World.Advance(3);
        Assert.Equal([3601, 3600, 3599], told.Take(3));
    }
}
