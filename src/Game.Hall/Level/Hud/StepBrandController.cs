using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using static GameTypeEnum;

/// <summary>
/// The sign beside the board, which shows how many steps the visitor still waits and what further ones cost. It only displays.
/// </summary>
public sealed class StepBrandController : Component
{
    private const float Size = 0.85f, FullBar = 6.3f, MarkWay = 0.88f, TrailDepth = -2;
    private const int MostFloating = 99, MostPasses = 100;

    private static readonly Vector3 EntryFrom = new(0.3f, 0.6f, 0), FloatFrom = new(1.22f, -0.7f, -2), CountFrom = new(0.6f, 0.6f, 1);

    private Routine? routine;

    /// <summary>Added steps that the sign has not counted yet.</summary>
    private int coming;
    private int stepnumber = -1, Step_Start = 18, Step_Tip = 3, Cost, NewCost;
    private Vector3 Startpx;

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

    /// <summary>Says what each of the last steps costs. Shown from the step on that costs more.</summary>
    public SceneObject lateSteps { get; set; } = null!;

    /// <summary>Shows by how much the cost has risen.</summary>
    public NumberTextScript flyText { get; set; } = null!;

    /// <summary>The number of steps that is shown.</summary>
    public int Steps => stepnumber;

    private static bool HasNoCost => Level.GetGameType() is GameAdvancedLevel or GameMatchLevel;

    /// <summary>Whether the cost is taken from what the level earns.</summary>
    private static bool CostsIncome => Level.GetGameType() is NormalLevel or HelpLevel;

    private NumberTextScript Number => Object.Need<NumberTextScript>("Brand/NumberText1");

    /// <summary>Shows the sign for a new visitor.</summary>
    public void InitStep(int step)
    {
        stepnumber = step;
        ShowPanel(true);
        SetNumber(step);
    }

    public void UpdateStep(int step) => SetNumber(step);

    [PublicAPI]
    public void UnInitStep() => ShowPanel(false);

    public void ShowPanel(bool isShow)
    {
        BrandObject?.ActiveSelf = isShow;
        if (isShow)
            show();
    }

    /// <param name="StartStep">How many steps fill the bar.</param>
    /// <param name="TipStep">The number of steps left from which on the cost rises.</param>
    public void SetStartStep(int StartStep, int TipStep)
    {
        Step_Start = Math.Max(StartStep, 1);
        Step_Tip = HasNoCost ? 0 : TipStep;
        SetBar(progress1, FullBar);
        SetBar(progress2, TipBar);
        pointer1.LocalPosition = new Vector3((float)Step_Tip / Step_Start * MarkWay - MarkWay / 2, 0, -0.1f);
    }

    /// <summary>
    /// Shows what further steps cost. When the cost rises a little, the difference floats up and the number is counted up to the new cost.
    /// </summary>
    public void SetCost(int number)
    {
        if (HasNoCost)
            number = 0;

        if (Cost != 0 && number - Cost is >= 1 and <= MostFloating)
            Float(number - Cost);
        else
            ShowCost(number);

        NewCost = number;
        Run(addQuality());
    }

    /// <param name="UIPosition">The start of the trail. From the origin, no trail flies.</param>
    public void AddStep(int step, Vector3 UIPosition)
    {
        float delay = 0;
        if (UIPosition != Vector3.Zero)
        {
            Vector3 from = UIPosition with { Z = TrailDepth };
            Vector3 way = Object.Position - UIPosition;
            trail.ActiveSelf = true;
            trail.Position = from;
            Vector3[] stops = [from + new Vector3(way.X * 0.6f, way.Y * 0.8f, 0), from + way with { Z = 0 }];
            trail.MoveAlong([.. stops.Select(stop => trail.Parent!.ToLocal(stop))], 0.5f, curved: true).Ease(Ease.OutQuad);
            delay = 0.35f;
        }

        coming += step;
        routine?.Stop();
        routine = Run(AddStep_AC(delay));
    }

    [PublicAPI]
    public void click_Pause() { }

    /// <summary>For developers: adds steps, to see the animation.</summary>
    public void test() => AddStep(5, new Vector3(-3.5f, -7.5f, 0));

    protected override void Created()
    {
        if (BrandObject != null)
        {
            Startpx = BrandObject.Position;
            BrandObject.ActiveSelf = false;
        }

        Object.LocalScale = new Vector3(Size);
        GameUtility.SetAllChildLayer(Object, "Layer2");
    }

    private float TipBar => (float)Step_Tip / Step_Start * FullBar;

