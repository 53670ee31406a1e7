using System.Numerics;
using Engine;

namespace LevelScene;

/// <summary>Carries the picture of a chosen item from its card to the stage.</summary>
public sealed class SelectItemAnimate : Component
{
    private const float FlightTime = 0.7f;

    /// <param name="path">Points of the world.</param>
    /// <param name="frame">A picture that fades where it lands, as something else appears there.</param>
    public void ShowAnimate(Picture picture, Vector3[] path, Picture frame)
    {
        Flash(Object.Need("LightImage"));
        var flyer = Object.Need("FlyImage");
        flyer.ActiveSelf = true;
        flyer.Paint("Image", picture);
        flyer.FadeTo(1, 0.3f).From(0).Ease(Ease.Linear);
        flyer.ScaleTo(1.2f, 0.2f).From(0.001f).Ease(Ease.OutSine);
        flyer.ScaleTo(0.5f, 0.4f).After(0.3f).Ease(Ease.OutSine);
        flyer.MoveAlong([.. path.Select(Object.ToLocal)], FlightTime, curved: true).Ease(Ease.Linear);

        if (picture == frame)
        {
            flyer.FadeTo(0, 1).After(FlightTime).Ease(Ease.Linear);
            flyer.ScaleTo(1, 0.5f).After(FlightTime).Ease(Ease.Linear);
        }

        flyer.Destroy(picture == frame ? 1.2f : FlightTime);
    }

    private static void Flash(SceneObject light)
    {
        light.ActiveSelf = true;
        light.MoveYTo(150, 0.3f).Relative();
        light.ScaleTo(new Vector3(2, 12, 1), 0.3f).Ease(Ease.OutSine);
        light.MoveYTo(-300, 0.3f).Relative().After(0.3f);
        light.ScaleTo(0.001f, 0.3f).After(0.3f).Ease(Ease.OutSine);
        light.Destroy(0.6f);
    }
}
