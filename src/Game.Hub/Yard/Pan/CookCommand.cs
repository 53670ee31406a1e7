using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>What the steps of cooking snacks have in common: they tell the pan's page what is left.</summary>
public abstract class CookCommand : BaseCommand
{
    protected static BagProxy Bag => ProxyCollection.bagProxy;

    protected CookingViewDataProxy Shown => Facade.InstanceProxy<CookingViewDataProxy>();

    protected void Recount(SnackRecipe recipe, string notification)
    {
        var shown = Shown.data;
        shown.ownedCount1 = SnackRecipe.Owned(recipe.First);
        shown.ownedCount2 = SnackRecipe.Owned(recipe.Second);
        shown.maxCount = recipe.Portions;
        Shown.UpdateCookingViewData(shown, notification);
    }
}
