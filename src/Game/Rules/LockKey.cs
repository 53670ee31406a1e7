using Davo3VScene;
using Gloabal;

namespace KVX.Rule;

/// <summary>What opens an entrance: a shop level, or an activity that runs.</summary>
/// <param name="ShopLevel">The level from which a shop takes part.</param>
/// <param name="BeginsAt">The activity's present or next beginning, in Unix seconds; 0 where none is known.</param>
public readonly record struct LockKey(UnlockEntranceType Entrance, ActivityType State, int ShopLevel, long BeginsAt = 0)
{
    public bool IsEntrance => Entrance != UnlockEntranceType.None;

    public bool IsOpen => IsEntrance ? CheckDot.IsOpen(Entrance) : State > ActivityType.None;

    public static implicit operator LockKey(UnlockEntranceType entrance) =>
        new(entrance, ActivityType.None, ShopUnlock.GetEntranceLevel(entrance));

    public static LockKey Of(ActivityType state, int shopLevel, long beginsAt = 0) =>
        new(UnlockEntranceType.None, state, shopLevel, beginsAt);
}
