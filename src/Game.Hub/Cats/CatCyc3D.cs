using System.Collections;
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

/// <summary>
/// The cats' director: puts cats and toys into cafe and yard when the hub opens, then finds the cats something to do, and takes them away
/// while another screen covers the hub.
/// </summary>
public sealed partial class CatCyc3D : Component, ICatDirector
{
    public const string Template = "3d/Prefab/Rig/cat";

    private const int FullStock = 1000, ClimbingWeight = 50, GuideHearts = 20;
    private const float RestAfterGuide = 25;

    /// <summary>Seconds that the cat in the middle of the first view stays there.</summary>
    private const float RestInFront = 15;

    /// <summary>Seconds after the greeting until the cat speaks of what waits, and until it goes on with the next thing.</summary>
    private const float NewsAfter = 4, NextNewsAfter = 2.4f;

    /// <summary>
    /// A player who has been away for long gets a letter from the cats, which is written at that moment. A cat points out unread letters
    /// that are no older than this, in seconds.
    /// </summary>
    private const int JustWritten = 600;

    private double openedAt;
    private Routine? comingBack;

    /// <summary>The whole seconds from <see cref="openedAt"/> to the last decision.</summary>
    private int lastDecision;

    public CatCyc3D()
    {
        Ground = new CatGround(this);
        Planner = new CatPlanner(this);
        Earnings = new CatEarnings(this);
    }

    public CatSpots Spots { get; } = new();

    public CatGround Ground { get; }

    public CatPlanner Planner { get; }

    public CatEarnings Earnings { get; }

    /// <summary>The player's cats in the hub. They are shuffled at every decision, so that each cat gets its turn.</summary>
    public List<CatData> cat_list { get; private set; } = [];

    public IEnumerable<YardCat3D> Cats => cat_list.Select(entry => entry.Cat).OfType<YardCat3D>();

    /// <summary>Seconds between two decisions.</summary>
    public float catTimeRunR { get; set; } = 1;

    /// <summary>The chance that a cat in the cafe climbs. At 0 or less none does.</summary>
    [NotASetting]
    public int catClimberPro { get; set; }

    /// <summary>The model of the climber in the open shop; see <see cref="CatClimbers"/>.</summary>
    public int maomishuMode { get; private set; }

    /// <summary>How much food the cats believe to be there. Nothing lowers it, so it is 0 only until the yard has opened.</summary>
    public int food_count { get; private set; }

    /// <summary>Whether the cats are taken out of the scene because another screen covers it.</summary>
    public bool OpenUI { get; private set; }

    public CustomerCyc3D? customerCyc => MainView.sceneViewHolder.cafe;

    public int StoreID => customerCyc?.StoreID ?? 0;

    public bool IsGuiding => customerCyc is { guiding: not GuideType.None };

    public SceneObject CatFrame => Object.Need("Frame_Cat");

    protected override void Started()
    {
        openedAt = World.Time.Real;
        food_count = FullStock;
        SceneManager.OpenInSteps(this, OpenYard);
    }

    private void OpenYard()
    {
        // The welcome may have taken cats and guests out of the scene already, and puts them back itself.
        if (OpenUI)
            EnterToys();
        else
            ChangeStore();
    }

    public void ChangeStore()
    {
        CloseStore();
        OpenStore();
    }

    public void OpenStore() => Build();

    /// <summary>Puts cats and toys into the hub. Returns the ids of the toys that are new.</summary>
    private List<int> Build()
    {
        foreach (var kind in Enum.GetValues<SpotKind>())
            Spots.SetAllInfo(kind);

        var newToys = EnterToys();
        cat_list = CatData.SetCatActionData(customerCyc?.tables_num ?? 0);
        OpenUI = false;
        InitCat();
        RefreshGoldenFish();
        return newToys;
    }

    private List<int> EnterToys()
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
    private void InitCat()
    {
        const float PartOfList = 0.38f;
        int step = Math.Max(1, (int)(cat_list.Count * PartOfList));
        int first = cat_list.Count > 0 ? KVX.Rule.Time.currentTime.DayOfYear * step % cat_list.Count : 0;
        foreach (var entry in cat_list.Skip(first).Concat(cat_list.Take(first)))
            AddCatPrefab(entry);
    }

    private void AddCatPrefab(CatData entry)
    {
        var place = Ground.StrollPoint(inYard: !entry.isWork || food_count <= 0);
        AddCatPrefab(entry, place, Ground.IsFirstPlace(place) ? RestInFront : Function.GetRandomNum(1, 4));
    }

    /// <param name="rest">Seconds that the cat sits there before it strolls.</param>
    private void AddCatPrefab(CatData entry, Vector3 place, float rest)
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
        cat.WaitAndXianGuang(rest);

