using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>A laser. Each ball that passes takes a point from its row (shape 0), its column (1) or both (2).</summary>
public sealed class LightKuai : TriggerKuai
{
    private const int Upright = 1;
    private const int Cross = 2;
    private const int FlashTicks = 3;

    private readonly List<FangKuai> struck = [];

    /// <summary>Counts down through a flash and the dark pause after it.</summary>
    private int flash;

    private static MapMgr Map => MapMgr.Instance;

    private SceneObject guang => Object.Children[0];

    private SceneObject guang1 => Object.Children[1];

    public override void Init(KuaiType kind, int shape, int number, int column, int row)
    {
        base.Init(kind, shape, number, column, row);
        if (shape == Cross)
            Get<Sprite>()!.Source = Main.GetKuaiSpriteAtlas.GetSprite("50");
        if (shape == Upright)
            Object.LocalAngles = new Vector3(0, 0, 90);
    }

    public void playEffect()
    {
        if (flash > 0)
            return;

        flash = 2 * FlashTicks;

        // The beams span the board, wherever the laser stands.
        var column = Object.Position with { Y = (Main.ScreenTop + Main.ScreenBottom) / 2 };
        guang.Position = kuaiShap == Upright ? column : Object.Position with { X = 0 };
        guang1.Position = column;
    }

    protected override void Entered(ball entering)
    {
        bCollision = true;
        playEffect();
        struck.Clear();
        if (kuaiShap != Upright)
            Map.FindInLine(Object.Position, row: true, struck);
        if (kuaiShap is Upright or Cross)
            Map.FindInLine(Object.Position, row: false, struck);
        foreach (var block in struck)
            block.beHit(1);

        BounceBallAudioMgr.Instance.PlayMusic(MusicType.Laser);
    }

    protected override void Tick()
    {
        if (flash == 0)
            return;

        guang.ActiveSelf = flash-- > FlashTicks;
        guang1.ActiveSelf = guang.ActiveSelf && kuaiShap == Cross;
    }
}
