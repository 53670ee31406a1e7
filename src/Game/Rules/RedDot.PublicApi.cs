using Dialog3D;
using Gloabal;

namespace KVX.Rule;

public static partial class RedDot
{
    [PublicAPI]
    public static bool HasNew_FoodDevelop() => false;

    [PublicAPI]
    public static bool HasNew_FoodDesign() => houses.Where(house => house != ShopType.Tea && Design.IsShopOpen(house)).Any(house =>
    {
        List<DesignOutput> menu = [], food = [], sweet = [];
        Design.FilterFoodMenuList(house, "MenuDesign_ToggleShop_Style_All", menu, food, sweet);
        return menu.Concat(food).Concat(sweet).Any(dish => dish.showReddot);
    });

    [PublicAPI]
    public static bool HasNew_CatDesign() => houses.Where(Design.IsShopOpen).Any(house =>
    {
        List<DesignOutput> owned = [], design = [];
        Design.FilterCatMenuList(house, owned, design);
        return owned.Concat(design).Any(cat => cat.showReddot);
    });
}
