using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Draws new offers for the exchange shop: for free when the body says that the day is over, else for diamonds.</summary>
public sealed class ExchangeRefreshCommand : LoggedCommand
{
    public const int Price = 20;

    protected override void Run(INotification notification)
    {
        bool isAuto = (bool)notification.Body!;
        if (!isAuto && !ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, -Price))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, Price);
            return;
        }

        Exchange.RefreshGoodsShopData(isAuto);
        SendCommand(Define.Notify.Exchange_InitData);
    }
}
