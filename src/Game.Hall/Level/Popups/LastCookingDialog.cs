/// <summary>Shows what the last drink has earned. Only its buttons close it, not the back key.</summary>
public sealed class LastCookingDialog : GameSceneBaseDialog
{
    public void InitDialog(int income, int tip, Action? resetAction, Action? continueAction)
    {
        SetText("Center/Income/IncomeValue", FormattableString.Invariant($"+{income}"));
        SetText("Center/Tip/TipValue", FormattableString.Invariant($"+{tip}"));
        Bind(ButtonAt("Bottom/Reset"), resetAction);
        Bind(ButtonAt("Bottom/Continue"), continueAction);
    }
}
