using System.Numerics;

namespace RedidAdidovOzara;

/// <summary>A cell of the board: column, row from the top, and layer from the bottom.</summary>
public sealed record mVector3(int x = 0, int y = 0, int depth = 0)
{
    public Vector3 GetMapPosition(bool isOdd) => new Vector3(Kuai.offset * x, -Kuai.offset * y, 0)
        + (isOdd ? new Vector3(-5.235f, 5.52f, 0) : new Vector3(-4.58f, 4.855f, 0));

    public override string ToString() => $"{x}-{y}-{depth}";
}

/// <summary>One tile. The rules work without its <see cref="obj"/>.</summary>
public sealed class Kuai(mVector3 kuaiPos, bool isOdd)
{
    /// <summary>World units from one tile to the next, on the board and in the hand.</summary>
    public const float offset = 1.31f;

    public readonly mVector3 kuaiPos = kuaiPos;
    public readonly bool isOdd = isOdd;

    /// <summary>Its face; 0 before the deal.</summary>
    public int kuaiType;

    /// <summary>No tile of the next layer covers it.</summary>
    public bool isEnable = true;
    public bool inHand;
    public KuaiView? obj;

    public bool moving => obj is { IsFlying: true };

    public void CreatKuaiObj(Main scene) => obj = new KuaiView(this, scene);

    public void SetActive(bool isFree)
    {
        isEnable = isFree;
        obj?.SetActive(isFree);
    }

    public void Move2Hand(int slot)
    {
        inHand = true;
        obj?.Move2Hand(slot);
    }

    public void OnPress(bool isPressed) => obj?.OnPress(isPressed);

    /// <summary>Flies on towards its slot; true when it has just landed.</summary>
    public bool Update(float seconds) => obj?.Fly(seconds) == true;

    public void Destroy() => obj?.Tumble();
}
