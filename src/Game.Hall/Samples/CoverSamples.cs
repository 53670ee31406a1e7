namespace Gallery;

/// <summary>The covers between the hall's scenes.</summary>
public static class CoverSamples
{
    public static void Won() => LoadingSwitchManager3.Instance.GameScene_AnimSwitchUI(null);

    public static void Story() => LoadingSwitchManager3.Instance.GameScene_ShowStoryDialogueUI(null);

    public static void Rising() => LoadingSwitchManager.Instance.GameScene_AnimSwitchUI(true, "3", null);

    public static void Sideways() => LoadingSwitchManager2.Instance.GameScene_AnimSwitchUI("", null);
}
