namespace ClientDefine.Editor;

public partial class StoryEditorProperty
{
    [PublicAPI]
    public string GetBelongedToRoles() => story_line_is;

    /// <summary>Whether this is a discovery that belongs to no story line, and the one role that it belongs to.</summary>
    [PublicAPI]
    public bool Is3NonDiscovery(out string pOwnedRole)
    {
        bool isAlone = story_line_is.Length == 0 && show_position == (int)StoryShowPosition.Discovery;
        pOwnedRole = isAlone && Items(role_is) is [var role] && role.Trim().Split(':') is [var roleId, var flag, ..] && flag.Trim() == "0"
            ? roleId
            : "";
        return pOwnedRole.Length > 0;
    }
}
