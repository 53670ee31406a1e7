using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

/// <summary>
/// The cats' director. It places the player's cats and their toys in cafe and yard, and <see cref="Tick"/> finds one cat after another
/// something to do.
/// <para>
/// The cats are there from <see cref="Populate"/> to <see cref="RemoveCats"/>. A screen that covers or uses the hub calls
/// <see cref="Clear"/> instead, and <see cref="Fill"/> when it closes: these move cats and guests together, and leave them alone while a
/// guide plays. When another shop opens, the cafe calls <see cref="ChangeStore"/>.
/// </para>
/// </summary>
public sealed partial class CatCyc3D : Component, ICatDirector
{
    public const string Template = "3d/Prefab/Rig/cat";

    /// <summary>Seconds that a cat sits where it was put: one in the middle of the first view, and one that a guide has shown.</summary>
    private const float RestInFront = 15, RestAfterGuide = 25;

    /// <summary>The chance of climbing, where there is something to climb on.</summary>
    private const int ClimbingWeight = 50;

    private const int GuideHearts = 20;

    private readonly CatGreeting greeting;
    private double openedAt;

    /// <summary>The whole seconds from <see cref="openedAt"/> to the last decision.</summary>
    private int lastDecision;

    /// <summary>
    /// Lets people and cats into the scene, while the player looks on, a step a tick: all at once would be a hitch. Until the last one
    /// <see cref="IsCleared"/> stays true.
    /// </summary>
    private readonly Queue<Action> arrivals = new();

    /// <summary>The tick that had the last step, or in which they were ordered.</summary>
    private long lastArrival;

    public CatCyc3D()
    {
        Ground = new CatGround(this);
        Planner = new CatPlanner(this);
        Earnings = new CatEarnings(this);
        greeting = new CatGreeting(this);
    }

    /// <summary>Which cat has which toy, bowl or bed.</summary>
    public CatSpots Spots { get; } = new();

    /// <summary>Where cats can walk and sit.</summary>
    public CatGround Ground { get; }

    /// <summary>Chooses what a cat does next.</summary>
    public CatPlanner Planner { get; }

    /// <summary>The hearts that cats at work keep for the player.</summary>
    public CatEarnings Earnings { get; }

    /// <summary>The player's cats in the hub. They are shuffled at every decision, so that each cat gets its turn.</summary>
    public List<CatData> cat_list { get; private set; } = [];

    /// <summary>The figures of these cats; none while the hub is cleared.</summary>
    public IEnumerable<YardCat3D> Cats => cat_list.Select(entry => entry.Cat).OfType<YardCat3D>();

    public SceneObject CatFrame => Object.Need("Frame_Cat");

    /// <summary>Whether the cats were taken out of the scene, and haven't come back yet.</summary>
    public bool IsCleared { get; private set; }

    /// <summary>Seconds between two decisions.</summary>
    public float catTimeRunR { get; set; } = 1;

    /// <summary>What cats climb on in the open shop, a number of <see cref="CatClimbers"/>; 0 for nothing.</summary>
    public int Climber { get; private set; }

    /// <summary>The chance that a cat in the cafe climbs. At 0 or less none does.</summary>
    [NotASetting]
    public int catClimberPro { get; set; }

    /// <summary>The guests' director; null in a hub without a cafe.</summary>
    public CustomerCyc3D? customerCyc => MainView.sceneViewHolder.cafe;

    public int StoreID => customerCyc?.StoreID ?? 0;

    /// <summary>Whether a guide plays in the cafe. It alone says who is there.</summary>
    public bool IsGuiding => customerCyc is { guiding: not GuideType.None };

    protected override void Started()
    {
        openedAt = World.Time.Real;
        SceneManager.OpenInSteps(this, OpenYard);
    }

    private void OpenYard()
    {
        // The welcome may have cleared the hub already, and fills it itself.
        if (IsCleared)
            PlaceToys();
        else
            Populate();
    }

    /// <summary>Draws anew which cats are in the cafe, as another shop has opened. They come after its people.</summary>
    public void ChangeStore()
    {
        RemoveCats();
        AwaitArrivals(() => customerCyc?.LetAwaitedIn(), ComeBack);
    }

