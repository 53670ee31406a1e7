using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using GameScene;
using KVX;
using SkiaSharp;

// The money on the counter. The price lies there from the order on. After the drink a tip may join it, and both slide towards the player,
// who takes them with a tap: the coins jump into the drawer, and the amounts fly up. A takeout has no coins, and only shows a number.
public sealed partial class AccountController
{
    private const int PricePile = 1, TipPile = 2;
    private const float SecondsToArrow = 6, SlideSeconds = 0.5f, TakeInSeconds = 0.4f, CountSeconds = 0.7f;
    private const int CountSteps = 20;

    private static readonly Vector3 resting = new(1, 0.82f, 1), offered = new(1.1f, 0.9f, 1);

    private static readonly SKColor praising = new(0xff4f8a3a), blaming = new(0xffb0503c);

    private Vector3 pricePlace;
    private Vector3 tipPlace;
    private int priceSum;
    private int tipSum;
    private bool isMoneyTaken = true;

    private static GuideController Guides => GuideController.Instance;
    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>Whether a lesson waits until the player takes the money.</summary>
    private static bool IsLessonStep =>
        Guides.IsBeingCookingGuide() && Guides.GetCookingGuideStep(GuideEnum.Cooking) == (int)CookingToolEnum.MoneyTip;

    /// <summary>The coins for the price.</summary>
    public SceneObject m1 { get; set; } = null!;

    /// <summary>The coins for the tip.</summary>
    public SceneObject m2 { get; set; } = null!;

    public SceneObject Arrowobj { get; set; } = null!;

    /// <summary>The text that shows the income of a takeout.</summary>
    public NumberTextScript? moneyText { get; set; }

    /// <summary>The animation of a takeout's income.</summary>
    public Timeline? ac1 { get; set; }

    /// <summary>The animation of a takeout's income when it is doubled.</summary>
    public Timeline? ac2 { get; set; }

    private SceneObject Note => Object.Need("Note");

    private void LayOutPiles()
    {
        foreach (var pile in (SceneObject[])[m1, m2])
        {
            pile.SetParent(Object.Parent, keepPlace: true);
            pile.ActiveSelf = false;
        }

        pricePlace = m1.Position;
        tipPlace = m2.Position;
        Arrowobj.ActiveSelf = false;
        Note.ActiveSelf = false;
    }

    /// <param name="type">1 for the price, 2 for the tip.</param>
    public void ShowMoney(int price, int type, float delayTime)
    {
        if (type == PricePile)
        {
            if (price >= 1)
                LayDown(m1, pricePlace);

            priceSum = price;
        }
        else if (type == TipPile)
        {
            isMoneyTaken = false;
            if (price >= 1)
            {
                LayDown(m2, tipPlace);
                Offer(m2, new Vector3(0.3f, -0.6f, 0), delayTime);
            }

            Offer(m1, new Vector3(-0.3f, -0.8f, 0), delayTime);
            Run(ShowArrow());
            tipSum = price;
            ShowNote();

            // New players don't know yet that the money waits for a tap.
            if (IsLessonStep)
                Guides.ShowCookingGuideImage(true);
        }
    }

    /// <summary>Notes what the next tip depended on. It is shown beside the money.</summary>
    internal void ExplainTip(string reason, bool isGood)
    {
        var why = Note.Need<WorldText>("why");
        why.Text = reason;
        why.Outline = isGood ? praising : blaming;
    }

    private void ShowNote()
    {
        if (Note.Need<WorldText>("why").Text == "")
            return;

        Note.Need<WorldText>("sum").Text = tipSum > 0 ? $"杯钱 {priceSum}　小费 {tipSum}" : $"杯钱 {priceSum}　没有小费";
        Note.StopTweens();
        Note.ActiveSelf = true;
        Note.GetOrAdd<Group>().Alpha = 1;
        Note.ScaleTo(1, SlideSeconds).From(0).Ease(Ease.OutBack);
    }

    private static void LayDown(SceneObject pile, Vector3 place)
    {
        pile.StopTweens();
        pile.ActiveSelf = true;
        pile.LocalScale = resting;
        pile.Position = place;
    }

    private static void Offer(SceneObject pile, Vector3 way, float delayTime)
    {
        pile.MoveLocalTo(way, SlideSeconds).Relative().Ease(Ease.OutCubic).After(delayTime);
        pile.ScaleTo(offered, SlideSeconds).Ease(Ease.OutCubic).After(delayTime);
    }

    private IEnumerator ShowArrow()
    {
        yield return Wait.Seconds(SecondsToArrow);
        if (!isMoneyTaken)
            Arrowobj.ActiveSelf = true;
    }

