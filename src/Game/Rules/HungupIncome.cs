namespace KVX.Rule;

/// <summary>
/// Called when the player comes back to the hub, and when the cafe's earnings change. Earnings are paid at once where they arise, so there
/// is never an amount left that these methods would have to show.
/// </summary>
public static partial class HungupIncome
{
    public const int AllKinds = 0;

    /// <summary>Gold, hearts and fish.</summary>
    private const int Kinds = 3;

    /// <summary>To be called when the cafe earns more or less from now on.</summary>
    /// <param name="type">1 to 3 for one kind of income, or <see cref="AllKinds"/>.</param>
    public static void AddAndShowHangupIncomeRecord(int type)
    {
        if (type > AllKinds)
        {
            AddHangupIncomeRecord(type);
        }
        else
        {
            for (int kind = 1; kind <= Kinds; kind++)
                AddHangupIncomeRecord(kind);
        }

        ShowIncomeChangeForm();
    }

    /// <summary>Keeps nothing: the next count of the income uses the new rates by itself.</summary>
    public static void AddHangupIncomeRecord(int type) { }

    /// <summary>Shows nothing, as no change is kept.</summary>
    public static void ShowIncomeChangeForm() { }

    /// <summary>Begins a new period of earnings. Answers whether a result waits to be shown, which is never so.</summary>
    public static bool CheckHangup2(CalculateIncome.UpdateIncomeMode state)
    {
        Log.Info("CheckHangup2 state:" + state);
        CalculateIncome.UpdateEarningsStampTime2(state);
        return false;
    }
}
