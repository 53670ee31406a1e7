using CookingScene;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>The recipes that can be developed, with their materials.</summary>
public sealed class MenuDevelopScrollAdapter : Adapter<MenuDevelopOutput>
{
    private readonly string asked;

    /// <param name="asked">The dish whose recipe is looked for: a hand shows what to tap there.</param>
    public MenuDevelopScrollAdapter(UIContext form, List<MenuDevelopOutput> list, string asked)
    {
        this.asked = asked;
        context = form;
        dataList = list;
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var dish = dataList![position];
        var holder = itemView.GetOrAdd<ViewHolder>();
        holder.Icon.Picture = Rule.LoadGoodsSpriteById(GoodsBigType.FoodMenu, dish.id);
        holder.Quality.ShowQuality(dish.quality);
        holder.NameText.Text = dish.name;
        DesignCard.ShowStars(holder.Stars, dish.baseStar);
        SelfFunction.AddClickListener(holder.Head, () =>
            SendInstanceCommand<ShowDialogCommand>(Davo3VScene.Define.UI.FoodDetailDialog, new FoodDetailInputData { foodId = dish.id }));
        holder.Unlocked.ActiveSelf = dish.isUnlocked;
        holder.Locked.ActiveSelf = !dish.isUnlocked;
        if (!dish.isUnlocked)
        {
            holder.Way.Text = GainWay.OfRecipe(dish.id);
            return itemView;
        }

        foreach (var (i, cell) in holder.Materials.Children.Index())
        {
            cell.ActiveSelf = i < dish.materials.Count;
            if (cell.ActiveSelf)
                ShowMaterial(cell, dish.materials[i]);
        }

        var develop = holder.DevelopButton;
        develop.Object.ActiveSelf = !dish.notEnough;
        develop.Object.Need("hand").ActiveSelf = dish.id == asked;
        holder.LackButton.Object.ActiveSelf = dish.notEnough;
        SelfFunction.AddClickListener(holder.LackButton, () => ShowSources(dish.materials.Find(IsLacking)!.id));
        SelfFunction.AddClickListener(develop, () => Develop(position), SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }

    public void Develop(int position)
    {
        if (dataList!.ElementAtOrDefault(position) is not { isUnlocked: true } dish)
            return;

        // The dish must be in the bag before it is cooked. Otherwise the hub would take its materials afterwards without developing it.
        ProxyCollection.bagProxy.UnlockFoodMenu(dish.id);
        KitchenTrip.Start(CookingType.FoodDevelop, dish.exhibitType, dish.id);
    }

    private void ShowMaterial(SceneObject cell, MenuMakeMaterial material)
    {
        bool isLacking = IsLacking(material);
        cell.Need("lackGround").ActiveSelf = cell.Need("lackMark").ActiveSelf = isLacking;
        cell.Need("ground").ActiveSelf = cell.Need("mark").ActiveSelf = !isLacking;
        cell.Need<Image>("icon").Picture = Rule.LoadGoodsIcon(GoodsBigType.FoodMaterial, material.spriteName);
        cell.Need<Text>("count").Text = $"x{material.needNum}";
        SelfFunction.AddClickListener(cell.Get<Button>(), () => ShowSources(material.id));
    }

    private static bool IsLacking(MenuMakeMaterial material) => material.currentNum < material.needNum;

    private static void ShowSources(string material) => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(
        Define.UIName.BuyGoods, new BuyGoodsInput { goodsType = GoodsBigType.FoodMaterial, id = material });

    /// <summary>A row's widgets, each looked up once.</summary>
    public sealed class ViewHolder : Component
    {
        public Image Icon => field ??= Object.Need<Image>("head/icon");

        public Image Quality => field ??= Object.Need<Image>("head/quality");

        public Text NameText => field ??= Object.Need<Text>("name");

        public SceneObject Stars => field ??= Object.Need("stars");

        public Button Head => field ??= Object.Need<Button>("head");

        public SceneObject Unlocked => field ??= Object.Need("unlocked");

        public SceneObject Locked => field ??= Object.Need("locked");

        public Text Way => field ??= Locked.Need<Text>("Text");

        public SceneObject Materials => field ??= Unlocked.Need("materials");

        public Button DevelopButton => field ??= Unlocked.Need<Button>("developButton");

        public Button LackButton => field ??= Unlocked.Need<Button>("lackButton");
    }
}
