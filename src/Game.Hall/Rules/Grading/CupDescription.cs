using System.Globalization;
using static CustomerManager;

/// <summary>
/// One cup in the form in which the grading compares it. Numbers are texts, so that 0.1 and 0.2 make exactly 0.3. <see cref="Extras"/> are
/// sugar, ice, tea, chocolate, ice cream and caramel, <see cref="Tableware"/> sticks, spoons and straws.
/// </summary>
public sealed record CupDescription(CupSizeEnum Size, int Material, string Code, string[] Extras, string[] Tableware)
{
    /// <summary>How much coffee was poured. Only set for a served cup.</summary>
    public float Volume { get; init; }

    /// <summary>The contents, see <see cref="CupContents"/>. Only set for a served cup.</summary>
    public string? Contents { get; init; }

    internal static CupDescription Of(ZodiziCup cup) => new(cup.cupSize, cup.cupMaterialNum, cup.zodiziName ?? "",
        [.. new[] { cup.sugarNum, cup.iceNum, cup.teaNum, cup.chocolateNum, cup.iceCreamNum, cup.caramelNum }.Select(Text)],
        [.. new float[] { cup.stickNum, cup.spoonNum, cup.strawNum }.Select(Text)]);

    private static string Text(float number) => number.ToString("G7", CultureInfo.InvariantCulture);
}
