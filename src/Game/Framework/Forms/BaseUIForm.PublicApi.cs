using Engine;

namespace QVFW;

public abstract partial class BaseUIForm
{
    [PublicAPI]
    public void SetButtonSprite(Button button, Picture? imageSprite)
    {
        if (imageSprite != null && button.Get<Image>() is { } image)
            image.Picture = imageSprite;
    }
}
