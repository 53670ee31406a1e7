namespace LevelScene;

/// <summary>The state of a chapter. New: it is open, and the player hasn't entered it yet.</summary>
public enum BigLevelState { Unlock = 1, Lock = 2, New = 3 }

/// <summary>The state of a star box. Unlock: the chapter still lacks stars. Yes: the box was opened. No: it waits to be opened.</summary>
public enum GetStarRewardState { Unlock = 1, Yes = 2, No = 3 }

public enum RewardStarType { Star10 = 1, Star20 = 2, Star30 = 3 }

[Serializable]
public class BigLevelArchiveInfo
{
    public int bigLevel = 1;
    public BigLevelState state = BigLevelState.Lock;
    public GetStarRewardState reward10State = GetStarRewardState.Unlock;
    public GetStarRewardState reward20State = GetStarRewardState.Unlock;
    public GetStarRewardState reward30State = GetStarRewardState.Unlock;

    public ref GetStarRewardState StateOf(RewardStarType box) => ref box.Pick(ref reward10State, ref reward20State, ref reward30State);

    public bool HasBoxWaiting() =>
        reward10State == GetStarRewardState.No || reward20State == GetStarRewardState.No || reward30State == GetStarRewardState.No;
}
