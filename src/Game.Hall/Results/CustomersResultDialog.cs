using Engine;
using KVX;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review;

/// <summary>An older bill of a day, with a row for each customer.</summary>
public abstract class CustomersResultDialog : DayResultDialog
{
    protected void ShowCustomers(string list, string head, string name) =>
        Object.Need<RowsView>(list).Show(Result.winResults.customerList.Count, row =>
        {
            var customer = Result.winResults.customerList[row.Index];
            row.Object.Draw(head, GameStore.LoadCustomerRoleHead(customer.roleId));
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

/// <summary>The second version of the bill: the day's time and income, and for each customer the speed of service.</summary>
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
        row.Draw("Right/Line2/lable", GameStore.LoadZodiziSpeedLablePicture(CalculateZodiziSpeed(customer.tip, customer.coin)));
    }
}
