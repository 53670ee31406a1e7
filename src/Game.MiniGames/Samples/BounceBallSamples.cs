using BounceBallScene;
using Engine;

namespace Gallery;

/// <summary>What bounce ball has beside its levels. Each is called while the game is open.</summary>
public static class BounceBallSamples
{
    /// <summary>Lays the developer's panel over the game, in place of the form's own controls.</summary>
    public static void DeveloperHud()
    {
        var form = World.Current.FindAny<BounceBallUIForm>()!.Object;
        foreach (var control in form.Children)
            control.ActiveSelf = false;

        form.World.Templates.Make(ProConst.Prefabs + nameof(DeveloperHud), form);
    }

    /// <summary>A beam from the launch point to the upper right corner.</summary>
    public static void Beam()
    {
        var beam = MapMgr.Instance.MakeEffect(nameof(LightEffect), Main.Instance.GetBallStartPosition).Get<LightEffect>()!;
        beam.endPos = new(Main.ScreenRight, Main.ScreenTop, 0);
        beam.ShowEffset();
    }
}
