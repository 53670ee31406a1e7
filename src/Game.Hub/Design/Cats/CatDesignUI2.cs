using Engine;

namespace Dialog3D;

/// <summary>The catalogue of a shop's cats, owned or not.</summary>
public sealed class CatDesignUI2 : DesignPage<CatDesignUIMediator2>
{
    public ViewHolder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHolder : CatalogueViewHolder
    {
        public Button workButton { get; set; } = null!;

        public SceneObject reddot_work { get; set; } = null!;
    }
}
