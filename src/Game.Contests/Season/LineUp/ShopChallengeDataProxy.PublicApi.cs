using Gloabal;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

public sealed partial class ShopChallengeDataProxy
{
    [PublicAPI]
    public void UpdateSelectPlayLevelRequireType(RequireType kind)
    {
        ShopChallenge_Data!.selectOwnedInfo.currentRequireType = kind;
        Tell(COMMAND_UpdateSelectRequireType);
    }
}
