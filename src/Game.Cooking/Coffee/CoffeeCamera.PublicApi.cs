using System.Collections;
using System.Numerics;
using Engine;

namespace CookingScene.Coffee;

public sealed partial class CoffeeCamera
{
    /// <summary>Goes close to the cup on the counter, or back to the whole bench.</summary>
    [PublicAPI]
    public IEnumerator Zoom_Scene(bool amplify, float time)
    {
        zooming = true;
        yield return Wait.Seconds(time);
        Aim(amplify ? new Vector2(-0.51f, -1.75f) : new Vector2(0, camera_y), amplify ? 0.15625f : 1, 0.3f);
        game.goback.ActiveSelf = amplify;
        yield return Follow(40);
    }
}
