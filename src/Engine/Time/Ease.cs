namespace Engine;

/// <summary>How fast a tween goes at the start, on its way and at the end.</summary>
public enum Ease
{
    Default, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart,
    InExpo, OutExpo, InOutExpo, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce,
    InCirc, OutCirc, InOutCirc, OutQuint, OutSoftBack,
}
