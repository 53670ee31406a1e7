using ClientDefine.Editor;
using Engine;
using KVX;

namespace Editors;

/// <summary>One of the answers with which a story goes on.</summary>
public sealed class StoryBranchItemScript : Component
{
    private OnStoryBranchItemListener? listener;

    public interface OnStoryBranchItemListener
    {
        void OnItemDelete(SceneObject item);
    }

    /// <summary>The record in the story that is edited.</summary>
    public StoryBranch branchData = new();

    private static List<StoryEditorProperty> Stories => ResourceManager.Instance.StoryEditData!.datas;

    public void SetOnStoryBranchItemListener(OnStoryBranchItemListener owner) => listener = owner;

    public void OnEndEdit_content(string value) => branchData.content = value;

    public void OnValueChanged_branch_no(int idx)
    {
        if (Stories.ElementAtOrDefault(idx) is { } story)
            branchData.branch_no = story.id;
    }

    public void OnClick_delete() => listener?.OnItemDelete(Object);

    protected override void Started()
    {
        var content = Object.Need<InputField>("InputField");
        content.Text = branchData.content;
        content.Ended.Add(OnEndEdit_content);

        var target = Object.Need<Dropdown>("Dropdown");
        StoryEditorDialog.FillDropdown(target, Stories);
        StoryEditorDialog.Choose(target, Util.GetListIndexById(branchData.branch_no, Stories));
        target.Changed.Add(OnValueChanged_branch_no);
        Object.Need<Button>("btn_delete").Clicked.Add(OnClick_delete);
    }
}
