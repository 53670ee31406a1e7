using System.Collections;
using System.Globalization;
using System.Numerics;
using ClientDefine;
using Engine;
using GameScene;
using KVX;
using static Definition.Store;
using static GameTypeEnum;

// What the visitor thinks of the cups, and what the visit earns: the price, a tip, and how much more they like the shop. Each kind of level
// settles in its own way, a normal day first.
public sealed partial class VisitorController
{
    private const int TipPile = 2;
    private const int NoLike = -100;
    private const float Perfect = 100;

    /// <summary>What was wrong with the cups, in few words, or "".</summary>
    private string fault = "";

    private static CustomerManager Customers => CustomerManager.Instance;
    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>The popup for the change of a visitor's like value.</summary>
    public Template? likeTipPrefab { get; set; }

    /// <param name="Words">What the visitor says at the counter.</param>
    /// <param name="Seconds">How long the words are shown.</param>
    /// <param name="Evaluation">The comment on the drinks.</param>
    private sealed record Verdict(string Words, string Face, float Seconds, float Points, string Evaluation);

    private Verdict Judge()
    {
        Log.Debug("CupToEvaluation begin");
        var received = customerInfo.receiveFoodInfo ??= new ReceiveFoodInfo();
        received.cupInfos = [.. received.cupInfos.OrderBy(cup => Rule.ReceiveCupSortIndex((CookingToolEnum)cup.cupType))];

        string evaluation = "";
        float points = 0f;
        if (order != null)
            Customers.CupToEvaluation(order, received,
                Day.GetTotalGameVisitorQuality(), out evaluation, out points, LevelType);

        fault = order != null && points < Perfect ? Customers.FaultOf(order, received, LevelType) : "";
        Log.Debug("CupToEvaluation");
        string[] parts = IsSaid(evaluation) ? evaluation.Split('@') : [""];
        string comment = parts[0];
        string face = parts.ElementAtOrDefault(1) ?? "";
        Log.Debug("CupToEvaluation end");

        // A customer of a delivery only says goodbye here, and writes the comment afterwards.
        bool isDelivery = LevelType == CookingLevel;
        string words = isDelivery ? GetByeLine() : comment;
        return new Verdict(words, face, BubbleText.GetShowTime(words) + (isDelivery ? 1 : 2), points, comment);
    }

    private void Settle(Verdict verdict, bool isCheat)
    {
        switch (LevelType)
        {
            case NormalLevel:
                UpdateGetFood4NormalLevel(verdict.Points, isCheat);
                break;
            case UnlockZodiziLevel:
                UpdateGetFood4UnLockLevel();
                break;
            case ChallengeLevel:
                UpdateGetFood4ChallengeLevel(verdict.Words, verdict.Points);
                break;
            case HelpLevel:
                UpdateGetFood4HelpLevel(verdict.Points, isCheat);
                break;
            case CookingLevel:
                UpdateGetFood4CookingLevel(verdict.Evaluation, verdict.Points, isCheat);
                break;
        }
    }

    /// <param name="gratuity">The points of the cups.</param>
    public void UpdateGetFood4NormalLevel(float gratuity, bool isCheat)
    {
        float tip = TakePrice(gratuity);
        var visitor = customerInfo.visitorInfo;
        int earnedLike = Rule.LikeValue(gratuity);
        int addedLike = GetLikeValue(earnedLike, visitor.likeValue, visitor.likeMaxValue);
        customerInfo.like = GetLike(addedLike, visitor.likeValue, visitor.likeMaxValue);

        // The day's result shows the mood as a face. It follows the drinks also where the liking doesn't change.
        int mood = addedLike < 1 ? earnedLike : addedLike;
        if (visitor.customerType == (int)RoleType.Story)
            mood = Math.Max(mood, 0);

        // A visitor who can't like the shop any more than now gives a double tip instead.
        bool isDevoted = mood >= 1 && customerInfo.like >= visitor.likeMaxValue;
        Explain(gratuity, isDevoted);
        TakeTip(isDevoted ? tip * 2 : tip, isCheat);
        ShowAddLike(visitor.likeValue, customerInfo.like, visitor.likeMaxValue);
        NoteSale(addedLike, customerInfo.like, visitor.likeMaxValue, mood);
    }

