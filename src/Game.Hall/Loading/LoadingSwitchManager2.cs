/*
 * Plays the whole cover as one routine, whose waits are partly shorter than the moves, so that
 * steps overlap. It adds the switch UI, slides the ground in, shows the success bar over the end
 * of that slide, lets the ground drift, runs the callback, and deletes the UI after the exit. Each
 * slide is measured from where the ground is when it begins.
 */
using System.Collections;
using System.Numerics;
using Engine;
using KVX;

/// <summary>Another cover for a won level. It comes in from the left, drifts below the ribbon, and leaves to the left.</summary>
public sealed class LoadingSwitchManager2 : SingletonMono<LoadingSwitchManager2>
{
    private const float GameScene_WAITTIME_MOVEUP = 2, GameScene_WAITTIME_SHOW_SUCCESS_BEGIN = 1.4f;
    private const float GameScene_WAITTIME_BAR_STAY = 3.433f, GameScene_WAITTIME_SHOW_SUCCESS_END = 0.4f;
    private const float GameScene_DISTANCE_MOVEUP = 2000, GameScene_DISTANCE_MOVETOP = 500;
    private const float PauseBeforeDrift = 0.6f;
    private const string UsualCat = "5";

    /// <param name="pCallAnimComplete">Runs before the cover leaves.</param>
    public void GameScene_AnimSwitchUI(string pCatId, AnimationGameObjectScript.CallAnimEnd? pCallAnimComplete) =>
        Run(Cover(pCatId.Length > 0 ? pCatId : UsualCat, pCallAnimComplete));

    private static IEnumerator Cover(string catId, AnimationGameObjectScript.CallAnimEnd? covered)
    {
        var cover = ResolutionManager.AddSwitchUI();
        var ground = cover.Need("switch_bg");
        var shadow = cover.Need("img_shadow");
        // Kept for the exit, as the slide in brings the ground to height 0.
        float y = ground.LocalPosition.Y;
        shadow.FadeTo(1, GameScene_WAITTIME_MOVEUP).Ease(Ease.Linear);
        Slide(ground, GameScene_DISTANCE_MOVEUP, 0, GameScene_WAITTIME_MOVEUP, Ease.InOutQuad);
        yield return Wait.Seconds(GameScene_WAITTIME_SHOW_SUCCESS_BEGIN);
        SuccessBar.Show(cover.Need("BarFrame"), catId);
        // With the 1.4 seconds before, this makes the 2 seconds of the slide in, so the drift
        // begins as that ends.
        yield return Wait.Seconds(PauseBeforeDrift);
        Slide(ground, GameScene_DISTANCE_MOVETOP, 0, GameScene_WAITTIME_BAR_STAY, Ease.Linear);
        // 3.433 - 0.6 - 0.4 gives 2.433 seconds, so the callback runs about 4.43 seconds after the
        // start, one second before the drift's time is up.
        yield return Wait.Seconds(GameScene_WAITTIME_BAR_STAY - PauseBeforeDrift - GameScene_WAITTIME_SHOW_SUCCESS_END);
        covered?.Invoke();
        shadow.FadeTo(0, GameScene_WAITTIME_MOVEUP);
        Slide(ground, -GameScene_DISTANCE_MOVEUP, y, GameScene_WAITTIME_MOVEUP, Ease.InOutQuad);
        yield return Wait.Seconds(GameScene_WAITTIME_MOVEUP);
        ResolutionManager.DeleteSwitchUI();
    }

    private static void Slide(SceneObject ground, float way, float y, float seconds, Ease ease) =>
        ground.MoveLocalTo(new Vector3(ground.LocalPosition.X + way, y, 0), seconds).Ease(ease);

    /// <inheritdoc/>
    [PublicAPI]
    public sealed class AnimationGameObjectScript : global::AnimationGameObjectScript;
}
