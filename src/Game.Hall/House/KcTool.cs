using KVX;

namespace ZodiziHouseScene;

/// <summary>Shows the story that opens the game, on the first visit only.</summary>
public sealed class KcTool
{
    public bool ShowKcAnimator()
    {
        if (!ResourceManager.Instance.UserData!.showKcAnimator)
            return false;

        AudioManager.Instance.PauseMusic(-1);
        ResourceManager.GameStore.LoadKcPrefab();
        return true;
    }
}
