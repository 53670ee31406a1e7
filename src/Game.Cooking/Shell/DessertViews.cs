namespace CookingScene;

/// <summary>The form of the four kitchens for sweets, which differ only in their names.</summary>
public abstract class DessertView<THolder, TMediator> : InheritCookingView<THolder, TMediator>
    where THolder : InheritCookingViewHolder, new()
    where TMediator : IMediator, new()
{
    protected override void AwakeComponent()
    {
        viewHolder.exitButton2 = ButtonAt(4);
        viewHolder.reloadButton2 = ButtonAt(5);
        viewHolder.shareButton = ButtonAt(6);
    }
}

public sealed class BakingViewHolder : InheritCookingViewHolder;

public sealed class CookingBakingView : DessertView<BakingViewHolder, CookingBakingViewMediator>;

public sealed class CookingBakingViewMediator : InheritViewMediator<CookingBakingView>;

public sealed class FriedViewHolder : InheritCookingViewHolder;

public sealed class CookingFriedView : DessertView<FriedViewHolder, CookingFriedViewMediator>;

public sealed class CookingFriedViewMediator : InheritViewMediator<CookingFriedView>;

public sealed class IcecreamViewHolder : InheritCookingViewHolder;

public sealed class CookingIcecreamView : DessertView<IcecreamViewHolder, CookingIcecreamViewMediator>;

public sealed class CookingIcecreamViewMediator : InheritViewMediator<CookingIcecreamView>;

public sealed class PopsicleViewHolder : InheritCookingViewHolder;

public sealed class CookingPopsicleView : DessertView<PopsicleViewHolder, CookingPopsicleViewMediator>;

public sealed class CookingPopsicleViewMediator : InheritViewMediator<CookingPopsicleView>;
