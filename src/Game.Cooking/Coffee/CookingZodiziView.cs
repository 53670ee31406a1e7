/*
 * Connects the buttons of the coffee kitchen to the game. AwakeComponent looks the buttons up by
 * slot and stores them in the holder, and RegisterClick reads them from there, so the holder has
 * to be filled first. Drawing tools, clear, undo and aiming go to game.Brush, finish and compare
 * to game.Finish.
 */
using CookingScene.Coffee;
using Engine;

namespace CookingScene;

public sealed class ZodiziViewHolder : InheritCookingViewHolder
{
    public Button Tool1 = null!; // chocolate
    public Button Tool2 = null!; // foam
    public Button Tool3 = null!; // needle
    public Button Tool4 = null!; // caramel
    public Button Tool5 = null!; // finish
    public Button bt1 = null!; // clear
    public Button bt2 = null!; // undo
    public Button bt9 = null!; // aiming mode
    public Button bt16 = null!; // compare with the pattern
}

/// <summary>Finds the buttons of the coffee kitchen.</summary>
public sealed class CookingZodiziView : InheritCookingView<ZodiziViewHolder, CookingZodiziViewMediator>
{
    protected override void AwakeComponent()
    {
        var holder = viewHolder;
        // These three fields are inherited, and RegisterClick below adds no listener of its own
        // for them.
        holder.exitButton2 = At(CoffeeSlot.Quit);
        holder.reloadButton2 = At(CoffeeSlot.Retry);
        holder.shareButton = At(CoffeeSlot.Share);
        holder.Tool1 = At(CoffeeSlot.Chocolate);
        holder.Tool2 = At(CoffeeSlot.Foam);
        holder.Tool3 = At(CoffeeSlot.Needle);
        holder.Tool4 = At(CoffeeSlot.Caramel);
        holder.Tool5 = At(CoffeeSlot.Finish);
        holder.bt1 = At(CoffeeSlot.Clear);
        holder.bt2 = At(CoffeeSlot.Undo);
        holder.bt9 = At(CoffeeSlot.AimingMode);
        holder.bt16 = At(CoffeeSlot.Compare);
    }

    private Button At(CoffeeSlot slot) => ButtonAt((int)slot);
}

public sealed class CookingZodiziViewMediator : InheritViewMediator<CookingZodiziView>
{
    protected override void RegisterClick()
    {
        base.RegisterClick();
        // The cast throws if this view is opened for another kind of script.
        var game = (cooking_zodizi)script;
        var holder = view.viewHolder;
        AddClickListener(holder.Tool1, () => game.Brush.SelectTool(LatteTool.Chocolate));
        AddClickListener(holder.Tool2, () => game.Brush.SelectTool(LatteTool.Foam));
        AddClickListener(holder.Tool3, () => game.Brush.SelectTool(LatteTool.Needle));
        AddClickListener(holder.Tool4, () => game.Brush.SelectTool(LatteTool.Caramel));
        AddClickListener(holder.Tool5, game.Finish.complete);
        // A method group binds the current Brush at registration, whereas the lambdas above look
        // it up at each click.
        AddClickListener(holder.bt1, game.Brush.DoAgain);
        AddClickListener(holder.bt2, game.Brush.Revoke);
        AddClickListener(holder.bt9, game.Brush.Editmode);
        // The returned likeness is dropped; what counts is that SavePng measures the art anew and
        // writes the result into the Similarity slot.
        AddClickListener(holder.bt16, () => game.Finish.SavePng());
    }
}
