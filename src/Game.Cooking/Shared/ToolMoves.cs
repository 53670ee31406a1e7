/*
 * Starts the movements that bring a tool from its place into use and back again, chosen by the
 * tool's kind. PickUp sends each kind to a helper or a simple lift. PutBack returns the parts to
 * the start values kept in the ToolScript, and Tidy then undoes what belongs to single kinds. The
 * struct holds only the tool, and both methods return while the tweens still run, so later stages
 * are timed by delays. A change in PickUp beyond place, angle and scale needs its counterpart in
 * Tidy or DropIntoHolder.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene;

/// <summary>How each family of tools is picked up and put back.</summary>
internal readonly struct ToolMoves(ToolScript tool)
{
    private const float Quick = 0.2f;
    private const float Slow = 0.3f;
    /// <summary>
    /// Looks like a jump but is still a tween, so it can be put off with After, as the depth is in
    /// PutBack.
    /// </summary>
    private const float AtOnce = 0.01f;
    private const int BagOrder = 11;
    private const int OnTop = 9999;

    /// <summary>How far most things rise above their shadow when they are picked up.</summary>
    private const float Lift = 1.5f;

    // Where a spoon or a piece of fruit waits in the close-up, so that it doesn't hide the dish.
    private static readonly Vector2 besideCake = new(-0.5f, -2);
    private static readonly Vector2 besideIcecream = new(-0.3f, -2);
    private static readonly Vector2 besidePopsicle = new(0.35f, -2.2f);

    /// <summary>Out of sight, to the right of the ice cream kitchen.</summary>
    private static readonly Vector2 scoopsHome = new(8.8f, 5.5f);

    public static Vector2 PouringPlace => new(0.08f, -2);

    private SceneObject Whole => tool.Object;

    private SceneObject Picture => tool.toolobj;

    /// <summary>
    /// Read only for the two bags, the batter jug, the caramel bottle and the scoop, which
    /// therefore must have a second object.
    /// </summary>
    private SceneObject Second => tool.toolobj2!;

    private SceneObject Shadow => tool.shadow;

    /// <summary>
    /// Cutlery, sticks and scoops have no case and so don't move here. The flag matters only to
    /// kinds that hold out a piece, whose waiting place differs between kitchens.
    /// </summary>
    public void PickUp(bool isIcecream)
    {
        switch (tool.Kind)
        {
            case ToolKind.Doughnut:
                Shadow.GlideY(-2, Quick);
                break;
            case ToolKind.Jar:
                UpendJar();
                break;
            case ToolKind.Plate or ToolKind.Paper:
                ShowPlate();
                break;
            case ToolKind.Cupcake or ToolKind.CoffeeCup or ToolKind.IceShovel or ToolKind.IcecreamCup:
                Picture.GlideY(Lift, Quick);
                break;
            case ToolKind.CakeBag:
                AimCakeBag();
                break;
            case ToolKind.BatterJug:
                TipBatter();
                break;
            case ToolKind.FruitBowl or ToolKind.CakeSpoon:
                HoldPiece(isIcecream ? besideIcecream : besideCake);
                break;
            case ToolKind.Press:
                LiftOverAll(Lift);
                break;
            case ToolKind.Kettle:
                LiftAndTilt(1, 40);
                break;
            case ToolKind.MilkJug:
                LiftAndTilt(1, 20);
                break;
            case ToolKind.ChocolateBottle:
                AimBottle(0.7f, 150, shadowX: 0.5f, shadowWidth: 0.7f);
                break;
            case ToolKind.CaramelBottle:
                AimBottle(1.2f, -20, shadowX: 0.5f, shadowWidth: 0.6f);
                SwapPictures(second: true);
                break;
            case ToolKind.CreamBottle:
                AimBottle(0.7f, 100, shadowX: 1, shadowWidth: 1.5f);
                SetOrder(Picture, OnTop);
                break;
            case ToolKind.Mould:
                // Adds to the picture's present height, where the cups go to Lift itself: from 0.4
                // a mould rises to 1.9.
                Picture.GlideY(Picture.LocalPosition.Y + Lift, Quick);
                break;
            case ToolKind.IceBag:
                AimBag(lift: 0.15f, orderDelay: 0.1f);
                break;
            case ToolKind.IceSpoon:
                HoldPiece(isIcecream ? besideIcecream : besidePopsicle);
                break;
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
        // Waits for the 0.3 s of the glide, so that the tool keeps its depth on the way and takes
        // the old one on arrival.
        Whole.MoveZTo(tool.StartPosition.Z, AtOnce).After(Slow);

        if (tool.Kind is ToolKind.CakeBag or ToolKind.IceBag)
            DropIntoHolder();
        else
            Whole.Glide(tool.StartPosition.AsVector2(), Slow);

        Tidy();
    }

    private void Tidy()
    {
        switch (tool.Kind)
        {
            case ToolKind.Plate or ToolKind.Paper:
                // The plate stays visible while it glides home and only then vanishes.
                Fade(Picture, 0, AtOnce, delay: Slow);
                break;
            case ToolKind.BatterJug:
                Second.ActiveSelf = false;
                // TipBatter tilts by a relative -30 degrees and PutBack turns only the first
                // picture, so without this the next pick-up would end at -60.
                Second.LocalAngles = Vector3.Zero;
                Picture.ActiveSelf = true;
                break;
            case ToolKind.FruitBowl or ToolKind.CakeSpoon or ToolKind.IceSpoon:
                // Hides all pieces and not just the one at tool.index, so it doesn't matter
                // whether the index has changed since HoldPiece.
                foreach (var piece in tool.objz)
                    piece.ActiveSelf = false;
                break;
            case ToolKind.Press:
                SetOrder(Picture, 0, Slow);
                break;
            case ToolKind.CaramelBottle:
                SwapPictures(second: false);
                break;
            case ToolKind.CreamBottle:
                SetOrder(Picture, 0);
                break;
            case ToolKind.Cutlery:
                Picture.ActiveSelf = false;
                Shadow.ActiveSelf = false;
                break;
            case ToolKind.Scoop:
                // Gives the scoop another goal than the start position that PutBack has just set,
                // and in world space.
                Whole.GlideInWorld(scoopsHome, 0.4f);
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
        // Activating isn't enough, as Tidy has left the sprites faded to 0.
        Picture.ActiveSelf = true;
        Fade(Picture, 1, AtOnce);
    }

    private void AimCakeBag()
    {
        // The bag rises for 0.2 s first; the move beside the cake and the shrinking follow, ending
        // at 0.5 s.
        AimBag(lift: Quick, orderDelay: Quick);
        Whole.Glide(besideCake, Slow).After(Quick);
        Whole.Grow(0.7f, Slow).After(Quick);
    }

    /// <summary>
    /// Here lift is the duration of the rise in seconds, not its height, which is 1 for both bags.
    /// </summary>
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
        // Stops one unit above the holder, then drops in: for a start at (3, 2) it glides to (3,
        // 3) in 0.3 s and falls in 0.05 s. The old drawing order returns just as the fall begins.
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
        // tool.index must be a valid place in tool.objz before the pick-up, or this throws.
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
        // Counts from the recorded start angle, not the present one, so repeated pick-ups don't
        // add up: a kettle that starts at 10 goes to 50 each time.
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

    /// <summary>
    /// Turns the shorter way, at most 180 degrees, from whatever angle the part has now. Back to 0,
    /// a part at 150 turns by -150, and one at 330 by 30 instead of -330.
    /// </summary>
    private static void TurnBack(SceneObject part, float degrees) =>
        part.TiltBy(MathF.IEEERemainder(degrees - part.LocalAngles.Z, 360), Slow);

    private static void Fade(SceneObject part, float to, float seconds, float delay = 0)
    {
        foreach (var visual in part.GetAllBelow<Sprite>())
            visual.FadeTo(to, seconds).Ease(Ease.Linear).After(delay);
    }
}
