/*
 * Fills four older bills from the day that SetData has stored, so SetData has to run before
 * OnDialogStart reads Result. WinResultController lists drinks. The other three go through
 * ShowCustomers, which fills head and name of a row and then hands it to the page's own
 * SetItemData. Two of them grade a ratio with the shared CalculateZodiziSpeed; WinResultDialog4
 * grades liking by fixed limits instead and prints the bill of the base class.
 */
using Engine;
using KVX;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review;

/// <summary>An older bill of a day, which lists the drinks that were sold and the customers' mood.</summary>
public sealed class WinResultController : DayResultDialog
{
    protected override void OnDialogStart()
    {
        ShowIncome();
        ShowHeart(Result.mood);
        Object.Need<RowsView>("Middle/Content").Show(Result.drinkList.Count, row => AddSellItem(row.Object, Result.drinkList[row.Index]));
    }

    private void ShowIncome() => Object.Write("Middle/income/num", $"{Result.dayIncome}");

    /// <summary>
    /// Children count from 0, so a mood of 3 lights the hearts 0, 1 and 2. A mood of 0 or less
    /// hides them all.
    /// </summary>
    private void ShowHeart(int mood)
    {
        foreach (var (index, heart) in Object.Need("HealthyHeart/Heart").Children.Index()) heart.ActiveSelf = mood > index;
    }

    private static void AddSellItem(SceneObject row, GameScene.SoldDrinkData sold)
    {
        row.Draw("Image", GameStore.LoadZodiziPicture(sold.drink));
        row.Write("Text", $"{sold.price}");
    }
}

/// <summary>An older bill of a day, with a row for each customer.</summary>
public abstract class CustomersResultDialog : DayResultDialog
{
    protected void ShowCustomers(string list, string head, string name) =>
        Object.Need<RowsView>(list).Show(Result.winResults.customerList.Count, row =>
        {
            var customer = Result.winResults.customerList[row.Index];
            row.Object.Draw(head, GameStore.LoadCustomerRoleHead(customer.roleId));
            // A role without editor data gets an empty name, and its row is still filled.
            row.Object.Write(name, EditorCommon.GetRoleEditorDataByNo(customer.roleId)?.name ?? "");
            SetItemData(row.Object, customer);
        });

    protected abstract void SetItemData(SceneObject row, WinCustomerData customer);

    /// <summary>Grades the speed of service, from 1 for the fastest to 4.</summary>
    protected static int CalculateZodiziSpeed(int part, int whole) => ((float)part / whole) switch
    {
        >= 1 => 1,
        > 0.5f => 2,
        > 0.01f => 3,
        _ => 4,
    };
}

public sealed class WinResultDialog : CustomersResultDialog
{
    protected override void OnDialogStart()
    {
        ShowCustomers("Middle/ScrollView", "Head/img", "Head/name");
        Object.Write("Middle/time/num", Function.Math.FormatTime(Result.usedTime));
        Object.Write("Middle/income/num", $"{Result.dayIncome}");
    }

    protected override void SetItemData(SceneObject row, WinCustomerData customer)
    {
        row.Write("Right/Line1/Likable/num", customer.likable.Signed());
        row.Draw("Right/Line2/icon", GameStore.LoadZodiziSmallPicture(customer.zodiziId));
        row.Write("Right/Line2/Coin/num", $"+{customer.coin}");
        row.Write("Right/Line2/Coin/num_fill", $"+{customer.tip}");
        // The grade comes from the tip as a share of the price: 6 on 10 is 0.6 and gives 2. With a
        // price of 0 the float division doesn't throw: a positive tip gives 1, and no tip gives 4.
        row.Draw("Right/Line2/lable", GameStore.LoadZodiziSpeedLablePicture(CalculateZodiziSpeed(customer.tip, customer.coin)));
    }
}

public sealed class WinResultDialog3 : CustomersResultDialog
{
    protected override void OnDialogStart()
    {
        ShowCustomers("Middle/ScrollView", "Head/img", "Head/name");
        Object.Write("Middle/star/num", $"{Result.star}");
        Object.Write("Middle/income/num", $"{Result.dayIncome}");
    }

    protected override void SetItemData(SceneObject row, WinCustomerData customer)
    {
        // Here the ratio is leftStep to tipStep. 5 of 10 is exactly 0.5, which isn't above the
        // limit, and so gives 3.
        int grade = CalculateZodiziSpeed(customer.leftStep, customer.tipStep);
        var words = Util.GetListDataById(customer.roleId, Instance.Words2Edit?.datas)?.winResultWords;
        row.Draw("Right/Line/Zodizi/icon", GameStore.LoadZodiziSmallPicture(customer.zodiziId));
        row.Write("Right/Line/Money/Coin/num", $"+{customer.coin}");
        row.Write("Right/Line/Money/Fee/num", $"+{customer.tip}");
        row.Draw("Right/Line/Money/lable", GameStore.LoadZodiziSpeedLablePicture3(grade));
        // Grades begin at 1 and the words at 0. A role without words, or with too few, leaves the
        // text empty.
        row.Write("Right/Word/Text", words?.ElementAtOrDefault(grade - 1) ?? "");
    }
}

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
        // The bill's last push begins after 2 seconds and lasts 1.8, so the button starts to fade
        // in while the bill still moves. Print measures from the bill's present position, so a
        // second call would start from wherever the bill is then.
        PrintDayBill();
        RevealOk(2.5f);
    }

    protected override void SetItemData(SceneObject row, WinCustomerData customer)
    {
        Log.Debug($"-----SetItemData---- RoleId:{customer.roleId}");
        // Reaching the maximum counts as devoted, so 0 of 0 takes this way too and isn't divided
        // below. 30 of 40 fills the bar to 0.75.
        bool isDevoted = customer.totalLikable >= customer.maxLikable;
        var liking = row.Need("Panel/Panel");
        liking.Need<Image>("bg/Image").FillAmount = isDevoted ? 1 : (float)customer.totalLikable / customer.maxLikable;
        liking.Need("MaxText").ActiveSelf = isDevoted;
        liking.Write("Text", $"{customer.totalLikable}/{customer.maxLikable}").ActiveSelf = !isDevoted;
        // The gain is a child of Text, so it disappears together with Text once the customer is
        // devoted.
        liking.Write("Text/addText", customer.likable.Signed()).ActiveSelf = customer.likable != 0;
        row.Write("Panel/Panel1/Text", $"{customer.coin}");
        // Both texts get the same tip, and just one of them is shown. The number itself isn't
        // doubled here.
        row.Write("Panel/Panel2/Text", $"{customer.tip}").ActiveSelf = !isDevoted;
        row.Write("Panel/Panel2/doubleText", $"{customer.tip}").ActiveSelf = isDevoted;
        row.Draw("headPanel/expressionBg/img", GameStore.LoadExpressionTypePicture(CalculateLevel(customer.orignalLikable)));
    }

    /// <summary>
    /// Limits belong to the higher level: 0 gives 1, 4 gives 2, 5 gives 3 and 9 gives 4.
    /// </summary>
    private static int CalculateLevel(int likable) => likable switch { < 1 => 1, < 5 => 2, < 9 => 3, _ => 4 };
}
