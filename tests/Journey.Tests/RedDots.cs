using System.Numerics;
using Engine;
using Gloabal;

namespace Game.Tests;

/// <summary>
/// Follows each red dot of the hub and its activities, and taps about behind it until it is out: SAVE [part of a dot's path].
/// </summary>
internal static class RedDots
{
    private const int MostTaps = 1500, TapsAstray = 40, TapsBetweenLooks = 15, TapsOneWay = 10 * TapsBetweenLooks;
    private const string Activities = "btn_activity", ActivityScreen = "ActivityDialog";

    public static void Run(string save, string wanted)
    {
        foreach (var (dot, taps) in FollowAll(() => Begin(save), wanted))
            Console.WriteLine($"{dot}: {(taps != null ? $"out after {taps} taps" : "STILL LIT")}");
    }

    /// <summary>The taps that it takes to put out each dot that is lit when a player comes; null where very many don't.</summary>
    public static IEnumerable<(string Dot, int? Taps)> FollowAll(Func<JourneyPlayer> begin, string wanted = "")
    {
        string[] lit;
        using (var player = begin())
        {
            lit = Lit(player);
            if (player.TryTap(Activities, 1))
                lit = [.. lit, .. Lit(player).Where(dot => dot.Contains(ActivityScreen, StringComparison.Ordinal))];
        }

        foreach (string dot in lit.Where(dot => dot.Contains(wanted, StringComparison.Ordinal)))
        {
            using var player = begin();
            yield return (dot, PutOut(player, dot));
        }
    }

    private static JourneyPlayer Begin(string save)
    {
        var (files, now, played) = Program.Open(save);
        var player = new JourneyPlayer(files, now, played);
        player.Settle();
        return player;
    }

    /// <summary>The lit dots of the hub and of its open dialogs, but for those that only tell of others.</summary>
    private static string[] Lit(JourneyPlayer player) => [.. player.World.FindAll<Component>(hidden: true)
        .Where(part => part.Object is { ActiveSelf: true, Name: "reddot" or "redpoint" } dot && (dot.Active || IsInDrawer(dot))
            && (dot.Rect == null || dot.Parent is { Name: not ("btn_drawer" or "Box" or Activities) }))
        .Select(part => part.Object.FullPath).Distinct()];

    /// <summary>The drawer's own dot is out when those inside are.</summary>
    private static bool IsInDrawer(SceneObject dot) =>
        dot.Parent is { ActiveSelf: true, Name: not "btn_drawer" } entrance && entrance.GetAbove<EntranceDrawer>() != null;

    /// <summary>The taps that it took; null if the dot is still lit after very many.</summary>
    private static int? PutOut(JourneyPlayer player, string dot)
    {
        var random = new Random(1);
        var curiosity = new Curiosity(() => player.World, random, (thing, at) => $"{thing.FullPath} {at.X:0} {at.Y:0}");
        var followed = new Dictionary<string, int>();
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
            else if (taps % TapsBetweenLooks == 0)
            {
                LookFurther(player, isBack: taps / TapsOneWay % 2 == 1);
            }
            else if (random.Next(2) == 0 && NextDot(player, followed) is { } further)
            {
                // By turns, a dot's dialog would be opened and closed for ever.
                player.Tap(further, 0.6);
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

    /// <summary>Draws a list on by a part of the screen, or back, whatever is there.</summary>
    private static void LookFurther(JourneyPlayer player, bool isBack)
    {
        var middle = World.Screen / 2;
        var (near, far) = (middle with { Y = middle.Y * 0.7f }, middle with { Y = middle.Y * 1.1f });
        player.Drag(isBack ? far : near, isBack ? near : far);
        player.Wait(0.5);
    }

    /// <summary>Where a further dot behind a dot leads: of those in sight the one that was followed least.</summary>
    private static Vector2? NextDot(JourneyPlayer player, Dictionary<string, int> followed)
    {
        var next = player.World.FindAll<Image>().ConvertAll(part => part.Object)
            .FindAll(dot => dot.Active && dot.Name.StartsWith("reddot", StringComparison.OrdinalIgnoreCase))
            .ConvertAll(dot => dot.GetAbove<Button>()?.Object ?? dot.Parent!).FindAll(marked => player.World.PlaceToTap(marked) != null)
            .MinBy(marked => followed.GetValueOrDefault(marked.FullPath));
        if (next == null)
            return null;

        followed[next.FullPath] = followed.GetValueOrDefault(next.FullPath) + 1;
        return player.World.PlaceToTap(next);
    }

    private static void Enter(JourneyPlayer player, SceneObject dot)
    {
        if (dot.Rect == null)
            player.LookAt(dot);
        else if (player.World.DrawOrder.CenterOnScreen(dot) == null)
            player.Tap("btn_arrow", 1);

        // A popup may have come meanwhile.
        var target = SignOf(dot) ?? dot.Parent!;
        if (player.Dialogs.Length == 0 && player.World.DrawOrder.CenterOnScreen(target) != null)
            player.Tap(target, 1);
    }

    /// <summary>Things in the yard are upgraded at their signs. That of the flower box stands beside it.</summary>
    private static SceneObject? SignOf(SceneObject dot) =>
        dot.Rect == null ? dot.Parent!.Find("label") ?? dot.Parent.Parent?.Find("label") : null;
}
