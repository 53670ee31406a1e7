using Engine;

namespace LevelScene;

/// <summary>Buttons that fan out below the settings button.</summary>
public sealed class SettingButtonsAnimate : Component
{
    public SceneObject[] buttons { get; set; } = [];

    public float[] offsetY { get; set; } = [-150, -300, -450];

    /// <summary>Covers the screen while the fan is open, so that a tap anywhere closes it.</summary>
    public SceneObject buttonShowBG { get; set; } = null!;

    public bool IsOpen => buttonShowBG.ActiveSelf;

    public void Show(bool show)
    {
        buttonShowBG.ActiveSelf = show;
        foreach (var (button, y) in buttons.Zip(offsetY))
            button.MoveYTo(show ? y : 0, 0.2f).Ease(Ease.InQuad);
    }

    protected override void Started()
    {
        SelfFunction.AddClickListener(buttonShowBG.Get<Button>(), () => Show(false), QVFW.SoundAudio3DEnum.System_ClickSound);
        buttonShowBG.ActiveSelf = false;
    }
}
