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
            user.data!.nickname = name;
            user.data.changeNameTimestamp = Time.currentStamp;
            user.Save();
            SendNotification(ProConst.Notify.Notify_UpdateNickname, id, name);
        }
        else if (ProxyCollection.bagProxy.data!.ownedCat.GetData(id) is { } cat)
        {
            cat.name = name;
            ProxyCollection.bagProxy.Save(GoodsBigType.Cat);
            SendNotification(ProConst.Notify.Notify_UpdateCatName, id, name);
            // A task may name the cat.
            KVX.Rule.Task.NotifyTaskChange();
        }
    }
}

/// <summary>
/// Nicknames for those who can't think of one: a word from each of two of three lists. Two more lists say which of these words go
/// together: "今天" wants somebody to do something after it, and so does a name.
/// </summary>
public static class Nicknames
{
    private const string Lists = "Dialog/Config/nickname";

    // The lines of the file.
    private const int ListOfStarts = 0;
    private const int ListOfNames = 1;
    private const int ListOfEnds = 2;
    private const int ListOfStartsBeforeDoings = 3;
    private const int ListOfDoings = 4;

    /// <summary>Proposes none that would be refused for its signs or words.</summary>
    public static string RandomName()
    {
        var world = World.Current;
        var lists = world.Content.ReadText(Lists)!.Split('\n', StringSplitOptions.TrimEntries).Select(line => line.Split(',')).ToArray();
        while (true)
        {
            var (first, second) = world.Random.Next(100) switch
            {
                < 33 => (ListOfStarts, ListOfNames),
                < 66 => (ListOfNames, ListOfEnds),
                _ => (ListOfStarts, ListOfEnds),
            };
            string start = KVX.Function.AnyOf(lists[first]);
            string end = KVX.Function.AnyOf(lists[second]);
            bool wantsDoing = first == ListOfNames || lists[ListOfStartsBeforeDoings].Contains(start);
            bool isDoing = second == ListOfEnds && lists[ListOfDoings].Contains(end);
            if (wantsDoing != isDoing) continue;
            string name = start + end;
            if (InputFieldLength.PassDirtyWordNoTip(InputFieldLength.FilterDirtyWord2(name))) return name;
        }
    }
}
