using System.Globalization;
using KVX.Rule;

namespace QVFW;

/// <summary>Cells of tables that hold several values.</summary>
public static class Cell
{
    /// <summary>A number, or 0 for anything else.</summary>
    public static int Number(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <inheritdoc cref="Number"/>
    public static long Long(string? text) => long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number : 0;

    /// <inheritdoc cref="Number"/>
    public static double Decimal(string? text) => double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : 0;

    /// <summary>The number at a place of a list that may be too short.</summary>
    public static int NumberAt(string[] parts, int index) => index < parts.Length ? Number(parts[index]) : 0;

    /// <summary>Draws a row by weight; null when no row has any.</summary>
    public static T? Draw<T>(List<T> rows, Func<T, int> weightOf) where T : class =>
        rows.Sum(weightOf) is > 0 and var total ? Lot.Draw(rows, weightOf, 1, total) : null;
}
