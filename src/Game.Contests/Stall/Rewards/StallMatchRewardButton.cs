/*
 * Draws one floor's reward through RewardPicture and adds its floor number; the caller decides
 * whether the red dot shows.
 */
using Engine;
using LevelScene;

namespace StallMatchScene;

/// <summary>The next reward on the tower's screen.</summary>
public sealed class StallMatchRewardButton : Component
{
    public void SetItemData(StallMatchRewardDataInfo reward, bool hasRedDot)
    {
        Object.Write("IndexText", $"{reward.level}层获得");
        Object.Show("RedDotImage", hasRedDot);
        RewardPicture.Show(Object.Part("Goods"), reward);
    }
}
