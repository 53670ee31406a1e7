using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;

/// <summary>Runs the shop that is open: lets guests come, gives their orders to the cooks, and keeps the coins on the tables.</summary>
public sealed partial class CustomerCyc3D : Component
{
    /// <summary>
    /// Modes of <see cref="UIOpen"/> and <see cref="UIClose"/>: whether new guests come afterwards, or the same ones go on.
    /// </summary>
    public const int Afresh = 1, AsItWas = 2;

    private const float WelcomeX = -53;

    private bool isOpen;

    /// <summary>Whether the shop has been furnished, and its people are still to come.</summary>
    private bool awaitsPeople;

    private static YardProxy Yard => ProxyCollection.yardProxy;

    public CustomerCyc3D()
    {
        Tables = new CafeTables(this);
        Staging = new TableStaging(this);
        CustTimeData = SetCustActionTimeData();
    }

    public CafeTables Tables { get; }

    public CashRegister Register { get; } = new();

    public TableStaging Staging { get; }

    public LifeSounds Sounds => field ??= Object.GetOrAdd<LifeSounds>();

    public int CameraMode => Staging.CameraMode;

    /// <summary>The open shop, a <see cref="ShopType"/>.</summary>
    [NotASetting]
    public int StoreID { get; private set; } = 1;

    public StoreLayout Layout => StoreLayout.Of(OpenShop);

    /// <summary>Whether something has cleared the cafe, so that nobody comes and nothing in it can be tapped.</summary>
    [NotASetting]
    public bool OpenUI { get; private set; }

    /// <summary>Whether speech bubbles appear.</summary>
    [NotASetting]
    public bool messageOn { get; internal set; } = true;

    /// <summary>The chance that a guest speaks at an occasion, out of <see cref="CustomerMessageBlock.Certain"/>.</summary>
    public float MessagePro { get; set; } = 350;

    /// <summary>
    /// The longest meal, in seconds. A change of this or of <see cref="OrderTime"/> takes effect when a shop is next opened.
    /// </summary>
    public float DiningTime { get; set; } = 120;

    public float OrderTime { get; set; } = 10;

    /// <summary>How many seconds each state of a visit may take.</summary>
    public IReadOnlyDictionary<CustomerState, float> CustTimeData { get; private set; }

    internal static CatCyc3D? cyc3D => MainView.sceneViewHolder.ground?.Get<CatCyc3D>();

    private ShopType OpenShop => (ShopType)StoreID;

    private StoreNavmeshSetting navMeshObs => World.Find("navmesh")!.Get<StoreNavmeshSetting>()!;

    /// <summary>Opens the shop in which the player was last. Its people come in a step of their own.</summary>
    public void InitStore()
    {
        OpenStore((int)Yard.data.shopType);
        OpenUI = true;
        awaitsPeople = true;
        SceneManager.OpenInSteps(this, LetAwaitedIn);
    }

    /// <summary>Reads again which guests and staff the player has for the open shop.</summary>
    public void SetPersonData()
    {
        SetCustData();
        SetClerkData();
    }

    /// <inheritdoc cref="CafeTables.OpenUIIncome"/>
    public void OpenUIIncome(long[] income) => Tables.OpenUIIncome(income);

    public void ChangeStore(int storeID)
    {
        CloseStore();
        OpenStore(storeID);
        LetPeopleIn(Afresh);
        cyc3D?.ChangeStore();
    }

    /// <summary>Removes everybody from the cafe and stops all that was still running in it.</summary>
    public void UIOpen(int mode)
    {
        // Whoever is cleared away for something else comes back after it.
        LetAwaitedIn();

        // A second call finds an empty cafe, and must not overwrite the guests that the first one has saved.
        if (!OpenUI)
        {
            customerActions = GetCustomerActions();
            NoteLeaving();
        }

        OpenUI = true;
        StopRoutines();
        afterStaging = null;
        RemoveCustomers(mode);
        RemoveClerks();
        backlog.Clear();
        BarOrder.FreeAll();
        StoreChairs.FreeAll();
        StoreEvent.FreeAll();
        Tables.Clear();
        Register.Reset();
    }

    public void UIClose(int mode)
    {
        if (!OpenUI)
            return;

        Tables.SetCoinTipsOn();
        LoadStoreInfoAndOpenStore(mode);
    }

    /// <summary>Takes guests and cats out of the scene, and points the camera at the counter for the welcome.</summary>
    public void HideCustomerAndCat()
    {
        cyc3D?.UIOpen(Afresh);
        LookAtCounter(WelcomeX);
    }

    /// <summary>Hides the speech bubbles, as the player goes to look at the street.</summary>
    public void SwitchCamera()
    {
        messageOn = false;
        foreach (var bubble in World.FindAll<CustomerMessageBlock>())
            bubble.MessageClose();
    }

    /// <param name="isShow">True when the player sees the cafe, false when they see the street.</param>
    public void OutDoorShow(bool isShow)
    {
        messageOn = isShow;
        MainView.sceneViewHolder.outdoor?.Find("outDoor_person")?.ActiveSelf = !isShow;
    }

    protected override void Destroyed()
    {
        if (isOpen && !OpenUI)
            NoteLeaving();
    }

    protected override void Tick()
    {
        if (!isOpen || OpenUI)
            return;

        // A clerk at the door calls the guests in. Without one, they come from time to time.
        if (clerk_list[0].obj != null || !CustomerComeInPer())
            CustomerStrollingInPer();

        Tables.CountMinute(World.Time.Delta);
        Tables.KeepPointing();
    }

    /// <summary>Makes a shop ready for its people: its ways, its things, its seats, and the coins that lie on the tables.</summary>
    private void OpenStore(int storeID)
    {
        StoreID = storeID;
        guiding = GuideType.None;
        messageOn = true;
        isOpen = true;
        SetPersonData();
        navMeshObs.SwtichStore(storeID);
        SetStoreObj();
        SetEventInfo();
        Tables.PutCoinsOnTable();
        untilNextGuest = 0;
        StoreChairsAndEventPosRevise();
        Tables.PutExtraCoinsOnTable();
    }

    private void CloseStore()
    {
        UIOpen(Afresh);
        Tables.RemovePiles();
    }

    private void LoadStoreInfoAndOpenStore(int mode)
    {
        StoreChairsAndEventPosRevise();
        LetPeopleIn(mode);
    }

    private void LetAwaitedIn()
    {
        if (awaitsPeople)
            LetPeopleIn(Afresh);
    }

    private void LetPeopleIn(int mode)
    {
        awaitsPeople = false;
        CreatClerkInRestaurant();
        Tables.BookTogether(() => CreatCustomersInRestaurant(mode));
        OpenUI = false;
    }
}
