using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>What the pond and the flower box share: they fill up over time, also while the game is closed.</summary>
public abstract class YardHarvestTool : Notifier
{
    public const int AdvertsADay = 3;

    private const int Hour = Time.TIME_ONE_HOUR;

    private readonly TimerTool timer = new();
    private readonly HarvestKind kind;
    private SceneObject[] touchable = [];

    protected YardHarvestTool(HarvestKind kind) => this.kind = kind;

    /// <summary>Items an hour, with the staff's bonus.</summary>
    public int HourlyOutput => (int)MathF.Round(((Calculate.GetOutputAddPercent(kind.Bonus) / 100f) + 1) * Stock.Output);

    /// <summary>0 when nothing is produced.</summary>
    protected int SecondsPerItem => HourlyOutput is > 0 and var output ? Hour / output : 0;

    /// <summary>Seconds into the item that is being produced.</summary>
    protected int tempSecond { get; private set; }

    protected abstract HarvestStock Stock { get; }

    /// <summary>What the two kinds of record have in common.</summary>
    protected readonly record struct HarvestStock(
        int Output, int Capacity, List<string> Ready, string HarvestedAt, string AccruedAt, bool IsFirst, AdvertCounts Adverts)
    {
        public int Room => Capacity - Ready.Count;
    }

    /// <summary>The adverts that are left today.</summary>
    protected readonly record struct AdvertCounts(int Double, int OneHour, string ResetAt);

    /// <summary>Seconds left of the hour that follows a harvest; -1 once it is over.</summary>
    public static int GetOverTime(string stamp) =>
        stamp.Length == 0 ? -1 : (int)Math.Clamp(Hour - SecondsSince(stamp), -1, int.MaxValue);

    /// <summary>Adds what has grown since the last harvest.</summary>
    public void CheckReward()
    {
        var stock = Stock;
        if (stock.Room > 0 && SecondsPerItem is > 0 and var seconds)
        {
            long elapsed = SecondsSince(stock.HarvestedAt), missing = (elapsed / seconds) - stock.Ready.Count;
            if (missing > 0)
            {
                Add((int)Math.Min(missing, stock.Room));
                tempSecond = (int)(elapsed % seconds);
            }
        }
        Show();
    }

    public void OnTimerTick(int _)
    {
        var stock = Stock;
        if (stock.Room > 0)
        {
            // A new record has never accrued, and counts from its creation.
            long elapsed = Math.Max(0, SecondsSince(stock.AccruedAt.Length > 0 ? stock.AccruedAt : stock.HarvestedAt));
            long due = Math.Min(elapsed * HourlyOutput / Hour, stock.Room);
            if (due > 0) Add((int)due);
            tempSecond = due > 0 ? 0 : (int)Math.Min(elapsed, Hour);
        }
        Show();
    }

    /// <summary>Puts a list of items into the bag. Whatever the list held, the store is empty afterwards and begins its pause.</summary>
    public void GetReward(List<string> list, bool isDouble)
    {
        List<string> given = isDouble ? [.. list, .. list] : [.. list];
        var bag = ProxyCollection.bagProxy;
        given.ForEach(id => bag.AddCount(GoodsBigType.CookingMaterial, id, isAutoSave: false));
        bag.Save(GoodsBigType.CookingMaterial);
        YardMediator.Toast($"恭喜你收获了{given.Count}{kind.GainUnit}");
        if (given.Count > 0) YardMediator.Send(kind.Harvested, string.Join(',', given));
        tempSecond = 0;
        Clean();
        Show();
        KVX.Rule.Task.MakeStatistics(kind.Statistic, 1);
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Harvest, kind.HistoryKey, 1);
    }

    /// <summary>An hour's output, drawn anew; the store keeps what it has.</summary>
    public List<string> DrawOneHour() => Draw(HourlyOutput);

    public void CountDoubleAdvert() => SaveAdverts(Stock.Adverts with { Double = Stock.Adverts.Double - 1 });

    public void CountOneHourAdvert() => SaveAdverts(Stock.Adverts with { OneHour = Stock.Adverts.OneHour - 1 });

    public void EnableAllClick(bool enable, int uselock) =>
        Array.ForEach(touchable, thing => VantorFunction.Widget.EnableClick(thing, enable, uselock));

    public void OnRemove() => timer.StopTimer();

    /// <summary>Binds the taps and begins to produce. Subclasses call it last in their constructor.</summary>
    protected void Begin(SceneObject touch, SceneObject label, SceneObject body)
    {
        touchable = [touch, label, body];
        touch.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = OnClick;
        YardLabel.Bind(label, kind.Described);
        timer.OnTick(OnTimerTick);
        CheckReward();
        timer.StartTimer(0, true);
    }

    protected void OnClick()
    {
        if (!YardMediator.CheckOpen(kind.Entrance, kind.Name)) return;
        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Yard_Plant_Harvest);
        if (KVX.Rule.Takeout.IsNewDay(Stock.Adverts.ResetAt))
        {
            SaveAdverts(new AdvertCounts(AdvertsADay, AdvertsADay, Time.currentStamp));
        }
        var stock = Stock;
        int pause = GetOverTime(stock.HarvestedAt);
        if (pause < 0 || stock.IsFirst)
        {
            SendInstanceCommand<ShowDialogCommand>(Define.UI.GetFishAndPlantUIForm,
                new GetFishAndPlantInputData { type = kind.Type, rewardList = stock.Ready, adCount = stock.Adverts.Double });
            return;
        }
        SendInstanceCommand<ShowDialogCommand>(Define.UI.GetFishAndPlantUIFormNew, new GetFishAndPlantInputData
        {
            type = kind.Type,
            adCount = stock.Adverts.OneHour,
            refreshTime = pause,
            ownedMoney = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond),
        });
    }

    protected abstract void Add(int count);

    protected abstract List<string> Draw(int count);

    protected abstract void Clean();

    protected abstract void SaveAdverts(AdvertCounts adverts);

    protected abstract void Show();

    /// <summary>Negative after the clock was turned back: nothing grows until it has caught up.</summary>
    private static long SecondsSince(string stamp) => Time.current - (long.TryParse(stamp, out long then) ? then : 0);
}
