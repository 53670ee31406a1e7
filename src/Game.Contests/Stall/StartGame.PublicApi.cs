namespace StallMatchScene;

public sealed partial class StartGame
{
    /// <summary>Makes ready for whoever opens the screens over the hub.</summary>
    /// <param name="mapLv">Is not used, like the other two: the screens name the level themselves when they are opened.</param>
    [PublicAPI]
    public void StartLevel4Task(int mapLv, int bigLv, int smallLv)
    {
        RegisterCommand();
        RegisterProxy();
    }
}
