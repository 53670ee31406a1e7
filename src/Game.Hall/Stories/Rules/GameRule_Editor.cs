using ClientDefine.Editor;

public static class GameRule_Editor
{
    /// <summary>The role that a label in a dialogue means; empty when the dialogue doesn't define the label.</summary>
    public static string GetRoleIdByXmlRoleSide(string side, ChapterEditorProperty dialogue) =>
        side is "X" or "Y" ? side : dialogue.idLabelDic.GetValueOrDefault(side, "");
}
