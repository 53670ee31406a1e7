using System.Text;
using ClientDefine.Editor;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Editors;

/// <summary>Edits the stories of the hall, with the answers between which a story may branch.</summary>
public sealed partial class StoryEditorDialog : BaseEditorDialog<StoryEditorProperty>, StoryBranchItemScript.OnStoryBranchItemListener
{
    private const int MostBranches = 3;

    private static readonly PerWorld<int> lastIndex = new(() => 0);

    private readonly List<SceneObject> items = [];
    private SceneObject branchPanel = null!;
    private Text lines = null!;

    /// <summary>The row with which the next editor begins.</summary>
    public static int curGroupDropIndex
    {
        get => lastIndex.Value;
        set => lastIndex.Value = value;
    }

    /// <summary>The template of an answer.</summary>
    public Template BranchItem { get; set; } = null!;

    protected override List<StoryEditorProperty> DataList => Instance.StoryEditData!.datas;

    private static List<ChapterEditorProperty> Chapters => Instance.ChapterEdit!.datas;

    public void OnValueChanged_story_type(int index)
    {
        Row.story_type = index;
        ShowBranchPanel();
    }

    public void OnValueChanged_show_position(int index) => Row.show_position = index;

    public void OnValueChanged_trigger_type(int index) => Row.trigger_type = index;

    public void OnValueChanged_story_emotion(int index) => Row.story_emotion = index;

    public void OnEndEdit_role_condition(string value) => Row.role_condition = value.Trim();

    public void OnEndEdit_role_contains(string value) => Row.role_contains = value.Trim();

    public void OnValueChanged_story_dialogue(int index)
    {
        if (Chapters.ElementAtOrDefault(index) is not { } chapter)
            return;

        Row.dialogues = chapter.name;
        ShowLines();
    }

    public void OnEndEdit_zodizi_type(string value) => Row.zodizi_type = value.Trim();

    public void OnEndEdit_order_dialogue(string value) => Row.order_dialogue = value.Trim();

    public void OnEndEdit_story_title(string value) => Row.story_title = value.Trim();

    public void OnEndEdit_role_is(string value) => Row.role_is = value.Trim();

    public void OnEndEdit_story_line_is(string value) => Row.story_line_is = value.Trim();

    public void OnEndEdit_story_unit(string value) => TakeNumber(value, ref Row.story_unit);

    public void OnValueChanged_pre_story(int index)
    {
        if (DataList.ElementAtOrDefault(index) is { } story)
            Row.pre_story = story.id;
    }

    public void OnEndEdit_likability(string value) => Row.likability = value.Trim();

    public void OnEndEdit_unlock_cg(string value) => Row.unlock_cg = value.Trim();

    public void OnEndEdit_custom_status(string value) => Row.custom_status = value.Trim();

    public void OnEndEdit_unlock_role(string value) => Row.unlock_role = value.Trim();

    public void OnEndEdit_unlock_special_story(string value) => Row.unlock_special_story = value.Trim();

    public void OnEndEdit_modify_next_visit_time(string value) => Row.modify_next_visit_time = value.Trim();

    public void OnEndEdit_trigger_condition(string value) => Row.trigger_condition = value.Trim();

    public void OnClick_AddBranch()
    {
        if (Row.branches.Count >= MostBranches)
            return;

        var branch = new StoryBranch();
        Row.branches.Add(branch);
        ShowBranch(branch);
    }

    public void OnItemDelete(SceneObject item) => Dialog.ShowConfirmBox("是否删除?", positiveListener: () =>
    {
        int place = items.IndexOf(item);
        if (place < 0)
            return;

        items.RemoveAt(place);
        Row.branches.RemoveAt(place);
        item.Destroy();
    });

