/*
 * Reads the state and type of an object's tool, with None where the object or tool is missing.
 */
using Engine;
using GameScene;

public static partial class ToolHelper
{
    [PublicAPI]
    public static ToolStateEnum GetState(SceneObject? tool) => tool?.Get<CookingBaseTool>()?.GetState() ?? ToolStateEnum.None;

    [PublicAPI]
    public static CookingToolEnum GetToolType(SceneObject? tool) => tool?.Get<CookingBaseTool>()?.GetToolType() ?? CookingToolEnum.None;
}
