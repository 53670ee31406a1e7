/*
 * Gives numbered squares their special effects through the hooks of PropBase: OnBeHit when the
 * square is struck, KuaiEnd when it is destroyed, RoundEnd when a round closes. The tens of
 * propType choose a variant and the units the kind, so 21 is a bomb that clears a cross. Bombs and
 * rockets destroy through Blast, snow sets a counter on its targets, the switch toggles CanHit,
 * and the light deals one point to each target.
 */
using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>Blasts the row, the column, both, or the neighbours of its square.</summary>
public sealed class BombProp : PropBase
{
    private const int Row = 0, Column = 1, Cross = 2, Area = 3;
    private const float AreaRadius = 1.4f;

    private int bombType => propType / 10;

    public override void ShowProp()
    {
        baseKuai.spr.IsOn = false;
        // Only the area bomb, code 31, uses the whole picture; codes 1, 11 and 21 put pictures 11,
        // 31 and 21 on prop/0.
        if (bombType > Cross) Show("prop", (int)PropType.BOMB);
        else Show("prop/0", bombType switch { Row => 11, Column => 31, _ => 21 });
    }

    public override void KuaiEnd()
    {
        Log.Info($"炸弹爆炸:{propType}");
        var victims = new List<FangKuai>();
        if (bombType is Row or Cross) Board.FindInLine(obj.Position, row: true, victims);
        if (bombType is Column or Cross) Board.FindInLine(obj.Position, row: false, victims);
        if (bombType == Area)
        {
            var near = new List<PhysicsShape>();
            Main.Instance.Physics.AllInCircle(obj.Position.AsVector2(), AreaRadius, near);
            // Shapes without a collider or a FangKuai give null, which OfType drops.
            victims.AddRange(near.Select(shape => shape.Collider?.Get<FangKuai>()).OfType<FangKuai>());
        }
        // The bomb is still on the board here, so a search can return its own square, which must
        // not be blasted again.
        foreach (var victim in victims.Where(victim => victim != baseKuai)) Blast(victim);
    }
}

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
                // The target may be gone before the rocket arrives; the rocket itself is removed
                // either way.
                if (target.Alive() != null) Blast(target);
                rocket.Object.Destroy();
            });
        }
    }
}

/// <summary>Holds four squares in place for two rounds when its own is destroyed.</summary>
public sealed class SnowProp : PropBase
{
    public const string Frost = "snowEffect";

    public override void KuaiEnd()
    {
        Log.Info("触发雪花道具");
        foreach (var target in Board.RandomFindRocketKuai(4))
        {
            // A square that is already frozen keeps its one frost and only has its counter set
            // back to 3.
            if (target.frozen < 1) obj.World.Templates.Make(ProConst.Prefabs + "SnowEffect", target.Object).Name = Frost;
            target.frozen = 3;
        }
    }
}

/// <summary>Locks its square against balls in every second round.</summary>
public sealed class SwitchProp : PropBase
{
    /// <summary>
    /// Starts false, so the square can be hit until the first RoundEnd.
    /// </summary>
    private bool isLock;

    private Sprite Lock => obj.Need<Sprite>("prop/0");

    public override void ShowProp()
    {
        if (propType < 10) Show("prop", (int)PropType.NAIL);
        Show("prop/0", 32);
        Show("prop/1", 12);
        Show("prop/2", 22);
        Apply();
    }

    public override void RoundEnd()
    {
        isLock = !isLock;
        Apply();
    }

    public void ChangeShowState() => Lock.IsOn = !Lock.IsOn;

    private void Apply()
    {
        Lock.Object.ActiveSelf = isLock;
        baseKuai.CanHit = !isLock;
    }
}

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
            // Tops the list up to five: if two targets are spent, two are drawn, leaving out
            // squares already marked by a light.
            var free = Board.Targets.Where(target => !target.bSelectedLight && !chooseKuais.Contains(target));
            chooseKuais.AddRange(Board.Draw(free, Bolts - chooseKuais.Count));
        }
        foreach (var target in chooseKuais)
        {
            BoltTo(target).ShowEffset();
            // Marked before the hit, so whatever the hit sets off already sees the mark.
            target.bSelectedLight = true;
            target.beHit(1);
        }
    }

    public override void RoundEnd() => chooseKuais.Clear();

    /// <summary>A stream of balls strikes twenty times a second, so a bolt that still shows is used again.</summary>
    private LightningEffect BoltTo(FangKuai target)
    {
        if (bolts.GetValueOrDefault(target).Alive() is not { } bolt)
        {
            bolts[target] = bolt = Board.MakeEffect("Lightning", Vector3.Zero).Get<LightningEffect>()!;
        }
        // Both ends are set on each use, since a reused bolt still holds the places of its last
        // strike.
        bolt.m_start = obj.Position;
        bolt.m_end = target.Object.Position;
        return bolt;
    }
}
