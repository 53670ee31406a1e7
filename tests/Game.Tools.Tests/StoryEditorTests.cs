/*
 * Drives the story editor through an EditorStage: each test writes its own data files, opens the
 * editor with btn_story, then taps, types and chooses by object path. What was saved is checked by
 * calling LoadStories again and reading StoryEditData, so the checks see what the file holds and
 * not what the form shows.
 */
using Editors;
using Engine;
using KVX;

namespace Game.Tools.Tests;

public sealed class StoryEditorTests
{
    /// <summary>
    /// The first story has a chapter and three branches, only one with a target. The second names a
    /// chapter that Chapters lacks, and leaves out type, predecessor and branches.
    /// </summary>
    private const string Stories = """
        {"datas": [
        {"id": "1", "story_type": 1, "dialogues": "门口", "branches": [{"content": "甲",
            "branch_no": "2"}, {"content": "乙"}, {"content": "丙"}]},
        {"id": "2", "dialogues": "没有这一章"}]}
        """;

    private const string Chapters = """
        <chapters><chapter><name>门口</name><A0>12</A0><dialogue>
        <block><role>X</role><sentence>早上好</sentence></block><block><role>A0</role><sentence>喵</sentence></block>
        </dialogue></chapter></chapters>
        """;

    [Fact]
    public void A_story_is_edited_saved_and_read_again()
    {
        using var stage = new EditorStage();
        stage.Write("data_stories.txt", Stories);
        stage.Write("dialogues.xml", Chapters);
        stage.Tap("btn_story");
        // A role that matches an element of the chapter is shown by that element's value, so A0
        // becomes 12, while X stays as it is.
        Assert.Equal("X:早上好\n12:喵\n", stage.Last("Right/ScrollDialogue/Viewport/Text").Get<Text>()!.Text);
        stage.Type("story_title/InputField", " 第一天 ");
        stage.Choose("pre_story/Dropdown", 0);
        var items = stage.World.FindAll<StoryBranchItemScript>();
        Assert.Equal(["甲", "乙", "丙"], items.Select(item => item.branchData.content));
        stage.Tap("btn_add_branch");
        // With three branches there already, the button adds none.
        Assert.Equal(3, stage.World.FindAll<StoryBranchItemScript>().Count);
        items[1].OnClick_delete();
        stage.World.Tick();
        stage.Tap("btn_ok");
        // Edited after btn_ok, yet it must reach the file. Its spaces are kept, whereas those
        // around the title are trimmed.
        items[2].OnEndEdit_content(" 丁 ");
        stage.Tap("btn_save");
        Assert.Equal(["已保存"], stage.Messages);

        ResourceManager.Instance.LoadStories();
        var saved = ResourceManager.Instance.StoryEditData!.datas[0];
        Assert.Equal("第一天", saved.story_title);
        Assert.Equal("1", saved.pre_story);
        Assert.Equal("门口", saved.dialogues);
        Assert.Equal([("甲", "2"), (" 丁 ", "")], saved.branches.Select(branch => (branch.content, branch.branch_no)));
    }

    [Fact]
    public void What_a_story_does_not_name_is_not_chosen_for_it()
    {
        using var stage = new EditorStage();
        stage.Write("data_stories.txt", Stories);
        stage.Write("dialogues.xml", Chapters);
        stage.Tap("btn_story");
        stage.Choose("group_list", 1);
        string shown = stage.Last("story_dialogue/Dropdown/label").Get<Text>()!.Text;
        Assert.Equal("", shown);
        // The label reads 1 though the story has no predecessor; saving must still write an empty
        // one.
        Assert.Equal("1", stage.Last("pre_story/Dropdown/label").Get<Text>()!.Text);
        Assert.False(stage.Last("Right").Find("story_type_branch")!.Active);
        stage.Tap("btn_save");
        ResourceManager.Instance.LoadStories();
        var saved = ResourceManager.Instance.StoryEditData!.datas[1];
        Assert.Equal("没有这一章", saved.dialogues);
        Assert.Equal("", saved.pre_story);
    }

    [Fact]
    public void Answers_look_the_same_after_their_panel_was_hidden()
    {
        using var stage = new EditorStage();
        stage.Write("data_stories.txt", Stories);
        stage.Write("dialogues.xml", Chapters);
        stage.Tap("btn_story");
        Assert.Equal(["2", "1", "1"], Targets());
        stage.Choose("story_type/Dropdown", 0);
        stage.Choose("story_type/Dropdown", 1);
        Assert.Equal(["2", "1", "1"], Targets());

        // Looks the items up anew at each call, so the second check reads what stands there after
        // the type went to 0 and back.
        IEnumerable<string> Targets() =>
            stage.World.FindAll<StoryBranchItemScript>().Select(item => item.Object.Need<Text>("Dropdown/label").Text);
    }
}
