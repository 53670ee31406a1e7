// The player's whole save, which hub and hall share. Most calls go to the hub's functions.
public sealed partial class GameController
{
    private static HttpManager Server => HttpManager.Instance;
}
