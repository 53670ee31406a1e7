using System.Numerics;
using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>Shows one cat alive on its rug, with its growth, words and snacks, or with its price while it isn't owned.</summary>
public sealed class CatDetailUIForm : BaseDialog<CatDetailUIFormMediator>
{
    private const float BesideTray = -200, ClosingTime = 0.3f;

    /// <summary>Seconds that a cat takes over its snacks, and over the last crumbs of each.</summary>
    private const float EatingTime = 2.4f, LastBites = 0.35f;

    public enum Page { Main, Word, Snacks }

    public SceneObject topPanel { get; set; } = null!;

    /// <summary>The buttons of the main page.</summary>
    public SceneObject buttonPanel { get; set; } = null!;

    /// <summary>The buttons of all pages but the one on which the cat speaks.</summary>
    public SceneObject buttonPanel1 { get; set; } = null!;

    public SceneObject UpgradePanel { get; set; } = null!;

    public SceneObject AnswerPanel { get; set; } = null!;

    public SceneObject wordPanel { get; set; } = null!;

    public SceneObject SnacksPanel { get; set; } = null!;

    public SceneObject feedPanel { get; set; } = null!;

    public SceneObject BuyPanel { get; set; } = null!;

    public SceneObject talentPanel { get; set; } = null!;

    public SceneObject CatRawImage { get; set; } = null!;

    public SceneObject ScrollView { get; set; } = null!;

    public SceneObject feedSnacksPanel { get; set; } = null!;

    /// <summary>The places for snacks before the cat.</summary>
    public SceneObject meal { get; set; } = null!;

    public SceneObject Mask { get; set; } = null!;

    public CameraPicture picture { get; set; } = null!;

    public CameraPicture glow { get; set; } = null!;

    public Particles lz { get; set; } = null!;

    public Text AddExp { get; set; } = null!;

    public Text hint { get; set; } = null!;

    public PurseView moneyPanel { get; set; } = null!;

    public Button DevelopButton { get; set; } = null!;

    public Button IntroduceButton { get; set; } = null!;

    public Button ChangeClothButton { get; set; } = null!;

    public Button WordButton { get; set; } = null!;

    public Button CatRawImageButton { get; set; } = null!;

    public Button RenameButton { get; set; } = null!;

    public Button LeftButton { get; set; } = null!;

    public Button RightButton { get; set; } = null!;

    public Button CancelButton { get; set; } = null!;

    public Button btn_feed { get; set; } = null!;

    public Button btn_back { get; set; } = null!;

    public Button btn_AutoAdd { get; set; } = null!;

    public Button btn_Cook { get; set; } = null!;

    public Button btn_Gift { get; set; } = null!;

    public Button btn_buy { get; set; } = null!;

    public Button Answer(int number) => AnswerPanel.Need<Button>($"answer{number}");

    /// <summary>Lays snacks before the cat, where each stays until it is eaten.</summary>
    public void Serve(IReadOnlyList<Picture?> snacks)
    {
        foreach (var (place, snack) in meal.Children.Index())
        {
            snack.StopTweens();
            snack.ActiveSelf = place < snacks.Count;
            if (!snack.ActiveSelf)
                continue;

            snack.Get<Image>()!.Picture = snacks[place];
            snack.LocalScale = Vector3.One;
            snack.ScaleTo(0, LastBites).After(EatingTime * (place + 1) / snacks.Count).Ease(Ease.InBack);
        }
    }

    /// <summary>Shows the panels of a page. Panels that not every cat has stay hidden until the mediator shows them.</summary>
    public void Turn(Page page)
    {
        buttonPanel.ActiveSelf = talentPanel.ActiveSelf = page == Page.Main;
        buttonPanel1.ActiveSelf = page != Page.Word;
        AnswerPanel.ActiveSelf = wordPanel.ActiveSelf = page == Page.Word;
        SnacksPanel.ActiveSelf = feedPanel.ActiveSelf = AddExp.Object.ActiveSelf = page == Page.Snacks;
        UpgradePanel.ActiveSelf = BuyPanel.ActiveSelf = moneyPanel.Object.ActiveSelf = false;
        hint.Text = "";
        CatRawImage.Rect!.Offset = CatRawImage.Rect.Offset with { X = page == Page.Snacks ? BesideTray : 0 };
    }

    /// <summary>
    /// Called when a shop that was opened from this dialog shows another cat. The dialog exists only once, so it closes and opens again
    /// above the shop.
    /// </summary>
    protected internal override void OnReopened(object? data)
    {
        var facade = Facade.GetInstance();
        facade.SendCommand(Define.Notify.CatChangeCloth_Close);
        facade.SendInstanceCommand<CloseDialogCommand>(Define.UI.CatDetailDialog);
        KVX.VantorFunction.WaitThread(ClosingTime, () => facade.SendInstanceCommand<ShowDialogCommand>(Define.UI.CatDetailDialog, data));
    }
}
