using System.Numerics;
using Engine;
using GameScene;

// Questions of the board, the counter and the interface about the present visitor.
public sealed partial class VisitorsController
{
    private const int BestQuality = 200;

    public int GetGameVisitorStep() => gameVisitor?.GetCurrentStep() ?? 0;

    /// <inheritdoc cref="GameVisitorController.NextStepCost"/>
    internal int NextStepCost => gameVisitor?.NextStepCost ?? 0;

    /// <summary>
    /// The steps that all visitors of the board have together at first, plus those that the present one has left. So the present visitor
    /// counts twice, and more materials are drawn in advance than are needed.
    /// </summary>
    public int GetGameVisitorAllStepCount() => gameCustomerList.Sum(visitor => visitor.visitorInfo.waitingTime) + GetGameVisitorStep();

    /// <summary>Gives the present visitor more steps. Returns how many were added, or -1 when the visitor can't have any more.</summary>
    public int AddStep4CurrentVisitor(int step, Vector3 position) => gameVisitor?.AddStep(step, position) ?? 0;

    public void AddGetFoodLevel(int level) => gameVisitor?.AddGetFoodLevel(level);

    /// <summary>The materials that the visitor at the board wants, as a digit each, and their level.</summary>
    public string GetGameVisitorFood(out int level)
    {
        level = gameVisitor?.GetLevel() ?? 0;
        return gameVisitor?.GetFood() ?? "";
    }

    /// <summary>The quality of the day. It rises with the drinks made on the board.</summary>
    public int GetTotalGameVisitorQuality() => Math.Min(QualitySum, BestQuality);

    private int QualitySum => BasicQuality + gameCustomerList.Sum(visitor => visitor.quality);

    /// <summary>By how many per cent all tips of the day rise if the visitor at the board gets materials of these levels.</summary>
    internal int TipRaiseOf(IEnumerable<int> levels) => gameVisitor is { } visitor
        ? Math.Min(QualitySum + levels.Sum(visitor.QualityOf), BestQuality) - GetTotalGameVisitorQuality()
        : 0;

    /// <summary>By how many per cent the drinks served so far raise all tips of the day.</summary>
    internal int TipRaise => GetTotalGameVisitorQuality() - BasicQuality;

    /// <summary>Whether better materials raise the tips in this kind of level.</summary>
    internal bool HasTips => gameVisitor is { } visitor && visitor.QualityOf(visitor.GetLevel() + 1) > 0;

    /// <summary>What a raise of the tips earns with flawless drinks.</summary>
    internal int CoinsOf(int raise)
    {
        var likes = new Dictionary<string, int>();
        int coins = 0;
        foreach (var visitor in cookCustomerList.Select(visitor => visitor.visitorInfo))
        {
            int like = likes.GetValueOrDefault(visitor.customerId, visitor.likeValue);
            coins += VisitorController.FlawlessQualityTip(visitor, BasicQuality + raise, ref like);
            likes[visitor.customerId] = like;
        }

        return coins;
    }

    internal bool IsLastAtBoard => gameCustomerList is [.., { gameState: VisitorGameStateEnum.Doing }];

    /// <summary>The present visitor at the board, and those who come after.</summary>
    private IEnumerable<GameVisitorInfo> Unserved =>
        gameCustomerList.SkipWhile(visitor => visitor.gameState != VisitorGameStateEnum.Doing);

    /// <summary>The materials that the visitors after the present one want from the board.</summary>
    internal List<(int Kind, int Level)> WantedLater => [.. Unserved.Skip(1).SelectMany(WishesOf)];

    /// <summary>The same with those of the present one, until the machine has taken them.</summary>
    internal List<(int Kind, int Level)> Wanted =>
        [.. Unserved.Where(visitor => visitor.getFoodLevel is not { Count: > 0 }).SelectMany(WishesOf)];

    private static IEnumerable<(int Kind, int Level)> WishesOf(GameVisitorInfo visitor) =>
        Common.GetIntegerArray(KindOf(visitor.visitorInfo)).Select(kind => (kind, visitor.visitorInfo.zodiziLevel));

    /// <summary>Whether a later visitor wants a higher level than the present one.</summary>
    internal bool IsMoreWantedLater => gameVisitor is { } visitor && WantedLater.Exists(wish => wish.Level > visitor.GetLevel());

    /// <inheritdoc cref="GameVisitorController.StepsToSpare"/>
    internal int StepsToSpare => gameVisitor?.StepsToSpare ?? 0;

    /// <summary>
    /// Whether the last visitor at the board still waits for free, and a better material would raise the tips. Before that, steps to spare
    /// are for the next drink.
    /// </summary>
    internal bool HasTimeForBetter =>
        IsLastAtBoard && StepsToSpare > 0 && gameVisitor is { } visitor && TipRaiseOf([visitor.GetLevel() + 1]) > 0;

    /// <summary>The visitors at the board with what they have been given so far.</summary>
    public List<GameVisitorInfo> GetGameVisitorArchiving()
    {
        gameVisitor?.GetVisitorInfo().makeZodiziInfo = MakeZodiziController.Instance.GetMakeZodiziArchiving();
        return gameCustomerList;
    }

    /// <summary>The visitors at the counter, and the things that stand there.</summary>
    public List<CookVisitorInfo> GetCookVisitorArchiving()
    {
        if (cookVisitor.Alive() is { } visitor)
            visitor.customerInfo.cookingData = CookingController.Instance.GetCookingDataArhiving();

        return cookCustomerList;
    }

    /// <summary>A <see cref="VisitorStateEnum"/>, 0 while nobody stands at the counter.</summary>
    public int GetVisitorState() => (int)(cookVisitor?.customerInfo.gameState ?? VisitorStateEnum.None);

    /// <param name="lineType">1 for the order, 2 for the words before the making.</param>
    public string GetLine(int lineType) => cookVisitor?.GetLine(lineType) ?? "";

    public SceneObject? GetVisitorGameObject(bool isGuide) => isGuide ? cookVisitor?.Object : cookVisitor?.GetGameObject();

    public void ShowCookingFormulaDialog() => cookVisitor?.ShowCookingFormulaDialog();

    public void ShowGuideTextBubble(string text, float waitTime, float delayTime, bool showNext, bool textAnimate)
    {
        if (cookVisitor is { } visitor)
            visitor.Run(visitor.ShowBubbleTextAsync(text, waitTime, delayTime, showNext, textAnimate, null, null));
    }

    public List<ContainCustomer> GetCurrentCustomers() =>
        cookVisitor == null ? [] : [new() { customerId = cookVisitor.customerInfo.visitorInfo.customerId }];

    public CustomerManager.OrderOfZodizi? GetOrder(string visitorOrder) => orders.Find(order => order.orderID == visitorOrder);
}
