using Engine;

namespace NewNameSpace;

/// <summary>Tells whoever asks which items of a list come into sight and leave it.</summary>
[PublicAPI]
public sealed class ScrollViewScript : ScrollCulling
{
    private Action<int, bool>? callIndex;

    public void SetCallIndex(Action<int, bool> callback) => callIndex = callback;

    protected override void Tell(int index, SceneObject item, bool isSeen) => callIndex?.Invoke(index, isSeen);
}
