using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>A cat in the wardrobe's menu, with the last talent that its cloth raises.</summary>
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
