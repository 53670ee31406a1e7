namespace ZodiziHouseScene;

public sealed partial class CheckDataTool
{
    /// <summary>Does nothing: the house doesn't check the friends' ranking.</summary>
    [PublicAPI]
    public void CheckFriendDayRanking() { }
}
