using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>What the pond and the flower box share: they fill up over time, also while the game is closed.</summary>
public abstract class YardHarvestTool : Notifier
{
    public const int AdvertsADay = 3;

    private const int Hour = Time.TIME_ONE_HOUR;

    private readonly TimerTool timer = new();
    private readonly HarvestKind kind;
    private SceneObject[] touchable = [];
    private SceneObject? ripe;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    protected YardHarvestTool(HarvestKind kind) => this.kind = kind;

    /// <summary>Items an hour, with the staff's bonus.</summary>
    public int HourlyOutput => kind.HourlyOf(Stock.Output);

    /// <summary>The seconds that an item takes; 0 when nothing is produced.</summary>
    protected int SecondsPerItem => HourlyOutput is > 0 and var output ? Hour / output : 0;

    /// <summary>Whether something has grown that can be harvested now.</summary>
    public bool IsRipe =>
        ShopUnlock.IsEntrancenOpened(kind.Entrance) && Stock is { Ready.Count: > 0 } stock && GetOverTime(stock.HarvestedAt) < 0;

    /// <summary>The minutes until the player may harvest again; 0 when nothing holds them back.</summary>
    public int MinutesOfPause => Stock is { IsFirst: false } stock && GetOverTime(stock.HarvestedAt) is > 0 and var seconds
        ? (seconds + 59) / 60
        : 0;

    /// <summary>The dot on the bubble that shows while something is ripe.</summary>
    public SceneObject RipeDot => ripe!.Need("pop/redpoint");

    /// <summary>The adverts that are left today for a double harvest.</summary>
    public int DoubleAdvertsLeft => AdvertsToday.Double;

    /// <summary>The adverts that are left today for an hour's output.</summary>
    public int OneHourAdvertsLeft => AdvertsToday.OneHour;

    private AdvertCounts AdvertsToday => KVX.Rule.Takeout.IsNewDay(Stock.Adverts.ResetAt)
        ? new AdvertCounts(AdvertsADay, AdvertsADay, Time.currentStamp)
        : Stock.Adverts;

    /// <summary>Seconds into the item that is being produced.</summary>
    protected int tempSecond { get; private set; }

    protected abstract HarvestStock Stock { get; }

    /// <summary>What the two kinds of record have in common.</summary>
    /// <param name="Output">Items an hour, without the staff's bonus.</param>
    /// <param name="Ready">The ids of the items that can be harvested.</param>
    /// <param name="HarvestedAt">When the last harvest was, or when the first item began to grow, in Unix seconds as text.</param>
    /// <param name="AccruedAt">When grown items were last added, likewise. The time from then on hasn't been counted yet.</param>
    /// <param name="Carry">What had grown of the next item at that moment, in 3600ths.</param>
    /// <param name="IsFirst">Whether nothing has been harvested yet.</param>
    /// <param name="Bought">An hour's output that is paid for and not yet collected.</param>
    protected readonly record struct HarvestStock(
        int Output, int Capacity, List<string> Ready, string HarvestedAt, string AccruedAt, int Carry,
        bool IsFirst, AdvertCounts Adverts, List<string> Bought)
    {
        public int Room => Capacity - Ready.Count;
    }

    /// <summary>The adverts that were left on the day of a stamp.</summary>
    protected readonly record struct AdvertCounts(int Double, int OneHour, string ResetAt);

    /// <summary>Seconds left of the hour that follows a harvest; -1 once it is over.</summary>
    public static int GetOverTime(string stamp) =>
        stamp.Length == 0 ? -1 : (int)Math.Clamp(Hour - SecondsSince(stamp), -1, int.MaxValue);

    /// <summary>
    /// Adds the items that have grown. The rest of the time is kept for the next call, so that it doesn't matter how often this runs.
    /// </summary>
    public void CheckReward()
    {
        var stock = Stock;
        if (stock.Room > 0 && HourlyOutput > 0)
        {
            var (due, rest) = Math.DivRem(Math.Min(Grown(stock), (long)stock.Room * Hour), Hour);
            if (due > 0)
                Add((int)due, (int)rest);

            tempSecond = (int)rest / HourlyOutput;
        }

        Show();
        ShowWhetherRipe();
    }

    public void OnTimerTick(int _) => CheckReward();

    /// <summary>
    /// Puts a list of items into the bag. The store is empty afterwards and begins its pause, unless the list is an hour's output that was
    /// bought: what has grown meanwhile stays.
    /// </summary>
    public void GetReward(List<string> list, bool isDouble)
    {
        bool isBought = list.Count > 0 && ReferenceEquals(list, Stock.Bought);
        List<string> given = isDouble ? [.. list, .. list] : [.. list];
        PutInBag(given);
        if (given.Count > 0)
            YardMediator.Send(kind.Harvested, string.Join(',', given));

        if (isBought)
        {
            Stock.Bought.Clear();
            Save();
        }
        else
        {
            tempSecond = 0;
            Clean();
        }

        Show();
        ShowWhetherRipe();
        CountHarvest();
    }

