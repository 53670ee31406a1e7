using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene;

/// <summary>How each family of tools is picked up and put back.</summary>
internal readonly struct ToolMoves(ToolScript tool)
{
    private const float Quick = 0.2f;
    private const float Slow = 0.3f;
    private const float AtOnce = 0.01f;
    private const int BagOrder = 11;
    private const int OnTop = 9999;

    public static Vector2 PouringPlace => new(0.08f, -2);

    private SceneObject Whole => tool.Object;

    private SceneObject Picture => tool.toolobj;

    private SceneObject Second => tool.toolobj2!;

    private SceneObject Shadow => tool.shadow;

    private bool IsPipingBag => tool.toolid is (>= 101 and <= 106) or (>= 301 and <= 306);

    public void PickUp(bool isIcecream)
    {
        switch (tool.toolid)
        {
            case 1: Shadow.GlideY(-2, Quick); break;
            case >= 2 and <= 9: UpendJar(); break;
            case (>= 10 and <= 20) or (>= 311 and <= 316): ShowPlate(); break;
            case 100 or 200 or 201 or 400: Picture.GlideY(1.5f, Quick); break;
            case >= 101 and <= 106: AimCakeBag(); break;
            case 107: TipBatter(); break;
            case >= 120 and <= 131: HoldPiece(new Vector2(isIcecream ? -0.3f : -0.5f, -2)); break;
            case 135: LiftOverAll(1.5f); break;
            case 202: LiftAndTilt(1, 40); break;
            case 203: LiftAndTilt(1, 20); break;
            case 204: AimBottle(0.7f, 150, shadowX: 0.5f, shadowWidth: 0.7f); break;
            case 205:
                AimBottle(1.2f, -20, shadowX: 0.5f, shadowWidth: 0.6f);
                SwapPictures(second: true);
                break;
            case 206:
                AimBottle(0.7f, 100, shadowX: 1, shadowWidth: 1.5f);
                SetOrder(Picture, OnTop);
                break;
            case 300: Picture.GlideY(Picture.LocalPosition.Y + 1.5f, Quick); break;
            case >= 301 and <= 306: AimBag(lift: 0.15f, orderDelay: 0.1f); break;
            case >= 308 and <= 310: HoldPiece(isIcecream ? new Vector2(-0.3f, -2) : new Vector2(0.35f, -2.2f)); break;
        }
    }

    public void PutBack()
    {
        TurnBack(Picture, tool.ToolStartRotate.Z);
        TurnBack(Shadow, tool.shadowStartRotate.Z);
        Picture.Glide(tool.ToolStartPosition.AsVector2(), Slow);
        Shadow.Glide(tool.shadowStartPosition.AsVector2(), Slow);
        Whole.Grow(tool.StartScale, Slow);
        Shadow.Grow(tool.shadowStartScale.AsVector2(), Slow);
        Whole.MoveZTo(tool.StartPosition.Z, AtOnce).After(Slow);
        if (IsPipingBag) DropIntoHolder();
        else Whole.Glide(tool.StartPosition.AsVector2(), Slow);
        Tidy();
    }

    private void Tidy()
    {
        switch (tool.toolid)
        {
            case (>= 10 and <= 20) or (>= 311 and <= 316): Fade(Picture, 0, AtOnce, delay: Slow); break;
            case 107:
                Second.ActiveSelf = false;
                Second.LocalAngles = Vector3.Zero;
                Picture.ActiveSelf = true;
                break;
            case (>= 120 and <= 131) or (>= 308 and <= 310):
                foreach (var piece in tool.objz) piece.ActiveSelf = false;
                break;
            case 135: SetOrder(Picture, 0, Slow); break;
            case 205: SwapPictures(second: false); break;
            case 206: SetOrder(Picture, 0); break;
            case 207 or 208: Picture.ActiveSelf = Shadow.ActiveSelf = false; break;
            case >= 401 and <= 406:
                Whole.GlideInWorld(new Vector2(8.8f, 5.5f), 0.4f);
                Shadow.Glide(Vector2.Zero, Slow);
                Second.LocalScale = Vector3.Zero;
                break;
        }
    }

    private void UpendJar()
    {
        Picture.TiltBy(150, Slow);
        Shadow.TiltBy(150, Slow);
        Picture.GlideY(0.5f, Slow);
        Shadow.Glide(Vector2.Zero, Slow);
        Whole.Glide(PouringPlace, Slow);
        Whole.Grow(0.7f, Slow);
        tool.Run(tool.float_ac());
    }

    private void ShowPlate()
    {
        Picture.ActiveSelf = true;
        Fade(Picture, 1, AtOnce);
    }

    private void AimCakeBag()
    {
        AimBag(lift: Quick, orderDelay: Quick);
        Whole.Glide(new Vector2(-0.5f, -2), Slow).After(Quick);
        Whole.Grow(0.7f, Slow).After(Quick);
    }

    private void AimBag(float lift, float orderDelay)
    {
        Picture.GlideY(1, lift);
        Shadow.Glide(Vector2.Zero, Quick);
        Fade(Second, 0, AtOnce);
        Picture.TiltBy(-30, Quick).After(0.1f);
        Shadow.TiltBy(-60, Quick).After(0.1f);
        tool.Run(tool.float_ac());
        SetOrder(Picture, BagOrder, orderDelay);
        SetOrder(Shadow, BagOrder, orderDelay);
    }

    private void DropIntoHolder()
    {
        Whole.Glide(tool.StartPosition.AsVector2() + Vector2.UnitY, Slow);
        Whole.Glide(tool.StartPosition.AsVector2(), 0.05f).After(Slow);
        Fade(Second, 0.5f, Quick, delay: Slow);
        SetOrder(Picture, tool.StartLayer, Slow);
        SetOrder(Shadow, tool.StartLayer, Slow);
    }

    private void TipBatter()
    {
        Picture.ActiveSelf = false;
        Second.ActiveSelf = true;
        Second.TiltBy(-30, Slow);
        Shadow.TiltBy(-60, Slow);
        Second.GlideY(1, Slow);
        Shadow.Glide(Vector2.Zero, Slow);
    }

    private void HoldPiece(Vector2 at)
    {
        tool.objz[tool.index].ActiveSelf = true;
        Whole.Glide(at, Slow);
        tool.Run(tool.float_ac());
    }

    private void LiftOverAll(float height)
    {
        Picture.GlideY(height, Quick);
        SetOrder(Picture, OnTop);
    }

    private void LiftAndTilt(float height, float degrees)
    {
        Picture.GlideY(height, Quick);
        Picture.TiltTo(tool.ToolStartRotate.Z + degrees, Slow);
    }

    private void AimBottle(float height, float degrees, float shadowX, float shadowWidth)
    {
        LiftAndTilt(height, degrees);
        Shadow.GlideX(shadowX, Quick);
        Shadow.Grow(new Vector2(shadowWidth, tool.shadowStartScale.Y), Quick);
    }

    private void SwapPictures(bool second)
    {
        Picture.Get<Visual>()?.Tint = second ? SKColors.Transparent : SKColors.White;
        Second.Get<Visual>()?.Tint = second ? SKColors.White : SKColors.Transparent;
    }

    private void SetOrder(SceneObject part, int order, float delay = 0) => tool.Run(ToolScript.EditLayer(part.Get<Visual>(), order, delay));

    private static void TurnBack(SceneObject part, float degrees) =>
        part.TiltBy(MathF.IEEERemainder(degrees - part.LocalAngles.Z, 360), Slow);

    private static void Fade(SceneObject part, float to, float seconds, float delay = 0)
    {
        foreach (var visual in part.GetAllBelow<Sprite>()) visual.FadeTo(to, seconds).Ease(Ease.Linear).After(delay);
    }
}