    protected override void OnSubAwake()
    {
        base.OnSubAwake();
        branchPanel = Object.Need("Right/story_type_branch");
        branchPanel.Need<Button>("btn_add_branch").Clicked.Add(OnClick_AddBranch);
        lines = Object.Need<Text>("Right/ScrollDialogue/Viewport/Text");
        BindText("story_no", row => row.id);
        BindChoice("story_type", row => row.story_type, OnValueChanged_story_type);
        BindChoice("show_position", row => row.show_position, OnValueChanged_show_position);
        BindChoice("trigger_type", row => row.trigger_type, OnValueChanged_trigger_type);
        BindChoice("story_emotion", row => row.story_emotion, OnValueChanged_story_emotion);
        BindText("role_condition", row => row.role_condition.Trim(), OnEndEdit_role_condition);
        BindText("role_contains", row => row.role_contains.Trim(), OnEndEdit_role_contains);
        BindChoice("story_dialogue", row => EditorCommon.GetChapterEditorIndexById(row.dialogues), OnValueChanged_story_dialogue);
        BindText("zodizi_type", row => row.zodizi_type.Trim(), OnEndEdit_zodizi_type);
        BindText("order_dialogue", row => row.order_dialogue.Trim(), OnEndEdit_order_dialogue);
        BindText("story_title", row => row.story_title.Trim(), OnEndEdit_story_title);
        BindText("role_is", row => row.role_is.Trim(), OnEndEdit_role_is);
        BindText("story_line_is", row => row.story_line_is.Trim(), OnEndEdit_story_line_is);
        BindNumber("story_unit", row => row.story_unit, OnEndEdit_story_unit);
        BindChoice("pre_story", row => Util.GetListIndexById(row.pre_story, DataList), OnValueChanged_pre_story);
        BindText("likability", row => row.likability.Trim(), OnEndEdit_likability);
        BindText("unlock_cg", row => row.unlock_cg.Trim(), OnEndEdit_unlock_cg);
        BindText("custom_status", row => row.custom_status.Trim(), OnEndEdit_custom_status);
        BindText("unlock_role", row => row.unlock_role.Trim(), OnEndEdit_unlock_role);
        BindText("unlock_special_story", row => row.unlock_special_story.Trim(), OnEndEdit_unlock_special_story);
        BindText("modify_next_visit_time", row => row.modify_next_visit_time.Trim(), OnEndEdit_modify_next_visit_time);
        BindText("trigger_condition", row => row.trigger_condition.Trim(), OnEndEdit_trigger_condition);
    }

    protected override void OnSubStart() => LoadDropdown(curGroupDropIndex);

    protected override void OnSubDestroy() => ClearBranches();

    protected override void OnLoadEditorData() => Instance.LoadStories();

    protected override void OnSaveEditorData()
    {
        for (int i = 0; i < items.Count; i++)
            Row.branches[i] = items[i].Get<StoryBranchItemScript>()!.branchData;

        Save(Instance.SaveStories);
    }

    protected override void OnLoadItem(int index)
    {
        curGroupDropIndex = index;
        LoadRow(index);
        LoadDialogueResource();
        ClearBranches();
        foreach (var branch in Row.branches)
            ShowBranch(branch);

        ShowRow(() =>
        {
            GetDropdownCtrl("story_dialogue").Options = [.. Chapters.Select(chapter => chapter.name)];
            FillDropdown(GetDropdownCtrl("pre_story"), DataList);
        });
        ShowLines();
        ShowBranchPanel();
    }

    /// <summary>Reads the dialogues anew, as their file may have been edited since.</summary>
    private static void LoadDialogueResource() => Instance.LoadChapters();

    /// <summary>Types other than these two leave the panel as it was.</summary>
    private void ShowBranchPanel()
    {
        if (Row.story_type is 0 or 1)
            branchPanel.ActiveSelf = Row.story_type == 1;
    }

    private void ShowLines()
    {
        var told = new StringBuilder();
        if (EditorCommon.GetChapterEditorDataById(Row.dialogues) is { } chapter)
        {
            foreach (var line in chapter.dialogues)
            {
                told.Append(GameRule_Editor.GetRoleIdByXmlRoleSide(line.role_side ?? "", chapter))
                    .Append(':').Append(line.sentence).Append('\n');
            }
        }

        lines.Text = told.ToString();
    }

    private void ShowBranch(StoryBranch branch)
    {
        var item = BranchItem.Make(branchPanel.Need("Layout"));
        var script = item.Get<StoryBranchItemScript>()!;
        script.branchData = branch;
        script.SetOnStoryBranchItemListener(this);
        items.Add(item);
    }

    private void ClearBranches()
    {
        foreach (var item in items)
            item.Destroy();

        items.Clear();
    }
}
