namespace Gloabal;

public partial class TaskSourceProxy
{
    /// <summary>The tables are read when the proxy is made, so nothing is left to do.</summary>
    [PublicAPI]
    public void Init() { }
}
