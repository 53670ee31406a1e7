using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using static GameTypeEnum;

/// <summary>
/// The sign beside the board, which shows how many steps the visitor still waits and what the last of them cost. It only displays.
/// </summary>
public sealed partial class StepBrandController : Component
{
    private const float Size = 0.85f, FullBar = 6.3f, MarkWay = 0.88f, TrailDepth = -2;

    // The guests sit beside the sign and the screen ends right behind it, so a warning mustn't let it grow or turn far.
    private const float WarningSize = 1.1f, WarningTurn = 5;

    private const float RiseSize = 0.75f;
    private const int MostFloating = 99, MostPasses = 100;

    private static readonly Vector3 entryFrom = new(0.3f, 0.6f, 0), floatFrom = new(0, -0.48f, -2), countFrom = new(0.6f, 0.6f, 1);
    private static readonly Vector2 costPlace = new(0.2f, -0.86f);

    private Vector3 place;

    /// <summary>How many steps fill the bar.</summary>
    private int fullSteps = 18;

    /// <summary>How many of them are the last steps, in which the cost rises.</summary>
    private int lastSteps = 3;

    /// <summary>Counts added steps one by one.</summary>
    private Routine? counting;

    /// <summary>Added steps that the sign has not counted yet.</summary>
    private int coming;
    private int shownCost;
    private int cost;

    private static GameController Level => GameController.Instance;

    /// <summary>The sign. Its child "StepBrandy" blinks when few steps are left.</summary>
    public SceneObject? BrandObject { get; set; }

    /// <summary>The trail that flies from an item to the sign.</summary>
    public SceneObject trail { get; set; } = null!;

    public WorldText costtext1 { get; set; } = null!;

    public WorldText costtext2 { get; set; } = null!;

    /// <summary>The bar of the steps that are left.</summary>
    public SceneObject progress1 { get; set; } = null!;

    /// <summary>The bar of the last steps, in which the cost rises.</summary>
    public SceneObject progress2 { get; set; } = null!;

    /// <summary>Marks where the last steps begin on the bar.</summary>
    public SceneObject pointer1 { get; set; } = null!;

    /// <summary>Says what the next of the last steps costs, in its text "words". Shown from the step on that costs more.</summary>
    public SceneObject lateSteps { get; set; } = null!;

    /// <summary>Shows by how much the cost has risen.</summary>
    public NumberTextScript flyText { get; set; } = null!;

    /// <summary>The number of steps that is shown.</summary>
    [NotASetting]
    public int Steps { get; private set; } = -1;

    private static bool HasNoCost => Level.GetGameType() is GameAdvancedLevel or GameMatchLevel;

    /// <summary>Whether the cost is taken from what the level earns.</summary>
    private static bool CostsIncome => Level.GetGameType() is NormalLevel or HelpLevel;

    private NumberTextScript Number => Object.Need<NumberTextScript>("Brand/NumberText1");

    protected override void Created()
    {
        if (BrandObject != null)
        {
            place = BrandObject.Position;
            BrandObject.ActiveSelf = false;
        }

        Object.LocalScale = new Vector3(Size);
        GameUtility.SetAllChildLayer(Object, "Layer2");
    }

    /// <param name="StartStep">How many steps fill the bar.</param>
    /// <param name="TipStep">The number of steps left from which on the cost rises.</param>
    public void SetStartStep(int StartStep, int TipStep)
    {
        fullSteps = Math.Max(StartStep, 1);
        lastSteps = HasNoCost ? 0 : TipStep;
        SetBar(progress1, FullBar);
        SetBar(progress2, LastStepsBar);
        pointer1.LocalPosition = new Vector3((float)lastSteps / fullSteps * MarkWay - MarkWay / 2, 0, -0.1f);
    }

    private float LastStepsBar => (float)lastSteps / fullSteps * FullBar;

    private static void SetBar(SceneObject bar, float length) => bar.LocalScale = new Vector3(length, 1, 1);

    /// <summary>Shows the sign for a new visitor.</summary>
    public void InitStep(int step)
    {
        if (Steps >= 0 && BrandObject is { ActiveSelf: true })
            LetNumberGo();

        Steps = step;
        ShowPanel(true);
        SetNumber(step);
    }

    // Visitors bring steps of their own. If 6 merely became 7, it would look as if those of the last one were still there.
    private void LetNumberGo()
    {
        var old = Number.Object.Clone(Object);
        old.Position = Number.Object.Position with { Z = floatFrom.Z };
        old.MoveYTo(1.3f, 0.9f).Relative().Ease(Ease.OutQuad);
        old.FadeTo(0, 0.5f).After(0.4f).Then(old.Destroy);
    }

    public void ShowPanel(bool isShow)
    {
        BrandObject?.ActiveSelf = isShow;
        if (isShow)
            FlyIn();
    }

    private void FlyIn()
    {
        if (BrandObject is not { } sign)
            return;

        sign.StopTweens();
        sign.LocalScale = Vector3.One;
        sign.LocalPosition = Vector3.Zero;
        sign.LocalAngles = Vector3.Zero;
        sign.Position = place + entryFrom;
        sign.FadeTo(1, 0.5f).From(0).Ease(Ease.OutBack);
        sign.SlideTo(new Vector2(place.X, place.Y), 0.5f).Ease(Ease.OutBack);
    }

    public void UpdateStep(int step) => SetNumber(step);

    private void SetNumber(int number)
    {
        counting?.Stop();
        counting = null;
        coming = 0;
        trail.ActiveSelf = false;
        if (number < 0)
            return;

        Steps = number;
        SetProgress(number);
        Pop(number);
        if (number <= lastSteps && BrandObject is { } sign)
            Warn(sign, number);
    }

