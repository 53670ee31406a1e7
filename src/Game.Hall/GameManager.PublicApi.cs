public sealed partial class GameManager
{
    [PublicAPI]
    public void GotoAppStore() { }
}
