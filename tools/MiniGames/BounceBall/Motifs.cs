namespace MiniGames.Tools.BounceBall;

/// <summary>The figures that boards are built from, top row first: # a square, X a tough one, / and \ triangles, o room for a toy.</summary>
internal static class Motifs
{
    public static readonly string[][] Pictures =
    [
        [@"..##...##..", @".####o####.", @".\###X###/.", @"..\#####/..", @"....\#/...."], // heart
        [@".#.......#.", @".##..o..##.", @".#########.", @".##X###X##.", @".####X####.", @"..\#####/.."], // cat
        [@"...####...#", @".#######.##", @"##X######X#", @".\######o\#", @"...\##/...."], // fish
        [@"..#.o#..#..", @"...........", @".#######XX.", @".#######oX.", @".#######XX.", @"..\###/...."], // cup
        [@"...##.##...", @"##.##.##.##", @"\/...o...\/", @"...##X##...", @"..###X###..", @"..\#/.\#/.."], // paw
        [@".....X.....", @"...#####...", @".#########.", @"..#o###o#..", @"..###.###..", @"..##/.\##.."], // house
        [@"##.......##", @"####.o.####", @"#X###X###X#", @"###/.#.\###", @"#/...o...\#"], // bow
        [@"...#####...", @".###X#X###.", @"#X#######X#", @"\#/o###o\#/", @"....###....", @"....\#/...."], // mushroom
        [@"X....X....X", @"##.o###o.##", @"###########", @"\##X###X##/"], // crown
        [@"...X.X.X...", @"...#####...", @".o#######o.", @".XXXXXXXXX.", @".\#######/."], // cake
        [@".....#.....", @"....###....", @"#####X#####", @".\##XoX##/.", @"..###.###..", @".##/...\##."], // star
        [@"##.......##", @"\#########/", @"o#XXXXXXX#o", @"###########", @"#/.......\#"], // bone
        [@"...#####...", @"..##XXX##..", @".##X.o.X##.", @"..##XXX##..", @"...\###/..."], // doughnut
        [@"....###....", @"...##X##...", @"..#######..", @"o.\XXXXX/.o", @"...\###/...", @"....\#/...."], // ice cream
    ];

    /// <summary>Left halves with the middle column.</summary>
    private static readonly string[][] Bands =
    [
        ["#.#.#.", ".#o#.#"], ["####/.", "o....."], [".XX.##", @".\/o\#"], [@"..\###", "#o...."], ["#X#X#X", @"/.o.\#"],
        ["##.##.", "#/o#/."], [".#####", ".#o..X", @".\##.."], [@"X#/.\#", "#/.o.."], [".#.#.#", ".X.XoX", ".#.#.#"],
    ];

    /// <summary>A symmetrical strip of two or three rows.</summary>
    public static IEnumerable<string> Band(Random random) => Bands[random.Next(Bands.Length)]
        .Select(half => half + string.Concat(half[..^1].Reverse().Select(cell => cell switch { '/' => '\\', '\\' => '/', _ => cell })));
}
