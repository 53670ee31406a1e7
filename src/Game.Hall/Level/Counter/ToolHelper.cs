using Engine;
using GameScene;

/// <summary>Finds the tool on an object, and asks it or changes its state. Objects without a tool are ignored.</summary>
public static class ToolHelper
{
    public static void UpdateState(SceneObject? tool, ToolStateEnum state) => tool?.Get<CookingBaseTool>()?.SetState(state);

    [PublicAPI]
    public static ToolStateEnum GetState(SceneObject? tool) => tool?.Get<CookingBaseTool>()?.GetState() ?? ToolStateEnum.None;

    public static bool IsDraging(SceneObject? tool) => tool?.Get<CookingBaseTool>()?.IsDraging() == true;

    [PublicAPI]
    public static CookingToolEnum GetToolType(SceneObject? tool) => tool?.Get<CookingBaseTool>()?.GetToolType() ?? CookingToolEnum.None;
}
