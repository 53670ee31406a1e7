namespace PurchaseScene;

/// <summary>Called when the lorry of the route in the body has come back.</summary>
public sealed class PurchaseTimeoutCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        if (body is not int route || !IsOnTheRoad(route))
            return;

        Archive.UpdatePurchaseTimeInfo(route, 0);
        ShowRoute(route);
    }
}