    private void SetProgress(int number)
    {
        float left = Math.Min((float)number / fullSteps, 1) * FullBar;
        SetBar(progress1, left);
        SetBar(progress2, number < lastSteps ? left : LastStepsBar);
        lateSteps.ActiveSelf = CostsIncome && number > 0 && number <= lastSteps;
        lateSteps.Need<WorldText>("words").Text = $"下一步成本+{VisitorsController.Instance.NextStepCost}";
    }

    private void Pop(int number)
    {
        var shown = Number;
        shown.Object.StopTweens();
        shown.SetNunber(number, plus: false);
        shown.Object.LocalScale = countFrom;
        shown.Object.ScaleTo(new Vector3(1.4f, 1.4f, 1), 0.07f);
        shown.Object.ScaleTo(new Vector3(1.2f, 1.2f, 1), 0.05f).After(0.07f);
    }

    /// <summary>Lets the sign jump and shake.</summary>
    private void Warn(SceneObject sign, int number)
    {
        if (number is >= 1 and <= 4)
            AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Visitor_StepLackSound);

        sign.StopTweens();
        sign.FadeTo(1, 0.001f);
        sign.ScaleTo(new Vector3(WarningSize, WarningSize, 1), 0.2f).Ease(Ease.InOutSine);
        sign.SlideTo(new Vector2(place.X, place.Y + 0.1f), 0.2f).Ease(Ease.InOutSine);
        sign.ScaleTo(Vector3.One, 0.2f).Ease(Ease.InOutSine).After(0.6f);
        sign.SlideTo(new Vector2(place.X, place.Y), 0.2f).Ease(Ease.InOutSine).After(0.6f);

        if (sign.Find("StepBrandy") is { } mark)
        {
            mark.FadeTo(0, 0.2f);
            mark.FadeTo(1, 0.2f).After(0.6f);
        }

        Turn(WarningTurn, 0.2f, 0);
        for (int i = 0; i < 4; i++)
            Turn(i % 2 == 0 ? -WarningTurn : WarningTurn, 0.1f, 0.2f + i * 0.1f);

        Turn(0, 0.1f, 0.61f);

        void Turn(float to, float time, float delay) => sign.TurnTo(new Vector3(0, 0, to), time).After(delay);
    }

    /// <summary>
    /// Shows what further steps cost. When the cost rises a little, the difference is shown and the number is counted up to the new cost.
    /// </summary>
    public void SetCost(int number)
    {
        if (HasNoCost)
            number = 0;

        // Of quick steps each shows its own cost, though the number still counts up to the last one.
        if (shownCost != 0 && number - cost is >= 1 and <= MostFloating)
            FloatUp(number - cost);
        else
            ShowCost(number);

        cost = number;
        Run(addQuality());
    }

    private void ShowCost(int number)
    {
        shownCost = number;
        costtext1.Text = costtext2.Text = number.ToString(CultureInfo.InvariantCulture);
    }

    // The rise pops up on the sign, and then goes into the cost.
    private void FloatUp(int rise)
    {
        flyText.SetNunber(rise, plus: true);
        var number = flyText.Object;
        number.StopTweens();
        number.LocalPosition = floatFrom;
        number.LocalScale = new Vector3(0, 0, 1);
        number.FadeTo(1, 0.01f);
        number.ScaleTo(RiseSize, 0.5f).Ease(Ease.OutBack).After(0.8f);
        number.SlideLocalTo(costPlace, 0.3f).Ease(Ease.InQuad).After(1.5f);
        number.ScaleTo(new Vector3(0, 0, 1), 0.3f).Ease(Ease.InQuad).After(1.5f);
    }

    // Counts the number up to the new cost. Several of these may run at once; all end when the cost is reached.
    private IEnumerator addQuality()
    {
        yield return Wait.Seconds(1.7f);
        for (int i = 0; i < MostPasses && shownCost < cost; i++)
        {
            ShowCost(shownCost + 1);
            yield return Wait.Seconds(0.01f);
        }
    }

    /// <param name="UIPosition">The start of the trail. From the origin, no trail flies.</param>
    public void AddStep(int step, Vector3 UIPosition)
    {
        float delay = 0;
        if (UIPosition != Vector3.Zero)
        {
            var from = UIPosition with { Z = TrailDepth };
            var way = Object.Position - UIPosition;
            trail.ActiveSelf = true;
            trail.Position = from;
            Vector3[] stops = [from + new Vector3(way.X * 0.6f, way.Y * 0.8f, 0), from + way with { Z = 0 }];
            trail.MoveAlong([.. stops.Select(stop => trail.Parent!.ToLocal(stop))], 0.5f, curved: true).Ease(Ease.OutQuad);
            delay = 0.35f;
        }

        coming += step;
        counting?.Stop();
        counting = Run(AddStep_AC(delay));
    }

    private IEnumerator AddStep_AC(float delay)
    {
        yield return Wait.Seconds(delay);
        Object.Find("blast")?.Get<Particles>()?.Play();
        Object.ScaleTo(new Vector3(0.7f, 0.7f, Size), 0.04f);
        Object.ScaleTo(new Vector3(Size), 0.03f).After(0.04f);
        BrandObject?.TurnTo(new Vector3(0, 0, -10), 0.1f);
        BrandObject?.TurnTo(Vector3.Zero, 0.1f).After(0.1f);
        yield return Wait.Seconds(0.07f);

        while (coming > 0)
        {
            coming--;
            Steps++;
            Pop(Steps);
            SetProgress(Steps);
            yield return Wait.Seconds(0.2f);
        }

        trail.ActiveSelf = false;
    }

    /// <summary>For developers: adds steps, to see the animation.</summary>
    public void test() => AddStep(5, new Vector3(-3.5f, -7.5f, 0));
}
