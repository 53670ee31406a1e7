using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

public enum ChangeNameType
{
    Cat = 0,
    Player = 1,
}

/// <param name="inputText">The new name, once it has been accepted.</param>
public readonly record struct ChangeNameInput(ChangeNameType type, string id = "", string inputText = "");

/// <summary>Stores an accepted name and notifies the screens that show it.</summary>
public sealed class ChangeNameCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var (type, id, name) = (ChangeNameInput)notification.Body!;
        if (type == ChangeNameType.Player)
        {
            var user = ProxyCollection.userProxy;
            (user.data!.nickname, user.data.changeNameTimestamp) = (name, Time.currentStamp);
            user.Save();
            SendNotification(ProConst.Notify.Notify_UpdateNickname, id, name);
        }
        else if (ProxyCollection.bagProxy.data!.ownedCat.GetData(id) is { } cat)
        {
            cat.name = name;
            ProxyCollection.bagProxy.Save(GoodsBigType.Cat);
            SendNotification(ProConst.Notify.Notify_UpdateCatName, id, name);
        }
    }
}

/// <summary>Nicknames for those who can't think of one: a word from each of two of three lists.</summary>
public static class Nicknames
{
    private const string Lists = "Dialog/Config/nickname";

    /// <summary>Proposes none that would be refused for its signs or words.</summary>
    public static string RandomName()
    {
        var world = World.Current;
        var lists = world.Content.ReadText(Lists)!.Split('\n', StringSplitOptions.TrimEntries).Select(line => line.Split(',')).ToArray();
        while (true)
        {
            var (first, second) = world.Random.Next(100) switch { < 33 => (0, 1), < 66 => (1, 2), _ => (0, 2) };
            string name = KVX.Function.AnyOf(lists[first]) + KVX.Function.AnyOf(lists[second]);
            if (InputFieldLength.PassDirtyWordNoTip(InputFieldLength.FilterDirtyWord2(name))) return name;
        }
    }
}
