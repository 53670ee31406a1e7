using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>A card that describes a snack.</summary>
public sealed class SnacksIntroduceUIForm : CatGoodsCard<SnacksIntroduceUIFormMediator>
{
    public Button closeButton { get; set; } = null!;
}

/// <summary>Describes a snack, after a long press on it.</summary>
public sealed class SnacksIntroduceUIFormMediator : BaseDialogMediator<SnacksIntroduceUIForm>
{
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.SnacksIntroduce_InitData] = told => Fill((SnacksViewData)told.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendDisposableCommand<LongClickSnacksCommand>(data, Define.Notify.SnacksIntroduce_InitData);
    }

    private void Fill(SnacksViewData snack)
    {
        view.Show(snack.imgSprite, snack.name, snack.description);
        view.exp.Text = $"猫咪经验提升{snack.exp}";
    }
}
