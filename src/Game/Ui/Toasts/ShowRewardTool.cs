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
        if (VantorFunction.InstantiatePrefab("Prefabs/Common/ShowRewardTip") is not { } made)
            return;

        made.SetParent(canvas, keepPlace: false);
        made.Name = nameof(ShowRewardTip);
        made.Get<ShowRewardTip>()!.InitData(viewData, clicked, x_add, delayDestroyTime);
    }
}
