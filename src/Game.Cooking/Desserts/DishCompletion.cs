using System.Collections;
using System.Numerics;
using Engine;
using QVFW;

namespace CookingScene;

/// <summary>What the done button sets off: the judging, the photo, and then the result board, or the packing of an order.</summary>
internal sealed class DishCompletion(DessertKitchen kitchen)
{
    private const int HurriedSeconds = 40;

    /// <summary>Seconds for which a message is shown.</summary>
    private const float TimeToRead = 2.4f;

    // Seconds from the done button on.
    private const float StageDelay = 1.3f;
    private const float BoardDelay = 3;
    private const float ButtonDelay = 3.5f;
    private const float TimeToAdmire = 5.5f;

    private const float StageFade = 0.5f;

    /// <summary>Seconds from the beginning of the packing until the lid lies on the box.</summary>
    private const float LidDelay = 1.1f;

    /// <summary>Why the dish has failed.</summary>
    private string fault = "";

    private CookingType Kind => kitchen.cookingType;

    /// <summary>The amounts and decorations of the dish, written as a recipe has them.</summary>
    private string RecipeText => $"{DishJudge.WriteAmounts(kitchen.volume)}  === {FaceLayout.Write(kitchen.Looks.Faces)}";

    public void Run()
    {
        kitchen.Measure();
        Log($"{RecipeText} {kitchen.Looks.Compare()}");
        if (Kind == CookingType.FoodDevelop && !kitchen.Looks.AreGood)
        {
            Refuse();
            return;
        }

        if (Kind == CookingType.Test && kitchen.Setup.TestRunOnlySaves)
        {
            TakePhoto();
            kitchen.Say("保存成功");
            return;
        }

        kitchen.Help.End();
        kitchen.TouchOff = kitchen.IsJudged = true;

        // The exit would throw a won dish away; the result has buttons of its own.
        kitchen.Ui(DessertUi.InPlay).ActiveSelf = kitchen.Ui(DessertUi.Exit).ActiveSelf = false;
        ping();
        if (kitchen.win)
            CookingRun.WriteProgress(save => kitchen.Setup.Wins(save)++);

        // Nothing shows a photo of a dish that was developed.
        if (Kind != CookingType.FoodDevelop)
            TakePhoto();

        kitchen.Steps.EditStep("完成");
        ClearStage();

        if (Kind == CookingType.Delivery)
            kitchen.Run(DaBao());
        else
            ShowResult();
    }

    /// <summary>Whoever develops a dish has to mend its decoration before it is judged.</summary>
    private void Refuse()
    {
        kitchen.Say("装饰不太像呀，修改一下吧");
        kitchen.Help.ShowDecoration();
        kitchen.After(TimeToRead, ExplainRefusal);
    }

    private void ExplainRefusal()
    {
        if (!kitchen.IsJudged && kitchen.Looks.FindFlaw() is { } flaw)
            kitchen.Say(flaw.Advice);
    }

    private void Log(string line) => QVFW.Log.ShowDebugLog(line, DebugLevel.Info, GetType());

    /// <summary>Judges the dish.</summary>
    private void ping()
    {
        if (Kind == CookingType.Challenge)
        {
            // An entry has no recipe. It is only marked when it was made in a hurry.
            kitchen.win = true;
            bool isHurried = KVX.Rule.Time.current - kitchen.startTime < HurriedSeconds;
            CookingRun.Judge(isWon: true, run => run.isShit = isHurried ? 1 : 0);
            return;
        }

        var verdict = kitchen.Grade(kitchen.Looks.Score);
        Log("===========================================判分结果=================================================");
        Log(verdict.Details);
        Log($"===================================    最终得分{verdict.CookingScore}      ===================================");
        kitchen.win = verdict.win;
        fault = verdict.ErrText;

        // An order is delivered whatever its grade; the customer's comment says what was wrong.
        CookingRun.Judge(isWon: verdict.win || Kind == CookingType.Delivery, run =>
        {
            run.score = verdict.CookingScore;
            run.comment = verdict.Comment;
        });
        if (Kind == CookingType.Delivery)
            PackingWords.Say(kitchen.Ui(DessertUi.MessageBox).Get<msgbox>()!, verdict.CookingScore);
    }

