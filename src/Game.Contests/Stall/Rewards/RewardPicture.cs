/*
 * Draws a floor's reward into a holder, for the rows of the reward list and the button on the
 * tower's screen alike.
 */
using Dialog3D;
using Engine;
using LevelScene;

namespace StallMatchScene;

/// <summary>Shows what a floor gives. Shopping cards also show how long their lorry is away.</summary>
internal static class RewardPicture
{
    public static void Show(SceneObject holder, StallMatchRewardDataInfo reward)
    {
        holder.Paint("ItemIcon", reward.goodIcon);
        holder.Write("ItemCount/Text", $"x{MoneyCostOutput.ToCountText(reward.count)}");
        var badge = holder.Part("quality");
        // Without a quality icon the badge is hidden and its picture cleared.
        badge.ActiveSelf = reward.qualityIcon != null;
        badge.Get<Image>()!.Picture = reward.qualityIcon;
        Gloabal.Rule.AddShiny(badge, reward.quality);

        // Null for a reward that is not a shopping card, which hides the time and skips SetTime.
        var card = reward as StallMatchRewardShopcardInfo;
        holder.Show("Time", card != null);
        if (card != null)
            PurchaseScene.TicketCard.SetTime(holder.Part("Time").Get<Text>()!, card.time, card.goodsSmallType);
    }
}
