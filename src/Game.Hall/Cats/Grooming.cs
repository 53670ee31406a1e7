using ClientDefine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>One way to groom a cat: how a cat asks for it, and where the saves note it.</summary>
internal sealed class Grooming(CatInteractType wish, Grooming.Field<CatOwnedInfo, string> lastTime, Grooming.Field<PlayerCat4, int> guideState)
{
    private const long SecondsBetween = 1800;
    private const int Learned = -1;

    /// <summary>By the tool: hand, comb, lotion.</summary>
    public static readonly Grooming[] Tools =
    [
        new(CatInteractType.Touch, cat => ref cat.touchTimestamp, yard => ref yard.guideState_touch),
        new(CatInteractType.Combing, cat => ref cat.brushTimestamp, yard => ref yard.guideState_brush),
        new(CatInteractType.Bath, cat => ref cat.batheTimestamp, yard => ref yard.guideState_bathe),
    ];

    public delegate ref TValue Field<TRecord, TValue>(TRecord record);

    /// <summary>The player has never tried it.</summary>
    public bool IsNew => guideState(Records.PlayerCatData4!) == 0;

    private static ResourceManager Records => ResourceManager.Instance;

    public bool IsAskedFor(CatOwnedInfo cat) => GameRule.Cat.GetInteractWord(cat)?.interactType == wish;

    /// <summary>A cat that has just had it wants no more for a while, unless it asks.</summary>
    public bool IsWelcome(CatOwnedInfo cat) =>
        IsAskedFor(cat) || !long.TryParse(lastTime(cat), out long last) || GameRule.Time.GetCurrentTime() - last >= SecondsBetween;

    public void Learn()
    {
        if (!IsNew) return;
        guideState(Records.PlayerCatData4!) = Learned;
        Records.SavePlayerCat4Data();
    }

    public void Stamp(CatOwnedInfo cat)
    {
        lastTime(cat) = GameRule.Time.currentStamp;
        Records.SavePlayerData();
    }
}
