/*
 * Fills a row with reward items, places the bubble and pops it up, in that order: KeepOnScreen
 * needs the width of the laid-out row, and the pop-up's move is relative to the place set before
 * it.
 */
using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;

/// <summary>A bubble with up to four rewards.</summary>
public sealed class ShowRewardTip : PoppingTip
{
    private const int Most = 4;
    private const float Above = 150;
    private const float WidestItem = 220;

    /// <param name="destroyTime">The seconds until it pops away; below 0 it stays until somebody destroys it.</param>
    public void InitData(RewardViewData viewData, SceneObject? clicked = null, float x_add = 0, float destroyTime = -1)
    {
        SetRewardsData1(viewData.list);
        if (clicked != null)
        {
            Object.Position = clicked.Position;
            Object.Rect!.Offset += new Vector2(x_add, Above);
        }

        KeepOnScreen(Object.Find("UI")!.Rect!.Width);
        Live(destroyTime);
    }

    /// <summary>Shows as many rewards as the bubble has room for.</summary>
    public void SetRewardsData1(IReadOnlyList<RewardViewInfo> rewards) => SetRewardsData([.. rewards.Take(Most)]);

    public void SetRewardsData(IReadOnlyList<RewardViewInfo> rewards)
    {
        var row = Object.Find("UI")!;
        foreach (var reward in rewards)
        {
            if (VantorFunction.InstantiatePrefab("Prefabs/Common/RewardItem") is not { } item)
                return;

            item.SetParent(row, keepPlace: false);
            // A sprite that is already set wins; a loaded one is kept in the reward for next time.
            item.Find("img")!.Get<Image>()!.Picture = reward.imgSprite ??= Gloabal.Rule.LoadGoodsSpriteById(reward.type, reward.id);
            var count = item.Find("Text")!.Get<Text>()!;
            count.Text = $"x{MoneyCostOutput.ToCountText(reward.count)}";
            // Widens for a long count: with a prefab width of 100, a text of 150 gives 150 and one
            // of 300 gives 220. A prefab wider than WidestItem would make Math.Clamp throw.
            item.Rect!.SetWidth(Math.Clamp(count.PreferredWidth, item.Rect.Width, WidestItem));
        }

        Layout.Now(row);
    }
}
