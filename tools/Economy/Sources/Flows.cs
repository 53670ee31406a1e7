using Gloabal;

namespace Economy.Sources;

/// <summary>A way in which money comes.</summary>
/// <param name="ADay">What a usual day of it brings.</param>
/// <param name="NeedsSkill">Whether it has to be won or made well, and isn't there for the taking.</param>
/// <param name="IsPack">Whether the paid shop gives it, where nobody is charged.</param>
/// <param name="NeedsNobody">Whether it comes while the game is open and nobody plays.</param>
internal sealed record Source(
    string Name, IReadOnlyDictionary<MoneyType, double> ADay, bool NeedsSkill = false, bool IsPack = false, bool NeedsNobody = false)
{
    public double Of(MoneyType money) => ADay.GetValueOrDefault(money);
}

/// <summary>Something that money is wanted for.</summary>
/// <param name="Price">Of a single one. Where there are several, of the dearest.</param>
internal sealed record Sink(string Name, MoneyType Money, double Price);
