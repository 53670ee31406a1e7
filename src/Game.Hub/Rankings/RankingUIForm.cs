using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>A frame of seven tabs over a list, which no feature fills yet. The leaderboards are <see cref="RankListUI"/>.</summary>
public sealed class RankingUIForm : BaseDialog<RankingUIFormMediator>
{
    public ListView ScrollView_TopToBottom { get; set; } = null!;

    public SceneObject tabPanel { get; set; } = null!;

    public Button closeButton { get; set; } = null!;
}

public sealed class RankingUIFormMediator : BaseDialogMediator<RankingUIForm>
{
    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
    }
}
