using System.Collections;
using System.Numerics;
using Engine;
using KVX;
using CallAnimEnd = AnimationGameObjectScript.CallAnimEnd;

/// <summary>
/// Covers the screen between a level and the house, and before a visitor's story. The covers stay while the scenes below them change.
/// </summary>
public sealed class LoadingSwitchManager3 : SingletonMono<LoadingSwitchManager3>
{
    private const float OnTop = 999, LongestWait = 20, Shown = 0.6f;
    private const float Far = 10;

    /// <summary>Covers a won level, and uncovers the screen when the next scene is ready.</summary>
    /// <param name="pCallAnimComplete">Runs when the level is completely covered.</param>
    public void GameScene_AnimSwitchUI(CallAnimEnd? pCallAnimComplete) => Run(Cover(pCallAnimComplete));

    /// <summary>Covers a won challenge, and uncovers the screen when the next scene is ready.</summary>
    public void GameScene_AnimSwitchUI_Master_Begin(CallAnimEnd? pCallOnTop) => Run(Cover(pCallOnTop));

    /// <summary>Puts the covers in front again after the result of a challenge.</summary>
    public void GameScene_AnimSwitchUI_Master_End(CallAnimEnd? pCallOnEndComplete)
    {
        ResolutionManager.GetSwitchUICamera()?.Depth = OnTop;
        pCallOnEndComplete?.Invoke();
    }

    /// <summary>Narrows the view to a visitor until the screen is black. The story opens in that moment.</summary>
    public void GameScene_ShowStoryDialogueUI(CallAnimEnd? pBlackComplete)
    {
        var cover = ResolutionManager.AddShowStoryDialogueUI();
        var view = cover.Need("switch_bg");
        var black = cover.Need("black");
        view.LocalScale = new Vector3(Far, Far, 1);
        view.ScaleTo(1, 0.5f).Ease(Ease.InQuad);
        black.FadeTo(1, 0.05f).After(0.4f).Ease(Ease.InQuad).Then(() =>
        {
            pBlackComplete?.Invoke();
            black.FadeTo(0, 0.15f).After(0.05f).Ease(Ease.InOutQuart);
            view.ScaleTo(new Vector3(Far, Far, 1), 0.75f).After(0.05f).Ease(Ease.OutCubic);
            view.FadeTo(0, 1).After(0.5f).Ease(Ease.InOutQuart).Then(ResolutionManager.DeleteStoryDialogueUI);
        });
    }

    private IEnumerator Cover(CallAnimEnd? covered)
    {
        // The day's result opens below the cover. The back key would close it before the player has seen it.
        WinTool.AreHidden = true;
        var wave = ResolutionManager.AddSwitchUI2().Need("wave");
        ResolutionManager.SetSwitchUICameraSize("Layer1Camera");
        wave.LocalPosition = wave.LocalPosition with { Y = ResolutionManager.GetSwitchUICamera()!.Size };
        var motion = wave.Get<Timeline>()!;
        yield return Wait.While(() => motion.IsPlaying);
        covered?.Invoke();

        double latest = TimeHelper.realtimeSinceStartup + LongestWait;
        yield return Wait.Seconds(Shown);
        yield return Wait.Until(() => IsSceneReady() || TimeHelper.realtimeSinceStartup > latest);
        ResolutionManager.HideSwitchUIFromScene();
        motion.Play("open");
        yield return Wait.While(() => motion.IsPlaying);
        ResolutionManager.RemoveSwitchUI2();
        WinTool.AreHidden = false;
    }

    private bool IsSceneReady() =>
        World.Scenes.Get(GameManager.Instance.CurrentSceneName) is { IsLoaded: true } scene && SceneUtil.IsSceneLoaded(scene);
}
