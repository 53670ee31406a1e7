using Dialog3D;
using Engine;
using Zodizi;

namespace Davo3VScene;

/// <summary>A card that explains a thing for cats: its picture, name, story and effect.</summary>
public abstract class CatGoodsCard<TMediator> : BaseDialog<TMediator> where TMediator : class, IMediator, new()
{
    public SceneObject UI { get; set; } = null!;

    public Text exp { get; set; } = null!;

    public void Show(Picture? picture, string name, string description)
    {
        UI.Need<Image>("img").Picture = picture;
        UI.Need<Text>("name").Text = name;
        UI.Need<Text>("description").Text = description;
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
        if (cloth.taglist is [.., var tag])
            view.exp.Text = tag.num >= 0 ? $"{tag.name}提升{tag.num}%" : $"{tag.name}下降{tag.num}%";
    }
}