    /// <inheritdoc cref="ShowMoney"/>
    public void UpdateMoney(int price, int type)
    {
        if (type == PricePile)
            priceSum = price;
        else
            tipSum = price;
    }

    /// <summary>Collects the money on the counter. False when it was collected before.</summary>
    /// <param name="isLeave">Whether the visitor leaves then.</param>
    public bool GetMoney(bool isLeave)
    {
        if (isMoneyTaken && !IsCookingLevel)
            return false;

        StopRoutines();
        Arrowobj.ActiveSelf = false;
        Note.FadeTo(0, 0.3f);
        Run(FlyPiles());
        ShowInCome();
        Audio.PlaySoundAsync(SoundAudioEnum.Visitor_GetIncomeSound);

        if (IsLessonStep)
            Guides.UpdateCookingGuideStep();
        else if (isLeave)
            Run(Visitors.ShowNextCookVisitor(0.1f));

        isMoneyTaken = true;
        return true;
    }

    private IEnumerator FlyPiles()
    {
        if (!m1.Active)
            yield break;

        yield return Wait.Seconds(0.3f);
        AddMoney("FlyText", priceSum);
        TakeIn(m1);
        if (tipSum == 0 || !m2.Active)
            yield break;

        yield return Wait.Seconds(1);
        AddMoney("FlyText2", tipSum);
        TakeIn(m2);
    }

    /// <summary>Lets a pile of coins jump into the drawer. It is shown again with the next payment.</summary>
    private void TakeIn(SceneObject pile)
    {
        pile.MoveTo(Object.Position with { Z = pile.Position.Z }, TakeInSeconds).Ease(Ease.InBack);
        pile.ScaleTo(0, TakeInSeconds).Ease(Ease.InQuad).Then(() => pile.ActiveSelf = false);
    }

    private void ShowInCome()
    {
        int income = (int)m_currentIncome;
        if (m_currentIncome > 0)
        {
            if (!IsCookingLevel)
                AddMoney("FlyText", income);
            else if (Records.PlayerData!.IsMaxPopular())
                Run(ShowDoubled(income));
            else
            {
                moneyText?.SetNunber(income, plus: true);
                ac1?.Replay();
            }
        }

        Run(CountUp());
    }

    private IEnumerator ShowDoubled(int amount)
    {
        moneyText?.SetNunber(amount / 2, plus: true);
        ac2?.Replay();
        yield return Wait.Seconds(1);
        moneyText?.SetNunber(amount, plus: true);
    }

    /// <summary>
    /// Counts the display up to the day's income. Any amount takes the same time, so it ends before the next visitor comes.
    /// </summary>
    private IEnumerator CountUp()
    {
        int from = int.Parse(InComeText.Text, CultureInfo.InvariantCulture);
        for (int step = 0; step <= CountSteps; step++)
        {
            InComeText.Text = Whole(from + ((m_totalIncome - from) * step / CountSteps));
            yield return Wait.Seconds(CountSeconds / CountSteps);
        }
    }

    /// <summary>Lets a sum fly up from the till. It only shows what was taken in.</summary>
    private void AddMoney(string text, int amount)
    {
        var digits = Object.Need(text);
        digits.Get<NumberTextScript>()!.SetNunber(amount, plus: true);
        Fly(digits, 0.65f, 0.8f);
    }

    private void FlyUpCost(int amount)
    {
        var text = Object.Need("FlyText3");
        string cost = amount.ToString(CultureInfo.InvariantCulture);
        text.Get<WorldText>()!.Text = cost;
        text.Need<WorldText>("y").Text = cost;
        Fly(text, 0.2f, 0.1f);
    }

    private void Fly(SceneObject text, float x, float size)
    {
        Object.ScaleTo(new Vector3(1.02f, 1.03f, 1), 0.2f).Ease(Ease.OutQuad);
        Object.ScaleTo(1, 0.6f).Ease(Ease.OutElastic).After(0.2f);
        text.StopTweens();
        text.LocalPosition = new Vector3(x, 2.6f, -0.01f);
        text.LocalScale = new Vector3(0, 0, 1);
        text.ScaleTo(new Vector3(size, size, 1), 1).Ease(Ease.OutElastic).After(0.2f);
        text.MoveYTo(1, 1.8f).Relative().Ease(Ease.OutQuad).After(0.2f);
        text.ScaleTo(new Vector3(0, 0, 1), 0.2f).Ease(Ease.OutCirc).After(1.8f);
    }
}
