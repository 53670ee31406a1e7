/*
 * Shows the duel's state on scene objects found below the owner, which must exist when the hud is
 * built. Counts and turn are read from GameMgr at each call, so callers update GameMgr first and
 * then ask for a redraw. Side 0 is the player and side 1 the rival in each array.
 */
using System.Numerics;
using Engine;

namespace PinBallScene;

/// <summary>What the form and the stand-alone controller both show: the ball counts, the turn's banner and the turn's marker.</summary>
public sealed class DuelHud(Component owner)
{
    private const float BannerTime = 1;

    private readonly Text[] scores = [owner.Object.Need<Text>("player/p1/score"), owner.Object.Need<Text>("player/p2/score")];
    /// <summary>
    /// -1 stands for no count shown, so even a count of 0 is written after a clear.
    /// </summary>
    private readonly int[] shown = [-1, -1];
    private readonly RoundAnimation round = owner.Object.Need<RoundAnimation>("RoundAnimation");

    private readonly TurnPlayAnimation[] markers =
        [owner.Object.Need<TurnPlayAnimation>("names/p1/TurnPlay"), owner.Object.Need<TurnPlayAnimation>("names/p2/TurnPlay")];

    private Routine? folding;

    private static GameMgr Game => GameMgr.Instance;

    public void ClearCounts()
    {
        scores[0].Text = scores[1].Text = "-";
        shown[0] = shown[1] = -1;
    }

    public void UpdateLeftBall()
    {
        ShowCount(0, Game.PlayerLeftCount);
        ShowCount(1, Game.AIleftCount);
    }

    public void PlayRoundAnimation()
    {
        // A timer left from the last banner would fold this one too early.
        folding?.Stop();
        round.Play();
        folding = owner.After(BannerTime, round.Stop);
    }

    public void PlayTurnAnimation()
    {
        for (int side = 0; side < markers.Length; side++)
        {
            markers[side].Stop();
            // With turn at -1 neither side matches, so both markers are hidden.
            markers[side].Object.ActiveSelf = side == Game.turn;
            if (markers[side].Object.ActiveSelf)
                markers[side].Play();
        }
    }

    private void ShowCount(int side, int count)
    {
        if (count == shown[side])
            return;

        shown[side] = count;
        scores[side].Text = $"x{count}";
        scores[side].Object.PunchScale(new Vector3(0.4f, 0.4f, 0), 0.4f, 4);
    }
}
