/*
 * Changes the present visitor's income and cost and carries each change into the day's totals,
 * which already contain the visitor's amounts.
 */
using GameScene;

public sealed partial class AccountController
{
    [PublicAPI]
    public void UpdateCurrentInCome(float amount)
    {
        // The old amount leaves the total first: with 30 of 100 replaced by 50, the total becomes
        // 120.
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

    /// <summary>Adds the cost of the material that a tool has used.</summary>
    [PublicAPI]
    public void UpdateAccount(CookingToolEnum tool, float quantity, int cupSize)
    {
        Engine.Log.Debug(FormattableString.Invariant($"UpdateAccount - amount = {quantity}"));
        // Food and level are those last set by StartAccount, so it has to run before.
        float unit = tool == CookingToolEnum.Zodizi ? Rule.BasicCostValue(m_food, m_level) : Rule.MaterialCostValue(tool, m_level);
        float cost = cupSize * quantity * unit;
        m_currentCost += cost;
        m_totalCost += cost;
        UpdateCostProgress();
    }
}
