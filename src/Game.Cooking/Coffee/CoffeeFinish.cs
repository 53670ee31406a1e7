using System.Collections;
using System.Numerics;
using Engine;
using QVFW;

namespace CookingScene.Coffee;

/// <summary>
/// Ends a run: judges the drink, takes its photo, and then packs it for a customer or reveals it behind a curtain. Latte art ends with its
/// finish button, any other drink as soon as it is served. Who develops a drink has to mend art that is unlike its pattern. In all other
/// runs it is judged as it is. The lesson and a contest have no pattern.
/// </summary>
public sealed partial class CoffeeFinish(cooking_zodizi game)
{
    private const int FewestStrokes = 3;

    /// <summary>Seconds from the end of the work to the dialog of a new dish.</summary>
    private const float TimeToAdmire = 2.2f;

    /// <summary>Seconds that the curtain stays closed, and that it takes to open.</summary>
    private const float CurtainTime = 2, OpeningTime = 0.7f;

    /// <summary>Seconds in which the lid falls onto a paper cup, at the beginning of the packing.</summary>
    private const float LidTime = 0.45f;

    /// <summary>The latte art as it was measured last, with what to do better.</summary>
    private LatteShape art = new(1, "");

    /// <summary>The verdict, once the drink is finished.</summary>
    public CoffeeGrade? Grade { get; private set; }

    private CookingType Kind => game.cookingType;

    /// <summary>The finish button of the latte art.</summary>
    public void complete()
    {
        if (game.TouchOff)
            return;

        // Whoever has left the lesson early may still have its art on the cup.
        bool isLed = game.Lesson.CompelHelp;
        bool isTaught = isLed || game.Lesson.IsArtTaught;
        if (isLed && game.Steps.GetStep() != RecipeProgress.Finish)
        {
            game.Say("拉花还没有完成呀");
            return;
        }

        if (!isTaught && Kind == CookingType.FoodDevelop && SavePng() < CoffeeGrade.Alike)
        {
            game.Say("拉花不太像呀，再修改一下吧");
            ShowAdvice();
            return;
        }

        evaluate(hasPattern: !isTaught && Kind != CookingType.Challenge);
        game.Run(end(game.Views.Zoom_Scene4()));
    }

    /// <summary>Finishes a drink that gets no latte art.</summary>
    internal void WithoutArt()
    {
        evaluate(hasPattern: false);
        game.Run(end(null));
    }

    /// <summary>Compares the latte art with its pattern: by its colours and by its shape, of which the worse one counts.</summary>
    private void MeasureArt()
    {
        var sample = game.Brush.Board.Sample();

        // For developers, who look at what was judged.
        if (Kind == CookingType.Test)
            Cooking_capture.TryWrite($"截图输出/{Cooking_capture.FileTime}.png", sample.ToPng());

        float colours = game.Object.GetOrAdd<SimilarPicture>().getSimilarityBypHash(Pattern, sample);
        var shape = LattePatterns.Find(Pattern) is { } pattern ? LatteShape.Compare(pattern, sample) : new LatteShape(colours, "");
        art = shape with { Likeness = MathF.Min(colours, shape.Likeness) };
        game.Slot(CoffeeSlot.Similarity).Get<Text>()!.Text = $"{art.Likeness}";
    }

    /// <summary>The product whose latte art is asked for. An order that has no pattern of its own takes its parent's.</summary>
    internal int Pattern =>
        Kind == CookingType.Challenge ? 0
        : LattePatterns.Find(game.CookingId) != null ? game.CookingId
        : game.parentId;

    /// <summary>For developers: compares the latte art now, and shows how like its pattern it is.</summary>
    public float SavePng()
    {
        MeasureArt();
        return art.Likeness;
    }

    /// <summary>Writes the advice above the tools, where the hint about the brush stood.</summary>
    private void ShowAdvice()
    {
        var hint = game.Slot(CoffeeSlot.BrushHint);
        hint.ActiveSelf = true;
        hint.Get<Text>()!.Text = art.Advice;
        hint.PunchScale(new Vector3(0.12f), 0.5f);
    }

    /// <summary>What was said of a drawing doesn't hold any more once it changes.</summary>
    internal void HideAdvice()
    {
        if (art.Advice.Length > 0)
            game.Slot(CoffeeSlot.BrushHint).ActiveSelf = false;
    }

    /// <param name="hasPattern">Whether there is latte art that can be compared.</param>
    private void evaluate(bool hasPattern)
    {
        game.Steps.EditStep(RecipeProgress.Finish);
        int steps = game.Steps.GetScore($"{game.CupObj.cupid}", all: true);

        // A spoilt drink has failed whatever its art. An order gets its marks for both.
        bool isArtJudged = hasPattern && (steps == RecipeProgress.Perfect || Kind == CookingType.Delivery);
        if (isArtJudged)
            MeasureArt();

        var grade = CoffeeGrade.Of(steps, isArtJudged ? art.Likeness : 1);
        Grade = grade;
        game.IsJudged = true;
        game.win = grade.Passed || game.Lesson.CompelHelp;

        // An order is delivered whatever its grade; the customer's comment says what was wrong.
        bool isDone = game.win || Kind == CookingType.Delivery;
        CookingRun.Judge(isDone, run =>
        {
            run.score = grade.score;
            run.comment = grade.Comment;
            if (Kind == CookingType.Challenge)
                run.isShit = game.Brush.clickCount < FewestStrokes ? 1 : 0; // made with hardly any work
        });
        if (isDone)
            CookingRun.WriteProgress(Count);

        // Nobody looks at a photo of a new dish.
        if (Kind != CookingType.FoodDevelop)
            TakePhoto();
    }

