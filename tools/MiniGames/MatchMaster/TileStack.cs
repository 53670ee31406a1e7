using RedidAdidovOzara;

namespace MiniGames.Tools.MatchMaster;

/// <summary>Piles mirrored layers on a silhouette. Each tile rests on at least two others.</summary>
internal sealed class TileStack(Random draw)
{
    private const int MostLayers = 12;

    /// <summary>The left five columns of nine rows; the rest is their mirror image.</summary>
    private static readonly string[] silhouettes =
    [
        "##... ###.. ##### ##### ##### ##### ##### .#### ..###", // cat's head
        "..... .###. ##### ##### ##### .#### ..### ...## ....#", // heart
        "....# ...## ..### .#### ##### .#### ..### ...## ....#", // diamond
        "..### .#### ###.. ##... ##... ##... ###.. .#### ..###", // doughnut
        "##... ###.. ####. .#### ...## .#### ####. ###.. ##...", // butterfly
        "..##. ..##. ##... ##.## ..### .#### .#### ..### .....", // paw
        "..### .#### ##### ##### ...## ...## ...## ..### ..###", // mushroom
        "###.. ###.. ###.. ...## ...## ...## ###.. ###.. ###..", // five cakes
        "....# ...## ..### .#### ##### .#### .###. .###. .###.", // house
        "##### ##### .#### ..### ...## ...## ...## .#### .####", // goblet
        "...## ..### .#### .#### .#### ..### ...## ..### .###.", // fish
        "##### ##### ##... ##.## ##.## ##.## ##... ##### #####", // gift
        ".##.. .##.. .##.. .#### ##### ##### ##### .#### ..###", // rabbit
        "..... ##.## ##.## ##### ##### ##### .#### .#### .....", // crown
        "..##. .#### ##### ####. .##.. ####. ##### .#### ..##.", // blossom
        "##### .#### ..### ...## ...## ...## ..### .#### #####", // hourglass
    ];

    private readonly List<HashSet<(int X, int Y)>> layers = [];

    public int Count => layers.Sum(layer => layer.Count);

    /// <summary>Piles about so many tiles on the silhouette of that number, and returns the layers' part of a map line.</summary>
    public string Pile(int silhouette, int wanted)
    {
        layers.Clear();
        layers.Add(Ground(silhouettes[silhouette % silhouettes.Length], wanted));
        int support = draw.Next(2, 5);
        while (Count < wanted && layers.Count < MostLayers)
        {
            var next = Above(support);
            if (next.Count < (wanted - Count) / 4 + 2 && support > 2)
                support--;
            else if (next.Count == 0)
                break;
            else
                layers.Add(next);
        }

        Trim(wanted);
        return string.Concat(layers.Select((layer, depth) =>
            Layer.Write(Width(depth) == 9, layer.Select(cell => cell.X + (cell.Y * Width(depth))).Order())));
    }

    private static int Width(int depth) => depth % 2 == 0 ? 9 : 8;

    private static IEnumerable<(int X, int Y)> Cells(int width) =>
        from y in Enumerable.Range(0, width) from x in Enumerable.Range(0, width) select (x, y);

    /// <summary>Few tiles can't fill a silhouette and still be stacked, so they get a block in the middle.</summary>
    private static HashSet<(int X, int Y)> Ground(string silhouette, int wanted)
    {
        string[] rows = silhouette.Split(' ');
        HashSet<(int X, int Y)> shape = [.. Cells(9).Where(cell => rows[cell.Y][Math.Min(cell.X, 8 - cell.X)] == '#')];
        if (shape.Count < wanted * 0.8)
            return shape;

        int reach = (int)Math.Round(Math.Sqrt(wanted) / 2);
        return [.. Cells(9).Where(cell => Math.Abs(cell.X - 4) + Math.Abs(cell.Y - 4) <= reach)];
    }

    private HashSet<(int X, int Y)> Above(int support)
    {
        int width = Width(layers.Count), shift = width == 9 ? -1 : 1;
        var left = Cells(width).Where(cell => cell.X <= (width - 1) / 2).Where(cell =>
        {
            var (x, y) = cell;
            (int, int)[] under = [(x, y), (x + shift, y), (x, y + shift), (x + shift, y + shift)];

            // Only the next layer blocks a tile, so one that hangs over a deeper tile would hide it while it is free.
            bool overhangs = layers.Count > 2 && under.Any(place => layers[^3].Contains(place) && !layers[^1].Contains(place));
            return !overhangs && under.Count(layers[^1].Contains) >= support && draw.NextDouble() < 0.85;
        });
        return [.. left.SelectMany(cell => (IEnumerable<(int, int)>)[cell, (width - 1 - cell.X, cell.Y)])];
    }

    /// <summary>Takes mirrored tiles off the top, from the rim inwards, until whole triples are left.</summary>
    private void Trim(int wanted)
    {
        while (Count > wanted || Count % Hand.Triple != 0)
        {
            var top = layers[^1];
            int last = Width(layers.Count - 1) - 1;
            var (x, y) = top.MaxBy(cell => Math.Abs((2 * cell.X) - last) + Math.Abs((2 * cell.Y) - last));
            top.ExceptWith([(x, y), (last - x, y)]);
            if (top.Count == 0)
                layers.Remove(top);
        }
    }
}
