using CookingScene;
using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>The dishes in the list of all dishes. One that isn't developed yet leads to its kitchen.</summary>
public sealed class DesignMenuScrollAdapter2(UIContext form, List<DesignOutput2> list) : DesignScrollAdapter2(form, list)
{
    private List<string> asked = KVX.Rule.Task.ListDishesToDevelop();

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>
    /// The place of the first dish that a task asks for, or else of the one that the player has just made in the kitchen, or -1.
    /// </summary>
    public int PlaceToShow => dataList!.FindIndex(IsAsked) is >= 0 and var asked ? asked : dataList.FindIndex(IsJustDeveloped);

    public static void ToScene(DesignOutput2 item)
    {
        if (item is { isOwned: true, isDeveloped: false })
            KitchenTrip.Start(CookingType.FoodDevelop, item.exhibitType, item.id);
    }

    /// <inheritdoc cref="DesignMenuScrollAdapter.ResetData"/>
    public int ResetData(FoodOwnedInfo dish) =>
        Change(dish.id, item =>
        {
            item.level = dish.level;
            item.star = dish.star;
            item.money.num = DishRows.PriceOf(dish);
        });

    public override void OnDataChanged() => asked = KVX.Rule.Task.ListDishesToDevelop();

    public override void OnCancelNew(DesignOutput2 item) => Bag.CancelNewFoodMenu(item.id);

    protected override void SetContentPanel(DesignViewHolder2 holder, int position)
    {
        base.SetContentPanel(holder, position);
        holder.Object.Name = $"{position}";
        var dish = holder.data;
        DishRows.ShowThanks(holder.thanks, dish.id);
        holder.newMark?.ActiveSelf = IsJustDeveloped(dish);
        holder.taskMark?.ActiveSelf = IsAsked(dish);
        if (dish is not { isOwned: true, isDeveloped: false })
            return;

        holder.ShowOperatePanel(true);
        holder.developButton.Object.ActiveSelf = true;
        holder.labelButton.Object.ActiveSelf = false;
        AddClickListener(holder.developButton, () => ToScene(dish), SoundAudio3DEnum.System_ClickSound);
    }

    protected override void OnClickDetail(DesignOutput2 item) => DishRows.ShowDetail(item.id);

    private static bool IsJustDeveloped(DesignOutput2 dish) =>
        Bag.data.ownedFoodMenu.GetData(dish.id) is { isDeveloped: true, isNew: true };

    private bool IsAsked(DesignOutput2 dish) => dish.isOwned && asked.Contains(dish.id);
}