    private void Count(CookingSaveData progress)
    {
        progress.zodiziCount++;
        progress.Wok |= Kind == CookingType.Delivery; // has made an order
        progress.Sok |= Kind == CookingType.Challenge; // has made an entry for the contest
    }

    /// <summary>Takes the photo that belongs to the verdict, with the cup as small as it will stand on its stage.</summary>
    private void TakePhoto()
    {
        var cup = game.CupObj.Object;
        var size = cup.LocalScale;
        if (Kind != CookingType.Delivery)
            cup.LocalScale *= CoffeeCamera.StagedCup;

        Photograph((int)Kind);
        cup.LocalScale = size;
    }

    /// <summary>The cup is tipped back for its photo, and forth again within the tick.</summary>
    private void Photograph(int kind)
    {
        var photographer = game.CupTouchObj.Need<Cooking_capture>("Camera截图");
        var tipping = game.CupObj.Tipping;
        float time = tipping.Time;
        float size = photographer.Pcamera.Size;
        tipping.Time = 0;
        photographer.ImgName = kind == (int)CookingType.Challenge ? "img" : $"{game.CookingId}";
        photographer.CameraCapture(kind, size * game.CupTouchObj.LocalScale.X);
        tipping.Time = time;
        photographer.Pcamera.Size = size;
    }

    /// <param name="zoom">Leads the camera away from the latte art first.</param>
    private IEnumerator end(IEnumerator? zoom)
    {
        game.Help.Pause();
        game.Slot(CoffeeSlot.Exit).ActiveSelf = game.Slot(CoffeeSlot.Reload).ActiveSelf = false;
        if (zoom != null)
            yield return zoom;

        yield return Kind == CookingType.Delivery ? Pack() : Reveal();
    }

    private IEnumerator Pack()
    {
        game.Slot(CoffeeSlot.Share).ActiveSelf = game.StepListObj.ActiveSelf = false;
        game.Views.PresentPacking();
        var packing = game.CupObj.Packing;
        packing.Play();

        // A lid doesn't go over cream.
        if (game.Contents.HasCream)
            packing.Time = LidTime;
        else
            game.CupObj.Part<Sprite>("杯子7盖子").IsOn = true;

        Cheer();
        PackingWords.Say(game.Slot(CoffeeSlot.Message).Get<msgbox>()!, Grade!.score);
        game.Play("Win");
        yield return Wait.Seconds(2.5f);
        CookingRun.Win();
    }

    private IEnumerator Reveal()
    {
        game.Slot(CoffeeSlot.Curtain).Get<Curtain>()!.Play(0);

        // After the lesson the guide speaks first, and then shows the new dish.
        bool isLed = game.Lesson.CompelHelp;
        if (game.win && Kind == CookingType.FoodDevelop && !isLed)
            game.Run(WonRun.popclose(game, TimeToAdmire));

        yield return Wait.Seconds(CurtainTime);
        game.Play(game.win ? "Win" : "Lose");
        game.Views.Present();

        // The corner is free by now, and the sign hangs where the button was.
        game.Slot(CoffeeSlot.Share).Rect!.Offset = game.Slot(CoffeeSlot.Exit).Rect!.Offset;
        ShowSign();
        yield return Wait.Seconds(OpeningTime);

        if (game.win)
        {
            Cheer();
            WonRun.ShowGoBack(game.goback, game.Slot(CoffeeSlot.Guild));
        }
        else
        {
            game.ShowWish(isHopeless: Grade!.errtext == CoffeeGrade.WrongCup);
            game.Slot(CoffeeSlot.Quit).PopIn();
            game.Slot(CoffeeSlot.Retry).PopIn();
        }

        if (!isLed)
            yield break;

        yield return Wait.Seconds(1);
        game.Lesson.startguide();
    }

    private void ShowSign()
    {
        var sign = game.CupTouchObj.Need("牌子");
        sign.Need(game.win ? "研制成功" : "研制失败").ActiveSelf = true;
        sign.Need<WorldText>("研制失败/t2").Text = Grade!.errtext;

        // A second espresso counts as a step of the recipe. So the advice would only name what found no room in the cup any more.
        sign.Need<WorldText>("研制失败/advice").Text = Grade.errtext switch
        {
            CoffeeGrade.UnlikeArt => art.Advice,
            CoffeeGrade.WrongCup => "图上是另一种杯子",
            _ when game.Contents.HasExtraEspresso && game.Steps.GetStep() is "纯净水" or "牛奶" or RecipeProgress.LatteArt => "多放了浓缩咖啡",
            _ => game.Steps.Advice,
        };
        sign.Need<WorldText>(game.win ? "研制成功/t1" : "研制失败/title").Text = CookingGame.TitleOf(Kind, game.win);

        sign.GlideX(0, 0.3f).After(0.7f);
    }

    private void Cheer() => game.CupTouchObj.Need<Particles>("胜利粒子").Play();

    internal void OfferSharing()
    {
        var button = game.Slot(CoffeeSlot.Share);
        if (ChannelIF.ChannelCommon.IsOwn(SysConfig.SysChannel) && !button.ActiveSelf && !game.Lesson.CompelHelp)
            button.PopIn();
    }

    internal void shareIE()
    {
        if (game.Views.zooming)
            return;

        Photograph(Cooking_capture.ShareKind);
        game.Run(game.scanActive(game.Slot(CoffeeSlot.SharePanel)));
    }
}
