using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>The list of all dishes, on which one is developed, improved or looked at.</summary>
public sealed class DesignMenuScrollAdapter(UIContext form, List<DesignOutput> list, SceneObject? shakeMaskArea)
    : DesignScrollAdapter(form, list, shakeMaskArea)
{
    /// <summary>Takes over what has changed of a dish, and returns its position or -1.</summary>
    public int ResetData(FoodOwnedInfo dish) =>
        Change(dish.id, item =>
        {
            item.level = dish.level;
            item.star = dish.star;
            item.money.num = DishRows.PriceOf(dish);
        });

    public override void OnCancelNew(DesignOutput item) => ProxyCollection.bagProxy.CancelNewFoodMenu(item.id);

    protected override void OnClickDetail(DesignOutput item) => DishRows.ShowDetail(item.id);

    protected override void SetLockedView(SceneObject lockedPanel, DesignOutput item) =>
        lockedPanel.Need<Text>("Text").Text = $"店铺{item.unlockLevel}级";
}