    /// <summary>
    /// Draws an hour's output that has been paid for, of the flower box too with the staff's bonus for fish. It is saved until it is
    /// collected, as the game may close first.
    /// </summary>
    public List<string> DrawOneHour()
    {
        Stock.Bought.AddRange(Draw(HarvestKind.Pond.HourlyOf(Stock.Output)));
        Save();
        return Stock.Bought;
    }

    public void CountDoubleAdvert() => SaveAdverts(AdvertsToday with { Double = DoubleAdvertsLeft - 1 });

    public void CountOneHourAdvert() => SaveAdverts(AdvertsToday with { OneHour = OneHourAdvertsLeft - 1 });

    /// <summary>Tells the player who looks for a harvest how long the next one takes, and what hurries it.</summary>
    public void ShowPause()
    {
        if (Stock is { IsFirst: false } stock && GetOverTime(stock.HarvestedAt) >= 0)
            OnClick();
    }

    public void EnableAllClick(bool enable, int uselock) =>
        Array.ForEach(touchable, thing => VantorFunction.Widget.EnableClick(thing, enable, uselock));

    public void OnRemove() => timer.StopTimer();

    /// <summary>Binds the taps and begins to produce. Subclasses call it at the end of their constructor.</summary>
    protected void Begin(SceneObject touch, SceneObject label, SceneObject body)
    {
        touchable = [touch, label, body];
        ripe = label.Parent!.Need("ripe");
        var clicks = touch.GetOrAdd<BaseSpriteClickScript>();
        clicks.OnSpriteClick = OnClick;

        // The toast needs the yard's mediator, which is registered after the tools are made.
        if (Stock.Bought.Count > 0)
            clicks.After(0, HandOverBought);

        YardLabel.Bind(label, kind.Described);
        timer.OnTick(OnTimerTick);
        CheckReward();
        timer.StartTimer(0, thisUpdate: true);
    }

    protected void OnClick()
    {
        if (!YardMediator.CheckOpen(kind.Entrance, kind.Name))
            return;

        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Yard_Plant_Harvest);
        var stock = Stock;
        int pause = GetOverTime(stock.HarvestedAt);
        if (pause < 0 || stock.IsFirst)
        {
            SendInstanceCommand<ShowDialogCommand>(Define.UI.GetFishAndPlantUIForm,
                new GetFishAndPlantInputData { type = kind.Type, rewardList = stock.Ready, adCount = DoubleAdvertsLeft });
            return;
        }

        SendInstanceCommand<ShowDialogCommand>(Define.UI.GetFishAndPlantUIFormNew, new GetFishAndPlantInputData
        {
            type = kind.Type,
            adCount = OneHourAdvertsLeft,
            refreshTime = pause,
            ownedMoney = Bag.GetMoney(MoneyType.Diamond),
        });
    }

    protected abstract void Add(int count, int carry);

    protected abstract List<string> Draw(int count);

    protected abstract void Clean();

    protected abstract void SaveAdverts(AdvertCounts adverts);

    protected abstract void Save();

    protected abstract void Show();

    private void ShowWhetherRipe()
    {
        if (ripe!.ActiveSelf == IsRipe)
            return;

        ripe.ActiveSelf = !ripe.ActiveSelf;
        if (ripe.ActiveSelf)
            ripe.Get<starAC>()!.starplay();
    }

    /// <summary>
    /// The seconds since a moment. They are negative after the clock was turned back, and nothing grows until it has caught up.
    /// </summary>
    private static long SecondsSince(string stamp) => Time.current - (long.TryParse(stamp, out long then) ? then : 0);

    /// <summary>What has grown beyond the ready items, in 3600ths of an item.</summary>
    private long Grown(HarvestStock stock) => stock.AccruedAt.Length > 0
        ? stock.Carry + (Math.Max(0, SecondsSince(stock.AccruedAt)) * HourlyOutput)
        : Math.Max(0, (SecondsSince(stock.HarvestedAt) * HourlyOutput) - (stock.Ready.Count * Hour));

    private void PutInBag(List<string> items)
    {
        items.ForEach(id => Bag.AddCount(GoodsBigType.CookingMaterial, id, isAutoSave: false));
        Bag.Save(GoodsBigType.CookingMaterial);
        YardMediator.Toast($"恭喜你收获了{items.Count}{kind.GainUnit}");
    }

    /// <summary>
    /// Gives the player a bought hour's output that they hadn't collected when the game was closed. What has grown since stays in the
    /// store.
    /// </summary>
    private void HandOverBought()
    {
        PutInBag(Stock.Bought);
        Stock.Bought.Clear();
        Save();
        CountHarvest();
    }

    private void CountHarvest()
    {
        KVX.Rule.Task.MakeStatistics(kind.Statistic, 1);
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Harvest, kind.HistoryKey, 1);
    }
}
