namespace NewNameSpace;

public sealed partial class ScrollViewScript
{
    [PublicAPI]
    public void SetCallIndex(Action<int, bool> callback) => callIndex = callback;
}
