using KVX;

/// <summary>Opens the hall's popups. Each has an entry point beside its class, which says where and how it is shown.</summary>
public sealed partial class DialogManager : PopupManager
{
    public static new DialogManager Instance => SceneSingleton<DialogManager>.Get(keep: false);
}
