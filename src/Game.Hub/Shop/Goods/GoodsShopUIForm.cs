using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The shops for the game's own moneys, a tab each.</summary>
public sealed class GoodsShopUIForm : DesignPage<GoodsShopUIFormMediator>
{
    public ViewHoder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    /// <summary>A cat on its shelves leads to the wardrobe, which leads to the shelf of the clothes.</summary>
    protected internal override void OnReopened(object? data)
    {
        base.OnReopened(data);
        if (data is int shelf)
            (mediator as GoodsShopUIFormMediator)?.ShowShelf(shelf);
    }

    public sealed class ViewHoder : StallViewHolder
    {
        public ToggleGroup tagToggleGroup { get; set; } = null!;

        /// <summary>The countdown beside the button for a redraw.</summary>
        public SceneObject panel_time { get; set; } = null!;

        /// <summary>The countdown in the middle of the counter, for a shop that can't be redrawn by hand.</summary>
        public SceneObject panel_time1 { get; set; } = null!;

        public Text time1 { get; set; } = null!;
    }
}
