/*
 * Checks effects that unfold over time: typed and translated text, coroutines with a result,
 * flying coins, toasts, reward tips and digit pictures. Each test case gets its own stage and
 * canvas, starts an effect, moves the clock of stage.World on by a chosen span and looks at the
 * state in between. The spans add up within a test, so changing one shifts the moment of each
 * later check. The log capture opens before the stage and closes after it, which lets tests read
 * what components log.
 */
using Engine;
using Gloabal;

namespace Game.Tests.Ui;

public sealed class TextEffectTests : IDisposable
{
    private readonly LogCapture log = Engine.Log.Capture();
    private readonly FormStage stage = new(GameContent.Index);
    private readonly SceneObject canvas = new("canvas");

    public TextEffectTests() => canvas.Add<Canvas>();

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
    }

    [Fact]
    public void A_text_is_typed_letter_by_letter_until_the_player_has_enough()
    {
        var text = new SceneObject("text", canvas).Add<Text>();
        text.Text = "欢迎来到猫咪小馆";
        int ends = 0;
        var effect = text.Object.Add<TypewriterEffect>();
        effect.SetOnOnTypeWritterEnd(() => ends++);
        stage.World.Tick();
        // The first letter stands after a single tick, and 0.11 seconds later there are three,
        // which fits about a twentieth of a second for each letter.
        Assert.Equal("欢", text.Text);
        stage.World.Advance(0.11);
        Assert.Equal("欢迎来", text.Text);
        Assert.True(effect.IsTyping);
        Assert.Equal(0, ends);
        // Shows the rest of the text at once. The end is counted only after another second, so a
        // typing routine that ran on and told of its end again would make it 2.
        effect.TypeEnd();
        Assert.Equal("欢迎来到猫咪小馆", text.Text);
        Assert.False(effect.IsTyping);
        stage.World.Advance(1);
        Assert.Equal(1, ends);
        // The same effect can be used again after it was cut short, and the callback set at the
        // start still holds: it brings the count to 2.
        effect.TypeText("喵");
        stage.World.Advance(0.1);
        Assert.Equal("喵", text.Text);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void A_routine_hands_over_its_result_after_its_waits()
    {
        var owner = new SceneObject("owner", canvas).Add<Image>();
        var typed = owner.StartCoroutine<int>(Steps());
        // Until the routine yields an int, Result is the default of its type.
        Assert.Equal(0, typed.Result);
        stage.World.Advance(0.6);
        Assert.Equal(10, typed.Result);
        Assert.True(typed.coroutine!.IsDone);

        owner.Object.Add<Demo>();
        stage.World.Advance(0.1);
        Assert.Equal("10", log.Lines[^1].Message);
        owner.Object.Add<Demo2>();
        // The last logged line is read at two moments: it is still 0 after 1.9 seconds and has
        // become 10 by 2.2, so the result arrives in between.
        stage.World.Advance(1.9);
        Assert.Equal("0", log.Lines[^1].Message);
        stage.World.Advance(0.3);
        Assert.Equal("10", log.Lines[^1].Message);

        static System.Collections.IEnumerator Steps()
        {
            yield return Wait.Seconds(0.5f);
            yield return 10;
            // Fails the test if the routine is resumed after it has yielded its result. The runner
            // has to stop at the first int and count the coroutine as done.
            throw new InvalidOperationException("nobody asks for more");
        }
    }

    [Fact]
    public void Words_are_found_where_they_stand_in_a_text()
    {
        var text = new SceneObject("text", canvas).Add<Text>();
        // Narrow enough to wrap the ten letters, so the words looked for stand on different lines.
        text.Object.Rect!.SetSize(new(200, 300));
        text.Text = "小鱼干猫粮都快不够了";
        var fish = TranslateEffect.GetPosAtText(text, "小鱼");
        var rest = TranslateEffect.GetPosAtText(text, "够了");
        // Places are counted from one. The word takes up letters 1 and 2, and its position is the
        // middle between them.
        Assert.Equal((TranslateEffect.GetPosAtText(text, 1) + TranslateEffect.GetPosAtText(text, 2)) / 2, fish);
        Assert.True(fish.Y > rest.Y + 30, "the text has two lines or more");
        // A word that isn't in the text gives the default vector rather than an exception.
        Assert.Equal(default, TranslateEffect.GetPosAtText(text, "罐头"));
        // The two ways of asking may measure from different origins, so only the distances between
        // the two words are compared, where a constant offset drops out.
        Assert.Equal(fish.X - rest.X, Middle("小鱼") - Middle("够了"), 0.1f);

        float Middle(string words)
        {
            // IndexOf counts from zero and GetPosAtText from one: "够了" is found at 8 and asked for
            // as 9 and 10. Taking just two places makes this right for words of two letters only.
            int at = text.Text.IndexOf(words, StringComparison.Ordinal) + 1;
            return (TranslateEffect.GetPosAtText(text.Layout, text.Text, at).X
                + TranslateEffect.GetPosAtText(text.Layout, text.Text, at + 1).X) / 2;
        }
    }

    [Fact]
    public void Coins_fly_from_one_object_to_another_and_tell_there_how_many_they_were()
    {
        var begin = new SceneObject("begin", canvas);
        var end = new SceneObject("end", canvas) { LocalPosition = new(300, 500, 0) };
        RewardScrollAdapter.Powerfly(begin, end, 12);
        stage.World.Advance(0.3);
        // Ten coins fly for an amount of 12, so the number of pictures is not the amount. Only the
        // text tells the real one.
        Assert.Equal(10, Coins().Count());
        stage.World.Advance(0.8);
        Assert.Empty(Coins());
        // The gain is a child of the start object but must appear a little below the end object,
        // hence the check against the end's world position.
        var gain = begin.GetBelow<Text>()!;
        Assert.Equal("+12", gain.Text);
        Assert.InRange(end.Position.Y - gain.Object.Position.Y, 0.5f, 1.3f);
        stage.World.Advance(1);
        Assert.Null(begin.GetBelow<flymoney>());

        // Looks at the scene anew on each call, so the same expression first finds ten coins and
        // later none.
        IEnumerable<Image> Coins() => begin.GetAllBelow<Image>(hidden: false);
    }

    [Theory]
    [InlineData("想吃小鱼干！", 0.4, 0.7)]
    [InlineData("今天的小鱼干特别好吃，谢谢你！明天也要来哦，我等你。", 1.9, 3.6)]
    public void A_saying_is_translated_line_by_line(string translation, double earliest, double latest)
    {
        var effect = MakeSaying(translation);
        int ends = 0;
        effect.NeedTranslate = true;
        effect.ForeignWords = "喵呜喵喵";
        effect.SetOnTranslateEnd(() => ends++);
        // The translation must not be over at the earliest time and must be over, exactly once, at
        // the latest. The longer saying needs a later window because it is written line by line.
        stage.World.Advance(earliest);
        Assert.Equal(0, ends);
        stage.World.Advance(latest - earliest);
        Assert.Equal(1, ends);
        var shown = effect.Object.GetAllBelow<Text>(hidden: false);
        // Only one text may still be visible, with the whole translation in it. Foreign words left
        // showing would add a second entry.
        Assert.Equal([translation], shown.Where(text => text.Object.Active).Select(text => text.Text));
    }

    [Fact]
    public void Toasts_stay_on_the_screen_and_leave_after_their_time()
    {
        ToastAnimTool2.ShowTip(canvas, "金币不足");
        // Repeats 11 letters 12 times, so 132 letters have to wrap to stay within the screen. The
        // 3 lets this toast live longer than the first, which takes the default time.
        ToastAnimTool2.ShowTip(canvas, string.Concat(Enumerable.Repeat("小鱼干和猫粮都不够了，", 12)), 3);
        // Copied to an array because the canvas loses its children as the toasts end, and the
        // destroyed ones are still asked about below.
        var toasts = canvas.Children.ToArray();
        stage.World.Advance(1);
        Assert.All(toasts, toast => Assert.InRange(toast.Find("Text")!.Rect!.Width, 200, World.Screen.X - 40));
        Assert.All(toasts, toast => Assert.InRange(toast.LocalPosition.Y, 270, 290));
        stage.World.Advance(1.3);
        // At 2.3 seconds the first toast is gone and the second still there. At 3.3 both have
        // left.
        Assert.Equal([true, false], toasts.Select(toast => toast.IsDestroyed));
        stage.World.Advance(1);
        Assert.Empty(canvas.Children);
    }

    [Fact]
    public void A_box_tells_four_of_its_rewards_above_itself()
    {
        var box = new SceneObject("box", canvas) { LocalPosition = new(500, 100, 0) };
        box.MakeRect();
        Gallery.Samples.MakePlayer();
        var rewards = new RewardViewData
        {
            list = [.. Enumerable.Range(1, 5).Select(i => new RewardViewInfo { type = GoodsBigType.Money, id = $"{i}", count = i * 1500 })]
        };
        ShowRewardTool.ShowTip(canvas, rewards, box);
        stage.World.Advance(1);
        var tip = canvas.Find("ShowRewardTip")!;
        Assert.Equal(["x1500", "x3000", "x4500", "x6000"], tip.GetAllBelow<Text>().Select(text => text.Text));
        Assert.All(tip.Find("UI")!.Children, item => Assert.NotNull(item.Need<Image>("img").Picture));
        var middle = stage.World.DrawOrder.CenterOnScreen(tip.Find("UI")!)!.Value;
        float width = tip.Find("UI")!.Rect!.Width;
        // The middle plus half the width is the right edge. The box stands far to the right, so
        // the tip has to keep that edge on the screen.
        Assert.InRange(middle.X + (width / 2), 0, World.Screen.X);
        Assert.InRange(middle.Y, 1160, 1300);
        stage.World.Advance(1.3);
        Assert.True(tip.IsDestroyed);
    }

    [Fact]
    public void A_day_is_written_with_a_picture_for_each_digit()
    {
        var row = new SceneObject("Day", new SceneObject("DayFrame", canvas));
        var day = new DayFrameUtil(canvas);
        day.SetDay(56);
        // The second day has more digits than the first and must replace it: digits left over from
        // 56 would show up in the joined string.
        day.SetDay(907);
        stage.World.Tick();
        // The last character of each picture's path is the digit it shows, so the paths read from
        // left to right spell the day.
        Assert.Equal("907", string.Concat(row.GetAllBelow<Image>().Select(digit => digit.Source[^1])));
        Assert.All(row.GetAllBelow<Image>(), digit => Assert.True(stage.World.Pictures.Find(digit.Source) != null));
    }

    [Fact]
    public void A_carried_toast_fades_in_and_out_and_takes_no_second_call_meanwhile()
    {
        var toast = new SceneObject("toast", canvas) { ActiveSelf = false };
        var ground = toast.Add<Image>();
        var words = new SceneObject("words", toast).Add<Text>();
        // The top byte is the alpha, 0x99 or 153 of 255. The fade must end at this value for the
        // ground and at 255 for the words, not at one common value.
        ground.Tint = new SkiaSharp.SKColor(0x99ffffff);
        var tool = new ToastAnimTool2();
        tool.Show(toast, 1);
        stage.World.Advance(0.1);
        Assert.InRange(ground.Tint.Alpha, 0, 0x30);
        stage.World.Advance(0.9);
        Assert.True(toast.Active);
        Assert.Equal(0x99, ground.Tint.Alpha);
        Assert.Equal(255, words.Tint.Alpha);
        // The tool is still busy with the first toast, so this call is dropped, not put off: the
        // other toast is still hidden when the first has faded out.
        tool.Show(new SceneObject("other", canvas) { ActiveSelf = false });
        stage.World.Advance(1.4);
        Assert.Equal(0, ground.Tint.Alpha);
        Assert.Equal(0, words.Tint.Alpha);
        Assert.False(canvas.Find("other")!.Active);
        // The toast now has an alpha of 0. Taking that as the aim of the new fade would leave it
        // invisible, so the full values must come back.
        tool.Show(toast, 1);
        stage.World.Advance(1);
        Assert.Equal(0x99, ground.Tint.Alpha);
        Assert.Equal(255, words.Tint.Alpha);
    }

    // Most dialogs make a new tool for each notice, and a player who taps on brings one notice after another.
    [Fact]
    public void A_notice_on_a_toast_that_is_up_already_is_seen_as_long_as_any_other()
    {
        var toast = new SceneObject("toast", canvas) { ActiveSelf = false };
        var ground = toast.Add<Image>();
        ground.Tint = new SkiaSharp.SKColor(0x99ffffff);
        new ToastAnimTool().Show(toast, 1);
        stage.World.Advance(0.1);
        // Comes from a new tool while the alpha is still on its way up. The half-faded value must
        // not become the new full one, or the ground would never reach 0x99 again.
        new ToastAnimTool().Show(toast, 1);
        stage.World.Advance(1);
        Assert.Equal(0x99, ground.Tint.Alpha);
        new ToastAnimTool().Show(toast, 1);
        // At 1.2 seconds after the third notice the toast is still fully visible, and 0.6 later it
        // is gone. The routines of earlier notices must not fade it out sooner.
        stage.World.Advance(1.2);
        Assert.Equal(0x99, ground.Tint.Alpha);
        stage.World.Advance(0.6);
        Assert.Equal(0, ground.Tint.Alpha);
        new ToastAnimTool().Show(toast, 1);
        stage.World.Advance(1);
        Assert.Equal(0x99, ground.Tint.Alpha);
    }

    private TranslateEffect MakeSaying(string translation)
    {
        var dialog = new SceneObject("dialog", canvas);
        dialog.MakeRect();
        // The panel stands under the dialog with its plain name before the effect is added, as the
        // effect is given no reference to it.
        stage.World.Templates.Make("Prefabs/Common/CatWordPanel", dialog).Name = "CatWordPanel";
        var effect = dialog.Add<TranslateEffect>();
        effect.TranslateWords = translation;
        return effect;
    }
}
