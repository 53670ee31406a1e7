using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using KVX;
using static PlayGameResourceAsset;

/// <summary>
/// The counter at which the visitors' drinks are made. For each visitor the coffee pot slides in, and the ticket shows the order. Both
/// disappear when the visitor is served.
/// </summary>
public sealed partial class CookingController : SingletonMonoScene<CookingController>
{
    public static readonly Vector3 ShowZodiziPosition = new(3.3f, 2.3f, -2), HideZodiziPosition = new(8.3f, 2.3f, -2);

    private const float SlideSeconds = 1, HiddenDepth = 100;

    private static VisitorsController Visitors => VisitorsController.Instance;
    private static ResourceManager Records => ResourceManager.Instance;
    private static GameController Level => GameController.Instance;
    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>The pot with the coffee.</summary>
    public SceneObject? Zodizi { get; set; }

    public SceneObject? Chocolate { get; set; }

    public SceneObject? Caramel { get; set; }

    public SceneObject? IceCube { get; set; }

    public SceneObject? Icecream { get; set; }

    public SceneObject? Tea { get; set; }

    public SceneObject? WhiteSugar { get; set; }

    public SceneObject? Account { get; set; }

    public SceneObject? FormulaButton { get; set; }

    public SceneObject? UnLockZodizi { get; set; }

    public SceneObject? ChallengeTicket { get; set; }

    public SceneObject? Cup1 { get; set; }

    public SceneObject? Cup2 { get; set; }

    public SceneObject? GlassCup1 { get; set; }

    public SceneObject? GlassCup2 { get; set; }

    /// <summary>The mat before the visitor, which is cleared after each of them.</summary>
    public SceneObject? mat2 { get; set; }

    protected override void Created()
    {
        // Visitors who have arrived are on the second layer, in front of the room. The counter is there too, so that it can cover them.
        foreach (var part in Object.Children)
            if (part.Name != "BG")
                GameUtility.SetAllChildLayer(part, "Layer2");

        InitTools();
        ZodiziShow(false);
    }

    /// <summary>Hides the tools that the shop hasn't learned yet, and those that this kind of level doesn't have.</summary>
    public void InitTools()
    {
        string table = PlayGameFactory.GetAssetFactory().LoadStringResource(Config_Path, Config_UnLockCookingTool_File)
            ?? throw new InvalidOperationException("The table of the tools is missing");
        int shopLevel = Records.PlayerData!.shopLevel;
        foreach (var row in ObjectJson.Read<UnLockCookingToolList>(table)!.datas)
        {
            if (shopLevel >= row.ShopLevel || IngredientTool(row.id) is not { } tool)
                continue;

            Hide(tool);
            Hide(Object.Find(tool.Name + "Store"));
            Object.Find("Shelves/" + tool.Name)?.ActiveSelf = true;
        }

        foreach (var part in PartsOfOtherLevels)
            Hide(part);

        Object.Find("Shelves/Parcels")?.ActiveSelf = Level.GetGameType() == GameTypeEnum.CookingLevel;
    }

    private SceneObject?[] PartsOfOtherLevels => Level.GetGameType() switch
    {
        GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel => [UnLockZodizi, ChallengeTicket],
        GameTypeEnum.UnlockZodiziLevel => [Account, ChallengeTicket],
        GameTypeEnum.ChallengeLevel => [UnLockZodizi, Account],
        GameTypeEnum.CookingLevel => [UnLockZodizi, ChallengeTicket, Cup1, Cup2, GlassCup1, GlassCup2, Object.Find("DineInSign")],
        _ => [],
    };

    private SceneObject? IngredientTool(string id) => id switch
    {
        nameof(Caramel) => Caramel,
        nameof(Chocolate) => Chocolate,
        nameof(Icecream) => Icecream,
        nameof(IceCube) => IceCube,
        nameof(Tea) => Tea,
        nameof(WhiteSugar) => WhiteSugar,
        _ => null,
    };

    private static void Hide(SceneObject? part) => part?.ActiveSelf = false;

    protected override void Enabled() => GestrueController.OnAnyTapEventHandler += OnTapEvent;

