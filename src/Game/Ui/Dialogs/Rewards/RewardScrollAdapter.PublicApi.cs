/*
 * Launches coins from a scene object towards a target; the count sets the amount in the money
 * record, while the number of coins stays at ten.
 */
using System.Numerics;
using Dialog3D;
using Engine;

namespace Gloabal;

public sealed partial class RewardScrollAdapter
{
    [PublicAPI]
    public static void Powerfly(SceneObject begin, SceneObject end, int count) => Powerfly(begin, end.Position, count);

    [PublicAPI]
    internal static void Powerfly(SceneObject begin, Vector3 end, int count) =>
        flymoney.At(begin).PlayFly(new MoneyCostOutput(MoneyType.SilverDriedFish, count),
            end, startScale: 1, endScale: 1, randomSize: 1, coinCount: 10);
}
