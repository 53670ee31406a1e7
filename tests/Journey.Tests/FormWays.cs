using System.Globalization;
using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Tests;

/// <summary>
/// The ways from the hub to its forms. The first step of a way is a link, or a button of the hub; the others are buttons of the forms that
/// it has opened.
/// </summary>
internal sealed class FormWays(JourneyPlayer player)
{
    private const int LongestWay = 3, ButtonsOfForm = 14;

    /// <summary>Rows of a list are alike, so two of them are enough.</summary>
    private const int Alike = 2;

    private const string Link = "link to ", Drawer = "Box/btn_arrow", InDrawer = "btn_mail";

    /// <summary>Leads to the street, from which no back key comes home.</summary>
    private const string ToStreet = "Switch/Button";

    /// <summary>One way to each form, and to each of its pages that has other parts.</summary>
    public List<string[]> Find()
    {
        var found = new List<string[]>();
        var seen = new HashSet<string>();
        GoHome();
        var links = Enum.GetValues<RedirectionType>().Select(link => Link + link);
        var next = Buttons().Concat(links).Select(step => (string[])[step]).ToList();
        for (int length = 1; length <= LongestWay; length++)
        {
            string[][] tries = [.. next];
            next.Clear();

            foreach (string[] way in tries)
            {
                // A button that pays would do so each time that the way is gone.
                long purse = CountMoney();
                if (!TryGo(way) || CountMoney() < purse || !seen.Add(PartsInSight()))
                    continue;

                found.Add(way);
                if (length == 1 || seen.Add(player.Dialogs[^1]))
                    next.AddRange(Buttons().Except(way).Take(ButtonsOfForm).Select(step => (string[])[.. way, step]));
            }
        }

        return found;
    }

    /// <summary>Whether the way leads to a form now.</summary>
    public bool TryGo(string[] way)
    {
        GoHome();
        if (!Array.TrueForAll(way, TryStep))
            return false;

        for (int seconds = 0; seconds == 0 || (seconds < 10 && player.Dialogs.Contains("LoadingUIForm")); seconds++)
            player.Wait(1);

        return player.Dialogs.Length > 0;
    }

    private string PartsInSight() => string.Join('\n', new ScreenNotes(player).Places.Order(StringComparer.Ordinal));

    private static long CountMoney() => Enum.GetValues<MoneyType>().Sum(money => (long)ProxyCollection.bagProxy.GetMoney(money));

    private void GoHome()
    {
        player.Settle();
        Follow(RedirectionType.ZodiziHouse_bar);
        if (!InSight().Any(thing => thing.Name == InDrawer))
            player.TryTap(Drawer, 1);
    }

    private void Follow(RedirectionType link)
    {
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(link));
        player.Wait(1.5);
    }

    public bool TryStep(string step)
    {
        if (step.StartsWith(Link, StringComparison.Ordinal))
        {
            Follow(Enum.Parse<RedirectionType>(step[Link.Length..]));
            return true;
        }

        string[] parts = step.Split('#');
        int place = int.Parse(parts[1], CultureInfo.InvariantCulture);
        if (InSight().Where(thing => thing.FullPath == parts[0]).ElementAtOrDefault(place) is not { } button)
            return false;

        player.Tap(player.PlaceOf(button), 1);
        return true;
    }

    public IEnumerable<string> Buttons() =>
        from thing in InSight()
        where !thing.FullPath.EndsWith(ToStreet, StringComparison.Ordinal) && !thing.FullPath.EndsWith(Drawer, StringComparison.Ordinal)
        group thing by thing.FullPath into alike
        from place in Enumerable.Range(0, Math.Min(alike.Count(), Alike))
        select $"{alike.Key}#{place}";

    /// <summary>What can be tapped on the interface.</summary>
    private List<SceneObject> InSight() =>
    [
        .. from part in player.World.FindAll<IPointerHandler>()
           where (part.Wants & PointerKinds.Click) != 0
           let thing = ((Component)part).Object
           where thing.Rect != null && player.World.PlaceToTap(thing) != null
           select thing,
    ];
}
