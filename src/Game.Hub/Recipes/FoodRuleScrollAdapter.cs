using Engine;
using Gloabal;
using KVX;
using SkiaSharp;

namespace Dialog3D;

/// <summary>Lists the sets of dishes in rows of the template "FoodRuleRow".</summary>
public sealed class FoodRuleScrollAdapter : Adapter<FoodRuleOutput>
{
    private static readonly SKColor missing = new(0x6e, 0x42, 0x26, 0x48);

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var rule = dataList![position];
        if (rule.iconPath.Length > 0)
            itemView.Need<Image>("head").Picture = Rule.Load("", rule.iconPath);

        itemView.Need<Text>("name").Text = rule.name;
        itemView.Need("levelPanel").ActiveSelf = rule.level > 0;
        itemView.Need<Text>("levelPanel/level").Text = $"{rule.level}";
        itemView.Need("ready").ActiveSelf = rule.isReady;
        ShowDishes(rule, itemView);
        SelfFunction.AddClickListener(
            itemView.Get<Button>(), () => SendInstanceCommand<ShowDialogCommand>(Define.UIName.FoodRuleDetail, rule.id));
        return itemView;
    }

    /// <summary>Shows the dishes of the set, and as shadows those that are missing.</summary>
    private static void ShowDishes(FoodRuleOutput rule, SceneObject row)
    {
        int owned = rule.dishes.Count(IsOwned);
        row.Need<Text>("count").Text = $"{owned}/{rule.dishes.Length}";
        foreach (var (i, cell) in row.Need("dishes").Children.Index())
        {
            cell.ActiveSelf = i < rule.dishes.Length;
            if (!cell.ActiveSelf)
                continue;

            var picture = cell.Need<Image>("icon");
            picture.Picture = Rule.LoadGoodsSpriteById(GoodsBigType.FoodMenu, rule.dishes[i]);
            picture.Tint = IsOwned(rule.dishes[i]) ? SKColors.White : missing;
        }
    }

    private static bool IsOwned(string dish) => ProxyCollection.bagProxy.data.ownedFoodMenu.GetData(dish) != null;
}
