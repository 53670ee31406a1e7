/*
 * Shows a chapter as a scrolling list of levels with its star boxes. InitForm sets the page up and
 * creates its mediator, which passes data to ShowView and SetStarBoxState. ShowView also keeps the
 * levels, because rows and selections refer to them by position. A selected level that is not
 * locked goes on to ChapterProgress.Prepare.
 */
using Engine;
using QVFW;

namespace LevelScene;

/// <summary>The older chapter list, with a row for each level.</summary>
public sealed class LevelListUIForm : LevelForm
{
    private const int RowsInSight = 10;

    private List<LevelItemData> levels = [];

    public void ShowView(LevelListData data)
    {
        levels = data.itemDatas;
        Object.Write("TitleText", data.title);
        Object.Write("TitleText/LevelText", $"关卡 {data.bigLevel}");
        var list = Part("ScrollView_TopToBottom").Get<RowsView>()!;
        list.Show(levels.Count, row => row.Cell<LevelItem>().SetItemData(levels[row.Index], row.Index));
        // Ten levels fit, so dragging starts with the eleventh.
        list.Draggable = levels.Count > RowsInSight;
        ChapterProgress.SetStarCount(Object, data.owenStar);
    }

    public void SetStarBoxState(LevelListData data)
    {
        foreach (var box in StarBoxes.All)
        {
            var button = Part(ChapterProgress.ButtonOf(box));
            // Yes is a reward already taken and shows the open box. No is one that waits to be
            // taken: a closed box with the red dot. Unlock gives a closed box without a dot.
            button.Get<Image>()!.Picture = data.StateOf(box) == GetStarRewardState.Yes ? data.openStarSprite : data.closeStarSprite;
            button.Show("RedDotImage", data.StateOf(box) == GetStarRewardState.No);
        }
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.PopUp;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.ReverseChange;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.ImPenetrable;
        Own(new LevelListUIFormMediator(this));
        Listen<int>(ProConst.MessageName.MESSAGE_SmallLevel, index =>
        {
            if (levels[index].state != ChallengeState.Lock)
                ChapterProgress.Prepare(levels[index]);
        });
        OnClick("CloseButton", CloseSound, () => CloseUIForm());
        Array.ForEach(StarBoxes.All, box => OnClick(ChapterProgress.ButtonOf(box), OpenSound, () => ChapterProgress.OpenBox(box)));
    }
}

public sealed class LevelListUIFormMediator(LevelListUIForm form) : LevelMediator<LevelListUIForm>(NAME, form)
{
    public new const string NAME = nameof(LevelListUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [ProConst.Notify.COMMAND_ShowLevelList] = Show };

    private void Show(INotification note)
    {
        if (note.Body is not LevelListData data)
            return;

        // When only a box has changed, the rows are left as they are.
        if (note.Type != ProConst.NotifyType.COMMAND_OpenStarBox)
            Form.ShowView(data);

        Form.SetStarBoxState(data);
    }
}