    protected override void Disabled() => GestrueController.OnAnyTapEventHandler -= OnTapEvent;

    private void OnTapEvent(Vector2 screenPosition)
    {
        var finger = new Vector3(screenPosition, 0);
        bool isMaking = Visitors.GetVisitorState() == (int)VisitorStateEnum.MakingZodizi;
        if (GameUtility.IsClicked(finger, FormulaButton))
        {
            if (!isMaking)
                return;

            Audio.PlaySoundAsync(SoundAudioEnum.System_ClickSound);
            Visitors.ShowCookingFormulaDialog();
        }
        else if (isMaking && GameUtility.IsClicked(finger, ChallengeTicket))
            AccountController.ShowOrder();
    }

    /// <param name="isArchving">Whether the visitor was at the counter already when the level was left.</param>
    /// <param name="food">The materials of the drink as a digit each, see <see cref="CustomerInfo.food"/>.</param>
    public void StartCooking(bool isArchving, string? food, int zodiziLevel, int foodPrice, CookingTipInfo? info, CookingData? cookingData)
    {
        if (cookingData == null || string.IsNullOrEmpty(food))
            return;

        Zodizi?.Need<Sprite>("Vessel").Source = $"Counter/Pot/{CupLook.DrinkCategory}";
        Run(ShowZodizi(0.5f));

        if (ActiveRegister is { } register)
        {
            register.StartAccount(isArchving, food, zodiziLevel, foodPrice);
            register.TicketShow(info, isArchving ? 1 : 0);
        }

        if (cookingData.cupsInfo is { } cups)
            InitCup(cups);

        // Filled cups that were left here are judged as this visitor's drink from now on, so they look like it.
        foreach (var cup in Object.GetAllBelow<CookingCup>())
            cup.ShowContents();
    }

    public IEnumerator ShowZodizi(float delayTime)
    {
        EnableUserInterfaceAsync(Zodizi, false);
        yield return Wait.Seconds(delayTime);
        ZodiziShow(true);
        Slide(ShowZodiziPosition.X);
        yield return Wait.Seconds(SlideSeconds + 0.1f);
        EnableUserInterfaceAsync(Zodizi, true);
    }

    public void ZodiziShow(bool show)
    {
        if (Zodizi == null)
            return;

        Zodizi.LocalPosition = Zodizi.LocalPosition with { Z = show ? ShowZodiziPosition.Z : HiddenDepth };

        // Hidden, it lies on the layer of the room, whose picture covers it.
        GameUtility.SetAllChildLayer(Zodizi, show ? "Layer2" : "Layer1");
    }

    private void Slide(float x) => Zodizi?.MoveXTo(x, SlideSeconds).Ease(Ease.OutQuad);

    public static void EnableUserInterfaceAsync(SceneObject? obj, bool enable)
    {
        obj?.Get<PolygonCollider2D>()?.IsOn = enable;
        obj?.Get<Collider2D>()?.IsOn = enable;
    }

    /// <summary>Restores the cups that stood here when the level was left. A mat that holds a cup already keeps it.</summary>
    public void InitCup(List<CookingCupInfo> cupsInfo)
    {
        foreach (var info in cupsInfo)
            if (!CupsOn(_ => true).Exists(cup => cup.index == info.index))
                CreateCup(info.cupType)?.Get<CookingCup>()?.InitCupByArchiving(info);
    }

    public SceneObject? CreateCup(int type) =>
        World.Find("CookingArea/" + CookingBaseTool.GetCookingToolTypeName(type)) is { Active: true } stack
            ? stack.Get<CupTool>()?.CreateCup(type)
            : null;

    public void EndCooking()
    {
        Run(HideZodizi(0));
        HideTicket();
        HideChallengeTicket();
        HideUnLockZodizi();
        ClearCups();
    }

    public IEnumerator HideZodizi(float delayTime)
    {
        EnableUserInterfaceAsync(Zodizi, false);
        yield return Wait.Seconds(delayTime);
        Slide(HideZodiziPosition.X);
        yield return Wait.Seconds(SlideSeconds + 0.1f);
        ZodiziShow(false);
        EnableUserInterfaceAsync(Zodizi, true);
    }

