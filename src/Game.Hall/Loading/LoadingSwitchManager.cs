/*
 * Plays the cover as a chain in which each step starts the next. The end of the rise runs the
 * caller's callback and shows the success bar, and a timer then calls the same method again to
 * sink the cover. When it is down, the switch UI is deleted. The two fields carry the cover's
 * objects from the showing call to the hiding one.
 */
using System.Numerics;
using Engine;
using KVX;

/// <summary>An older cover for a won level. It rises from below, says that the level is won, and sinks again by itself.</summary>
public sealed class LoadingSwitchManager : SingletonMono<LoadingSwitchManager>
{
    private const float GameScene_Success_Bg_Move_Time = 1, GameScene_Success_Bar_Show_Time = 3.433f, GameScene_Success_Wave_Time = 2;
    private const float WaveWidth = ResolutionManager.DESIGN_WIDTH;

    private SceneObject? _gameScene_success_move_trans;
    private SceneObject? _gameScene_success_fade_trans;

    /// <param name="pCallAnimComplete">Runs when the cover has closed.</param>
    public void GameScene_AnimSwitchUI(bool show, string pCatId, AnimationGameObjectScript.CallAnimEnd? pCallAnimComplete)
    {
        if (show)
        {
            _gameScene_success_move_trans = ResolutionManager.AddSwitchUI().Need("switch_bg");
            _gameScene_success_fade_trans = _gameScene_success_move_trans.Need("img_shadow");
            RunWave(_gameScene_success_move_trans.Need("Wave"));
        }

        // Hiding without an earlier show, or after the cover was destroyed, ends here without a
        // move.
        if (_gameScene_success_move_trans.Alive() is not { } ground)
            return;

        Vector3 shown = Vector3.Zero, hidden = new(0, -World.Screen.Y, 0);
        var end = ground.Get<AnimationGameObjectScript>() ?? ground.Add<AnimationGameObjectScript>();
        // Set anew before each move, as the component is reused: the rise has to end in Stay, the
        // fall in the deletion.
        end.OnAnimEnd(show ? () => Stay(ground, pCatId, pCallAnimComplete) : ResolutionManager.DeleteSwitchUI);
        ground.MoveLocalTo(show ? shown : hidden, GameScene_Success_Bg_Move_Time)
            .From(show ? hidden : shown).Ease(Ease.Linear).Then(end.AnimationEnd);
        _gameScene_success_fade_trans?.FadeTo(show ? 1 : 0, 0.5f).After(0.2f).Ease(Ease.Linear);
    }

    private void Stay(SceneObject ground, string catId, AnimationGameObjectScript.CallAnimEnd? covered)
    {
        covered?.Invoke();
        SuccessBar.Show(ground.Parent!.Need("BarFrame"), catId);
        After(GameScene_Success_Bar_Show_Time, () => GameScene_AnimSwitchUI(false, "", null));
    }

    // There are twice as many pieces as the screen needs, so that the wave can restart without being noticed.
    private void RunWave(SceneObject wave)
    {
        // On a screen 1.5 pieces wide this gives 2, so four pieces start at 0, -1, -2 and -3
        // widths. After a shift of 2 widths the last two lie where the first two began, and the
        // jump back to 0 shows the same picture.
        int screens = Math.Max((int)MathF.Ceiling(World.Screen.X / WaveWidth), 1);
        for (int i = 0; i < 2 * screens; i++)
        {
            var piece = World.Templates.Make(SuccessBar.Folder + "img_wave", wave.Need("Component"));
            piece.LocalPosition = new Vector3(-WaveWidth * i, 0, 0);
            VantorFunction.ResetAllLayer(piece, wave.Layer);
        }

        wave.MoveXTo(WaveWidth * screens, GameScene_Success_Wave_Time).From(0).Ease(Ease.Linear).Loop();
    }

    /// <inheritdoc/>
    public sealed class AnimationGameObjectScript : global::AnimationGameObjectScript;
}
