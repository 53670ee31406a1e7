using Engine;

namespace BounceBallScene;

public enum PropType { NONE, BOMB, NAIL, SWITCH, ROCKET, LIGHT, SNOW }

/// <summary>What a numbered square may carry. By itself it is the nail, which holds the square and all above it in place.</summary>
public class PropBase
{
    protected FangKuai baseKuai = null!;

    /// <summary>The whole code: kind and variant.</summary>
    protected int propType;

    public bool CanDown => propType is not ((int)PropType.NAIL or (int)PropType.SWITCH);

    protected SceneObject obj => baseKuai.Object;

    protected static MapMgr Board => MapMgr.Instance;

    public virtual void Init(FangKuai square, int code)
    {
        baseKuai = square;
        propType = code;
        ShowProp();
    }

    public virtual void ShowProp() => Show("prop", propType % 10);

    /// <summary>The square is hit; its points have not fallen yet.</summary>
    public virtual void OnBeHit(int points) { }

    public virtual void RoundEnd() { }

    /// <summary>The square is destroyed in play; it is still on the board.</summary>
    public virtual void KuaiEnd() { }

    /// <summary>Destroys a square with a blast, whatever its points.</summary>
    protected static void Blast(FangKuai target)
    {
        if (!target.Object.ActiveSelf)
            return;

        ShowTntEffect(target.Object);
        target.beHit(int.MaxValue);
    }

    protected void Show(string part, int picture) => obj.Need<Sprite>(part).Source = Main.GetPropSpriteAtlas.GetSprite($"{picture}");

    private static void ShowTntEffect(SceneObject target)
    {
        var blast = Board.MakeEffect("TntEffect", target.Position);
        blast.Name = "tnt_" + target.Name;
        blast.Destroy(afterSeconds: 1);
        BounceBallAudioMgr.Instance.PlayMusic(MusicType.Tnt);
    }
}
