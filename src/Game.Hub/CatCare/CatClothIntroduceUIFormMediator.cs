/*
 * Fills a garment's card once, on registering, from the ClothViewData it was opened with; a tap
 * can close it.
 */
using Zodizi;

namespace Davo3VScene;

/// <summary>The card that says what a garment does for a cat.</summary>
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
        // The last tag alone is shown, and 0 counts as a rise. Without tags the text stays
        // untouched.
        if (cloth.taglist is [.., var tag])
            view.exp.Text = tag.num >= 0 ? $"{tag.name}提升{tag.num}%" : $"{tag.name}下降{tag.num}%";
    }
}