    /// <summary>Places cats and toys in the hub. Returns the ids of the toys that are new.</summary>
    internal List<int> Populate()
    {
        foreach (var kind in Enum.GetValues<SpotKind>())
            Spots.SetAllInfo(kind);

        var newToys = PlaceToys();
        DismissCats();
        cat_list = CatData.SetCatActionData(customerCyc?.Places.Room ?? 0);
        IsCleared = false;
        PlaceCats();
        RefreshGoldenFish();
        return newToys;
    }

    private List<int> PlaceToys()
    {
        var newToys = Spots.SetToyActionData();
        var frame = Object.Need("Frame_Toy");
        Spots.InitToy(frame);
        Ground.BlockToys(frame);
        return newToys;
    }

    /// <summary>
    /// The first cat of the cafe takes the place before the player, and greets who comes back. Each day begins so far on in the list that
    /// it is hardly ever the one of the day before.
    /// </summary>
    internal void PlaceCats()
    {
        const float PartOfList = 0.38f;
        int step = Math.Max(1, (int)(cat_list.Count * PartOfList));
        int first = cat_list.Count > 0 ? KVX.Rule.Time.currentTime.DayOfYear * step % cat_list.Count : 0;
        foreach (var entry in cat_list.Skip(first).Concat(cat_list.Take(first)))
            PlaceCat(entry);
    }

    internal void PlaceCat(CatData entry)
    {
        var place = Ground.StrollPoint(inYard: !entry.isWork);
        PlaceCat(entry, place, Ground.IsFirstPlace(place) ? RestInFront : Function.GetRandomNum(1, 4));
    }

    /// <param name="rest">Seconds that the cat sits there before it strolls.</param>
    private void PlaceCat(CatData entry, Vector3 place, float rest)
    {
        var cat = YardCat3D.Make(entry.id, CatFrame, Ground.Reachable(place) + new Vector3(0, 0.03f, 0), this);
        entry.obj = cat;
        cat.Object.LocalScale = new Vector3(Ground.SizeAt(cat.Object.Position));
        cat.isWork = entry.isWork;
        cat.actionState = cat.StrollState;

        // Each cat starts at a random point of its stay. Otherwise all cats would change sides at once.
        if (cat.IsInYard)
            cat.YardTime = (float)Function.RandomDoubleNum(1, 50);
        else
            cat.StoreTime = (float)Function.RandomDoubleNum(1, 150);

        cat.Object.GetOrAdd<CatDrag>().RegistryClickEvent(cat, entry.id.ToString());
        cat.SitAndStroll(rest);

        // The one in front sits there for the player, who needn't wait until it has stretched its legs.
        if (Ground.IsFirstPlace(place))
            cat.Activity.TouchFloor();
    }

    protected override void Tick()
    {
        if (World.Time.Ticks > lastArrival && arrivals.TryDequeue(out var step))
        {
            lastArrival = World.Time.Ticks;
            step();
        }

        Earnings.Tick(World.Time.Delta);
        double sinceOpening = World.Time.Real - openedAt;
        if (sinceOpening <= lastDecision + catTimeRunR)
            return;

        lastDecision = (int)sinceOpening;
        Calculate.GetShopScore(); // stores a new highest score
        if (customerCyc != null)
            Planner.IfCatAction();
    }

    /// <summary>Takes cats and guests out of the scene, for a screen that covers or uses it. A guide keeps those who take part.</summary>
    /// <param name="guestsReturn">Whether the same guests go on with their visit afterwards. Otherwise others come.</param>
    public void Clear(bool guestsReturn)
    {
        if (IsGuiding)
            return;

        customerCyc?.Clear(guestsReturn);
        RemoveCats();
    }

    /// <summary>Takes the cats out of the scene, and frees their toys.</summary>
    internal void RemoveCats()
    {
        arrivals.Clear();
        IsCleared = true;
        DismissCats();

        foreach (var toy in Spots.toy_list.Concat(Spots.nest_list))
        {
            if (toy.obj.Alive() is { IsPlay: true } used)
                used.Catleave();
        }
    }

    private void DismissCats()
    {
        foreach (var entry in cat_list)
        {
            entry.Cat?.Dismiss();
            entry.obj = null;
        }
    }

