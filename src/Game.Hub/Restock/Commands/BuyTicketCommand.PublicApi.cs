using Gloabal;

namespace PurchaseScene;

public sealed partial class BuyTicketCommand
{
    [PublicAPI]
    public void PopuMessage(string text) => PopuInitDataCommand.Show(new PopuMessageViewData { msg = text });
}
