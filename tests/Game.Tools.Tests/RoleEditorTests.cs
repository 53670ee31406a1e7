/*
 * Plays through the role editor as a user would, by tapping and typing in an EditorStage whose
 * tables lie in a temporary folder. Tests write data_roles.txt before they open the editor, since
 * it is read from there, and then check both the form and the file. Saved reads the file again, so
 * it shows what was really stored. Messages must be closed with btn_ok before the controls beneath
 * can be used.
 */
using ClientDefine.Editor;
using Editors;
using Engine;
using KVX;

namespace Game.Tools.Tests;

public sealed class RoleEditorTests
{
    /// <summary>
    /// Role 0 is never offered or saved: the editor opens with role 1, and only 1, 2 and 3 are
    /// written back. The blanks in the name show where it is trimmed.
    /// </summary>
    private const string Three = """
        {"datas": [{"id": "0"}, {"id": "1", "name": " 周叔 ", "helloIds": "7", "visit_time": 3}, {"id": "2"}, {"id": "3"}]}
        """;

    /// <summary>
    /// Loads from disk at each call, replacing the data held by the shared ResourceManager.
    /// </summary>
    private static List<RoleEditorProperty> Saved
    {
        get
        {
            ResourceManager.Instance.LoadRoles();
            return ResourceManager.Instance.RoleEditData!.datas;
        }
    }

    [Fact]
    public void A_role_is_edited_saved_and_read_again()
    {
        using var stage = new EditorStage();
        stage.Write("data_roles.txt", Three);
        stage.Tap("btn_role");
        Assert.Equal("周叔", stage.Shown("role_name/InputField"));
        stage.Type("role_name/InputField", " 周爷爷 ");
        stage.Type("visit_time/InputField", " 12 ");
        // This is no number, so the field falls back to 0 instead of keeping the old value or
        // stopping the save.
        stage.Type("tip_value/InputField", "很多");
        stage.Type("waiting_time/InputField", "1.5");
        stage.Choose("role_gender/Dropdown", 2);
        stage.Tap("is_special_role/Toggle");
        Assert.Equal("0", stage.Shown("tip_value/InputField"));
        stage.Tap("btn_save");
        Assert.Equal(["已保存"], stage.Messages);

        Assert.Equal(["1", "2", "3"], Saved.Select(role => role.id));
        var role = Saved[0];
        Assert.Equal("周爷爷", role.name);
        Assert.Equal(12, role.visit_time);
        Assert.Equal(0, role.tip_value);
        Assert.Equal(1.5f, role.waiting_time);
        Assert.Equal(2, role.gender);
        Assert.Equal(1, role.is_special_role);
        // Nothing was typed into this field, and saving must carry it over unchanged.
        Assert.Equal("7", role.helloIds);
        stage.Tap("btn_ok");
        stage.Tap("btn_close");
        stage.Tap("btn_role");
        Assert.Equal("1.5", stage.Shown("waiting_time/InputField"));
        // A table that could be read leaves no .old copy behind.
        Assert.Empty(Directory.GetFiles(stage.Tables, "*.old"));
    }

    [Fact]
    public void Rows_are_added_copied_and_deleted()
    {
        using var stage = new EditorStage();
        stage.Write("data_roles.txt", Three);
        stage.Tap("btn_role");
        stage.Type("role_name/InputField", "还没保存");
        // The copy takes the unsaved text from the form, while row 1 keeps its stored name, blanks
        // included, as the last check shows.
        stage.Tap("btn_copy");

        // A refused number leaves the input dialog open with what was typed, so it can be
        // corrected.
        foreach (var (no, answer) in new[] { ("", "请填写编号"), ("2", "存在重复名称编号") })
        {
            stage.Type("no/input", no);
            stage.Tap("btn_save");
            Assert.Equal([answer], stage.Messages);
            stage.Tap("btn_ok");
            Assert.Equal(no, stage.Shown("no/input"));
        }

        stage.Type("no/input", "10");
        stage.Tap("btn_save");
        stage.Tap("btn_ok");
        Assert.Equal("10", stage.Shown("role_no/InputField"));
        Assert.Equal("还没保存", stage.Shown("role_name/InputField"));
        Assert.Equal(["1", "10", "2", "3"], stage.Last("group_list").Get<Dropdown>()!.Options);
        Assert.Equal([" 周叔 ", "还没保存"], Saved.Where(role => role.id is "1" or "10").Select(role => role.name));
    }

    [Fact]
    public void The_table_may_become_empty_and_grow_again()
    {
        using var stage = new EditorStage();
        stage.Write("data_roles.txt", """{"datas": [{"id": "1"}]}""");
        stage.Tap("btn_role");
        stage.Tap("btn_delete");
        stage.Tap("btn_cancel");
        Assert.Single(Saved);
        stage.Tap("btn_close");
        stage.Tap("btn_role");
        stage.Tap("btn_delete");
        // The first tap confirms the deletion, the second closes the message that follows.
        stage.Tap("btn_ok");
        stage.Tap("btn_ok");
        Assert.Empty(Saved);
        var editor = stage.World.FindAny<RoleEditorDialog>()!;
        Assert.False(editor.content.Active);
        // Without a row these three buttons must do nothing; the editor itself is the single
        // dialog left.
        stage.Tap("btn_save");
        stage.Tap("btn_copy");
        stage.Tap("btn_delete");
        Assert.Single(stage.World.FindAll<CDialog>());

        stage.Tap("btn_add");
        stage.Type("no/input", "5");
        stage.Tap("btn_save");
        Assert.True(editor.content.Active);
        Assert.Equal("143", Saved.Single().helloIds);
    }

    /// <summary>
    /// The first text breaks off in the middle, the second is whole JSON with a value that the
    /// editor can't read. In both cases saving would wipe out the user's data unless the old text
    /// were set aside first.
    /// </summary>
    [Theory]
    [InlineData("""{"datas": [{"id": "1", "name": "周叔" """)]
    [InlineData("""{"datas": [{"id": "1", "birthday": "3-8"}]}""")]
    public void What_the_editor_cannot_read_is_kept(string text)
    {
        using var stage = new EditorStage();
        using var log = Log.Capture();
        stage.Write("data_roles.txt", text);
        stage.Tap("btn_role");
        stage.Tap("btn_add");
        stage.Type("no/input", "9");
        stage.Tap("btn_save");
        Assert.Equal(text, File.ReadAllText(stage.FileOf("data_roles.txt.1.old")));
        Assert.Contains(Saved, role => role.id == "9");
    }

    [Fact]
    public void A_file_that_cannot_be_written_is_not_called_saved()
    {
        using var stage = new EditorStage();
        // A file now stands where the data folder belongs, so the folder can't be created and the
        // save has to fail.
        File.WriteAllText(stage.Tables, "no folder");
        stage.Tap("btn_role");
        stage.Tap("btn_save");
        Assert.Equal(["没能写入文件，请检查文件夹"], stage.Messages);
    }
}
