// The money, which goes through the cash register. Some levels have none.
public sealed partial class CookingController
{
    /// <summary>
    /// Looked up on each call, so it follows a changed Account. It is null when Account is unset or
    /// has no AccountController; the members below then do nothing or return 0.
    /// </summary>
    private AccountController? Register => Account?.Get<AccountController>();

    /// <summary>
    /// Also null while Account is inactive, as after InitTools has hidden it. InitAccount therefore
    /// skips a hidden register, whereas the members that use Register still reach it.
    /// </summary>
    private AccountController? ActiveRegister => Account is { Active: true } ? Register : null;

    public void InitAccount(string? currentIncome, string? currentCost, string? totalIncome, string? totalCost, int cupSize) =>
        ActiveRegister?.InitAccount(currentIncome, currentCost, totalIncome, totalCost, cupSize);

    public void AddInCome(float price) => Register?.AddCurrentInCome(price);

    public void AddCost(float price, bool isExtern) => Register?.AddCurrentCost(price, isExtern);

    public float GetCurrentIncome() => Register?.GetCurrentInCome() ?? 0;

    public float GetCurrentCost() => Register?.GetCurrentCost() ?? 0;

    public float GetTotalInCome() => Register?.GetTotalInCome() ?? 0;

    public float GetTotalCost() => Register?.GetTotalCost() ?? 0;

    /// <summary>Collects the money at the register. Returns 1, or 0 when there was nothing to collect.</summary>
    public int GetMoney(bool isLeave) => Register?.GetMoney(isLeave) == true ? 1 : 0;

    /// <summary>
    /// The cast drops the fraction instead of rounding: a price of 7.9 is passed on as 7.
    /// </summary>
    public void ShowMoney(float price, int type, float delayTime) => Register?.ShowMoney((int)price, type, delayTime);

    /// <summary>
    /// The register gets the kind of money as a number: 2 for a tip, 1 for anything else.
    /// </summary>
    public void UpdateMoney(int price, bool isTip) => Register?.UpdateMoney(price, isTip ? 2 : 1);

    /// <inheritdoc cref="AccountController.ExplainTip"/>
    internal void ExplainTip(string reason, bool isGood) => Register?.ExplainTip(reason, isGood);

    public void HideTicket() => Register?.TicketHide();
}
