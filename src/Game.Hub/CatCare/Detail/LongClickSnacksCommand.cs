using QVFW;

namespace Davo3VScene;

/// <summary>Sends the snack in the body to the card that describes it.</summary>
public sealed class LongClickSnacksCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var card = (SnacksViewData)notification.Body!;
        QVFW.Log.ShowDebugLog("LongClickSnacksCommand itemData" + card.id, DebugLevel.Info, GetType());
        SendNotification(Define.Notify.SnacksIntroduce_InitData, card, "TypeUI");
    }
}
