using QVFW;

namespace PurchaseScene;

/// <summary>Begins the restock screen, in the hub or as a scene of its own.</summary>
public sealed class StartGameCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        if (!StartGame.IsInHub)
            UIManager.GetInstance().InitUIManager(nameof(PurchaseScene));

        SendCommand(ProConst.Notify.COMMAND_ShowPurchase);
    }
}
