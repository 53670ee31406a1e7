using System.Numerics;
using Engine;

namespace StallMatchScene;

/// <summary>A head in its round frame.</summary>
public sealed class PlayerHeadImage : Component
{
    /// <summary>The scales and heights of heads are meant for pictures so many times as large as ours.</summary>
    private const int Magnified = 4;

    public void SetItemData(StallPlayerInfo player) => SetItemData(player.headImage, player.headImageScale, player.headImageOffsetY);

    public void SetItemData(Picture? head, float scale, float y)
    {
        var image = Get<Image>()!;
        var rect = Object.Rect!;
        image.Picture = head;
        if (head != null)
            rect.SetSize(new Vector2(head.Width, head.Height) * Magnified);

        Object.LocalScale = new Vector3(scale);
        rect.Offset = new Vector2(0, y);
    }
}
