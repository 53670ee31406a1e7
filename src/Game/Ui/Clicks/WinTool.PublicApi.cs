public sealed partial class WinTool
{
    /// <summary>
    /// Swaps only the handler; a later Register overwrites it, while Raise keeps it.
    /// </summary>
    [PublicAPI]
    public void OnSystemEvent(SystemEvent handler) => this.handler = handler;
}
