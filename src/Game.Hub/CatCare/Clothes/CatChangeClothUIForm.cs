using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The wardrobe: a cat before the mirror, what its cloth adds to its tags, and the player's clothes.</summary>
public sealed class CatChangeClothUIForm : BaseDialog<CatChangeClothUIFormMediator>
{
    public SceneObject middlePanel { get; set; } = null!;

    public SceneObject ScrollView_TopToBottom { get; set; } = null!;

    public SceneObject empty { get; set; } = null!;

    public ToggleGroup tabPanel { get; set; } = null!;

    public Particles lizi { get; set; } = null!;

    public Button btn_back { get; set; } = null!;

    public Button MyCatButton { get; set; } = null!;

    public Button GoShopButton { get; set; } = null!;

    public Button LeftButton { get; set; } = null!;

    public Button RightButton { get; set; } = null!;

    public Button TakeOffButton { get; set; } = null!;

    // Stops drawing the hub once the dialog has grown to its full size and covers it.
    protected override void OnDialogStart() => After(0.5f, () => ShowSceneCamera(false));

    protected override void OnDialogDestroy() => ShowSceneCamera(true);
}
