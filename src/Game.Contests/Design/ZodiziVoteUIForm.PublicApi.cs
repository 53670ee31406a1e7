namespace RareviZudiriMatchScene;

public sealed partial class ZodiziVoteUIForm
{
    [PublicAPI]
    public void GetGuideFirstReward() => GetVoteReward(0);
}
