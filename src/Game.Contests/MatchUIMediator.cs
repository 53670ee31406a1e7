using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;
using Dot = KVX.Rule.RedDot.DesktopPlace;

namespace Dialog3D;

/// <summary>An entry that isn't open yet has a lock over it, which takes the tap.</summary>
public sealed class MatchUIMediator : BaseDialogMediator<MatchUI>
{
    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.shop, () => Yard.ToScene(ProConst.GameScene.SCENE_ShopCompetition), SoundAudio3DEnum.System_ClickSound);
        view.AddClickEvent(
            view.sweetDesign, () => Yard.ToScene(ProConst.GameScene.SCENE_RareviZudiriMatch), SoundAudio3DEnum.System_ClickSound);
        ShowDot();
        RedDot.CheckFunctionState(view.shop, UnlockEntranceType.GradeMatch);
        RedDot.CheckFunctionState(view.sweetDesign, UnlockEntranceType.SweetDesign);
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (what == RedDot.Hide && obj is Dot.SweetMatch)
            ShowDot();
    }

    private void ShowDot() => RedDot.ShowReddot(view.sweetDesign.Object.Need("reddot"), RedDot.CheckReddot(Dot.SweetMatch));
}
