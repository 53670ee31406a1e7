using QVFW;

namespace PurchaseScene;

public sealed class StartGameCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        if (!StartGame.IsInHub)
            UIManager.GetInstance().InitUIManager(nameof(PurchaseScene));

        SendCommand(ProConst.Notify.COMMAND_ShowPurchase);
    }
}
