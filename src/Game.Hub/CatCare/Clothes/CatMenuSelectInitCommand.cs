using Gloabal;
using QVFW;

namespace Davo3VScene;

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
