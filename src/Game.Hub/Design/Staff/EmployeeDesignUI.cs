using Engine;

namespace Dialog3D;

/// <summary>Puts staff to work: the shop's three jobs above, with the chests that they fill, and the other members below.</summary>
public sealed class EmployeeDesignUI : DesignPage<EmployeeDesignUIMediator>
{
    public ViewHolder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHolder
    {
        public SceneObject designGridView { get; set; } = null!;

        public SceneObject employeeGridView { get; set; } = null!;

        public ToggleGroup shopToggleGroup { get; set; } = null!;

        public SceneObject? shakeMaskArea { get; set; }
    }
}
