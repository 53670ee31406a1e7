using Dialog3D;
using Engine;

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
