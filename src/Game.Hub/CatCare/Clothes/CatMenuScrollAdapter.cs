using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The cats in the wardrobe's menu.</summary>
public sealed class CatMenuScrollAdapter : KVX.Adapter<CatMenuViewItemData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var cat = dataList![position];
        var card = itemView.Need("dataView");
        itemView.Name = $"cat{position}";
        card.Need<Image>("imgbg/Viewport/img").Picture = cat.imgSprite;
        card.Need<Text>("name").Text = cat.name;
        card.Need<Text>("num").Text = $"{cat.level}";
        card.Need("hasCloth").ActiveSelf = cat.hasCloth;
        card.Need<Text>("hasCloth/tag/text").Text = cat.clothTagName;
        card.Need<Text>("hasCloth/tag/num").Text = $"+{cat.clothTagNum}%";
        card.Need<Image>("quality").ShowQuality(cat.rarityLevel);

        var touch = itemView.Need<Button>("touchArea");
        touch.Clicked.Clear();
        touch.Clicked.Add(() =>
        {
            SendCommand(Define.Notify.CatChangeCloth_InitData, cat.id);
            SendInstanceCommand<CloseDialogCommand>(Define.UI.CatMenuSelectDialog);
        });
        return itemView;
    }
}
