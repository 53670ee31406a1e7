using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;

namespace LevelScene;

/// <summary>Says why a level can't start, and leads to the shops of the hub.</summary>
public sealed class ConditionNotEnoughUIForm : LevelForm
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    private Action goFirstWay = () => { };

    /// <summary>The pictures of the kinds of requirement, by their numbers.</summary>
    public string[] kindSprites { get; set; } = [];

    public void ShowView(ConditionNotEnoughData data)
    {
        Part("Require").Get<Image>()!.Source = kindSprites[(int)data.requireType];
        Object.Write("Require/Text", string.Join('、', data.AllLabels.Select(label => Rule.GetLabelString(data.requireType, label))));
        Object.Write("RequireDes", "标签的" + Rule.GetRequireTypeString(data.requireType));
        Lead(data);
    }

    /// <summary>Leads to what the player owns and can get the label from, and otherwise to where something new is to be had.</summary>
    private void Lead(ConditionNotEnoughData data)
    {
        var kind = data.requireType == RequireType.Cat ? GoodsBigType.Cat : GoodsBigType.FoodMenu;
        if (FindRecipe(data) is { } dish)
            Lead($"研发{dish.name}就有", "去研发餐品", "Icon/menu", RedirectType.MenuDevelop);
        else if (HaveGifts(kind))
            Lead("你还没有带有", "去看看礼包", "Icon/gift", RedirectType.RmbGift);
        else if (HasWheel(kind))
            Lead("你还没有带有", "去转幸运转盘", "Icon/wheel", RedirectType.FruitMachine);
        else
            HideFirstWay();
    }

    private void Lead(string advice, string way, string icon, RedirectType place)
    {
        Object.Write("Lead", advice);
        Object.Write("link1Panel/Text", way);
        Part("link1Panel/Icon").Get<Image>()!.Source = icon;
        goFirstWay = () => EndGameCommand.GoYard(place);
    }

    private static bool HaveGifts(GoodsBigType kind) => ShopUnlock.IsEntrancenOpened(UnlockEntranceType.RMBGift) && PaidGifts.Hold(kind);

    private static bool HasWheel(GoodsBigType kind) => ShopUnlock.IsEntrancenOpened(UnlockEntranceType.LuckyWheel)
        && FruitMachineRule.CheckFruitMachineData().goodsList.Exists(prize => prize.goodsType == kind);

    /// <summary>The dish that brings most for the label, of those whose recipe the player has, but hasn't developed.</summary>
    private static FoodOwnedInfo? FindRecipe(ConditionNotEnoughData data) => ProxyCollection.foodSourceProxy.data.datas
        .Where(row => Rule.IsMeetsRequire(data.requireType, row.exhibitType))
        .Select(row => Bag.data.ownedFoodMenu.GetData(row.id))
        .OfType<FoodOwnedInfo>()
        .Where(dish => !dish.isDeveloped && data.AllLabels.TrueForAll(label => dish.tagList.Exists(tag => tag.id == label)))
        .MaxBy(dish => dish.tagList.Where(tag => data.AllLabels.Contains(tag.id)).Sum(tag => tag.totalValue));

    protected override void InitForm()
    {
        StandAsPage();
        Own(new ConditionNotEnoughUIFormMediator(this));
        Own(new ConditionNotEnoughDataProxy());
        OnClick("closeButton", CloseSound, () => CloseUIForm());
        OnClick("OKButton", CloseSound, () => CloseUIForm());
        OnClick("link1Panel/GoButton", OpenSound, () => goFirstWay());
        OnClick("link2Panel/GoButton", OpenSound, () => EndGameCommand.GoYard(RedirectType.Exchange));
    }

    /// <summary>For what neither gifts nor the wheel have any more. The other way out fills the place of the first.</summary>
    private void HideFirstWay()
    {
        Object.Write("Lead", "你还没有带有");
        var first = Part("link1Panel");
        var exchange = Part("link2Panel").Rect!;
        first.ActiveSelf = false;
        exchange.Offset = (first.Rect!.Offset + exchange.Offset) / 2;
    }
}

public sealed class ConditionNotEnoughUIFormMediator(ConditionNotEnoughUIForm form) : LevelMediator<ConditionNotEnoughUIForm>(NAME, form)
{
    public new const string NAME = nameof(ConditionNotEnoughUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [ProConst.Notify.COMMAND_ConditionNotEnough] = note => Form.ShowView((ConditionNotEnoughData)note.Body!) };
}
