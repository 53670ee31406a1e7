using System.Globalization;
using KVX.Define;
using KVX.Rule;

namespace QVFW;

/// <summary>A table of rows with numbers as ids, read when it is made.</summary>
public abstract class TableProxy<T> : ResourceDataProxy<T> where T : BaseProperty
{
    protected TableProxy(params string[] paths) : base(paths) => Load();
}

/// <summary>A table of other rows, read when it is made.</summary>
public abstract class RowTableProxy<T> : BaseFileDataProxy<T> where T : class, new()
{
    protected RowTableProxy(string path) : base(path) => LoadResourceList();
}

/// <summary>A table whose record has a type of its own, read when it is made.</summary>
public abstract class RecordTableProxy<T> : BaseFileDataProxy<T> where T : class, new()
{
    protected RecordTableProxy(string path) : base(path) => LoadResource();
}

/// <summary>
/// A table that belongs to a scene, which registers it by name. The table replaces the data that the constructor is given.
/// </summary>
public abstract class SceneTableProxy<T> : BaseDataProxy where T : class, new()
{
    protected SceneTableProxy(string? proxyName, object? data, string path) : base(proxyName, data)
    {
        SetDeserializePath(path);
        DeserializeDataResource<T>(false);
    }

    protected T? Record => Data as T;
}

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