    private static void SetBar(SceneObject bar, float length) => bar.LocalScale = new Vector3(length, 1, 1);

    private void show()
    {
        if (BrandObject is not { } sign || Startpx.X == 0)
            return;

        sign.StopTweens();
        sign.LocalScale = Vector3.One;
        sign.LocalPosition = Vector3.Zero;
        sign.LocalAngles = Vector3.Zero;
        sign.Position = Startpx + EntryFrom;
        sign.FadeTo(1, 0.5f).From(0).Ease(Ease.OutBack);
        sign.SlideTo(new Vector2(Startpx.X, Startpx.Y), 0.5f).Ease(Ease.OutBack);
    }

    private void SetProgress(int number)
    {
        float left = Math.Min((float)number / Step_Start, 1) * FullBar;
        SetBar(progress1, left);
        SetBar(progress2, number < Step_Tip ? left : TipBar);
        lateSteps.ActiveSelf = CostsIncome && number <= Step_Tip;
    }

    private void SetNumber(int number)
    {
        routine?.Stop();
        routine = null;
        coming = 0;
        trail.ActiveSelf = false;
        if (number < 0)
            return;

        stepnumber = number;
        SetProgress(number);
        Pop(number);
        if (number <= Step_Tip && Startpx.Y != 0)
            Warn(number);
    }

    private void Pop(int number)
    {
        var shown = Number;
        shown.Object.StopTweens();
        shown.SetNunber(number, plus: false);
        shown.Object.LocalScale = CountFrom;
        shown.Object.ScaleTo(new Vector3(1.4f, 1.4f, 1), 0.07f);
        shown.Object.ScaleTo(new Vector3(1.2f, 1.2f, 1), 0.05f).After(0.07f);
    }

    private void Warn(int number)
    {
        if (number is >= 1 and <= 4)
            AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Visitor_StepLackSound);

        var sign = BrandObject!;
        sign.StopTweens();
        sign.FadeTo(1, 0.001f);
        sign.ScaleTo(new Vector3(1.6f, 1.6f, 1), 0.2f).Ease(Ease.InOutSine);
        sign.SlideTo(new Vector2(Startpx.X, Startpx.Y + 0.5f), 0.2f).Ease(Ease.InOutSine);
        sign.ScaleTo(Vector3.One, 0.2f).Ease(Ease.InOutSine).After(0.6f);
        sign.SlideTo(new Vector2(Startpx.X, Startpx.Y), 0.2f).Ease(Ease.InOutSine).After(0.6f);

        if (sign.Find("StepBrandy") is { } mark)
        {
            mark.FadeTo(0, 0.2f);
            mark.FadeTo(1, 0.2f).After(0.6f);
        }

        Turn(20, 0.2f, 0);
        for (int i = 0; i < 4; i++)
            Turn(i % 2 == 0 ? -20 : 20, 0.1f, 0.2f + i * 0.1f);

        Turn(0, 0.1f, 0.61f);

        void Turn(float to, float time, float delay) => sign.TurnTo(new Vector3(0, 0, to), time).After(delay);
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
            stepnumber++;
            Pop(stepnumber);
            SetProgress(stepnumber);
            yield return Wait.Seconds(0.2f);
        }

        trail.ActiveSelf = false;
    }

    private void ShowCost(int number)
    {
        Cost = number;
        costtext1.Text = costtext2.Text = number.ToString(CultureInfo.InvariantCulture);
    }

    private void Float(int rise)
    {
        flyText.SetNunber(rise, plus: false);
        var number = flyText.Object;
        number.StopTweens();
        number.LocalPosition = FloatFrom;
        number.LocalScale = new Vector3(0, 0, 1);
        number.FadeTo(1, 0.01f);
        number.ScaleTo(new Vector3(1.3f, 1.3f, 1), 1).Ease(Ease.OutElastic).After(1);
        number.MoveYTo(0.5f, 2.3f).Relative().Ease(Ease.OutQuad).After(1);
        number.FadeTo(0, 0.2f).After(2.3f);
        number.ScaleTo(new Vector3(0, 0, 1), 0.1f).Ease(Ease.OutCirc).After(2.5f);
    }

    // Counts the number up to the new cost. Several of these may run at once; all end when the cost is reached.
    private IEnumerator addQuality()
    {
        yield return Wait.Seconds(1);
        for (int i = 0; i < MostPasses && Cost < NewCost; i++)
        {
            ShowCost(Cost + 1);
            yield return Wait.Seconds(0.01f);
        }
    }
}