    /// <summary>Adds the price of the order to the account.</summary>
    /// <returns>The tip that the cups have earned.</returns>
    private float TakePrice(float gratuity)
    {
        PayPackaging();
        int price = customerInfo.visitorInfo.price;
        customerInfo.getPrice = GetPrice(price);
        Counter.AddInCome(customerInfo.getPrice);
        Counter.UpdateMoney(customerInfo.getPrice, isTip: false);
        return TipOf(price, gratuity, Day.GetTotalGameVisitorQuality());
    }

    private static int TipOf(int price, float points, int quality) => GetPrice(Rule.TipValue(price, points, quality));

    /// <summary>How much of a tip the better materials of the day have earned.</summary>
    private static int QualityTipOf(int tip, int quality) => tip * (quality - VisitorsController.BasicQuality) / quality;

    /// <summary>What a day's quality adds to the visitor's tip for flawless cups.</summary>
    /// <param name="like">How much the visitor likes the shop; after the call, how much they will after such cups.</param>
    internal static int FlawlessQualityTip(CustomerInfo visitor, int quality, ref int like)
    {
        like = Math.Min(like + RaisedLike(Rule.LikeValue(Perfect)), visitor.likeMaxValue);
        bool isDevoted = LevelType == NormalLevel && like >= visitor.likeMaxValue;
        int tip = TipOf(visitor.price, Perfect, quality);
        return QualityTipOf(isDevoted ? tip * 2 : tip, quality);
    }

    private void PayPackaging()
    {
        float cost = GetCostIfPackage();
        if (cost > 0)
            Counter.AddCost(cost, isExtern: true);
    }

    /// <summary>The cost of the packaging of the cups that the visitor takes away.</summary>
    public float GetCostIfPackage() => Ordered.PackagingCost;

    /// <summary>A price, raised by the talent of a cat.</summary>
    public static int GetPrice(float price)
    {
        if (!HelpsWith(PetTalentEnum.ZodiziPrice10p))
            return (int)price;

        Log.Debug("多给10%");
        return (int)(price + (price * 0.1f));
    }

    private static bool HelpsWith(PetTalentEnum talent) => CatsController.IsCanStartWork((int)talent);

    /// <summary>How much of the liking that the cups have earned is added to the visitor's value.</summary>
    public int GetLikeValue(int getLike, int customerLike, int customerMaxLike)
    {
        if (customerLike >= customerMaxLike)
            return 0;
        if (getLike >= 1)
            return RaisedLike(getLike);

        // After bad drinks, only passers-by like the shop less.
        bool isPasserby = customerInfo.visitorInfo.customerType != (int)RoleType.Story;
        return isPasserby && customerLike >= 1 ? getLike : 0;
    }

    /// <summary>How much more a visitor likes the shop, raised by the talent of a cat.</summary>
    private static int RaisedLike(int like) => HelpsWith(PetTalentEnum.VisitorLike10p) ? (int)(like + (like * 0.1f)) : like;

    public int GetLike(int addLike, int currentLike, int maxLike) => Math.Min(Math.Max(addLike + currentLike, 0), maxLike);

    /// <summary>Lets the register say why the tip is what it is.</summary>
    private void Explain(float points, bool isDevoted)
    {
        string cups = ReasonOf(points);
        Counter.ExplainTip(isDevoted ? $"{cups} 熟客×2" : cups, isGood: points >= Perfect);
    }

    private string ReasonOf(float points)
    {
        if (order != null && Customers.PraisesAnything(order.customerID))
            return "头一杯不挑剔";
        if (points >= Perfect)
            return "正合口味";
        if (points < 1)
            return fault;

        return string.Create(CultureInfo.InvariantCulture, $"{fault} -{Perfect - (int)points}%").Trim();
    }

    private void TakeTip(float tip, bool isCheat)
    {
        customerInfo.getTip = (int)tip;
        Counter.AddInCome(customerInfo.getTip);
        Counter.UpdateMoney(customerInfo.getTip, isTip: true);

        if (isCheat)
            Counter.ShowMoney(customerInfo.getTip, TipPile, 0);
        else
            Run(ShowMoney(customerInfo.getTip, TipPile, 1, 0));
    }

    /// <summary>Shows a pile of money after some seconds.</summary>
    /// <param name="delayTime">The seconds that the pile waits before it moves.</param>
    public IEnumerator ShowMoney(float price, int type, float time, float delayTime)
    {
        yield return Wait.Seconds(time);
        Counter.ShowMoney(price, type, delayTime);
    }

