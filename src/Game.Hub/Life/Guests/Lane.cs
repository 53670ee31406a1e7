using System.Numerics;
using KVX;

namespace Davo3VScene;

/// <summary>A strip of pavement along x, on which people pass by in either direction.</summary>
/// <param name="Left">The x at which people appear or go; <paramref name="Right"/> is the other end.</param>
/// <param name="Near">The least z at which people walk; <paramref name="Far"/> is the greatest.</param>
public readonly record struct Lane(float Left, float Right, float Height, float Near, float Far)
{
    public static readonly Lane BehindCafe = new(-85, -35, 0.5f, 30, 40);

    public static readonly Lane Street = new(-100, 20, 200, 85, 93);

    /// <param name="behind">How much of the way, in units of x, the walker has behind them already.</param>
    public (Spot Start, Spot End) DrawWay(float behind)
    {
        var (from, to) = Function.IsInRate(50) ? (Left, Right) : (Right, Left);
        var end = new Vector3(to, Height, Person.Between(Near, Far));
        return (Spot.Facing(new Vector3(from + (Math.Sign(to - from) * behind), Height, Person.Between(Near, Far)), end), new Spot(end));
    }
}
