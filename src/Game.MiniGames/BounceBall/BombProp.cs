/*
 * Marks a numbered block as a bomb and, when that block breaks, blasts the other numbered blocks
 * in its reach. FangKuai calls KuaiEnd while the block still stands on the board, and the tens of
 * propType choose both the picture and the reach.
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
        if (bombType > Cross)
            Show("prop", (int)PropType.BOMB);
        else
            Show("prop/0", bombType switch { Row => 11, Column => 31, _ => 21 });
    }

    public override void KuaiEnd()
    {
        Log.Info($"炸弹爆炸:{propType}");
        var victims = new List<FangKuai>();
        if (bombType is Row or Cross)
            Board.FindInLine(obj.Position, row: true, victims);
        if (bombType is Column or Cross)
            Board.FindInLine(obj.Position, row: false, victims);

        if (bombType == Area)
        {
            var near = new List<PhysicsShape>();
            Main.Instance.Physics.AllInCircle(obj.Position.AsVector2(), AreaRadius, near);
            // OfType drops the nulls left by shapes without a collider or a numbered block.
            victims.AddRange(near.Select(shape => shape.Collider?.Get<FangKuai>()).OfType<FangKuai>());
        }

        // The bomb's own block is already breaking, so it is left out.
        foreach (var victim in victims.Where(victim => victim != baseKuai))
            Blast(victim);
    }
}
