using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The portrait and the story of a guest or clerk. A tap anywhere closes it.</summary>
public sealed class PersonIntroduceUIForm : BaseDialog<PersonIntroduceUIFormMediator>
{
    public Image img { get; set; } = null!;

    public Text title { get; set; } = null!;

    public Text description { get; set; } = null!;

    protected override void OnDialogStart() => CurrentUIType.EnableTapEvent = CurrentUIType.EnableTapAutoDestroy = true;
}
