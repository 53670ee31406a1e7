using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>Beside a <see cref="PieceView"/>: shows a state that no single picture does.</summary>
internal interface ILayeredView
{
    void Show(KAni piece);
}

/// <summary>Behind its doors stand the bottles "1" to "10", one for each hit that it still takes.</summary>
public sealed class StorageBoxView : Component, ILayeredView
{
    public const int Bottles = 10;

    public void Show(KAni piece)
    {
        Object.Need("门1").ActiveSelf = Object.Need("门2").ActiveSelf = piece.layerDel > Bottles;
        for (int bottle = 1; bottle <= Bottles; bottle++)
            Object.Need($"{bottle}").ActiveSelf = bottle <= piece.layerDel;
    }
}

/// <summary>Its places "0" to "3" show the colours that it still wants.</summary>
public sealed class CabinetView : Component, ILayeredView
{
    public void Show(KAni piece)
    {
        foreach (var (place, code) in piece.color.Index())
            Object.Need<Sprite>($"{place}").Source = code > 0 ? PiecePictures.PathOf(code) : "";
    }
}

/// <summary>Glows after the first knock and shows the rabbit's ears after the second.</summary>
public sealed class HatView : Component, ILayeredView
{
    public void Show(KAni piece) => edit143Layer(piece.type == Codes.Blank ? 0 : Hats.Fresh - piece.layerDel, piece.type == Codes.Blank);

    private void edit143Layer(int knocks, bool isUsedUp)
    {
        Object.Need("魔法帽/发光").ActiveSelf = Object.Need("魔法帽/粒子1").ActiveSelf = knocks >= 1;
        Object.Need("魔法帽/兔子").ActiveSelf = Object.Need("魔法帽/粒子2").ActiveSelf = knocks >= 2;
        Object.Need("魔法帽/魔法帽光圈").ActiveSelf = isUsedUp;
    }
}

/// <summary>A machine in its anchor's cell, with a bar of ice over the further cells.</summary>
public sealed class IceShaverView : Component, ILayeredView
{
    private bool isShown;

    public void Show(KAni piece)
    {
        var bar = Object.Need<Sprite>("刨冰机2");
        var step = Codes.ShaverStep(piece.type);
        bar.Object.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(step.Y, step.X)));
        var size = bar.Size!.Value;
        float length = (piece.layerDel + .45f) * Cell.Spacing * World.PixelsPerUnit;
        World.Tweens.Value(size.X, length, isShown ? Removal.ShaverSeconds : 0, now => bar.Size = size with { X = now }, bar.Object);
        isShown = true;
    }
}
