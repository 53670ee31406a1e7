using Gloabal;

namespace Davo3VScene;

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
