using Engine;

namespace Dialog3D;

/// <summary>Sends cats to work: the shop's six slots above, the other cats below.</summary>
public sealed class CatDesignUI : DesignPage<CatDesignUIMediator>
{
    public ViewHolder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHolder
    {
        public SceneObject designGridView { get; set; } = null!;

        public SceneObject catsGridView { get; set; } = null!;

        public ToggleGroup shopToggleGroup { get; set; } = null!;

        public SceneObject shakeMaskArea { get; set; } = null!;
    }
}
