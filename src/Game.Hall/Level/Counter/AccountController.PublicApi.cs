public sealed partial class AccountController
{
    [PublicAPI]
    public void UpdateCurrentInCome(float amount)
    {
        m_totalIncome -= m_currentIncome;
        m_currentIncome = amount;
        UpdateTotalInCome(amount);
    }

    /// <inheritdoc cref="AddCurrentCost"/>
    [PublicAPI]
    public void UpdateCurrentCost(float amount, bool isExtern)
    {
        m_totalCost -= m_currentCost;
        m_currentCost = amount;
        UpdateTotalCost(amount, isExtern);
    }
}
