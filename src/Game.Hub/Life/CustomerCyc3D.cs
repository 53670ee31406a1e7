using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;

/// <summary>
/// The director of the cafe. It opens one of the shops (<see cref="OpenStore"/>), and lets staff and guests in (<see cref="LetPeopleIn"/>).
/// From then on guests come by themselves (<see cref="Tick"/>). Whatever needs the room for itself calls <see cref="Clear"/>, and
/// <see cref="Fill"/> when it is done. The work itself lies with the classes that the constructor makes.
/// </summary>
public sealed partial class CustomerCyc3D : Component
{
    private const float WelcomeX = -53;

    /// <summary>Whether the shop has been furnished, and its people are still to come.</summary>
    private bool awaitsPeople;

    public CustomerCyc3D()
    {
        Places = new CafePlaces(this);
        Guests = new CafeGuests(this);
        Staff = new CafeStaff(this);
        Tables = new CafeTables(this);
        Staging = new TableStaging(this);
    }

    /// <summary>Who stands or sits where.</summary>
    public CafePlaces Places { get; }

    /// <summary>Who comes, what they order, and who goes.</summary>
    public CafeGuests Guests { get; }

    /// <summary>The clerks, and the orders that wait for them.</summary>
    public CafeStaff Staff { get; }

    /// <summary>The plates and coins on the tables.</summary>
    public CafeTables Tables { get; }

    public CashRegister Register { get; } = new();

    public TableStaging Staging { get; }

    public LifeSounds Sounds => field ??= Object.GetOrAdd<LifeSounds>();

    internal ZodiziHouseZhantai zhantai1 => Object.Need<ZodiziHouseZhantai>("Frame_Zhantai");

    /// <summary>The cats' director. It clears and fills the cafe together with the yard.</summary>
    internal static CatCyc3D? cyc3D => MainView.sceneViewHolder.ground?.Get<CatCyc3D>();

    /// <summary>The open shop, a <see cref="ShopType"/>.</summary>
    [NotASetting]
    public int StoreID { get; private set; } = 1;

    internal ShopType Shop => (ShopType)StoreID;

    public StoreLayout Layout => StoreLayout.Of(Shop);

    internal StoreNavmeshSetting Floor => World.Find("navmesh")!.Get<StoreNavmeshSetting>()!;

    /// <summary>Whether the cafe is empty for something else, so that nobody comes and nothing in it can be tapped.</summary>
    public bool IsCleared { get; private set; } = true;

    /// <summary>The guide that plays in the cafe.</summary>
    [NotASetting]
    public GuideType guiding { get; set; }

    /// <summary>Whether speech bubbles appear.</summary>
    [NotASetting]
    public bool messageOn { get; internal set; } = true;

    /// <summary>The chance that a guest speaks at an occasion, out of <see cref="CustomerMessageBlock.Certain"/>.</summary>
    public float MessagePro { get; set; } = 350;

    /// <summary>The longest meal, in seconds.</summary>
    public float DiningTime { get; set; } = 120;

    /// <summary>Opens the shop in which the player was last. Its people come in a step of their own.</summary>
    public void InitStore()
    {
        OpenStore((int)ProxyCollection.yardProxy.data.shopType);
        awaitsPeople = true;
        SceneManager.OpenInSteps(this, LetAwaitedIn);
    }

    /// <summary>Opens another shop. Its people and cats come in the next ticks.</summary>
    public void ChangeStore(int storeID)
    {
        // Those of a shop that the player leaves at once needn't come any more.
        awaitsPeople = false;
        Clear(guestsReturn: false);
        Tables.RemovePiles();
        OpenStore(storeID);
        awaitsPeople = true;
        if (cyc3D is { } cats)
            cats.ChangeStore();
        else
            LetAwaitedIn();
    }

    /// <summary>Makes a shop ready for its people: its ways, its things, its places, and the coins that lie on the tables.</summary>
    private void OpenStore(int storeID)
    {
        StoreID = storeID;
        guiding = GuideType.None;
        messageOn = true;
        SetPersonData();
        ShopThings.Prepare(this);

        // Furniture blocks ways on the floor, and provides the tables on which the coins lie.
        Floor.SwtichStore(storeID);
        Furnish();
        Tables.LayOutSaved();
    }

    /// <summary>Reads again which guests and staff the player has for the open shop.</summary>
    public void SetPersonData()
    {
        Guests.ReadRegulars();
        Staff.ReadJobs();
    }

    /// <summary>Works out anew what the furniture provides. All places are free afterwards, so the cafe must be empty.</summary>
    private void Furnish()
    {
        Places.Furnish();
        cyc3D?.SetClimber(Places.Climber);
        ShopThings.ShowGameMachine(this);
    }

