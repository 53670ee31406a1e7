using Zodizi;

// Shops, payments, the bag and adverts.
public sealed partial class DialogManager
{
    public BaseDialog ShowMemberListDialog() => _NewDialog<BaseDialog>("Prefabs/PlayGameScene/MemberList");

    public BaseDialog ShowBagDialog() => _NewDialog<BaseDialog>("Prefabs/Review/Bag/BagDialog");

    public BaseDialog ShowBagDetailDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/bag/BagDetailUI");

    public BaseDialog ShowOpenBoxDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/bag/OpenBoxUI");

    public BaseDialog ShowOpenBoxDialog1() => _NewDialog<BaseDialog>("Prefabs/Yard/bag/OpenBoxUI1");
}
