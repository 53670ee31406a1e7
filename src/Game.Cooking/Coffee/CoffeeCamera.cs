using System.Collections;
using System.Numerics;
using Engine;

namespace CookingScene.Coffee;

/// <summary>The ways from the bench to the mat, to the view of the cup from above, and back.</summary>
public sealed partial class CoffeeCamera(cooking_zodizi game)
{
    /// <summary>The size of a cup on the stage, at which the widest handle stays in the picture.</summary>
    internal const float StagedCup = 0.9f;

    private const float UsualCup = 0.8f;

    /// <summary>The size of the camera that shows the whole bag.</summary>
    private const float PackingView = 3.2f;

    private static readonly Vector2 closeUp = new(8.97f, 0.13f);

    private float camera_size;
    private float camera_y;

    public bool zooming { get; private set; }

    private SceneObject Rig => game.CameraZoom;

    /// <summary>Makes a smaller cup fill the view as the usual one does.</summary>
    private float Magnified => UsualCup / game.CupObj.benchScale;

    internal void Start()
    {
        camera_size = game.camera_main.Size;
        camera_y = game.camera_main.Object.Position.Y;
        Rig.Position = game.camera_main.Object.Position;
        Rig.LocalScale = new Vector3(camera_size, 1, 1);
    }

    /// <summary>Looks at the served drink. A latte goes on to its art, unless it is spoilt already; all others are judged.</summary>
    internal IEnumerator Zoom_Scene2()
    {
        game.TouchOff = true;
        zooming = true;
        game.CookingStep = CoffeeStage.Inspection;
        yield return Wait.Seconds(0.3f);
        game.cloth.GlideInWorld(new Vector2(9, 0.3f), 0.3f);
        Aim(closeUp, 0.24f, 0.3f);
        yield return Follow(20);

        bool isForgiven = game.cookingType is CookingType.Test or CookingType.Delivery or CookingType.Challenge;
        bool isRight = game.Steps.GetScore($"{game.CupObj.cupid}", all: false) == RecipeProgress.Perfect;
        if (game.Contents.IsLatte && !game.CupObj.IsGlass && (isRight || isForgiven))
            yield return Zoom_Scene3();
        else
            game.Finish.WithoutArt();
    }

    /// <summary>Tips the cup back to the side view.</summary>
    internal IEnumerator Zoom_Scene4()
    {
        game.TouchOff = zooming = true;
        yield return Wait.Seconds(0.1f);
        game.Slot(CoffeeSlot.LattePanel).GlideY(-800, 0.5f).Relative();
        game.Slot(CoffeeSlot.AimingMode).ActiveSelf = false;
        game.CupTouchObj.Grow(4.8f * Magnified, 0.5f);
        Aim(new Vector2(closeUp.X, 0), game.cookingType == CookingType.Delivery ? 1.8f : 1, 0.5f);

        var tipping = game.CupObj.Tipping;
        game.World.Tweens.Value(tipping.Duration, 0, 0.5f, time => tipping.Time = time, game.CupObj.Object).Ease(Ease.Linear);
        yield return Follow(31);
    }

    /// <summary>Cuts to the drink on its stage, behind the curtain.</summary>
    internal void Present()
    {
        game.camera_main.Size = 2.5f;
        game.camera_main.Object.Position = new Vector3(closeUp, Rig.Position.Z);
        game.CupTouchObj.LocalScale = Vector3.One;
        game.CupObj.Object.LocalScale *= StagedCup;

        var stage = game.cloth.Need("舞台");
        stage.ActiveSelf = true;
        if (!game.win)
            stage.Get<Sprite>()!.Source = CookingGame.SadStage;
    }

    /// <summary>Steps back to make room for the bag, while the stage fades in.</summary>
    internal void PresentPacking()
    {
        // A cup that was magnified for its art returns to the scale of mat and stage; the camera shrinks with it, so nothing jumps.
        var cup = game.CupTouchObj;
        var camera = game.camera_main;
        float scale = cup.LocalScale.X;
        var aside = (Rig.Position - cup.Position) / scale;
        camera.Size /= scale;
        cup.LocalScale = Vector3.One;
        camera.Object.Position = Rig.Position = (cup.Position + aside) with { Z = Rig.Position.Z };
        Rig.LocalScale = new Vector3(camera.Size, 1, 1);
        Aim(closeUp, PackingView / camera_size, 0.4f);
        game.Run(Follow(25));

        var stage = game.cloth.Need("舞台");
        stage.ActiveSelf = true;
        stage.LocalScale = new Vector3(1.3f, 1.3f, 1);
        stage.FadeTo(1, 0.3f).From(0);
        if (scale > 1)
            game.cloth.Need("垫布img").FadeTo(1, 0.3f).From(0);
    }

    private IEnumerator Zoom_Scene3()
    {
        game.CookingStep = CoffeeStage.LatteArt;
        var cup = game.CupObj;
        cup.Calm();
        cup.Part("冰").ActiveSelf = game.AllTool.ActiveSelf = false;
        cup.Tipping.Play();
        game.CupTouchObj.Grow(7.2f * Magnified, 0.5f);
        Aim(new Vector2(closeUp.X, -1), 1, 0.5f);

        var panel = game.Slot(CoffeeSlot.LattePanel);
        panel.ActiveSelf = game.Slot(CoffeeSlot.AimingMode).ActiveSelf = true;
        panel.MoveYTo(panel.LocalPosition.Y, 0.5f).From(new Vector3(0, panel.LocalPosition.Y - 600, 0)).Ease(Ease.OutBack);
        yield return Follow(40);
        game.Brush.Start();
        game.TouchOff = false;
        if (game.Lesson.CompelHelp)
        {
            game.Lesson.Proceed();
            yield break;
        }

        yield return Wait.Seconds(2);
        if (game.Finish.Grade == null)
            game.Finish.OfferSharing();
    }

    private void Aim(Vector2 place, float shareOfSize, float seconds)
    {
        Rig.GlideInWorld(place, seconds);
        Rig.Grow(camera_size * shareOfSize, seconds);
    }

    private IEnumerator Follow(int ticks)
    {
        zooming = true;
        for (int i = 0; i < ticks; i++)
        {
            yield return null;
            game.camera_main.Size = Rig.LocalScale.X;
            game.camera_main.Object.Position = Rig.Position;
        }

        zooming = false;
    }
}
