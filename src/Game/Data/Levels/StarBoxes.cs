namespace LevelScene;

/// <summary>The three boxes of a chapter, which open at 10, 20 and 30 stars.</summary>
public static class StarBoxes
{
    public static readonly RewardStarType[] All = [RewardStarType.Star10, RewardStarType.Star20, RewardStarType.Star30];

    public static int Stars(this RewardStarType box) => 10 * (int)box;

    /// <summary>What becomes of a box when the chapter has so many stars.</summary>
    public static GetStarRewardState StateAt(this RewardStarType box, int stars, GetStarRewardState state) =>
        state == GetStarRewardState.Unlock && stars >= box.Stars() ? GetStarRewardState.No : state;

    /// <summary>The one of three fields that belongs to a box.</summary>
    public static ref T Pick<T>(this RewardStarType box, ref T of10, ref T of20, ref T of30)
    {
        switch (box)
        {
            case RewardStarType.Star10:
                return ref of10;
            case RewardStarType.Star20:
                return ref of20;
            default:
                return ref of30;
        }
    }
}
