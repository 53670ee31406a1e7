using Engine;

/// <summary>Finds the tool on an object, and asks it or changes its state. Objects without a tool are ignored.</summary>
public static partial class ToolHelper
{
    public static void UpdateState(SceneObject? tool, ToolStateEnum state) => tool?.Get<CookingBaseTool>()?.SetState(state);

    public static bool IsDraging(SceneObject? tool) => tool?.Get<CookingBaseTool>()?.IsDraging() == true;
}
