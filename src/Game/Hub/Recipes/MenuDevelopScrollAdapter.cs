/*
 * Fills the rows of a list of dishes that the player can develop. GetView binds one row: the head,
 * name and stars for any dish, then the materials and buttons if it is unlocked. The develop
 * button leads to Develop, which unlocks the dish in the bag and hands over to KitchenTrip.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

public sealed class MenuDevelopScrollAdapter : Adapter<MenuDevelopOutput>
{
    public MenuDevelopScrollAdapter(UIContext form, List<MenuDevelopOutput> list) => (context, dataList) = (form, list);

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var dish = dataList![position];
        itemView.Need<Image>("head/icon").Picture = Rule.LoadGoodsSpriteById(GoodsBigType.FoodMenu, dish.id);
        itemView.Need<Image>("head/quality").ShowQuality(dish.quality);
        itemView.Need<Text>("name").Text = dish.name;
        DesignCard.ShowStars(itemView.Need("stars"), dish.baseStar);
        SelfFunction.AddClickListener(itemView.Need<Button>("head"), () =>
            SendInstanceCommand<ShowDialogCommand>(Davo3VScene.Define.UI.FoodDetailDialog, new FoodDetailInputData { foodId = dish.id }));
        var unlocked = itemView.Need("unlocked");
        (unlocked.ActiveSelf, itemView.Need("locked").ActiveSelf) = (dish.isUnlocked, !dish.isUnlocked);
        // A locked row stops here. Its cells and buttons keep their former state, but they sit
        // under the hidden "unlocked" object.
        if (!dish.isUnlocked) return itemView;

        foreach (var (i, cell) in unlocked.Need("materials").Children.Index())
        {
            // The row brings a fixed set of cells: with 3 materials, cells 0 to 2 show and the
            // others hide.
            cell.ActiveSelf = i < dish.materials.Count;
            if (cell.ActiveSelf) ShowMaterial(cell, dish.materials[i]);
        }
        var develop = unlocked.Need<Button>("developButton");
        (develop.Object.ActiveSelf, unlocked.Need("lackButton").ActiveSelf) = (!dish.notEnough, dish.notEnough);
        // The click carries the position, so Develop looks the dish up in the list as it stands at
        // that moment.
        SelfFunction.AddClickListener(develop, () => Develop(position), SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }

    public void Develop(int position)
    {
        // A position outside the list or a locked dish does nothing. Materials are not counted
        // here; GetView shows the button only when notEnough is false.
        if (dataList!.ElementAtOrDefault(position) is not { isUnlocked: true } dish) return;
        // The hub only settles a dish that is in the bag, but takes the materials of any.
        ProxyCollection.bagProxy.UnlockFoodMenu(dish.id);
        KitchenTrip.Develop(dish.id, dish.exhibitType);
    }

    private void ShowMaterial(SceneObject cell, MenuMakeMaterial material)
    {
        // Having exactly the needed number is enough: 3 of 3 is not lacking, 2 of 3 is.
        bool isLacking = material.currentNum < material.needNum;
        cell.Need("lackGround").ActiveSelf = cell.Need("lackMark").ActiveSelf = isLacking;
        cell.Need("ground").ActiveSelf = cell.Need("mark").ActiveSelf = !isLacking;
        cell.Need<Image>("icon").Picture = Rule.LoadGoodsIcon(GoodsBigType.FoodMaterial, material.spriteName);
        cell.Need<Text>("count").Text = $"x{material.needNum}";
        SelfFunction.AddClickListener(cell.Get<Button>(), () => SendInstanceCommand<ShowDialogCommand>(
            Define.UIName.BuyGoods, new BuyGoodsInput { goodsType = GoodsBigType.FoodMaterial, id = material.id }));
    }
}
