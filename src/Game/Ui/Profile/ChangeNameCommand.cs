using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <param name="inputText">The new name, once it has been accepted.</param>
/// <param name="id">Of the cat. The player needs none.</param>
public readonly record struct ChangeNameInput(ChangeNameType type, string id = "", string inputText = "");

/// <summary>Stores an accepted name and notifies the screens that show it.</summary>
public sealed class ChangeNameCommand : LoggedCommand
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    protected override void Run(INotification notification)
    {
        var (type, id, name) = (ChangeNameInput)notification.Body!;
        if (type == ChangeNameType.Player)
        {
            var user = ProxyCollection.userProxy;
            user.data.nickname = name;
            user.data.changeNameTimestamp = Time.currentStamp;
            user.Save();
            SendNotification(ProConst.Notify.Notify_UpdateNickname, id, name);
        }
        else if (Bag.data.ownedCat.GetData(id) is { } cat)
        {
            cat.name = name;
            Bag.Save(GoodsBigType.Cat);
            SendNotification(ProConst.Notify.Notify_UpdateCatName, id, name);

            // A task may name the cat.
            KVX.Rule.Task.NotifyTaskChange();
        }
    }
}
