using Zodizi;

// Shops, payments, the bag and adverts.
public sealed partial class DialogManager
{
    public BaseDialog ShowMemberListDialog() => _NewDialog<BaseDialog>("Prefabs/PlayGameScene/MemberList");
}
