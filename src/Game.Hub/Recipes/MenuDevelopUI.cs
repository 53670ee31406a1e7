using Engine;

namespace Dialog3D;

/// <summary>The recipes that are still to be developed, with the materials that each needs.</summary>
public sealed class MenuDevelopUI : DesignPage<MenuDevelopUIMediator>
{
    public SceneObject MenuListPanel { get; set; } = null!;

    public SceneObject ScrollView { get; set; } = null!;

    protected internal override void OnReopened(object? data) => OpenAnew(data);
}