    /// <summary>Lets the first people into a shop that has opened, unless they have come already.</summary>
    internal void LetAwaitedIn()
    {
        if (awaitsPeople)
            LetPeopleIn(guestsReturn: false);
    }

    private void LetPeopleIn(bool guestsReturn)
    {
        awaitsPeople = false;
        Staff.ComeIn();
        Tables.BookTogether(() => Guests.FillShop(guestsReturn));
        IsCleared = false;
    }

    protected override void Tick()
    {
        if (IsCleared)
            return;

        Guests.Tick(World.Time.Delta);
        Tables.Tick(World.Time.Delta);
    }

    /// <summary>Removes everybody from the cafe and stops all that was still running in it.</summary>
    /// <param name="guestsReturn">Whether the same guests go on with their visit after <see cref="Fill"/>.</param>
    public void Clear(bool guestsReturn)
    {
        // Whoever is cleared away for something else comes back after it.
        LetAwaitedIn();

        // A second call finds an empty cafe, and must not overwrite the guests that the first one has noted.
        if (!IsCleared)
            Guests.NoteVisits();

        IsCleared = true;
        StopRoutines();
        Guests.Remove(guestsReturn);
        Staff.Remove();
        Places.FreeAll();
        Tables.Clear();
        Register.Reset();
    }

    /// <summary>Lets people into the cafe again, whose furniture may have changed.</summary>
    /// <param name="guestsReturn">The same as for <see cref="Clear"/>.</param>
    public void Fill(bool guestsReturn)
    {
        if (!IsCleared)
            return;

        Tables.ShowAgain();
        Furnish();
        LetPeopleIn(guestsReturn);
    }

    protected override void Destroyed()
    {
        if (!IsCleared)
            Guests.NoteLeaving();
    }

    /// <summary>Takes guests and cats out of the scene, and points the camera at the counter for the welcome.</summary>
    public void HideCustomerAndCat()
    {
        cyc3D?.Clear(guestsReturn: false);
        Guides.LookAtCounter(WelcomeX);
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

    /// <inheritdoc cref="CafeGuests.AddNewRegulars"/>
    public void AddNewRegulars() => Guests.AddNewRegulars();

    /// <inheritdoc cref="CafeGuests.FindLap"/>
    public BarCustomer3D? FindLap() => Guests.FindLap();

    /// <inheritdoc cref="CafeStaff.Reload"/>
    public void ReloadClerk() => Staff.Reload();

    /// <inheritdoc cref="CafeStaff.ShowHowToHelp"/>
    internal void ShowHowToHelp() => Staff.ShowHowToHelp();

    /// <inheritdoc cref="ShopThings.ShowGameMachine"/>
    public void SetYouxiji() => ShopThings.ShowGameMachine(this);

    /// <summary>Called when the player has used leaflets. They don't change how many guests come.</summary>
    public void UseFlyers() { }

    /// <summary>A guest who may come to the open shop.</summary>
    /// <param name="InBag">Whether the player owns this guest.</param>
    public sealed record CustomerData(int id, bool InBag)
    {
        public bool InBag { get; set; } = InBag;

        /// <summary>Whether the guest is in the cafe. Clearing the cafe leaves it true for those who return.</summary>
        public bool InShop { get; set; }

        /// <summary>The guest's figure; null while they aren't in the scene.</summary>
        public BarCustomer3D? obj { get; set; }
    }

    /// <summary>What a guest was doing when the cafe was cleared.</summary>
    /// <param name="targetId">The number of the guest's place at the bar or of their seat; 0 for one who still looks for it.</param>
    /// <param name="targetId2">The kind of the guest's plate. A guest who dines without one hasn't paid yet.</param>
    /// <param name="pos">Where the guest was; null for one who comes in from the street.</param>
    /// <param name="Order">Empty for a guest who hasn't ordered yet.</param>
    /// <param name="Laps">How many cats were put on the guest's lap.</param>
    public readonly record struct CustomerActionData(
        int id, CustomerState state, int targetId = 0, int targetId2 = 0, Spot? pos = null, OrderData Order = default, int Laps = 0);

    /// <summary>One of the shop's three jobs, and who has it.</summary>
    /// <param name="ClerkJob">1 for the clerk at the door, 2 and 3 for the cooks.</param>
    public sealed record ClerkData(int ClerkJob)
    {
        /// <summary>The id of the member of staff; 0 while nobody has the job.</summary>
        public int id { get; set; }

        public BarClerk3D? obj { get; set; }
    }
}