    private void TakePhoto()
    {
        var capture = kitchen.Capture;
        capture.ImgName = Kind == CookingType.Challenge ? "img" : $"{kitchen.CookingId}";
        capture.str = RecipeText;
        capture.CameraCapture((int)Kind, -1);
    }

    private void ClearStage()
    {
        kitchen.Decoration.Controls.ShowSlidebar(null);
        kitchen.Ui(DessertUi.Share).LocalScale = Vector3.One;
        kitchen.Decoration.Object.GlideY(-12, 0.5f);
        kitchen.cloth.GlideY(-0.7f, 0.3f).After(0.3f);
    }

    /// <summary>Packs an order.</summary>
    private IEnumerator DaBao()
    {
        kitchen.Ui(DessertUi.Share).ActiveSelf = false;
        SetStage(StageFade);
        yield return Wait.Seconds(0.8f);
        kitchen.StepListObj.ActiveSelf = false;
        kitchen.Table.Plate?.Parent = kitchen.cloth;
        kitchen.Table.Plate?.GlideX(5, 0.3f);
        kitchen.OnPacked();
        kitchen.Packing.Play();
        kitchen.PlayAudio("Paper_Up", 0.2f);
        kitchen.PlayAudio("Push_Down", 0.85f);
        kitchen.PlayAudio("Purchase_Finish", 1.7f);
        kitchen.After(LidDelay, HideInBox);
        yield return Wait.Seconds(2.5f);
        CookingRun.Win();
    }

    /// <summary>Antlers and sticks are longer than the box is high.</summary>
    private void HideInBox()
    {
        foreach (var part in kitchen.Dish.Children.Where(part => part != kitchen.Packing.Object))
            part.ActiveSelf = false;
    }

    private void ShowResult()
    {
        kitchen.Ui(DessertUi.Curtain).Get<Curtain>()!.Play(0.5f);
        kitchen.After(StageDelay, () =>
        {
            SetStage(0);

            // The corner is free by now.
            kitchen.Ui(DessertUi.Share).Rect!.Offset = kitchen.Ui(DessertUi.Exit).Rect!.Offset;
        });
        if (kitchen.Setup.HasResultSound)
            kitchen.PlayAudio(kitchen.win ? "Win" : "Lose", BoardDelay);

        var board = kitchen.cloth.Need("牌子");
        var sign = board.Need(kitchen.win ? "研制成功" : "研制失败");
        sign.ActiveSelf = true;
        sign.Need<WorldText>("t1").Text = CookingGame.TitleOf(Kind, kitchen.win);
        board.GlideX(0, 0.3f).After(BoardDelay);
        if (kitchen.win)
            Celebrate();
        else
            ExplainFailure(sign.Need<WorldText>("t2"));
    }

    /// <summary>Shows the dish before rays of light, on a table that fills the screen where the decorations lay.</summary>
    private void SetStage(float seconds)
    {
        var stage = kitchen.World.Find("room/stage")!;
        if (!kitchen.win && Kind != CookingType.Delivery)
            stage.Get<Sprite>()!.Source = CookingGame.SadStage;

        stage.ActiveSelf = true;
        stage.FadeTo(1, seconds).From(0);
        kitchen.camera_main.Object.GlideY(stage.Position.Y, seconds);
    }

    private void Celebrate()
    {
        kitchen.After(BoardDelay, kitchen.cloth.Need<Particles>("胜利粒子").Play);
        kitchen.After(BoardDelay, () => kitchen.Dish.PunchScale(new Vector3(0.08f, 0.08f, 0), 0.7f, 3));
        if (Kind == CookingType.FoodDevelop)
            kitchen.Run(WonRun.popclose(kitchen, TimeToAdmire));

        var guildButton = kitchen.Setup.OffersGuildShare ? kitchen.Ui(DessertUi.Guild) : null;
        kitchen.After(ButtonDelay, () => WonRun.ShowGoBack(kitchen.goback, guildButton));
    }

    private void ExplainFailure(WorldText reason)
    {
        reason.Text = fault;
        kitchen.After(ButtonDelay, () => kitchen.ShowWish(kitchen.IsBurnt));
        kitchen.After(ButtonDelay, () => kitchen.Ui(DessertUi.Leave).PopIn().Ease(Ease.OutBack));
        kitchen.After(ButtonDelay, () => kitchen.Ui(DessertUi.CookAgain).PopIn().Ease(Ease.OutBack));
    }
}
