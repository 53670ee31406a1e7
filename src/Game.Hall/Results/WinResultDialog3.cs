/*
 * Writes stars and income, and lets ShowCustomers call SetItemData for each customer's row. One
 * grade, taken from the steps left, picks both the label and the words.
 */
using Engine;
using KVX;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review;

/// <summary>The result of a day in the hall, with a row for each visitor.</summary>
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
        // 6 of 10 steps give 0.6 and so grade 2; 10 of 10 give grade 1.
        int grade = CalculateZodiziSpeed(customer.leftStep, customer.tipStep);
        var words = Util.GetListDataById(customer.roleId, Instance.Words2Edit?.datas)?.winResultWords;
        row.Draw("Right/Line/Zodizi/icon", GameStore.LoadZodiziSmallPicture(customer.zodiziId));
        row.Write("Right/Line/Money/Coin/num", $"+{customer.coin}");
        row.Write("Right/Line/Money/Fee/num", $"+{customer.tip}");
        row.Draw("Right/Line/Money/lable", GameStore.LoadZodiziSpeedLablePicture3(grade));
        // Grade 1 reads the word at index 0; missing words give an empty text.
        row.Write("Right/Word/Text", words?.ElementAtOrDefault(grade - 1) ?? "");
    }
}