    /// <summary>Puts guests and cats back. Guides do so at their end, and until then only the toys can have changed.</summary>
    /// <param name="guestsReturn">The same as for <see cref="Clear"/>.</param>
    public void Fill(bool guestsReturn)
    {
        if (IsGuiding)
        {
            PlaceToys();
            return;
        }

        if (!IsCleared || arrivals.Count > 0)
            return;

        // Guests and tables come first: the furniture that was just placed decides how many cats work, and where they can stand.
        customerCyc?.Fill(guestsReturn);

        // The cafe's own earnings count anew from here on. Those until now have been paid.
        CalculateIncome.UpdateEarningsStampTime2(CalculateIncome.UpdateIncomeMode.HangUp);

        // Where others come, a screen still covers the scene.
        if (guestsReturn)
            AwaitArrivals(ComeBack);
        else
            ComeBack();
    }

    private void ComeBack() => Planner.TakeRandomCatsToPlayNewToys(Populate());

    private void AwaitArrivals(params Action[] steps)
    {
        lastArrival = World.Time.Ticks;
        foreach (var step in steps)
            arrivals.Enqueue(step);
    }

    /// <summary>Does something with those who are in the scene, now or in a few ticks, when all have come.</summary>
    public void OnceAllAreIn(Action deed)
    {
        if (arrivals.Count > 0)
            arrivals.Enqueue(deed);
        else
            deed();
    }

    protected override void Destroyed() => Ground.Clear();

    /// <summary>A cat of the cafe runs up to the player who comes back, and tells what waits for them.</summary>
    public void WelcomeBack() => greeting.Begin();

    /// <summary>Whether a cat sits before the player and has something to say.</summary>
    public bool IsGreeting => Cats.Any(cat => cat.Handling.IsCalled);

    /// <summary>Whether a cat has something to say that the player can answer.</summary>
    public bool HasSpeaker => Cats.Any(cat => cat.HasWord);

    /// <summary>
    /// Places the cats that aren't shown yet. From here on those work in the cafe whom the player has chosen, until the next draw.
    /// </summary>
    public void FollowOwned()
    {
        foreach (var owned in CatData.Owned())
        {
            int id = Cell.Number(owned.id);
            if (cat_list.Find(shown => shown.id == id) is { } known)
            {
                known.isWork = owned.isUsed;
                continue;
            }

            var added = new CatData(id, owned.isUsed);
            cat_list.Add(added);
            if (!IsCleared)
                PlaceCat(added);
        }

        TellWhoWorks();
    }

    /// <summary>Draws anew who works in the cafe, while the player looks on. So nobody vanishes, and all walk to their new place.</summary>
    public void DrawWorkers()
    {
        foreach (var drawn in CatData.SetCatActionData(customerCyc?.Places.Room ?? 0))
            cat_list.Find(shown => shown.id == drawn.id)?.isWork = drawn.isWork;

        TellWhoWorks();
    }

    /// <summary>
    /// Passes on from the list to the figures which cats work in the cafe. One that is on the wrong side walks over at its next decision.
    /// </summary>
    public void TellWhoWorks()
    {
        if (!IsGuiding)
            cat_list.ForEach(entry => entry.Cat?.isWork = entry.isWork);
    }

    /// <summary>Shows the words of all cats that have one. A cat that is walking shows it once it sits.</summary>
    public void RefreshAllCatWord()
    {
        Engine.Log.Info("--RefreshAllCatWord--");
        foreach (var cat in Cats)
        {
            cat.Get<CatDrag>()?.RefreshCatWord(cat, cat.catID.ToString());
            if (cat.action == CatAct.Sit)
                cat.Bubbles.TalkON();
            else
                cat.Bubbles.TalkOff();

            Engine.Log.Info($"RefreshCatWord:{cat.catID} action:{cat.action}");
        }
    }

    /// <summary>Dresses all cats anew, after the player has changed their clothes.</summary>
    public void LoadCloths() => cat_list.ForEach(entry => entry.Cat?.Poses.LoadCloth());

    /// <summary>Sets the piece of furniture on which cats climb in the open shop, or null for none.</summary>
    public void SetClimber(string? prefabName)
    {
        Climber = CatClimbers.ModeOf(prefabName ?? "");
        Spots.catClimber_InUse = new int[CatClimbers.PerchesOf(Climber).Count];
        catClimberPro = Climber == 0 ? 0 : ClimbingWeight;
        Ground.BlockClimber(Climber);
    }

