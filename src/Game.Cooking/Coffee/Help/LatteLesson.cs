using System.Numerics;
using Engine;
using Gloabal;

namespace CookingScene.Coffee;

/// <summary>
/// The guided first cappuccino. On the bench only the hand can be pressed; the latte art is a row of exercises: foam in the middle,
/// six stripes of chocolate, five pulls of the needle across them.
/// </summary>
public sealed class LatteLesson(cooking_zodizi game)
{
    private const GuideType Guide = GuideType.cooking_zodizi;
    private const int Cappuccino = 5;
    private const int Foam = 2;
    private const int FirstStripe = 3;
    private const int AfterStripes = 9;
    private const int FirstPull = 10;
    private const int Done = 15;

    private static readonly (int X, int Y)[] foamPoints =
        [(50, 50), (30, 50), (70, 50), (50, 30), (50, 70), (30, 30), (70, 70), (30, 70), (70, 30)];

    private static readonly Dictionary<int, (Vector2 From, Vector2 To)> strokes = new()
    {
        [3] = (new(5.52f, 2.54f), new(8.94f, 4.47f)), [4] = (new(4.86f, 0.71f), new(10.8f, 4.11f)),
        [5] = (new(5.06f, -0.9f), new(12.15f, 3.2f)), [6] = (new(5.87f, -2.32f), new(12.95f, 1.81f)),
        [7] = (new(7.31f, -3.29f), new(13.18f, 0.1f)), [8] = (new(9.17f, -3.86f), new(12.71f, -1.85f)),
        [10] = (new(10.65f, 3.96f), new(12.96f, -0.09f)), [11] = (new(12.28f, -1.83f), new(8.69f, 4.36f)),
        [12] = (new(6.9f, 3.92f), new(10.95f, -3.15f)), [13] = (new(9.23f, -3.45f), new(5.77f, 2.57f)),
        [14] = (new(5.3f, 0.48f), new(7.24f, -2.98f)),
    };

    private SceneObject? marks;

    /// <summary>What <see cref="IsArtTaught"/> was before the last stroke, which the player can undo.</summary>
    private bool wasArtTaught;

    /// <summary>Whether a guide has spoken in this run.</summary>
    public bool GuideOpen { get; private set; }

    /// <summary>Whether the player is led by the hand.</summary>
    public bool CompelHelp { get; private set; }

    /// <summary>The exercise; 1 outside of the lesson.</summary>
    public int guideStep { get; private set; } = 1;

    /// <summary>The stroke that the exercise asks for, in the world.</summary>
    public (Vector2 From, Vector2 To)? Stroke => strokes.TryGetValue(guideStep, out var stroke) ? stroke : null;

    /// <summary>
    /// Whether the art on the cup is the lesson's own, as far as it went. Whoever leaves the lesson then has done all as told, and isn't
    /// judged by strokes that were never asked for.
    /// </summary>
    internal bool IsArtTaught { get; private set; }

    private bool IsCappuccino => game is { CookingId: Cappuccino, cookingType: CookingType.FoodDevelop };

    /// <summary>Whether there is something light at a point of a sample, or five pixels beside it.</summary>
    public static bool GetColor(Texture screenShot, int x, int y) =>
        new[] { (0, 0), (5, 0), (-5, 0), (0, 5), (0, -5) }
            .Any(by => screenShot[x + by.Item1, y + by.Item2] is { Red: > 204, Green: > 204, Blue: > 204 });

    internal void Start()
    {
        startguide();
        CompelHelp = game.Steps.isguide = GuideOpen && IsCappuccino;
    }

