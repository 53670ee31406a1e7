using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

public sealed class CatIntroduceUIForm : BaseDialog<CatIntroduceUIFormMediator>
{
    public Text title { get; set; } = null!;

    public Text Introduce { get; set; } = null!;

    public Image img { get; set; } = null!;

    public Button closeButton { get; set; } = null!;
}

public sealed class CatIntroduceUIFormMediator : BaseDialogMediator<CatIntroduceUIForm>
{
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.CatIntroduce_InitData] = told => Fill((CatDetailViewData)told.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendDisposableCommand<IntroduceCommand>(data, Define.Notify.CatIntroduce_InitData);
    }

    public override void Dismiss()
    {
        KVX.MessageCenter.SendMessage<CatDetailUIFormMediator>(CatDetailUIFormMediator.MsgKey.ShowHighLight);
        base.Dismiss();
    }

    private void Fill(CatDetailViewData cat) =>
        (view.title.Text, view.Introduce.Text, view.img.Picture) = (cat.name, cat.description, CatRows.WholeFigure(cat.id));
}

/// <summary>A card that explains a thing for cats: its picture, name, story and effect.</summary>
public abstract class CatGoodsCard<TMediator> : BaseDialog<TMediator> where TMediator : class, IMediator, new()
{
    public SceneObject UI { get; set; } = null!;

    public Text exp { get; set; } = null!;

    public void Show(Picture? picture, string name, string description)
    {
        UI.Need<Image>("img").Picture = picture;
        (UI.Need<Text>("name").Text, UI.Need<Text>("description").Text) = (name, description);
    }
}

public sealed class SnacksIntroduceUIForm : CatGoodsCard<SnacksIntroduceUIFormMediator>
{
    public Button closeButton { get; set; } = null!;
}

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

public sealed class CatClothIntroduceUIForm : CatGoodsCard<CatClothIntroduceUIFormMediator>
{
    protected override void OnDialogStart() => CurrentUIType.EnableTapEvent = CurrentUIType.EnableTapAutoDestroy = true;
}

public sealed class CatClothIntroduceUIFormMediator : BaseDialogMediator<CatClothIntroduceUIForm>
{
    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        var cloth = (ClothViewData)data;
        view.Show(cloth.imgSprite, cloth.name, cloth.description);
        if (cloth.taglist is [.., var tag]) view.exp.Text = tag.num >= 0 ? $"{tag.name}提升{tag.num}%" : $"{tag.name}下降{tag.num}%";
    }
}
