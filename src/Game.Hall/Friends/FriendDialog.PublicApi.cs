namespace Review;

public sealed partial class FriendDialog
{
    /// <summary>Turns to a tab as if the player had tapped it.</summary>
    /// <param name="i">Counts from 1.</param>
    [PublicAPI]
    public void OnclickTab(int i) => TabOf(i).Click();
}