    /// <summary>Puts what the cafe has earned by itself onto its tables, and twice the hearts to the working cats, who keep them.</summary>
    public void ShareIdleIncome(long coins, long hearts)
    {
        hearts *= 2;
        var earners = ListEarners();
        if (earners.Count == 0)
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Heart, hearts);

        earners.ForEach(cat => cat.Bubbles.HeartAdd(hearts / earners.Count, show: false, update: true));
        Engine.Log.Info("挂机心收益：" + hearts);
        if (!IsCleared)
            customerCyc?.Tables.ShareIdleCoins(coins);
    }

    /// <summary>The cats that keep the cafe's hearts: all that work there, or a single one while none does.</summary>
    internal List<YardCat3D> ListEarners()
    {
        var working = Cats.Where(cat => cat.isWork).ToList();
        return working.Count > 0 ? working : [.. Cats.OrderBy(cat => cat.catID).Take(1)];
    }

    /// <summary>
    /// Lays a golden fish beside each toy once the cats have caught more than they keep for themselves. A tap collects all of them.
    /// </summary>
    public void RefreshGoldenFish()
    {
        if (!FedCats.HaveLeftFish)
            return;

        var fish = Object.Need<GoldenFishRoot>("GoldenFishRoot");
        if (fish.fishNums > 0)
            return;

        foreach (var entry in Spots.toy_list)
        {
            if (entry.obj.Alive() is { } toy)
                fish.CreatGoldenFish(toy.Object);
        }
    }

    /// <summary>Reserves a waiting cat for a guest, their favourite if it is among the waiting ones.</summary>
    public YardCat3D? ReserveFor(int customerID)
    {
        var waiting = Cats.Where(cat => cat is { actionState: CatState.WaitPlay1, PlayWithCustomerID: 0 }).ToList();
        if (waiting.Count == 0)
            return null;

        var chosen = waiting.Find(cat => cat.catID == FavouriteOf(customerID)) ?? Function.AnyOf(waiting);
        chosen.PlayWithCustomerID = customerID;
        return chosen;
    }

    public static int FavouriteOf(int customerID) => Cell.Number(ProxyCollection.customerSourceProxy.GetData(customerID.ToString())?.catId);

    /// <summary>Takes a cat back from a guest and sends it to its next action.</summary>
    public void TakeBack(YardCat3D cat, CatAct next)
    {
        cat.PlayWithCustomerID = 0;
        if (Cats.Contains(cat))
            Planner.GetRandomStoreCatAction(cat, next);
        else
            cat.Stroll(force: false);
    }

    /// <summary>The toy, nest or seated guest below a cat that is let go.</summary>
    public Component? GetCatDropPoint(Vector3 point, bool isInYard, out CatState state)
    {
        if (isInYard)
            return Spots.GetCatDropPoint(point, out state);

        var guest = customerCyc?.Guests.FindLapAt(point);
        state = guest == null ? CatState.None : CatState.ComeToPlayWithCust2;
        return guest;
    }

    /// <summary>
    /// Called when a guide puts cats to work: each cat gets hearts for the player, and those in the yard come into the cafe.
    /// </summary>
    public void CatDesign_PutCatWork_Guide()
    {
        foreach (var cat in Cats)
        {
            cat.Bubbles.HeartAdd(GuideHearts, show: true, update: true);
            if (cat is { IsInYard: true, actionState: not CatState.ComeToChangeView })
                Planner.MoveAndPlay(cat, CatAct.WorkOrRest, 0);
        }
    }

    /// <summary>
    /// Lets the player's cat go on from the place where a guide has shown it, so that it doesn't vanish before the player's eyes.
    /// </summary>
    public void GoOnFrom(int catID, Vector3 place)
    {
        if (cat_list.Find(known => known.id == catID) is not { } entry)
            return;

        entry.Cat?.Dismiss();
        PlaceCat(entry, place, RestAfterGuide);
    }

    // Other features report these moments, to which the cats don't react.

    /// <summary>Called when the player has fetched a cat's hearts.</summary>
    public void ClickUICatHeartOfCatID(int catID) { }

    /// <summary>Called when some time was skipped.</summary>
    public void HangUp_2(int seconds) { }
}
