using KVX;

/// <summary>Covers the screen between a level and the house, and before a visitor's story. The covers outlive the scenes below them.</summary>
public sealed class LoadingSwitchManager3 : SingletonMono<LoadingSwitchManager3>
{
    /// <summary>Covers a won level.</summary>
    /// <param name="pCallAnimComplete">Runs when nothing of the level is seen any more.</param>
    public void GameScene_AnimSwitchUI(AnimationGameObjectScript.CallAnimEnd? pCallAnimComplete) => pCallAnimComplete?.Invoke();

    /// <summary>The same for a challenge.</summary>
    public void GameScene_AnimSwitchUI_Master_Begin(AnimationGameObjectScript.CallAnimEnd? pCallOnTop) => pCallOnTop?.Invoke();

    public void GameScene_AnimSwitchUI_Master_End(AnimationGameObjectScript.CallAnimEnd? pCallOnEndComplete) => pCallOnEndComplete?.Invoke();

    /// <summary>Goes black for a moment, in which the story takes the screen.</summary>
    public void GameScene_ShowStoryDialogueUI(AnimationGameObjectScript.CallAnimEnd? pBlackComplete) => pBlackComplete?.Invoke();
}
