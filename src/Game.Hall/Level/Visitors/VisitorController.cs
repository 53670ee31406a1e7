using System.Numerics;
using ClientDefine.Editor;
using Engine;
using GameScene;
using Order = CustomerManager.OrderOfZodizi;

/// <summary>A visitor at the counter: orders, takes the cups, drinks, judges them and leaves.</summary>
public sealed partial class VisitorController : Component
{
    /// <summary>Where a received cup stands.</summary>
    public Vector3 CupPosition { get; set; } = new(0, -0.8f, -2.2f);

    public Vector3 CupScale { get; set; } = new(0.5f);

    /// <summary>Milliseconds until the visitor asks for the next cup, and between further questions.</summary>
    public uint WaringTime { get; set; } = 6000;

    [NotASetting]
    public CookVisitorInfo customerInfo { get; private set; } = new();

    [NotASetting]
    public Order? order { get; private set; }

    [NotASetting]
    public people? People { get; private set; }

    public void SetInfo(CookVisitorInfo info, bool isFirstOne)
    {
        customerInfo = info;
        order = VisitorsController.Instance.GetOrder($"{info.visitorInfo!.visitOrder}");
    }

    /// <summary>Whether another cup may be handed over.</summary>
    public bool IsCanReceiveCup() =>
        customerInfo.receiveFoodInfo?.cupInfos is not { } cups || customerInfo.visitorInfo!.foodCount < 1 || cups.Count < customerInfo.visitorInfo.foodCount;

    /// <summary>Takes a cup; false when the visitor wants no more.</summary>
    public bool ReceiveCup(SceneObject cupObj, CookingCupInfo cupInfo) => false;

    /// <param name="isCheat">For developers: full marks whatever was served.</param>
    public void Drinking(bool isCheat) { }

    public void Cheat() => Drinking(true);

    public void DrinkEndLeave() { }

    public void StartCooking(bool isArchving) { }

    public void ShowCookingFormulaDialog() { }

    public void CloseFormulaDialog() { }

    public void OnShowFormulaDialog() { }

    public int GetLevel() => customerInfo.visitorInfo!.foodLevel;

    public string GetFood() => customerInfo.visitorInfo!.food;

    public int GetPrice(bool original) => original ? customerInfo.visitorInfo!.price : customerInfo.getPrice;

    public float GetTip() => customerInfo.getTip;

    public CookVisitorInfo GetVisitorInfo() => customerInfo;

    /// <inheritdoc cref="VisitorsController.GetLine"/>
    public string GetLine(int lineType) => lineType switch
    {
        1 => customerInfo.visitorInfo!.orderLines,
        2 => customerInfo.visitorInfo!.cookingZodiziLines,
        _ => "",
    };

    public string GetByeLine() => order?.sayBye ?? "";

    public string GetCookingVisitorFormula() => FirstDrink?.formula ?? "";

    public int GetCookingVisitorOrder() => customerInfo.visitorInfo!.visitOrder;

    public SceneObject? GetGameObject() => People.Alive()?.Object;

    /// <summary>Takes the visitor's bubble away.</summary>
    public new void Destroy() => DestoryBubble();

    private ZodiziMenu? FirstDrink => order?.zodiziCup1.zodiziName is { Length: > 0 } drink ? OrderCodes.RowOf(drink) : null;
}
