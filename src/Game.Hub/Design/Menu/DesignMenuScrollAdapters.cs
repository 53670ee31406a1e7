using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>What both pages of dishes need.</summary>
internal static class DishRows
{
    public const string Upgraded = "Notify_FoodUpgrade";
    public const string StarRaised = "Notify_FoodUpstar";

    public static long PriceOf(FoodOwnedInfo dish) =>
        Calculate.GetFoodPrice(ProxyCollection.foodSourceProxy.GetData(dish.id)?.type ?? 0, dish.price, dish.star);

    public static void ShowDetail(string id) => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(
        Davo3VScene.Define.UI.FoodDetailDialog,
        new FoodDetailInputData
        {
            foodId = id,
            RefreshReddot = () => Facade.GetInstance().SendNotification(Define.Notify.Design_Reddot_FoodDetail, id),
        });

    public static void MarkAllSeen()
    {
        ProxyCollection.bagProxy.data!.ownedFoodMenu.datas.ForEach(dish => dish.isNew = false);
        ProxyCollection.bagProxy.Save(GoodsBigType.FoodMenu);
    }
}

public sealed class DesignMenuScrollAdapter(UIContext form, List<DesignOutput> list, SceneObject? shakeMaskArea)
    : DesignScrollAdapter(form, list, shakeMaskArea)
{
    /// <summary>Takes over what has changed of a dish, and returns its position or -1.</summary>
    public int ResetData(FoodOwnedInfo dish) =>
        Change(dish.id, item => (item.level, item.star, item.money.num) = (dish.level, dish.star, DishRows.PriceOf(dish)));

    public override void OnCancelNew(DesignOutput item) => ProxyCollection.bagProxy.CancelNewFoodMenu(item.id);

    protected override void OnClickDetail(DesignOutput item) => DishRows.ShowDetail(item.id);

    protected override void SetLockedView(SceneObject lockedPanel, DesignOutput item) =>
        lockedPanel.Need<Text>("Text").Text = $"店铺{item.unlockLevel}级";
}

public sealed class DesignMenuScrollAdapter2(UIContext form, List<DesignOutput2> list) : DesignScrollAdapter2(form, list)
{
    public static void ToScene(DesignOutput2 item)
    {
        if (item is { isOwned: true, isDeveloped: false }) KitchenTrip.Develop(item.id, item.exhibitType);
    }

    /// <inheritdoc cref="DesignMenuScrollAdapter.ResetData"/>
    public int ResetData(FoodOwnedInfo dish) =>
        Change(dish.id, item => (item.level, item.star, item.money.num) = (dish.level, dish.star, DishRows.PriceOf(dish)));

    public override void OnCancelNew(DesignOutput2 item) => ProxyCollection.bagProxy.CancelNewFoodMenu(item.id);

    protected override void SetContentPanel(DesignViewHolder2 holder, int position)
    {
        base.SetContentPanel(holder, position);
        holder.Object.Name = $"{position}";
        var dish = holder.data;
        holder.newMark?.ActiveSelf = ProxyCollection.bagProxy.data!.ownedFoodMenu.GetData(dish.id) is { isDeveloped: true, isNew: true };
        if (dish is not { isOwned: true, isDeveloped: false }) return;
        holder.ShowOperatePanel(true);
        (holder.developButton.Object.ActiveSelf, holder.labelButton.Object.ActiveSelf) = (true, false);
        AddClickListener(holder.developButton, () => ToScene(dish), SoundAudio3DEnum.System_ClickSound);
    }

    protected override void OnClickDetail(DesignOutput2 item) => DishRows.ShowDetail(item.id);
}
