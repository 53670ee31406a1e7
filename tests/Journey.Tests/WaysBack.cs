using Engine;

namespace Game.Tests;

/// <summary>
/// Taps each button of each form of the hub, and goes back from wherever that leads. It prints what doesn't lead back to the form, and what
/// the form shows otherwise then, such as another page or another part of a list: SAVE [part of a form's name].
/// </summary>
internal sealed class WaysBack(JourneyPlayer player)
{
    private const int MostPresses = 5, MostLines = 6;
    private const string Tip = "TipUIForm", Loading = "LoadingUIForm", Question = "PopuMessageUIForm", GuildMatch = "GuildActiveUIForm";

    private static readonly string[] leaving = ["close", "back", "return", "quit"];

    private readonly FormWays ways = new(player);
    private readonly HashSet<string> tried = [];

    private string Place => $"{player.World.Scenes.Active.Name}: {string.Join(", ", Forms)}";

    private string[] Forms => [.. player.Dialogs.Where(form => form != Tip).Order(StringComparer.Ordinal)];

    public static void Run(string save, string wanted)
    {
        var (files, now, played) = Program.Open(save);
        using var player = new JourneyPlayer(files, now, played);
        new WaysBack(player).Search(wanted);
    }

    private void Search(string wanted)
    {
        var known = ways.Find();
        Console.WriteLine($"{known.Count} forms and pages");

        foreach (string[] way in known)
        {
            if (!ways.TryGo(way) || !player.Dialogs[^1].Contains(wanted, StringComparison.OrdinalIgnoreCase))
                continue;

            string form = Place;
            foreach (string button in ways.Buttons().ToArray())
            {
                if (!Leaves(button) && tried.Add(form + button) && (Place == form || (ways.TryGo(way) && Place == form)))
                    Follow(button, form);
            }
        }
    }

    private void Follow(string button, string form)
    {
        string scene = player.World.Scenes.Active.Name;
        string[] forms = Forms;
        var before = new ScreenNotes(player);
        if (!ways.TryStep(button))
            return;

        Arrive(scene);
        string there = Place;
        bool isOnlyClosed = player.World.Scenes.Active.Name == scene && !Forms.Except(forms).Any();
        if (isOnlyClosed)
            return;

        // Only its buttons end a question.
        if (Forms.Contains(Question))
            return;

        var path = new List<string> { there };
        for (int presses = 0; presses < MostPresses && !IsBack() && player is not { IsInHub: true, Dialogs.Length: 0 }; presses++)
        {
            GoBack();
            path.Add(Place);
        }

        string name = button.Split('/')[^1];
        if (!IsBack())
        {
            Console.WriteLine($"### {form} > {name} > {string.Join(" < ", path)}");
            return;
        }

        // A scene of its own shows other things around the form.
        if (Place != form)
            return;

        var after = new ScreenNotes(player);
        var changed = before.Without(after).Take(MostLines).Select(note => $"before: {note}")
            .Concat(after.Without(before).Take(MostLines).Select(note => $"after: {note}")).ToList();
        if (changed.Count > 0)
            Console.WriteLine($"{form} > {name} > {there} > back, changed:\n  {string.Join("\n  ", changed)}");

        bool IsBack() => Forms.SequenceEqual(forms);
    }

    private void GoBack()
    {
        string scene = player.World.Scenes.Active.Name;
        bool isLeftByButton = player.Dialogs.LastOrDefault() == GuildMatch;
        if (isLeftByButton)
            ways.TryStep(ways.Buttons().First(Leaves));
        else
            player.PressBack();

        player.Wait(1);
        Arrive(scene);
    }

    private static bool Leaves(string button) => leaving.Any(word => button.Contains(word, StringComparison.OrdinalIgnoreCase));

    /// <summary>Waits until the next scene has opened, with what it opens by itself.</summary>
    private void Arrive(string from)
    {
        for (int seconds = 0; seconds < 10 && player.Dialogs.Contains(Loading); seconds++)
            player.Wait(1);

        if (player.World.Scenes.Active.Name != from)
            player.Wait(4);
    }
}
