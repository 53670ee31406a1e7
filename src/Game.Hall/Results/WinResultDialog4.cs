/*
 * Fills a row for each customer through ShowCustomers, and then prints the day's bill and reveals
 * the button. SetItemData switches between two looks, depending on whether the customer's liking
 * has reached its maximum.
 */
using Engine;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review;

/// <summary>The result of a day in the hall as a bill, with how much each visitor likes the shop.</summary>
public sealed class WinResultDialog4 : CustomersResultDialog
{
    protected override void OnDialogStart()
    {
        ShowCustomers("ScrollView", "headPanel/head", "headPanel/name");
        AnimPlay();
    }

    /// <summary>Prints the day's bill, and then shows the button that closes it.</summary>
    public void AnimPlay()
    {
        PrintDayBill();
        RevealOk(2.5f);
    }

    protected override void SetItemData(SceneObject row, WinCustomerData customer)
    {
        Log.Debug($"-----SetItemData---- RoleId:{customer.roleId}");
        bool isDevoted = customer.totalLikable >= customer.maxLikable;
        var liking = row.Need("Panel/Panel");
        // The cast keeps the fraction: 15 of 20 fills 0.75, where whole numbers would give 0.
        liking.Need<Image>("bg/Image").FillAmount = isDevoted ? 1 : (float)customer.totalLikable / customer.maxLikable;
        liking.Need("MaxText").ActiveSelf = isDevoted;
        liking.Write("Text", $"{customer.totalLikable}/{customer.maxLikable}").ActiveSelf = !isDevoted;
        liking.Write("Text/addText", customer.likable.Signed()).ActiveSelf = customer.likable != 0;
        row.Write("Panel/Panel1/Text", $"{customer.coin}");
        // The two tip texts take turns: doubleText replaces Text for a devoted customer, with the
        // same number.
        row.Write("Panel/Panel2/Text", $"{customer.tip}").ActiveSelf = !isDevoted;
        row.Write("Panel/Panel2/doubleText", $"{customer.tip}").ActiveSelf = isDevoted;
        row.Draw("headPanel/expressionBg/img", GameStore.LoadExpressionTypePicture(CalculateLevel(customer.orignalLikable)));
    }

    /// <summary>
    /// The face depends on orignalLikable alone, not on the total: 8 gives 3, and 9 gives 4.
    /// </summary>
    private static int CalculateLevel(int likable) => likable switch { < 1 => 1, < 5 => 2, < 9 => 3, _ => 4 };
}
