using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>One reward of the calendar, and the button that takes it. A tap anywhere else closes it.</summary>
public sealed class SignInDetailUIForm : BaseDialog<SignInDetailUIFormMediator>
{
    public SceneObject card { get; set; } = null!;

    /// <summary>Shown in place of the button, when there is nothing to take.</summary>
    public Text state { get; set; } = null!;

    public Button btn_get { get; set; } = null!;

    public Button btn_close { get; set; } = null!;

    protected override void OnDialogStart() => CurrentUIType.EnableTapEvent = CurrentUIType.EnableTapAutoDestroy = true;
}
