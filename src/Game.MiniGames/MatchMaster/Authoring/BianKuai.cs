using Engine;
using SkiaSharp;

namespace RedidAdidovOzara;

/// <summary>A cell while it is drawn; a chosen one holds a tile.</summary>
public sealed class BianKuai(SceneObject obj, int x, int y)
{
    private const byte Faint = 80;

    public readonly SceneObject obj = obj;
    public readonly int x = x;
    public readonly int y = y;
    public bool isChoose;

    public void ChangeState()
    {
        isChoose = !isChoose;
        obj.Get<Sprite>()!.Tint = isChoose ? SKColors.White : SKColors.White.WithAlpha(Faint);
    }

    public void SetActive(bool isShown) => obj.ActiveSelf = isShown;

    public void Destroy() => obj.DestroyNow();
}
