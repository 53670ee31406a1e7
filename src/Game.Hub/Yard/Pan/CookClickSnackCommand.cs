using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Chooses the card in the body.</summary>
public sealed class CookClickSnackCommand : CookCommand
{
    public override void Execute(INotification notification)
    {
        var card = (SnacksViewData)notification.Body!;
        var shown = Shown.data;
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
