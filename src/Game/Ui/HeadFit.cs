using System.Numerics;
using Engine;

namespace Gloabal;

/// <summary>Badges, cats and people are drawn in different frames, so each window has its own scale and height for each kind.</summary>
internal sealed record HeadFit((float Scale, float Y) Badge, (float Scale, float Y) Cat, (float Scale, float Y) Person)
{
    public void Show(Image head, string headId)
    {
        var (scale, y) = int.TryParse(headId.Split(',')[0], out int kind) ? kind switch
        {
            0 => Badge,
            1 => Cat,
            2 or 3 => Person,
            _ => (1, 0),
        } : (1, 0);
        head.Picture = Rule.LoadHeadSpriteById(headId);
        head.Object.LocalScale = new Vector3(scale);
        head.Object.Rect!.Offset = new Vector2(0, y);
    }
}
