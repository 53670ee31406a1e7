using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

public sealed class FoodDetailViewData
{
    public const int NotOwned = 0, NotDeveloped = 1, Developed = 2;

    public string id = "";
    public Picture? img;
    public string name = "";
    public string description = "";
    public int rarityLevel;
    public List<FoodTagViewData> tagList = [];
    public int likable; // experience within the level
    public int likableMax;
    public int level = 1;
    public string levelName = "1";
    public List<MaterialsViewData> materialsList = []; // what the next star takes
    public int star;
    public long price;
    public int status;
    public bool isOwned;
    public BuyGoodsOutput? buyGoodsOutput;
    public Action? RefreshReddot;
}

public sealed class FoodDetailViewDataProxy : ViewDataProxy<FoodDetailViewData>
{
    public void UpdateFoodDetailViewData(FoodDetailViewData shown, string notification) => Show(shown, notification);
}

public sealed class FoodInitDataCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var input = (FoodDetailInputData)notification.Body!;
        if (ProxyCollection.foodSourceProxy.GetData(input.foodId) is not { } row) return;
        var shown = new FoodDetailViewData
        {
            id = row.id,
            img = Rule.LoadGoodsIcon(GoodsBigType.FoodMenu, row.id),
            name = row.name,
            description = row.description,
            rarityLevel = row.rarityLevel,
            RefreshReddot = input.RefreshReddot,
        };
        if (ProxyCollection.bagProxy.data!.ownedFoodMenu.GetData(row.id) is { } dish)
        {
            var level = Facade.InstanceProxy<FoodLevelSourceDataProxy>().GetLevelDataById(dish.level);
            (shown.isOwned, shown.status) = (true, dish.isDeveloped ? FoodDetailViewData.Developed : FoodDetailViewData.NotDeveloped);
            (shown.level, shown.levelName, shown.likable, shown.likableMax) = (dish.level, level.name, dish.likable, level.likable);
            (shown.star, shown.price) = (dish.star, Calculate.GetFoodPrice(row.type, dish.price, dish.star));
            shown.tagList = FoodTagViewData.Of(row, dish);
        }
        else
        {
            (shown.tagList, shown.price) = (FoodTagViewData.Of(row), row.baseSellCoin);
            shown.buyGoodsOutput = input.buyInput is { } offer ? BuyGoodsOutput.Of(offer) : null;
        }
        Facade.InstanceProxy<FoodDetailViewDataProxy>().UpdateFoodDetailViewData(shown, Define.Notify.FoodDetail_InitData);
    }
}

/// <summary>Asks the detail to show what the next star takes.</summary>
public sealed class FoodDevelopCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (Facade.InstanceProxy<FoodDetailViewDataProxy>().data is not { isOwned: true } shown) return;
        if (shown.star < ProxyCollection.foodSourceProxy.GetData(shown.id)!.upStarRule.Split('&').Length)
        {
            SendNotification(Define.Notify.FoodDetail_Develop, null, "TypeUI");
            return;
        }
        PopuInitDataCommand.Show("您的餐品已经满星了");
    }
}

public sealed class FoodUpstarCommand : BaseCommand
{
    private const int MostStars = 5;

    public override void Execute(INotification notification)
    {
        if (Facade.InstanceProxy<FoodDetailViewDataProxy>().data is not { isOwned: true } shown) return;
        string? refusal = shown.star >= MostStars ? "哎呀呀，已经是最高星级了哦"
            : shown.materialsList.Exists(material => material.ownedCount < material.needCount) ? "哎呀呀，材料不够了"
            : null;
        if (refusal != null)
        {
            PopuInitDataCommand.Show(refusal, sound: SoundAudio3DEnum.Material_Not_Enough);
            return;
        }
        var bag = ProxyCollection.bagProxy;
        shown.materialsList.ForEach(material => bag.ConsumeCount(GoodsBigType.FoodMaterial, material.id, material.needCount, false));
        bag.Save(GoodsBigType.FoodMaterial);
        bag.FoodMenuUpstar(shown.id);
        HungupIncome.AddAndShowHangupIncomeRecord(HungupIncome.AllKinds);
    }
}
