/*
 * Swaps a button's picture, switches buttons on or off, and ends a form after a wait through its
 * own Hiding.
 */
using System.Collections;
using Engine;

namespace QVFW;

public abstract partial class BaseUIForm
{
    [PublicAPI]
    public void SetButtonSprite(Button button, Picture? imageSprite)
    {
        // A null picture, or a button without an Image, changes nothing.
        if (imageSprite != null && button.Get<Image>() is { } image)
            image.Picture = imageSprite;
    }

    /// <summary>A routine that ends the form after some seconds.</summary>
    [PublicAPI]
    public IEnumerator Destroy(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        Hiding(isDestroy: true);
    }

    [PublicAPI]
    public void EnableButton(Button button, bool enable) => button.Interactive = enable;
}
