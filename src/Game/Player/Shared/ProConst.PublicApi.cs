using Engine;

namespace Gloabal;

public static partial class ProConst
{
    [PublicAPI]
    public static Picture? LoadRankRewardBoxIcon(int number) => Rule.Load(@"Gloabal\Textures\RankNumicon\rewardbox", number.ToString());
}
