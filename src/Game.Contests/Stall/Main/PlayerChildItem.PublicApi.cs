using System.Collections;
using Engine;

namespace StallMatchScene;

public sealed partial class PlayerChildItem
{
    [PublicAPI]
    public void OnClicked() => OnItemSelected();

    /// <summary>Puts the head back on its stand.</summary>
    [PublicAPI]
    public IEnumerator DelayResetPosition()
    {
        yield return Wait.Seconds(0.1f);
        Head.Rect!.Offset = headPlace;
    }
}
