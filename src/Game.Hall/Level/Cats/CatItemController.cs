using ClientDefine.Editor;
using Engine;
using KVX;
using static ClientDefine.Store;

/// <param name="itemTrans">The place that was tapped.</param>
[PublicAPI]
public delegate void showDetailFrame(SceneObject itemTrans, string catId);

/// <summary>The head of a cat in a list. A tap on it shows the cat's details.</summary>
[PublicAPI]
public sealed class CatItemController : Component
{
    private CatProperty dataInfo = new();
    private showDetailFrame? mShowDetailFrame;

    public void InitData(CatAppearInfo pCat)
    {
        dataInfo = GameRule.Cat.GetCatRow(pCat.id) ?? new();
        SetPicture();
    }

    public void SetPicture() =>
        Object.Need<Image>("catImgButton/catImg").Picture = ResourceManager.GameStore.LoadCatHeadPicture(dataInfo.id);

    public void OnclickCatHead() => mShowDetailFrame?.Invoke(Object, dataInfo.id);

    public void SetShowDetailFrame(showDetailFrame methodContent) => mShowDetailFrame = methodContent;

    protected override void Created() => Object.Need<Button>("catImgButton").AddClickMethod(OnclickCatHead);
}
