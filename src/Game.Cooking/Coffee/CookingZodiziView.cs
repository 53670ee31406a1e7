using CookingScene.Coffee;
using Engine;

namespace CookingScene;

public sealed class ZodiziViewHolder : InheritCookingViewHolder
{
    /// <summary>The buttons of the four latte tools.</summary>
    public Button[] tools = [];
    public Button finish = null!;
    public Button clear = null!;
    public Button undo = null!;
    public Button aimingMode = null!;
    public Button compare = null!;
}

public sealed class CookingZodiziView : InheritCookingView<ZodiziViewHolder, CookingZodiziViewMediator>
{
    protected override void AwakeComponent()
    {
        var holder = viewHolder;
        (holder.exitButton2, holder.reloadButton2, holder.shareButton) = (At(CoffeeSlot.Quit), At(CoffeeSlot.Retry), At(CoffeeSlot.Share));
        holder.tools = [At(CoffeeSlot.Chocolate), At(CoffeeSlot.Foam), At(CoffeeSlot.Needle), At(CoffeeSlot.Caramel)];
        (holder.finish, holder.clear, holder.undo) = (At(CoffeeSlot.Finish), At(CoffeeSlot.Clear), At(CoffeeSlot.Undo));
        (holder.aimingMode, holder.compare) = (At(CoffeeSlot.AimingMode), At(CoffeeSlot.Compare));
    }

    private Button At(CoffeeSlot slot) => ButtonAt((int)slot);
}

public sealed class CookingZodiziViewMediator : InheritViewMediator<CookingZodiziView>
{
    protected override void RegisterClick()
    {
        base.RegisterClick();
        var (game, holder) = ((cooking_zodizi)script, view.viewHolder);
        foreach (var (place, button) in holder.tools.Index()) AddClickListener(button, () => game.Brush.SelectTool((LatteTool)(place + 1)));
        AddClickListener(holder.finish, game.Finish.complete);
        AddClickListener(holder.clear, game.Brush.DoAgain);
        AddClickListener(holder.undo, game.Brush.Revoke);
        AddClickListener(holder.aimingMode, game.Brush.Editmode);
        AddClickListener(holder.compare, () => game.Finish.SavePng());
    }
}
