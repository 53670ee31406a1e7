using Engine;

namespace Dialog3D;

/// <summary>Arranges a shop's menu: the dishes and sweets on it above, the developed ones that could replace them below.</summary>
public sealed class MenuDesignUI : DesignPage<MenuDesignUIMediator>
{
    public Text foodHeading { get; set; } = null!;

    public ViewHolder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHolder
    {
        public SceneObject foodGridView { get; set; } = null!;

        public SceneObject sweetGridView { get; set; } = null!;

        public SceneObject menuGridView { get; set; } = null!;

        public ToggleGroup shopToggleGroup { get; set; } = null!;

        public ToggleGroup styleToggleGroup { get; set; } = null!;

        public SceneObject shakeMaskArea { get; set; } = null!;
    }
}
