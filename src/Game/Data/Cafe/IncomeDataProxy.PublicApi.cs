/*
 * Replaces the whole income record with the given one and saves it at once.
 */
namespace Davo3VScene;

public partial class IncomeDataProxy
{
    [PublicAPI]
    public void UpdateIncomeData(IncomeData income)
    {
        data = income;
        Save();
    }
}
