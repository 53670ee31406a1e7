/*
 * Runs the wardrobe as a loop of commands and answers. Buttons send a name from Define.Notify,
 * ListCommand maps it to the command that does the work, and ListNotification maps the names of
 * answers to what redraws the dialog. Show does the drawing from a whole CatChangeClothViewData
 * and keeps it in viewData, where the arrow buttons find the neighbouring cats. OnRegister must
 * have built the tab adapter before an answer arrives.
 */
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;
using Zodizi;

namespace Davo3VScene;

/// <summary>The wardrobe of a cat: the player tries clothes on, and sees how they change the cat's values.</summary>
public sealed class CatChangeClothUIFormMediator : BaseDialogMediator<CatChangeClothUIForm>
{
    private const int ClothShelf = (int)SellPlaceType.SmallDriedFishShop;

    /// <summary>How far a value is raised to leave room for the gain below it.</summary>
    private const float AboveGain = 14;

    private static readonly SKColor addColor = new(76, 189, 75);

    private readonly ClothScrollAdapter mClothAdapter = new();
    /// <summary>
    /// Null until OnRegister, because it needs the view's tab group.
    /// </summary>
    private ClothToggleAdapter mClothToggleAdapter = null!;
    /// <summary>
    /// Replaced as a whole by Show; the empty one only serves until the first answer.
    /// </summary>
    private CatChangeClothViewData viewData = new();

    public enum MsgKey { Guide_CatCloth_Layout_ItemDetail }

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.CatChangeCloth_InitData] = typeof(ChangeClothInitCommand),
        [Define.Notify.CatChangeCloth_ChangeCat] = typeof(ChangeCatCommand),
        [Define.Notify.CatChangeCloth_ClickTab] = typeof(ClickTabCommand),
        [Define.Notify.CatChangeCloth_ClickCloth] = typeof(ClickClothCommand),
        [Define.Notify.CatChangeCloth_TakeOff] = typeof(TakeOffCommand),
        [Define.Notify.CatChangeCloth_Close] = typeof(ChangeClothCloseCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.CatChangeCloth_InitData] = told =>
        {
            Show(told);
            mClothToggleAdapter.ShowAll();
        },
        [Define.Notify.CatChangeCloth_ChangeCat] = Show,
        [Define.Notify.CatChangeCloth_ClickTab] = Show,
        [Define.Notify.CatChangeCloth_ClickCloth] = told =>
        {
            Show(told);
            // Played for this answer only; a change of cat or tab just redraws.
            view.lizi.Play();
        },
    };

    public override void OnRegister(object data)
    {
        const string Opens = SoundAudio3DEnum.Dialog_Open;
        base.OnRegister(data);
        mClothToggleAdapter = new ClothToggleAdapter(view.tabPanel);
        mClothToggleAdapter.BeginAtStart(view.ScrollView_TopToBottom);
        view.AddGridAdapter(view.ScrollView_TopToBottom, mClothAdapter);
        view.AddClickEvent(view.MyCatButton, () => SendInstanceCommand<ShowDialogCommand>(Define.UI.CatMenuSelectDialog), Opens);
        view.AddClickEvent(view.GoShopButton, () => SendInstanceCommand<ShowDialogCommand>(Define.UI.GoodsShopDialog, ClothShelf), Opens);
        view.AddClickEvent(view.btn_back, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.TakeOffButton, () => SendCommand(Define.Notify.CatChangeCloth_TakeOff));
        // The id is read at the click, not here, so it belongs to the cat shown last. The right
        // button does the same.
        view.AddClickEvent(view.LeftButton, () => SendCommand(Define.Notify.CatChangeCloth_ChangeCat, viewData.leftCatId));
        view.AddClickEvent(view.RightButton, () => SendCommand(Define.Notify.CatChangeCloth_ChangeCat, viewData.rightCatId));
        // Comes last, since the answer is drawn with the adapters made above.
        SendCommand(Define.Notify.CatChangeCloth_InitData, data);
    }

    public override void OnMessage(int what, object? obj)
    {
        if (what == (int)MsgKey.Guide_CatCloth_Layout_ItemDetail && obj is int position)
            mClothAdapter.ClickItem(position);
    }

    public override void OnBroadcast(int what, object? obj)
    {
        // Clothes that were just bought must appear on the shelves.
        if (what == DialogBroadcast.DialogClosed && obj is Define.UI.GoodsShopDialog)
            mClothToggleAdapter.NotifyDataChanged();
    }

    public override void Dismiss()
    {
        // Closing is left to ChangeClothCloseCommand, as base.Dismiss isn't called here.
        KVX.Rule.Task.NotifyTaskChange();
        SendCommand(Define.Notify.CatChangeCloth_Close);
    }

    /// <summary>
    /// Rows are reused from cat to cat, so each call sets every part again, also those that the
    /// last tag had switched on.
    /// </summary>
    private static void ShowTag(SceneObject row, CatTagViewData? tag)
    {
        row.ActiveSelf = tag != null;
        if (tag == null)
            return;

        bool isMain = tag.isMain == 1;
        // A value below 1 is no gain and is not written out.
        bool gains = tag.addValue >= 1;
        var label = row.Need<Text>("lbl");
        var value = row.Need<Text>("Text");
        var gain = row.Need<Text>("addText");
        label.Text = tag.tagName;
        value.Text = $"{tag.currentValue}";
        gain.Text = gains ? $"+{tag.addValue}" : "";
        // Without a gain the value goes back to 0, or it would keep the raised place of an earlier
        // tag.
        value.Object.Rect!.Offset = value.Object.Rect.Offset with { Y = gains ? AboveGain : 0 };
        label.Tint = isMain ? CatGrowthView.mainColor : CatGrowthView.normalColor;
        value.Tint = gain.Tint = !gains ? CatGrowthView.normalColor
            : isMain ? CatGrowthView.mainColor
            : addColor;
        row.Need("mainMark").ActiveSelf = isMain;
        // Just one of the three backgrounds is on. With addValue 3 a main tag gets addMainBg and
        // another tag addBg; with 0 both get defaultBg.
        row.Need("defaultBg").ActiveSelf = !gains;
        row.Need("addMainBg").ActiveSelf = gains && isMain;
        row.Need("addBg").ActiveSelf = gains && !isMain;
    }

    private void Show(INotification told)
    {
        var cat = (CatChangeClothViewData)told.Body!;
        viewData = cat;
        var panel = view.middlePanel;
        panel.Need<Text>("titleBg/catName").Text = cat.name;
        panel.Need<Image>("titleBg/rarity").ShowQuality(cat.rarityLevel);
        panel.Need<Text>("titleBg/level").Text = $"{cat.levelName}级";
        // Row names count from 1, so i = 0 fills tagPanel1. Past the end of the list
        // ElementAtOrDefault gives null, which hides the row: with one tag, tagPanel2 gets null.
        // Tags beyond TagRows aren't shown.
        for (int i = 0; i < DishWidgets.TagRows; i++)
            ShowTag(panel.Need($"tagsPanel/tagPanel{i + 1}"), cat.tagList.ElementAtOrDefault(i));

        view.LeftButton.Object.ActiveSelf = cat.leftCatId != "";
        view.RightButton.Object.ActiveSelf = cat.rightCatId != "";
        view.TakeOffButton.Object.ActiveSelf = cat.clothId != "";
        view.empty.ActiveSelf = cat.clothList.Count == 0;
        mClothAdapter.Show(cat.clothList);
    }
}
