using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Testing;

/// <summary>
/// Taps twice where others tap once, as people do when a screen seems slow, and tells what the second tap has done that the first
/// didn't ask for: paid, joined or left a guild, left the scene, or closed a dialog that the first tap has opened.
/// </summary>
/// <param name="note">Is told of each harm: its kind, and the details.</param>
public sealed class DoubleTapper(Func<JourneyPlayer> player, Random random, Action<string, string> note)
{
    private const double ShortestGap = 0.08, LongestGap = 0.45;
    private const float Stray = 15;

    /// <summary>What comes so soon after the second tap is its work.</summary>
    private const double Answer = 0.1;

    /// <summary>Until the first tap's dialogs have opened and the next tap is a new one.</summary>
    private const double Rest = 1.2;

    public void Tap(Vector2 at)
    {
        var hand = player();
        string[] before = hand.Dialogs;
        var first = ListenerAt(at);
        double gap = ShortestGap + (random.NextDouble() * (LongestGap - ShortestGap));
        hand.Tap(at, gap);
        var again = at + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * 2 * Stray;
        var second = ListenerAt(again);
        var state = State.Of(hand);
        hand.Tap(again, Answer);

        // Who taps a button that stands still means it twice.
        string? harm = State.Of(hand).HarmSince(state, before, isSameButton: first != null && first == second);
        if (harm != null)
            note($"Second tap {harm}", $"{gap:0.00} s after the first, it met {second?.FullPath} where {first?.FullPath} was");

        hand.Wait(Rest);
    }

    private SceneObject? ListenerAt(Vector2 at)
    {
        var hits = new List<PointerHit>();
        player().World.Pointer.HitsAt(at, hits);

        for (var o = hits.FirstOrDefault().Object; o != null; o = o.Parent)
        {
            if (o.Components.Any(part => part is IPointerHandler handler && (handler.Wants & PointerKinds.Click) != 0))
                return o;
        }

        return null;
    }

    /// <summary>What a player would not want to change unasked.</summary>
    private sealed record State(Dictionary<string, long> Purse, string Guild, string Scene, string[] Dialogs)
    {
        public static State Of(JourneyPlayer hand) => new(
            CountMoney(),
            Facade.GetInstance().InstanceProxy<GuildArchiveProxy>().data?.guildID ?? "", hand.World.Scenes.Active.Name, hand.Dialogs);

        /// <param name="beforeFirst">The dialogs before the first tap.</param>
        public string? HarmSince(State earlier, string[] beforeFirst, bool isSameButton)
        {
            // The sign that an answer is awaited goes by itself.
            string[] opened = [.. earlier.Dialogs.Except(beforeFirst).Except([nameof(Review.WaitingDialog)])];
            if (opened.Except(Dialogs).FirstOrDefault() is { } unread)
                return $"closed {unread} unread";
            if (isSameButton)
                return null;

            foreach (var (money, amount) in earlier.Purse)
            {
                if (Purse.GetValueOrDefault(money) < amount)
                    return $"paid {money} in {string.Join(", ", earlier.Dialogs)}";
            }

            if (Guild != earlier.Guild)
                return "changed the guild";

            // A loading screen goes by itself.
            return Scene != earlier.Scene && !earlier.Scene.StartsWith("Loading", StringComparison.Ordinal)
                ? $"left {earlier.Scene} for {Scene}"
                : null;
        }

        /// <summary>The cafe's money, and the hall's own once somebody has played there.</summary>
        private static Dictionary<string, long> CountMoney()
        {
            var purse =
                Enum.GetValues<MoneyType>().ToDictionary(money => $"{money}", money => (long)ProxyCollection.bagProxy.GetMoney(money));
            if (KVX.ResourceManager.Instance.PlayerData is { } guest)
            {
                purse["the hall's coins"] = guest.allIncome;
                purse["the hall's stars"] = guest.allStar;
                purse["the hall's tickets"] = guest.bag.ownedTakeoutTicket;
            }

            return purse;
        }
    }
}
