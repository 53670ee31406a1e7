using Engine;

namespace Dialog3D;

/// <summary>The catalogue of a shop's dishes, owned or not. New recipes are developed from here.</summary>
public sealed class MenuDesignUI2 : DesignPage<MenuDesignUIMediator2>
{
    public ViewHolder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHolder : CatalogueViewHolder
    {
        public Button cabinetButton { get; set; } = null!;

        public Button setsButton { get; set; } = null!;
    }
}
