using Engine;

namespace KVX.Rule;

public partial class Base
{
    /// <inheritdoc cref="ChannelIF.RequestManager.Get"/>
    public static SceneObject CreateRequestManagerObject() => ChannelIF.RequestManager.Get();
}
