using ClientDefine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>One way to groom a cat: how a cat asks for it, and where the saves keep its time and its lesson.</summary>
/// <param name="interval">The seconds after which a cat wants to be groomed this way again, unless it asks before.</param>
/// <param name="justDone">Why the cat doesn't want it yet.</param>
internal sealed class Grooming(
    CatInteractType wish,
    long interval,
    string justDone,
    Grooming.Field<CatOwnedInfo, string> lastTime,
    Grooming.Field<PlayerCat4, int> guideState)
{
    private const int Learned = -1;

    /// <summary>All ways, by the number of their tool: hand, comb, lotion.</summary>
    public static readonly Grooming[] Tools =
    [
        new(CatInteractType.Touch, CatTouchScript.TOUCH_TIME_INTERVAL, "刚摸过",
            cat => ref cat.touchTimestamp, yard => ref yard.guideState_touch),
        new(CatInteractType.Combing, CatTouchScript.BRUSH_TIME_INTERVAL, "刚梳过毛",
            cat => ref cat.brushTimestamp, yard => ref yard.guideState_brush),
        new(CatInteractType.Bath, CatTouchScript.BATHE_TIME_INTERVAL, "刚洗过澡",
            cat => ref cat.batheTimestamp, yard => ref yard.guideState_bathe),
    ];

    public delegate ref TValue Field<TRecord, TValue>(TRecord record);

    /// <summary>Whether the player has never tried this way.</summary>
    public bool IsNew => guideState(Records.PlayerCatData4!) == 0;

    private static ResourceManager Records => ResourceManager.Instance;

    public bool IsAskedFor(CatOwnedInfo cat) => GameRule.Cat.GetInteractWord(cat)?.interactType == wish;

    /// <summary>Whether the cat wants to be groomed this way: it asks for it, or the last time is long enough ago.</summary>
    public bool GetTimeInterval(CatOwnedInfo cat) =>
        IsAskedFor(cat) || !long.TryParse(lastTime(cat), out long last) || GameRule.Time.GetCurrentTime() - last >= interval;

    /// <summary>What the player reads when the cat doesn't want it yet.</summary>
    public string Refuse(CatOwnedInfo cat)
    {
        long rest = QVFW.Cell.Long(lastTime(cat)) + interval - GameRule.Time.GetCurrentTime();
        return $"{justDone}，让它再歇{Stamp.TimeInWords((int)rest)}吧";
    }

    public void Learn()
    {
        if (!IsNew)
            return;

        guideState(Records.PlayerCatData4!) = Learned;
        Records.SavePlayerCat4Data();
    }

    /// <summary>Notes that the cat was groomed this way now.</summary>
    public void SetTimeInterval(CatOwnedInfo cat)
    {
        lastTime(cat) = GameRule.Time.currentStamp;
        Records.SavePlayerData();
    }
}
