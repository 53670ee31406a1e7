/*
 * Tells whether a body counts as at rest: null does not, but one without a live ball does, even
 * while moving.
 */
using System.Numerics;
using Engine;

namespace PinBallScene;

public abstract partial class Player
{
    [PublicAPI]
    public static bool IsBallStatic(Body2D? body) =>
        body != null && (body.Velocity == Vector2.Zero || body.Get<Balls>() is not { IsLive: true });
}
