using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>A block of the board. By itself it is an obstacle: iron, a plank, or the exit of a black hole.</summary>
public class Kuai : Component
{
    /// <summary>Shorter than the press that a shot needs, so that blocks are in place before any ball flies.</summary>
    private const float DropSeconds = 0.15f;

    public KuaiType kuaiType;

    /// <summary>The variant of the kind, and the hits that the block still takes; see <see cref="MapBlock"/>.</summary>
    public int kuaiShap;
    public int kuaiNum;

    /// <summary>Column and row. Rows above <see cref="Field.TopRow"/> aren't shown yet.</summary>
    public Vector2 meshPos;

    /// <summary>Chosen by a lightning prop since it last moved.</summary>
    public bool bSelectedLight;

    /// <summary>Rounds of frost that are left.</summary>
    public int frozen;

    private static Main Root => Main.Instance;

    public PropBase? Prop { get; protected set; }

    public Vector2 GetKuaiMeshPos => meshPos;

    public int Row => (int)meshPos.Y;

    public bool IsNumbered => kuaiType is KuaiType.FANGKUAI or KuaiType.SANJIAO;

    /// <summary>Whether balls damage it.</summary>
    public bool CanHit { get; set; } = true;

    /// <summary>Whether it drops at the round's end. The board sets whether the block below lets it.</summary>
    [NotASetting]
    public bool CanDown
    {
        get => field && frozen < 1 && Prop?.CanDown != false
            && kuaiType is not (KuaiType.BLACKHOLE or KuaiType.TIEKUAI or KuaiType.PAO or KuaiType.MUBAN);
        set;
    } = true;

    public virtual void Init(KuaiType kind, int shape, int number, int column, int row)
    {
        kuaiType = kind;
        kuaiShap = shape;
        kuaiNum = number;
        meshPos = new Vector2(column, row);
        Object.Position = Field.PlaceOf(meshPos);
        Root.EndOfRoundEvent += EndOfRound;
    }

    public virtual void MoveDown()
    {
        bSelectedLight = false;
        meshPos.Y--;

        if (Object.Active)
            Object.MoveTo(Field.PlaceOf(meshPos), DropSeconds);
        else
            Object.Position = Field.PlaceOf(meshPos);

        if (Row > Field.LosingRow)
            return;

        Log.Info("失败");
        MapMgr.Instance.IsLostByBiscuit = IsNumbered;
        BounceBallDataProxy.Current.isSucess = false;
        Root.GameOver();
    }

    /// <summary>Removes the block without any effect. It stays in the board's list.</summary>
    public virtual void DestroyKuai()
    {
        Root.EndOfRoundEvent -= EndOfRound;
        Object.ActiveSelf = false;
        Object.Destroy();
    }

    /// <summary>Takes the block off the board during play.</summary>
    public void Vanish()
    {
        MapMgr.Instance.DestroyKuai(this);
        DestroyKuai();
    }

    protected virtual void EndOfRound() { }
}
