using System.Numerics;
using Engine;
using MiniGames.Merge;

namespace DigMergeScene;

/// <summary>The form of the plain game, which also shows the hearts.</summary>
public sealed class DigMergeUIForm() : MergeForm(new DigMergeGame())
{
    private (Image Full, SceneObject Empty)[] hearts = [];
    private Timeline warning = null!;

    public void UpdateHp(int hp)
    {
        bool isWonBack = hp >= 1 && !hearts[hp - 1].Full.Object.ActiveSelf;
        ShowHearts(hp);
        if (hp == 1)
            Game.Audio.PlayMusic(MusicType.LowHp);
        if (!isWonBack)
            return;

        var heart = hearts[hp - 1].Full.Object;
        heart.LocalScale = new Vector3(0.01f, 0.01f, 1);
        heart.ScaleTo(1.2f, 0.1f).Ease(Ease.InOutSine).Then(() => heart.ScaleTo(1, 0.1f).Ease(Ease.OutElastic));
    }

    public void ResetHp() => ShowHearts(PlusOneRules.FullHp);

    protected override IMediator NewMediator() => new DigMergeUIFormMediator(this);

    protected override void InitForm()
    {
        base.InitForm();
        var slots = Enumerable.Range(1, PlusOneRules.FullHp).Select(slot => Object.Need("Hp/heart" + slot));
        hearts = [.. slots.Select(slot => (slot.Find("heart")!.Get<Image>()!, slot.Find("heart1")!))];
        warning = Object.Need<Timeline>("Hp/bg/Image");
    }

    private void ShowHearts(int hp)
    {
        for (int slot = 0; slot < hearts.Length; slot++)
        {
            hearts[slot].Full.Object.ActiveSelf = slot < hp;
            hearts[slot].Empty.ActiveSelf = slot >= hp;
        }

        warning.Object.ActiveSelf = hp == 1;
    }
}

/// <summary>Adds what only this merging game has: the lives.</summary>
public sealed class DigMergeUIFormMediator(DigMergeUIForm view) : MergeFormMediator(view, "暂停......")
{
    private DigMergeUIForm Form => (DigMergeUIForm)ViewComponent!;

    public override void HandleNotification(INotification notification)
    {
        switch (notification.Type, notification.Body)
        {
            case (ProConst.NotifyType.COMMAND_UpdateHp, int hp):
                Form.UpdateHp(hp);
                break;
            case (ProConst.NotifyType.COMMAND_ResetHp, _):
                Form.ResetHp();
                break;
            default:
                base.HandleNotification(notification);
                break;
        }
    }
}