    public void ClearCups()
    {
        if (mat2 is { Children: [var cup, ..] })
            cup.DestroyNow();
    }

    public void ShowUnLockZodizi(UnLockZodiziInfo zodiziInfo, float delayTime) =>
        UnLockZodizi?.Get<UnLockZodizi>()?.ShowUnLockZodiziTip(zodiziInfo, delayTime);

    public void HideUnLockZodizi() => UnLockZodizi?.Get<UnLockZodizi>()?.HideUnLockZodizi();

    /// <summary>Does nothing: the ticket of a challenge stays visible.</summary>
    public void HideChallengeTicket() { }

    /// <summary>Saves the visitors at the counter, and what stands there.</summary>
    internal static void Save()
    {
        Level.SaveArchiving(ArchivingEnum.CookVisitor);
        Level.SaveArchiving2Config(false);
    }

    /// <summary>What stands at the counter now, for the level's archive.</summary>
    public CookingData GetCookingDataArhiving()
    {
        var data = new CookingData { zodiziPotInfo = $"{GetZodiziPotVolume()}" };
        if (ActiveRegister is { } register)
        {
            data.currentCost = Write(register.GetCurrentCost());
            data.currentIncome = Write(register.GetCurrentInCome());
            data.totalCost = Write(register.GetTotalCost());
            data.totalIncome = Write(register.GetTotalInCome());
        }

        data.cupsInfo = CupsOn(_ => true);
        return data;

        static string Write(float amount) => amount.ToString(System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>Always 0: the pot is never empty, so its volume isn't saved.</summary>
    public int GetZodiziPotVolume() => 0;

    /// <summary>The cups that stay on the counter for the next visitor.</summary>
    internal List<CookingCupInfo> CupsThatStay => CupsOn(mat => mat != mat2);

    private List<CookingCupInfo> CupsOn(Predicate<SceneObject> isMeant) =>
        [.. (mat2?.Parent?.Children ?? []).Where(mat => CupCollider.IsMat(mat) && isMeant(mat))
            .Select(mat => mat.GetBelow<CookingCup>()?.GetCupInfo())
            .OfType<CookingCupInfo>()];

    // The money goes through the cash register. Some levels have none.
    private AccountController? Register => Account?.Get<AccountController>();

    private AccountController? ActiveRegister => Account is { Active: true } ? Register : null;

    public void InitAccount(string? currentIncome, string? currentCost, string? totalIncome, string? totalCost, int cupSize) =>
        ActiveRegister?.InitAccount(currentIncome, currentCost, totalIncome, totalCost, cupSize);

    public void AddInCome(float price) => Register?.AddCurrentInCome(price);

    public void AddCost(float price, bool isExtern) => Register?.AddCurrentCost(price, isExtern);

    public float GetCurrentIncome() => Register?.GetCurrentInCome() ?? 0;

    public float GetCurrentCost() => Register?.GetCurrentCost() ?? 0;

    public float GetTotalInCome() => Register?.GetTotalInCome() ?? 0;

    public float GetTotalCost() => Register?.GetTotalCost() ?? 0;

    /// <summary>Collects the money at the register. Returns 1, or 0 when there was nothing to collect.</summary>
    public int GetMoney(bool isLeave) => Register?.GetMoney(isLeave) == true ? 1 : 0;

    public void ShowMoney(float price, int type, float delayTime) => Register?.ShowMoney((int)price, type, delayTime);

    public void UpdateMoney(int price, bool isTip) => Register?.UpdateMoney(price, isTip ? 2 : 1);

    /// <inheritdoc cref="AccountController.ExplainTip"/>
    internal void ExplainTip(string reason, bool isGood) => Register?.ExplainTip(reason, isGood);

    public void HideTicket() => Register?.TicketHide();
}

namespace GameScene
{
    /// <summary>The level of the shop from which on each ingredient stands on the counter.</summary>
    [Serializable]
    public class UnLockCookingToolList
    {
        public List<UnLockCookingToolInfo> datas = [];
    }

    [Serializable]
    public class UnLockCookingToolInfo
    {
        public string id = "";
        public int ShopLevel;
    }
}
