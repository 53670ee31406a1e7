using System.Globalization;
using Engine;

namespace Game.Tests;

/// <summary>
/// A form that stays open says the same as one that is opened anew. This goes to each form of the hub, lets midnight pass or does things in
/// the forms that it opens, and prints what the form shows otherwise once it was closed and opened again: SAVE [ROUNDS] [SEED].
/// </summary>
internal sealed class OpenForms(JourneyPlayer player, Random random)
{
    private const int MostDeeds = 8, MostLines = 20;

    /// <summary>Until draws and flying money have come to rest.</summary>
    private const double Rest = 20;

    private readonly FormWays ways = new(player);
    private readonly HashSet<string> told = [];
    private readonly List<string> deeds = [];
    private readonly Curiosity curiosity = new(() => player.World, random, (thing, _) => thing.FullPath);

    private ManualClock Clock => (ManualClock)player.World.Time.Host;

    public static void Run(string[] words)
    {
        int rounds = int.Parse(words.ElementAtOrDefault(1) ?? "1", CultureInfo.InvariantCulture);
        int seed = int.Parse(words.ElementAtOrDefault(2) ?? "1", CultureInfo.InvariantCulture);
        var (files, now, played) = Program.Open(words[0]);
        using var player = new JourneyPlayer(files, now, played);
        new OpenForms(player, new Random(seed)).Search(rounds);
    }

    private void Search(int rounds)
    {
        var known = ways.Find();
        Console.WriteLine($"{known.Count} forms and pages");

        for (; rounds > 0; rounds--)
        {
            foreach (string[] way in known)
            {
                Compare(way, "midnight", PassMidnight);
                Compare(way, "what was done above", TryDeeds);
            }
        }
    }

    /// <param name="happen">Returns false when the player has left the form.</param>
    private void Compare(string[] way, string what, Func<bool> happen)
    {
        // The first look may put out a red dot.
        if (!ways.TryGo(way) || !ways.TryGo(way))
            return;

        deeds.Clear();
        string[] forms = player.Dialogs;
        if (!happen() || !IsBack())
            return;

        var restless = new HashSet<string>();
        var open = Look(restless);
        if (!ways.TryGo(way) || !IsBack())
            return;

        var anew = Look(restless);
        if (!ways.TryGo(way) || !IsBack())
            return;

        restless.UnionWith(anew.ChangesTo(Look(restless)));
        string[] faults =
        [
            .. open.Without(anew).Where(note => !restless.Contains(note.Place)).Select(note => $"  only before: {note}"),
            .. anew.Without(open).Where(note => !restless.Contains(note.Place)).Select(note => $"  only anew: {note}"),
        ];
        if (faults.Length > 0 && told.Add(string.Join('\n', open.ChangesTo(anew).Except(restless))))
            Console.WriteLine($"### After {what}: {string.Join(" > ", way)}\n{string.Join('\n', faults.Take(MostLines).Concat(deeds))}\n");

        bool IsBack() => player.Dialogs.SequenceEqual(forms);
    }

    /// <summary>Notes the form, and which of its places change by themselves.</summary>
    private ScreenNotes Look(HashSet<string> restless)
    {
        var first = new ScreenNotes(player);
        player.Wait(2);
        var second = new ScreenNotes(player);
        restless.UnionWith(first.ChangesTo(second));
        return second;
    }

    private bool PassMidnight()
    {
        Clock.PassUntil(23, 59, 58);
        player.Wait(Rest);
        return true;
    }

    /// <summary>Opens another form above this one, does something there and comes back.</summary>
    private bool TryDeeds()
    {
        string scene = player.World.Scenes.Active.Name;
        string[] forms = player.Dialogs;
        for (int left = random.Next(MostDeeds); left >= 0; left--)
        {
            if (curiosity.Next() is not var (name, at))
                break;

            deeds.Add($"  did: [{string.Join(", ", player.Dialogs)}] {name}");
            player.Tap(at, 1);
            if (player.TryTap("btn_play", 5.5))
                player.TryTap("Card/btn_close", 2);
            if (player.TryTap("PaymentDialog(Clone)/card/btn_pay", 1))
                player.TryTap("MessagePopupDialogUI(Clone)/Frame/btn_right", 2);

            // What is chosen on the form itself, such as a page, isn't chosen when it opens anew.
            if (player.World.Scenes.Active.Name != scene || forms.Except(player.Dialogs).Any() || player.Dialogs.Length == forms.Length)
                return deeds.Count > 1 && player.Dialogs.SequenceEqual(forms);
        }

        for (int presses = 0; presses < MostDeeds && player.Dialogs.Length > forms.Length; presses++)
            player.PressBack();

        player.Wait(Rest);
        return true;
    }
}
