using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>Passes each hit on to five squares, the same ones for a whole round.</summary>
public sealed class LightProp : PropBase
{
    private const int Bolts = 5;

    private readonly List<FangKuai> chooseKuais = [];
    private readonly Dictionary<FangKuai, LightningEffect> bolts = [];

    public override void OnBeHit(int points)
    {
        chooseKuais.RemoveAll(target => target.KuaiNum < 1);
        if (chooseKuais.Count < Bolts)
        {
            var free = Board.Targets.Where(target => !target.bSelectedLight && !chooseKuais.Contains(target));
            chooseKuais.AddRange(Board.Draw(free, Bolts - chooseKuais.Count));
        }

        foreach (var target in chooseKuais)
        {
            BoltTo(target).ShowEffset();
            target.bSelectedLight = true;
            target.beHit(1);
        }
    }

    public override void RoundEnd() => chooseKuais.Clear();

    /// <summary>A stream of balls strikes twenty times a second, so a bolt that still shows is used again.</summary>
    private LightningEffect BoltTo(FangKuai target)
    {
        if (bolts.GetValueOrDefault(target).Alive() is not { } bolt)
            bolts[target] = bolt = Board.MakeEffect("Lightning", Vector3.Zero).Get<LightningEffect>()!;

        bolt.m_start = obj.Position;
        bolt.m_end = target.Object.Position;
        return bolt;
    }
}
