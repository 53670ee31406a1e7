/*
 * Forwards tag clicks to the matching tab and both purse calls to ShowPurse; the tag methods throw
 * until OnDialogAwake has filled tabs.
 */
namespace Review;

public sealed partial class PetShopDialog1
{
    [PublicAPI]
    public void OnclickTagCatChild(int i) => OnclickTag(tabs[BigTabType.Cat], i);

    [PublicAPI]
    public void OnclickTagInstallationChild(int i) => OnclickTag(tabs[BigTabType.Installation], i);

    [PublicAPI]
    public void OnclickTagConsumeChild(int i) => OnclickTag(tabs[BigTabType.Consume], i);

    [PublicAPI]
    public void ShowIncome() => ShowPurse();

    [PublicAPI]
    public void ShowStar() => ShowPurse();
}
