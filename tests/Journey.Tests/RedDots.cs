using Engine;
using Gloabal;

namespace Game.Tests;

/// <summary>
/// Follows each red dot of the hub and its activities, and taps about behind it until it is out: SAVE [part of a dot's path].
/// </summary>
internal static class RedDots
{
    private const int MostTaps = 1500, TapsAstray = 40;
    private const string Activities = "btn_activity", ActivityScreen = "ActivityDialog";

    public static void Run(string save, string wanted)
    {
        string[] lit;
        using (var player = Begin(save))
        {
            lit = Lit(player);
            if (player.TryTap(Activities, 1))
                lit = [.. lit, .. Lit(player).Where(dot => dot.Contains(ActivityScreen, StringComparison.Ordinal))];
        }

        foreach (string dot in lit.Where(dot => dot.Contains(wanted, StringComparison.Ordinal)))
        {
            using var player = Begin(save);
            Console.WriteLine($"{dot}: {(PutOut(player, dot) is { } taps ? $"out after {taps} taps" : "STILL LIT")}");
        }
    }

    private static JourneyPlayer Begin(string save)
    {
        var (files, now, played) = Program.Open(save);
        var player = new JourneyPlayer(files, now, played);
        player.Settle();
        return player;
    }

    private static string[] Lit(JourneyPlayer player) => [.. player.World.FindAll<Component>(hidden: true)
        .Where(part => part.Object is { ActiveSelf: true, Name: "reddot" or "redpoint" } dot && (dot.Active || IsInDrawer(dot)))
        .Select(part => part.Object.FullPath).Distinct()];

    /// <summary>The drawer's own dot is out when those inside are.</summary>
    private static bool IsInDrawer(SceneObject dot) =>
        dot.Parent is { ActiveSelf: true, Name: not "btn_drawer" } entrance && entrance.GetAbove<EntranceDrawer>() != null;

    /// <summary>The taps that it took; null if the dot is still lit after very many.</summary>
    public static int? PutOut(JourneyPlayer player, string dot)
    {
        var curiosity = new Curiosity(() => player.World, new Random(1), (thing, at) => $"{thing.FullPath} {at.X:0} {at.Y:0}");
        string? entrance = null;
        for (int taps = 0, astray = 0; taps < MostTaps; taps++)
        {
            if (player is { IsInHub: true, Dialogs.Length: 0 })
            {
                if (dot.Contains(ActivityScreen, StringComparison.Ordinal))
                    player.Tap(Activities, 1);
                if (player.LookFor(dot) is not { } lit)
                    return taps;

                Enter(player, lit);
                entrance = player.Dialogs.LastOrDefault();
                astray = 0;
            }
            else if (entrance != null && !player.Dialogs.Contains(entrance) && astray++ == TapsAstray)
            {
                player.Settle();
            }
            else if (curiosity.Next() is var (_, place))
            {
                player.Tap(place, 0.6);
            }
            else
            {
                player.PressBack();
            }
        }

        return null;
    }

    private static void Enter(JourneyPlayer player, SceneObject dot)
    {
        if (dot.Rect == null)
            player.LookAt(dot);
        else if (player.World.DrawOrder.CenterOnScreen(dot) == null || dot.Parent is { Name: "Box" })
            player.Tap("btn_arrow", 1);

        if (dot is { Rect: not null, Parent.Name: "Box" })
            return; // the drawer's own, lit while one inside is

        player.Tap(SignOf(dot) ?? dot.Parent!, 1);
    }

    /// <summary>Things in the yard are upgraded at their signs. That of the flower box stands beside it.</summary>
    private static SceneObject? SignOf(SceneObject dot) =>
        dot.Rect == null ? dot.Parent!.Find("label") ?? dot.Parent.Parent?.Find("label") : null;
}
