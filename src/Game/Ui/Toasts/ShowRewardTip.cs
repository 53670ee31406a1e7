using System.Numerics;
using Engine;
using Gloabal;
using KVX;

/// <summary>Shows what rewards a box or a button holds.</summary>
public sealed class ShowRewardTool(Component? behaviour = null) : FadeTool(behaviour)
{
    /// <param name="clicked">What was tapped; the tip stands above it.</param>
    /// <param name="x_add">Shifts the tip sideways.</param>
    public static void ShowTip(SceneObject canvas, RewardViewData viewData,
        SceneObject? clicked = null, float x_add = 0, float delayDestroyTime = 2)
    {
        if (VantorFunction.InstantiatePrefab("Prefabs/Common/ShowRewardTip") is not { } made) return;
        made.SetParent(canvas, keepPlace: false);
        made.Name = nameof(ShowRewardTip);
        made.Get<ShowRewardTip>()!.InitData(viewData, clicked, x_add, delayDestroyTime);
    }
}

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
            if (VantorFunction.InstantiatePrefab("Prefabs/Common/RewardItem") is not { } item) return;
            item.SetParent(row, keepPlace: false);
            item.Find("img")!.Get<Image>()!.Picture = reward.imgSprite ??= Gloabal.Rule.LoadGoodsSpriteById(reward.type, reward.id);
            var count = item.Find("Text")!.Get<Text>()!;
            count.Text = $"x{reward.count}";
            item.Rect!.SetWidth(Math.Clamp(count.PreferredWidth, item.Rect.Width, WidestItem));
        }
        Layout.Now(row);
    }
}
