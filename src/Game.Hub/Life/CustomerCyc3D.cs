using Davo3VScene;
using Engine;
using Gloabal;

/// <summary>Runs the shop that is open: lets guests come, gives their orders to the cooks, and keeps the coins on the tables.</summary>
public sealed partial class CustomerCyc3D : Component
{
    /// <summary>Modes of <see cref="UIOpen"/> and <see cref="UIClose"/>: afterwards other guests come, or the same ones go on.</summary>
    public const int Afresh = 1, AsItWas = 2;

    private const float WelcomeX = -53;

    private bool isOpen;

    public CustomerCyc3D()
    {
        Tables = new CafeTables(this);
        Staging = new TableStaging(this);
        CustTimeData = SetCustActionTimeData();
    }

    public CafeTables Tables { get; }

    public CashRegister Register { get; } = new();

    public TableStaging Staging { get; }

    public int CameraMode => Staging.CameraMode;

    /// <summary>A <see cref="ShopType"/>.</summary>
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

    /// <summary>The longest meal, in seconds. This and <see cref="OrderTime"/> count from when a shop is next opened.</summary>
    public float DiningTime { get; set; } = 120;

    public float OrderTime { get; set; } = 10;

    /// <summary>How many seconds each state of a visit may take.</summary>
    public IReadOnlyDictionary<CustomerState, float> CustTimeData { get; private set; }

    internal static CatCyc3D? cyc3D => MainView.sceneViewHolder.ground?.Get<CatCyc3D>();

    private ShopType OpenShop => (ShopType)StoreID;

    private StoreNavmeshSetting navMeshObs => World.Find("navmesh")!.Get<StoreNavmeshSetting>()!;

    public void InitStore() => OpenStore((int)ProxyCollection.yardProxy.data!.shopType);

    /// <summary>Reads anew which guests and staff the player has for the open shop.</summary>
    public void SetPersonData()
    {
        SetCustData();
        SetClerkData();
    }

    /// <summary>For developers: a fixed crowd in place of the player's. It comes in when the cleared cafe is filled again.</summary>
    public void Test_SetCustClerkData()
    {
        customer_list.Clear();
        customer_list.AddRange(Enumerable.Range(31, 19).Select(id => new CustomerData(id, InBag: true)));
        clerk_list[0].id = 3;
        clerk_list[1].id = 1;
        clerk_list[2].id = 2;
    }

    /// <inheritdoc cref="CafeTables.AddCoinsOnTable"/>
    public void AddCoinsOnTable(int seatID, long count, bool isShown) => Tables.AddCoinsOnTable(seatID, count, isShown);

    /// <inheritdoc cref="CafeTables.OpenUIIncome"/>
    public void OpenUIIncome(long[] income) => Tables.OpenUIIncome(income);

    public void ChangeStore(int storeID)
    {
        CloseStore();
        OpenStore(storeID);
        cyc3D?.ChangeStore();
    }

    /// <summary>Removes everybody from the cafe and stops all that was still running in it.</summary>
    public void UIOpen(int mode)
    {
        // A second call finds nobody, and must not forget those who wait to come back.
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
        if (!OpenUI) return;
        Tables.SetCoinTipsOn();
        LoadStoreInfoAndOpenStore(mode);
    }

    /// <summary>Clears the stage for the welcome.</summary>
    public void HideCustomerAndCat()
    {
        cyc3D?.UIOpen(Afresh);
        LookAtCounter(WelcomeX);
    }

    /// <summary>The player goes to look at the street.</summary>
    public void SwitchCamera()
    {
        messageOn = false;
        foreach (var guest in customer_list) guest.obj?.MessageBlock?.MessageClose();
    }

    /// <param name="isShow">The cafe is seen, not the street.</param>
    public void OutDoorShow(bool isShow)
    {
        messageOn = isShow;
        MainView.sceneViewHolder.outdoor?.Find("outDoor_person")?.ActiveSelf = !isShow;
    }

    protected override void Destroyed()
    {
        if (isOpen && !OpenUI) NoteLeaving();
    }

    protected override void Tick()
    {
        if (!isOpen || OpenUI) return;
        // Somebody at the door brings the guests in by themselves.
        if (clerk_list[0].obj != null || !CustomerComeInPer()) CustomerStrollingInPer();
        Tables.CountMinute(World.Time.Delta);
    }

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
        LoadStoreInfoAndOpenStore(Afresh);
    }

    private void CloseStore()
    {
        UIOpen(Afresh);
        Tables.RemovePiles();
    }

    private void LoadStoreInfoAndOpenStore(int mode)
    {
        StoreChairsAndEventPosRevise();
        CreatClerkInRestaurant();
        CreatCustomersInRestaurant(mode);
        OpenUI = false;
    }
}
