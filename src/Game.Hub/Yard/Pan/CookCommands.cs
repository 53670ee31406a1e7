using Dialog3D;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

public abstract class CookCommand : BaseCommand
{
    protected static BagProxy Bag => ProxyCollection.bagProxy;

    protected CookingViewDataProxy Shown => Facade.InstanceProxy<CookingViewDataProxy>();

    protected void Recount(SnackRecipe recipe, string notification)
    {
        var shown = Shown.data!;
        shown.ownedCount1 = SnackRecipe.Owned(recipe.First);
        shown.ownedCount2 = SnackRecipe.Owned(recipe.Second);
        shown.maxCount = recipe.Portions;
        Shown.UpdateCookingViewData(shown, notification);
    }
}

/// <summary>Lists all snacks in the order in which the pan unlocks them.</summary>
public sealed class CookInitCommand : CookCommand
{
    public override void Execute(INotification notification)
    {
        var pan = Facade.InstanceProxy<OwnedCookingDataProxy>().data!;
        var cards = ProxyCollection.snacksSourceDataProxy.data!.datas.Select(row => new SnacksViewData
        {
            id = row.id,
            imgSprite = Rule.LoadGoodsIcon(GoodsBigType.Snacks, row.Sprite),
            name = row.name,
            exp = pan.ExpOf(row),
            lockLevel = Building.Levels.GetLevelBySnackId(row.id),
            cookRule = row.cookRule,
            ownedCount = (int)Bag.GetCount(GoodsBigType.Snacks, row.id),
        });
        var shown = new CookingViewData { snacksList = [.. cards.OrderBy(card => card.lockLevel)], level = pan.level };
        Shown.UpdateCookingViewData(shown, Define.Notify.Cooking_InitData);
        RedDot.Read(RedDot.DesktopPlace.Pan);
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.Pan);
    }
}

/// <summary>Chooses the card in the body.</summary>
public sealed class CookClickSnackCommand : CookCommand
{
    public override void Execute(INotification notification)
    {
        var card = (SnacksViewData)notification.Body!;
        var shown = Shown.data!;
        QVFW.Log.ShowDebugLog("CookClickSnackCommand itemData" + card.id, DebugLevel.Info, GetType());
        shown.snacksList.ForEach(other => other.isChecked = other.id == card.id);
        var recipe = SnackRecipe.Parse(card.cookRule);
        shown.materialId1 = recipe.First;
        shown.needCount1 = recipe.FirstNeed;
        shown.img1 = PictureOf(recipe.First);
        shown.materialId2 = recipe.Second;
        shown.needCount2 = recipe.SecondCount;
        shown.img2 = PictureOf(recipe.Second);
        shown.makeId = card.id;
        shown.clickData = card;
        Recount(recipe, Define.Notify.Cooking_ClickSnack);
    }

    private static Engine.Picture? PictureOf(string material) => Rule.LoadGoodsSpriteById(GoodsBigType.CookingMaterial, material);
}

/// <summary>Cooks the portions that the view data in the body asks for.</summary>
public sealed class CookMakeSnackCommand : CookCommand
{
    /// <summary>The notification that a snack was cooked. Its body is the snack, which is in the bag already.</summary>
    public const string Cooked = "Cooking_Cooked";

    public override void Execute(INotification notification)
    {
        var shown = (CookingViewData)notification.Body!;
        var card = shown.clickData;
        int portions = shown.makeCount;
        var recipe = SnackRecipe.Parse(card.cookRule);
        if (shown.maxCount == 0 || portions > recipe.Portions)
        {
            Tip("哎呀呀，材料不够了");
            return;
        }
        if (portions < 1)
        {
            Tip("哎呀呀，请先决定制作份数");
            return;
        }
        Bag.ConsumeCount(GoodsBigType.CookingMaterial, recipe.First, portions * recipe.FirstCount);
        Bag.ConsumeCount(GoodsBigType.CookingMaterial, recipe.Second, portions * recipe.SecondCount);
        Bag.AddCount(GoodsBigType.Snacks, card.id, portions);
        card.ownedCount += portions;
        Recount(recipe, Define.Notify.Cooking_Make);
        SendNotification(Cooked, new RewardViewInfo { type = GoodsBigType.Snacks, id = card.id, count = portions });
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Cook, 1);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Make_Snacks, portions);
    }

    private void Tip(string text) => SendDisposableCommand<ShowTipCommand>(new TipData(text, BgColorEnum.Light, LineEnum.SingleLine));
}
