using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Davo3VScene;

public sealed class CatMenuViewItemData
{
    public string id = "";
    public string name = "";
    public int level;
    public Picture? imgSprite;
    public bool hasCloth;
    public string clothTagName = "";
    public int clothTagNum;
    public int rarityLevel;
}

public sealed class CatMenuViewData
{
    public List<CatMenuViewItemData> catList = [];
}

public sealed class CatMenuViewDataProxy : ViewDataProxy<CatMenuViewData>
{
    public void UpdateCatMenuViewData(CatMenuViewData cats, string notification) => Show(cats, notification);
}

public sealed class CatMenuSelectInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var cats =
            from cat in ProxyCollection.bagProxy.data!.ownedCat.datas
            let row = ProxyCollection.catSourceProxy.GetData(cat.id)
            where row != null
            let tag = ClothRows.Find(cat.clothId) is { } cloth ? ClothRows.TagsOf(cloth).LastOrDefault() : null
            select new CatMenuViewItemData
            {
                id = cat.id,
                name = cat.name,
                level = cat.level,
                imgSprite = Rule.LoadGoodsIcon(GoodsBigType.Cat, row.Sprite),
                rarityLevel = row.rarityLevel,
                hasCloth = tag != null,
                clothTagName = tag?.name ?? "",
                clothTagNum = tag?.num ?? 0,
            };
        Facade.InstanceProxy<CatMenuViewDataProxy>()
            .UpdateCatMenuViewData(new() { catList = [.. cats] }, Define.Notify.CatMenuSelect_InitData);
    }
}

/// <summary>Picks the cat that the wardrobe dresses next.</summary>
public sealed class CatMenuSelectUIForm : BaseDialog<CatMenuSelectUIFormMediator>
{
    public Button cancelButton { get; set; } = null!;

    public SceneObject ScrollView { get; set; } = null!;
}

public sealed class CatMenuSelectUIFormMediator : BaseDialogMediator<CatMenuSelectUIForm>
{
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.CatMenuSelect_InitData] = told =>
            view.AddGridAdapter(view.ScrollView, new CatMenuScrollAdapter { dataList = ((CatMenuViewData)told.Body!).catList }),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.cancelButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendDisposableCommand<CatMenuSelectInitCommand>(Define.Notify.CatMenuSelect_InitData);
    }
}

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
