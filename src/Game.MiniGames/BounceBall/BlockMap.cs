namespace BounceBallScene;

public enum KuaiType { None, FANGKUAI, SANJIAO, YUAN, BLACKHOLE, LIGHT, TIEKUAI, PAO, MUBAN, FENSAN }

/// <param name="Shape">
/// A variant of the kind. Odd triangles are mirrored. Balls go into the black hole with 0 and come out of the other one. A laser hits its
/// row with 0, its column with 1, and both with 2.
/// </param>
/// <param name="Number">How many hits a numbered block takes.</param>
/// <param name="Prop">The units are the <see cref="PropType"/>, the tens its variant; 0 for none.</param>
public readonly record struct MapBlock(int Column, int Row, KuaiType Kind, int Shape = 0, int Number = 0, int Prop = 0)
{
    public bool IsNumbered => Kind is KuaiType.FANGKUAI or KuaiType.SANJIAO;

    public override string ToString() => $"{Row * Field.Columns + Column},{(int)Kind}_{Shape}_{Number},{Prop}";
}

/// <summary>A level as its text holds it: "level;rows;cell,kind_shape_number,prop;...;".</summary>
public sealed record BlockMap(int Level, int Rows, IReadOnlyList<MapBlock> Blocks)
{
    /// <summary>Null for a text that can't be read, or that holds nothing to clear.</summary>
    public static BlockMap? Parse(string text)
    {
        if (text.Split(';') is not [var first, var second, .. var elements, _]
            || !int.TryParse(first, out int level) || !int.TryParse(second, out int rows))
            return null;

        var blocks = new List<MapBlock>();
        foreach (string element in elements)
        {
            int[] numbers = [.. element.Split(',', '_').Select(part => int.TryParse(part, out int number) ? number : -1)];
            if (numbers is not [var cell, var kind, var shape, var points, var prop] || numbers.Min() < 0)
                return null;

            blocks.Add(new MapBlock(cell % Field.Columns, cell / Field.Columns, (KuaiType)kind, shape, points, prop));
        }

        return blocks.Exists(block => block.IsNumbered) ? new BlockMap(level, rows, blocks) : null;
    }

    public override string ToString() => $"{Level};{Rows};{string.Join(';', Blocks)};";
}
