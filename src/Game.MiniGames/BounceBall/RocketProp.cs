/*
 * When the square is destroyed, marks each drawn target and launches a rocket whose callback does
 * the blasting on arrival.
 */
using Engine;

namespace BounceBallScene;

/// <summary>Sends rockets at five squares when its own is destroyed.</summary>
public sealed class RocketProp : PropBase
{
    public override void KuaiEnd()
    {
        Log.Info("触发火箭道具");
        foreach (var target in Board.RandomFindRocketKuai(5))
        {
            obj.World.Templates.Make(ProConst.Prefabs + "zhunxing", target.Object);
            var rocket = Board.MakeEffect(nameof(RocketEffect), obj.Position).Get<RocketEffect>()!;
            rocket.RocketEffectInit(target.Object, () =>
            {
                // Another hit may have destroyed the target during the flight.
                if (target.Alive() != null)
                    Blast(target);

                rocket.Object.Destroy();
            });
        }
    }
}