    /// <summary>Shows beside the visitor how their like value changes.</summary>
    public void ShowAddLike(int fromValue, int toValue, int maxLikeValue)
    {
        if (maxLikeValue > 0)
            MakeLikeTip(new Vector3(1.4f, -1, -1))?.AddLike(fromValue, toValue, maxLikeValue);
    }

    private LikeTip? MakeLikeTip(Vector3 besideNeck)
    {
        if (LevelType != NormalLevel || likeTipPrefab == null)
            return null;

        var neck = People.Alive()?.GetNeck() ?? default;
        var tip = likeTipPrefab.Make(Object);
        tip.LocalScale = Vector3.One;
        GameUtility.SetAllChildLayer(tip, "Layer2");
        tip.Position = new Vector3(neck.X + besideNeck.X, neck.Y + besideNeck.Y, besideNeck.Z);
        return tip.Get<LikeTip>();
    }

    /// <summary>Notes the visit for the day's result.</summary>
    private void NoteSale(int likable, int totalLikable, int maxLikable, int mood)
    {
        int quality = Day.GetTotalGameVisitorQuality();
        var sale = new WinCustomerData
        {
            roleId = customerInfo.visitorInfo.customerId,
            zodiziId = customerInfo.visitorInfo.food,
            coin = customerInfo.getPrice,
            tip = customerInfo.getTip,
            qualityTip = QualityTipOf(customerInfo.getTip, quality),
            cost = OneDecimal(Counter.GetCurrentCost()).ToString(CultureInfo.InvariantCulture),
            likable = likable,
            totalLikable = totalLikable,
            maxLikable = maxLikable,
            orignalLikable = mood,
        };
        Level.UpdateWinResults(sale, (int)Counter.GetTotalInCome(), (int)OneDecimal(Counter.GetTotalCost()));
    }

    private static float OneDecimal(float value) => Common.FloatDecimal(value, 1);

    /// <inheritdoc cref="UpdateGetFood4NormalLevel"/>
    public void UpdateGetFood4HelpLevel(float gratuity, bool isCheat)
    {
        float tip = TakePrice(gratuity);
        Explain(gratuity, isDevoted: false);
        TakeTip(tip, isCheat);

        // The visitor likes the friend's shop, not the player's.
        NoteSale(NoLike, NoLike, NoLike, NoLike);
    }

    /// <param name="line">What the customer writes about the delivery.</param>
    /// <param name="isCheat">Is not used.</param>
    public void UpdateGetFood4CookingLevel(string line, float gratuity, bool isCheat)
    {
        PayPackaging();
        customerInfo.getPrice = GetPrice(customerInfo.visitorInfo.price) * (Records.PlayerData!.IsMaxPopular() ? 2 : 1);
        Counter.AddInCome(customerInfo.getPrice);
        Counter.UpdateMoney(customerInfo.getPrice, isTip: false);
        Counter.GetMoney(false);

        int star = Rule.StartValue(gratuity);
        Level.UpdateCookingWinResults(new TakeoutCustomerData
        {
            customerId = customerInfo.visitorInfo.customerId1,
            customerName = customerInfo.visitorInfo.custormerName,
            foodName = customerInfo.visitorInfo.foodName,
            word = line,
            star = star,
            heat = Rule.HeatValue(gratuity),
            cupPrice = (int)OneDecimal(Counter.GetCurrentIncome()),
            cost = (int)OneDecimal(Counter.GetCurrentCost()),
            chargeback = star == 1 ? 1 : 0,
        });
    }

    /// <param name="line">The judge's verdict.</param>
    public void UpdateGetFood4ChallengeLevel(string line, float gratuity) => Level.UpdateChallengeWinResults(
        new MasterCustomerData { customerId = customerInfo.visitorInfo.customerId, score = Number((int)gratuity), word = line });

    /// <summary>Records the drinks that were learned.</summary>
    public void UpdateGetFood4UnLockLevel()
    {
        var learned = Ordered.NewDrinks;
        Level.UpdateUnlockWinResults(learned.zodizis.ConvertAll(zodizi => new UnlockWinResultData
        {
            zodiziName = learned.zodiziName,
            zodiziId = zodizi.zodiziId,
            cupId = Number(zodizi.cupTool),
            drinkToolId = Number(zodizi.drinkTool),
        }));
    }

    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);
}
