using Dialog3D;
using Engine;

namespace PurchaseScene;

/// <summary>The way to the lorries. It sits on the crates of a shop, and their screen opens over the hub.</summary>
public sealed class StartGame : Component
{
    private const string MainForm = "PurchaseMainUIForm";

    public void StartPurchase() => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(MainForm);
}