    /// <summary>Calls for the next step of a guide that has led into the kitchen, or starts the lesson if it is due.</summary>
    internal void startguide()
    {
        var guide = GuideCommand.GetCurrentGuide();
        if (guide is not (Guide or GuideType.FoodMenu or GuideType.Sweet))
            guide = IsCappuccino ? GuideCommand.CheckGuide(Guide) : GuideType.None;

        if (guide == GuideType.None)
            return;

        GuideOpen = true;
        Facade.GetInstance().SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, guide);
    }

    /// <summary>An exercise is over: the guide has the word.</summary>
    internal void Proceed()
    {
        game.Help.Pause();
        game.Brush.PutAway();
        marks?.ActiveSelf = false;
        ShowButtonsOff(false);
        startguide();
    }

    /// <summary>The player has left the guide, and goes on alone.</summary>
    internal void Leave()
    {
        if (game.CookingStep == CoffeeStage.OnMat && game.Brush.Board != null)
            game.CookingStep = CoffeeStage.LatteArt;

        CompelHelp = false;
        guideStep = 1;

        // Strokes of the lesson don't tick the step, but the art on the cup counts.
        if (game.Brush.clickCount > 0)
            game.Steps.EditStep(RecipeProgress.LatteArt);

        marks?.ActiveSelf = false;
        ShowButtonsOff(false);
        game.Slot(CoffeeSlot.Reload).ActiveSelf = true;
        game.Help.Resume();
    }

    internal void TakeFoam()
    {
        game.Brush.SelectTool(LatteTool.Foam);
        game.CookingStep = CoffeeStage.OnMat;
    }

    internal void BeginFoam()
    {
        game.Brush.Size.Value = 3;
        marks = game.World.Templates.Make("animation/虚线十字", game.cloth);
        marks.Name = "虚线十字";
        Begin(Foam);
    }

    internal void BeginStripes()
    {
        game.Brush.SelectTool(LatteTool.Chocolate);
        Begin(FirstStripe);
    }

    internal void BeginCarving()
    {
        game.Brush.SelectTool(LatteTool.Needle);
        Begin(FirstPull);
    }

    internal void BeginStroke() => wasArtTaught = IsArtTaught;

    internal void UndoStroke() => IsArtTaught = wasArtTaught;

    internal void ClearArt() => IsArtTaught = false;

    /// <summary>Looks at the stroke that has just ended.</summary>
    internal void Check()
    {
        if (game.Brush.Toolid == LatteTool.None)
            return;

        if (guideStep == Foam)
            BiDuiLaHua();
        else if (Stroke != null)
            BiDuiLaHua2();
    }

    private void Begin(int step)
    {
        game.CookingStep = CoffeeStage.LatteArt;
        game.Brush.AllDistance = 0;
        marks?.ActiveSelf = true;
        ShowButtonsOff(true);
        Show(step);
        game.Help.Resume();
    }

    /// <summary>During an exercise the guide lets the player touch only the cup, and the buttons are to look so.</summary>
    private void ShowButtonsOff(bool areOff) =>
        game.Slot(CoffeeSlot.LattePanel).GetAllBelow<Button>().ForEach(button => button.LooksOff = areOff);

    private void Show(int step)
    {
        guideStep = step;
        foreach (var mark in marks?.Children ?? [])
            mark.ActiveSelf = mark.Name == $"{step - Foam}";
    }

    /// <summary>Ends the exercise of the foam.</summary>
    private void BiDuiLaHua()
    {
        if (!IsFoamSpread())
            return;

        IsArtTaught = true;
        Show(FirstStripe);
        Proceed();
    }

    /// <summary>The foam has to cover nine points around the middle.</summary>
    private bool IsFoamSpread()
    {
        using var sample = game.Brush.Board.Sample();
        var bare = foamPoints.Index().Where(point => !GetColor(sample, point.Item.X, point.Item.Y)).ToList();
        bare.ForEach(point => Log.Debug($"{point.Index}点 不符合"));
        return bare.Count == 0;
    }

    /// <summary>Ends an exercise of stripes or pulls. Any stroke counts that is more than a tap.</summary>
    private void BiDuiLaHua2()
    {
        if (game.Brush.AllDistance <= 1)
            return;

        game.Brush.AllDistance = 0;
        Show(guideStep + 1 == AfterStripes ? FirstPull : guideStep + 1);
        if (guideStep == Done)
            game.Steps.EditStep(RecipeProgress.LatteArt);
        if (guideStep is FirstPull or Done)
            Proceed();
    }
}
