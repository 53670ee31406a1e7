using ClientDefine;
using Engine;
using static KVX.ResourceManager;

namespace Review;

/// <summary>
/// A list of the cats that have come to the yard, in the order of their coming, with an empty row for each other cat.
/// </summary>
public sealed class CatMenuDialog : Zodizi.BaseDialog
{
    public SceneObject frameTop { get; set; } = null!;

    public SceneObject frameBottom { get; set; } = null!;

    public Template itemPrefab { get; set; } = null!;

    protected override void OnDialogAwake() => AddClick_Back(frameTop.Need<Button>("head/btn_back"));

    protected override void OnDialogStart()
    {
        var visitors = Instance.PlayerCatData!.appearCats;
        int all = Instance.CatEditData!.datas.Count;
        for (int i = 0; i < all; i++)
            AddCatItem(visitors.ElementAtOrDefault(i));

        frameTop.Write("head/Text", $"{visitors.Count}/{all}");
    }

    private void AddCatItem(Store.CatAppearInfo? cat) =>
        itemPrefab.Make(frameBottom.Need<ScrollView>("Frame_cat/ScrollView").Content).Get<CatMenuItemController>()!.InitData(cat);
}

/// <summary>A row of the list, empty until a cat is put into it.</summary>
public sealed class CatMenuItemController : Component
{
    public void InitData(Store.CatAppearInfo? catProperty) => SetPicture(catProperty?.id ?? "");

    public void SetPicture(string catId)
    {
        if (catId.Length == 0)
            return;

        Object.Write("signPanel/Text", GameRule.Cat.GetCatName(catId));
        Object.Draw("catContent", GameStore.LoadCatHeadPicture(catId));
        Object.Need("catContent").ActiveSelf = true;
        Object.Need("Image").ActiveSelf = false;
    }
}
