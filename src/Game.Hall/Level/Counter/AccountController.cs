using System.Globalization;
using System.Numerics;
using Engine;
using GameScene;

/// <summary>
/// The cash register. It adds up income and cost, for the present visitor and for the whole day, and shows the money on the counter.
/// </summary>
public sealed partial class AccountController : Component
{
    private const float MostCost = 999.9f;

    private string m_food = "";
    private int m_level;
    private float m_currentIncome;
    private float m_currentCost;
    private float m_totalIncome;
    private float m_totalCost;
    private int m_cupSize;

    private static VisitorsController Visitors => VisitorsController.Instance;
    private static GameController Level => GameController.Instance;
    private static AudioManager Audio => AudioManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;

    private WorldText InComeText => Object.Need<WorldText>("InComeText/InCome");

    private WorldText CostText => Object.Need<WorldText>("CostText/Cost");

    private WorldText CostProgressText => Object.Need<WorldText>("CostText/line");

    private static bool IsCookingLevel => Level.GetGameType() == GameTypeEnum.CookingLevel;

    protected override void Created()
    {
        InComeText.Text = "0";
        CostText.Text = "0.0";
        CostProgressText.Text = "";
        LayOutPiles();
        foreach (var part in Ticket)
            part.GetOrAdd<Group>().Alpha = 0;

        // Starting the animation now lets it remember the ticket's position, before hiding moves the ticket.
        Object.Find("ticket")?.Get<Timeline>()?.Time = 0;
    }

    public float GetCurrentInCome() => m_currentIncome;

    public float GetTotalInCome() => m_totalIncome;

    public float GetCurrentCost() => m_currentCost;

    public float GetTotalCost() => m_totalCost;

    /// <summary>
    /// Begins the account of a visitor, or restores a saved one. Empty texts mean a new visitor: nothing paid yet, and the day's totals
    /// unchanged.
    /// </summary>
    public void InitAccount(string? currentIncome, string? currentCost, string? totalIncome, string? totalCost, int cupSize)
    {
        m_currentIncome = Read(currentIncome, 0);
        m_currentCost = Read(currentCost, 0);
        m_totalIncome = Read(totalIncome, m_totalIncome);
        m_totalCost = Read(totalCost, m_totalCost);
        m_cupSize = cupSize;
        InComeText.Text = Whole(m_totalIncome);
        CostText.Text = Add0(m_totalCost);
        UpdateCostProgress();

        static float Read(string? text, float otherwise) =>
            string.IsNullOrEmpty(text) ? otherwise : float.Parse(text, CultureInfo.InvariantCulture);
    }

    /// <param name="isArchving">Is not used.</param>
    /// <param name="food">The materials of the drink as a digit each.</param>
    public void StartAccount(bool isArchving, string food, int zodiziLevel, int price)
    {
        m_food = food;
        m_level = zodiziLevel;
        if (price > 0 && food.Length > 0 && !IsCookingLevel)
            ShowMoney(price, PricePile, 0);
    }

    public void AddCurrentInCome(float amount)
    {
        m_currentIncome += amount;
        UpdateTotalInCome(amount);
    }

    private void UpdateTotalInCome(float amount)
    {
        m_totalIncome += amount;
        CookingController.Save();
    }

    /// <param name="isExtern">Whether the amount is shown flying up from the register.</param>
    public void AddCurrentCost(float amount, bool isExtern)
    {
        m_currentCost += amount;
        UpdateTotalCost(amount, isExtern);
    }

    private void UpdateTotalCost(float amount, bool isExtern)
    {
        if (isExtern)
            FlyUpCost(-(int)amount);

        m_totalCost += amount;
        CostText.Text = Add0(m_totalCost);
        Engine.Log.Debug(FormattableString.Invariant($"UpdateTotalCost m_totalCost = {m_totalCost}"));
    }

    /// <summary>Shows a mark below the cost for each tenth after the decimal point.</summary>
    public void UpdateCostProgress()
    {
        float shown = Common.FloatDecimal(m_totalCost, 1);
        float tenths = (shown - MathF.Truncate(shown)) * 10;
        CostProgressText.Text = string.Concat(Enumerable.Repeat("_ ", (int)MathF.Max(tenths, 0)));
    }

    /// <summary>The cost as text with one decimal. The display ends at 999.9.</summary>
    public static string Add0(float cost)
    {
        float shown = Common.FloatDecimal(cost, 1);
        if (shown > MostCost)
            return "999.9";

        string text = shown.ToString(CultureInfo.InvariantCulture);
        return text.Contains('.', StringComparison.Ordinal) ? text : text + ".0";
    }

    private static string Whole(float amount) => ((int)amount).ToString(CultureInfo.InvariantCulture);

    protected override void Enabled() => GestrueController.OnAnyTapEventHandler += OnTapEvent;

    protected override void Disabled() => GestrueController.OnAnyTapEventHandler -= OnTapEvent;

    private void OnTapEvent(Vector2 screenPosition)
    {
        var finger = new Vector3(screenPosition, 0);
        switch ((VisitorStateEnum)Visitors.GetVisitorState())
        {
            case VisitorStateEnum.MakingZodizi when GameUtility.IsClicked(finger, Object.Find("ticket")):
                ShowOrder();
                break;
            case VisitorStateEnum.Finish when Level.GetGameType()
                is not (GameTypeEnum.UnlockZodiziLevel or GameTypeEnum.ChallengeLevel or GameTypeEnum.CookingLevel)
                && GameUtility.IsClicked(finger, Object.Find("GetGold")):
                GetMoney(true);
                break;
        }
    }

    /// <summary>Shows the visitor's order again.</summary>
    internal static void ShowOrder()
    {
        Audio.PlaySoundAsync(SoundAudioEnum.System_ClickSound);
        var visitors = Visitors;
        Popups.ShowCookingTipDialog(visitors.GetLine(VisitorController.OrderLine), visitors.GetLine(VisitorController.MakingLine));
        Hud.AddDialog(DialogManager.COOKINGTIP_POPUP_NAME);
    }
}