        // The one in front sits there for the player, who needn't wait until it has stretched its legs.
        if (Ground.IsFirstPlace(place))
            cat.Activity.TouchFloor();
    }

    /// <summary>Whether a cat sits before the player and has something to say.</summary>
    public bool IsGreeting => Cats.Any(cat => cat.Handling.IsCalled);

    /// <summary>A cat of the cafe runs up to greet the player, once the cafe has settled.</summary>
    public void WelcomeBack() => After(1.5f, GreetPlayer);

    private void GreetPlayer()
    {
        var free = Cats.Where(cat => cat is { actionState: CatState.StoreGuang, PlayWithCustomerID: 0 }).ToList();
        var nearest = free.Find(cat => Ground.IsFirstPlace(cat.Object.Position)) ?? free.FirstOrDefault();
        nearest?.Bubbles.HeartDel();
        nearest?.Handling.Greet(Ground.FirstPlace, GreetingOf(nearest));

        foreach (var (i, tell) in ListNews(nearest).Take(2).Index())
            After(NewsAfter + (i * NextNewsAfter), tell);
    }

    /// <summary>What waits for the player. The bowl comes last, as it is empty on most days.</summary>
    private static IEnumerable<Action> ListNews(YardCat3D? cat)
    {
        bool hasMail = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Email);
        if (hasMail && ProxyCollection.emailProxy.IsUnreadSince(KVX.Rule.Time.current - JustWritten))
            yield return () => ShowLetter(cat);

        foreach (string news in Awaited.ListNews())
            yield return () => cat.Alive()?.Bubbles.GoOn(news);

        if (YardGroundTool.Current is { Basin.AwaitsFood: true })
            yield return () => cat.Alive()?.Bubbles.GoOn(Awaited.OfToday(["饭碗空啦！", "盆底照见我", "肚子在叫"])!);
    }

    private static string GreetingOf(YardCat3D cat) =>
        Awaited.OfToday(ProxyCollection.catSourceProxy.GetData($"{cat.catID}")?.greeting.Split('|') ?? []) ?? "";

    /// <summary>The letters lie in a box at the edge of the screen, where nobody looks for them.</summary>
    private static void ShowLetter(YardCat3D? cat)
    {
        cat.Alive()?.Bubbles.GoOn("看看信吧！");
        KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.PullOutBox);
    }

    protected override void Tick()
    {
        Earnings.Tick(World.Time.Delta);
        double sinceOpening = World.Time.Real - openedAt;
        if (sinceOpening <= lastDecision + catTimeRunR)
            return;

        lastDecision = (int)sinceOpening;
        Calculate.GetShopScore(); // stores a new highest score
        if (StoreID <= 0)
            return;

        food_count = FullStock;
        Planner.IfCatAction();
    }

    /// <summary>Takes cats and guests out of the scene, as another screen covers it.</summary>
    /// <param name="mode"><see cref="CustomerCyc3D.Afresh"/> or <see cref="CustomerCyc3D.AsItWas"/>, which only concern the guests.</param>
    public void UIOpen(int mode)
    {
        if (IsGuiding)
            return;

        customerCyc?.UIOpen(mode);
        CloseStore();
    }

    /// <summary>Puts cats and guests back. While a guide runs, it alone says who is there.</summary>
    public void UIClose(int mode)
    {
        if (IsGuiding)
        {
            EnterToys();
        }
        else if (OpenUI && comingBack is not { IsDone: false })
        {
            // Guests and tables come first: the furniture that was just placed decides how many cats work, and where they can stand.
            customerCyc?.UIClose(mode);
            CalculateIncome.UpdateEarningsStampTime2(CalculateIncome.UpdateIncomeMode.HangUp);
            comingBack = Run(ComeBack(isSeen: mode == CustomerCyc3D.AsItWas));
        }
    }

    /// <param name="isSeen">Whether the player looks on. Cats then come a tick after the guests, as all at once would be a hitch.</param>
    private IEnumerator ComeBack(bool isSeen)
    {
        // What a tap begins goes on in the same tick, so that a plain wait would end at once.
        long closedAt = World.Time.Ticks;
        if (isSeen)
            yield return Wait.While(() => World.Time.Ticks == closedAt);

        Planner.TakeRandomCatsToPlayNewToys(Build());
    }

    public void CloseStore()
    {
        comingBack?.Stop();
        OpenUI = true;
        foreach (var entry in cat_list)
        {
            entry.Cat?.Dismiss();
            entry.obj = null;
        }

        foreach (var toy in Spots.toy_list.Concat(Spots.nest_list))
        {
            if (toy.obj.Alive() is { IsPlay: true } used)
                used.Catleave();
        }
    }

    protected override void Destroyed() => Ground.Clear();

    /// <summary>Adds cats that aren't shown yet, and follows what the player has changed about who works.</summary>
    /// <param name="mode">Anything but 1 is ignored.</param>
    public void ReloadCat(int mode)
    {
        if (mode != 1)
            return;

        UpdateCatActionData();
        FeedCat();
    }

    private void UpdateCatActionData()
    {
        foreach (var owned in CatData.Owned())
        {
            int id = Cell.Number(owned.id);
            if (cat_list.Find(shown => shown.id == id) is { } known)
            {
                known.Follow(owned.isUsed);
                continue;
            }

            var entry = new CatData(id, owned.isUsed, owned.isUsed);
            cat_list.Add(entry);
            if (!OpenUI)
                AddCatPrefab(entry);
        }
    }

    /// <summary>Tells each cat whether it works. A cat that is on the wrong side walks over at its next decision.</summary>
    public void FeedCat()
    {
        if (!IsGuiding)
            cat_list.ForEach(entry => entry.Cat?.isWork = entry.isWork);
    }

    /// <summary>Lets a cat come that has something to say, though more cats live here than are shown. Null when none is left.</summary>
    public YardCat3D? BringSpeaker()
    {
        var speaker = CatData.Owned().Find(owned =>
            CatWords.PendingType(owned) != null && !cat_list.Exists(shown => shown.id == Cell.Number(owned.id)));
        if (speaker == null || OpenUI)
            return null;

        var entry = new CatData(Cell.Number(speaker.id), isWork: false, speaker.isUsed);
        cat_list.Add(entry);
        AddCatPrefab(entry);
        return entry.Cat;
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

    public void LoadCloths() => cat_list.ForEach(entry => entry.Cat?.Poses.LoadCloth());

    /// <summary>Sets the piece of furniture on which cats climb in the open shop, or null for none.</summary>
    public void SetClimber(string? prefabName)
    {
        maomishuMode = CatClimbers.ModeOf(prefabName ?? "");
        Spots.catClimber_InUse = new int[CatClimbers.PerchesOf(maomishuMode).Count];
        catClimberPro = maomishuMode == 0 ? 0 : ClimbingWeight;
        Ground.BlockClimber(maomishuMode);
    }

    /// <summary>
    /// Puts an income into the cafe: the coins onto the tables, and twice the hearts to the working cats, who keep them for the player.
    /// </summary>
    /// <param name="income">Coins and hearts.</param>
    public void OpenUIIncome(long[] income)
    {
        long hearts = 2 * income[1];
        var earners = Cats.Where(cat => cat.isWork).ToList();
        if (earners.Count == 0)
            earners.AddRange(Cats.Take(1));
        if (earners.Count == 0)
            CalculateIncome.UpdateIncomeExtra("Heart", hearts);

        earners.ForEach(cat => cat.Bubbles.HeartAdd(hearts / earners.Count, show: false, update: true));
        Engine.Log.Info("挂机心收益：" + hearts);
        if (!OpenUI)
            customerCyc?.OpenUIIncome(income);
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
    public YardCat3D? GetCatWaitingToPlay(int customerID)
    {
        var waiting = Cats.Where(cat => cat is { actionState: CatState.WaitPlay1, PlayWithCustomerID: 0 }).ToList();
        if (waiting.Count == 0)
            return null;

        var chosen = waiting.Find(cat => cat.catID == GetLikeCat(customerID)) ?? Function.AnyOf(waiting);
        chosen.PlayWithCustomerID = customerID;
        return chosen;
    }

    public static int GetLikeCat(int customerID) => Cell.Number(ProxyCollection.customerSourceProxy.GetData(customerID.ToString())?.catId);

    /// <summary>Takes a cat back from a guest and sends it to its next action.</summary>
    public void GetRandomStoreCatAction_2(YardCat3D cat, CatAct wanted)
    {
        cat.PlayWithCustomerID = 0;
        if (Cats.Contains(cat))
            Planner.GetRandomStoreCatAction(cat, wanted);
        else
            cat.XianGuang(force: false);
    }

    /// <summary>The toy, nest or seated guest below a cat that is let go.</summary>
    public Component? GetCatDropPoint(Vector3 point, bool isInYard, out CatState state)
    {
        if (isInYard)
            return Spots.GetCatDropPoint(point, out state);

        var guest = customerCyc?.FindCatDropTarget(point);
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
        AddCatPrefab(entry, place, RestAfterGuide);
    }

    /// <inheritdoc cref="GetCatHeartOfCatID"/>
    public void ClickUICatHeartOfCatID(int catID) { }

    /// <summary>Does nothing, as the time that the player was away doesn't change what the cats do.</summary>
    public void HangUp_2(int seconds) { }
}
