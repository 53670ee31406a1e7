/*
 * Finds pictures on demand, joining the atlas folder and name with a slash.
 */
using Engine;

namespace QVFW;

public sealed partial class SpriteAtlas
{
    [PublicAPI]
    public Picture? GetSprite(string name) => World.Current.Pictures.Find($"{path}/{name}");
}
