using Engine;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The names of those who made the game.</summary>
public sealed class MemberUI : BaseDialog<MemberUIMediator>
{
    public Button btn_close { get; set; } = null!;
}

public sealed class MemberUIMediator : BaseDialogMediator<MemberUI>
{
    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
    }
}
