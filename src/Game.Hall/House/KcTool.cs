using Engine;
using KVX;

namespace ZodiziHouseScene;

/// <summary>Shows the story that opens the game, on the first visit only.</summary>
public sealed class KcTool
{
    public bool ShowKcAnimator()
    {
        if (!ResourceManager.Instance.UserData!.showKcAnimator) return false;
        AudioManager.Instance.PauseMusic(-1);
        ResourceManager.GameStore.LoadKcPrefab();
        return true;
    }
}

/// <summary>Plays the opening story. When it ends or is skipped, the new game begins.</summary>
public sealed class KcScript : Component
{
    private bool isOver;

    public Timeline kcAnimator { get; set; } = null!;

    public Button btnSkip { get; set; } = null!;

    protected override void Started()
    {
        btnSkip.AddClickMethod(Close);
        kcAnimator.Ended += Close;
    }

    private void Close()
    {
        if (isOver) return;
        isOver = true;
        MainViewMediator.Send(MainViewMediator.MSG_KEY_KC_END);
        ResourceManager.Instance.UserData!.showKcAnimator = false;
        ResourceManager.Instance.SaveUserData();
        AudioManager.Instance.UnPauseMusic();
        Object.Destroy();
    }
}
