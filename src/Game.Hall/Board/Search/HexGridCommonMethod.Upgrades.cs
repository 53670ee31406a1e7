namespace GameScene;

// Finds where one more material enlarges a group before it is composed. A group waits around a point: an empty place that touches all its
// parts, so that one more material there composes them all. The parts are pairs of neighbours and single materials, and there are few ways
// in which they can lie around a point. Here a pair A and a single material B wait around P:
//
//        A
//     A     .
//        P
//     .     B
//        .
//
// A new material beside A or B, but not on P, makes the group larger, and one on P then reaches a higher level.
public static partial class HexGridCommonMethod
{
    /// <summary>The places on which one more material would compose a group.</summary>
    public static List<int> GetComposePoint(List<int> indexs)
    {
        var pairs = PairsOf(indexs);
        var singles = SinglesOf(indexs, pairs);
        return (Materials: indexs.Count, Pairs: pairs.Count) switch
        {
            (6, 3) => Around(pairs[0]).And(Around(pairs[1])).And(Around(pairs[2])),
            (5, 2) when singles.Count > 0 => Around(pairs[0]).And(Around(pairs[1])).And(aroundMask[singles[^1]]),
            (4, 2) => Around(pairs[0]).And(Around(pairs[1])),
            (4, 1) => Between(singles[1], singles[0]).And(Around(pairs[0])),
            (3, 1) => Around(pairs[0]).And(aroundMask[singles[0]]),
            (3, 0) => Between(indexs[0], indexs[1]).And(aroundMask[indexs[2]]),
            (2, 1) => Around(pairs[0]),
            (2, 0) => Between(indexs[0], indexs[1]),
            (1, _) => GetCellAroundIndex(indexs[0]),
            _ => [],
        };
    }

    /// <summary>The places where a new material would enlarge a group before it is composed.</summary>
    /// <param name="emptyCellsIndex">Where a composition can be made.</param>
    /// <param name="addMaterialIndexs">Where the material may come.</param>
    /// <param name="composition">The place of the composition, or -1 for any.</param>
    public static List<int> GetUpgradeCompositionIndexs(List<int> emptyCellsIndex, List<int> addMaterialIndexs, List<int> indexs,
        int composition)
    {
        var pairs = PairsOf(indexs);
        var singles = SinglesOf(indexs, pairs);
        var found = (Materials: indexs.Count, Pairs: pairs.Count) switch
        {
            (5, 2) when singles.Count > 0 => BesideSingleOfFive(),
            (4, 2) => NearPoints(composition >= 0 ? [composition] : Around(pairs[0]).And(Around(pairs[1]))),
            (4, 1) => BesideSinglesOfFour(),
            (3, 1) => BesidePairOrSingle(),
            (3, 0) => BesideThreeSingles(),
            (2, _) => TwoCellToThreeCell(indexs[0], indexs[1], emptyCellsIndex, addMaterialIndexs, composition),
            (1, _) when composition < 0 => GetCellAroundIndex(indexs[0]),
            (1, _) => emptyCellsIndex.Contains(composition) ? addMaterialIndexs.And(GetTwoCellAroundIndex(indexs[0], composition)) : [],
            _ => [],
        };
        return found.And(addMaterialIndexs);

        // Two pairs and a single material: beside the single one.
        List<int> BesideSingleOfFive()
        {
            ulong nearPairs = Around(pairs[0]).Mask() | Around(pairs[1]).Mask();
            ulong nearSingle = aroundMask[singles[^1]];
            var points = GetCellAroundIndex(singles[^1]).And(Around(pairs[0])).And(Around(pairs[1]));
            return IfPossible(points, addMaterialIndexs.And(nearSingle & ~nearPairs));
        }

        // A pair and two single materials: beside one of the single ones, but not between them.
        List<int> BesideSinglesOfFour()
        {
            ulong nearOne = aroundMask[singles[1]];
            ulong nearOther = aroundMask[singles[0]];
            var points = Between(singles[1], singles[0]).And(Around(pairs[0]));
            return IfPossible(points, addMaterialIndexs.And((nearOne | nearOther) & ~((nearOne & nearOther) | Around(pairs[0]).Mask())));
        }

        // A pair and a single material.
        List<int> BesidePairOrSingle()
        {
            var points = composition >= 0 ? [composition] : Around(pairs[0]).And(aroundMask[singles[0]]);
            var places = NearPoints(points);
            if (points.And(emptyCellsIndex).Count > 0)
                places.AddRange(addMaterialIndexs.And(aroundMask[singles[0]] & ~Around(pairs[0]).Mask()));

            return places;
        }

        List<int> BesideThreeSingles()
        {
            var points = GetComposePoint(indexs);
            return points.Count == 0 ? []
                : IfPossible(points, addMaterialIndexs.And(GetCellsAroundIndex(indexs).Without(aroundMask[points[0]] | 1UL << points[0])));
        }

        // The places beside a point that don't touch the group itself.
        List<int> NearPoints(List<int> points)
        {
            ulong taken = GetCellsAroundIndex(indexs).Mask();
            return [.. points.Where(emptyCellsIndex.Contains).SelectMany(point => around[point]).Where(near => !taken.Has(near))];
        }

        // Only the first point counts. Where there is none, nothing speaks against the places.
        List<int> IfPossible(List<int> points, List<int> places)
        {
            if (points is not [var point, ..])
                return places;

            bool isWanted = composition == -1 || composition == point;
            return isWanted && emptyCellsIndex.Contains(point) ? places : [];
        }
    }

    /// <summary>The places where a third material would enlarge a pair before it is composed.</summary>
    /// <param name="composition">The place of the composition, or -1 for any.</param>
    public static List<int> TwoCellToThreeCell(int index1, int index2, List<int> emptyCellsIndex, List<int> addMaterialIndexs,
        int composition)
    {
        ulong add = addMaterialIndexs.Mask();
        ulong both = GetTwoCellAroundIndex(index1, index2).Mask();

        // The two are neighbours: two steps away, with a point between.
        if (aroundMask[index1].Has(index2))
        {
            return GetCellAroundTwoIndex(index1).Or(GetCellAroundTwoIndex(index2)).Without(both)
                .FindAll(place => add.Has(place) && Possible(GetCellAroundIndex(place).And(both)).Count > 0);
        }

        // They lie on two sides of a point: beside that point.
        if (aroundTwo[index1].Contains(index2))
        {
            return [.. Possible(Between(index1, index2)).SelectMany(point => around[point])
                .Where(near => add.Has(near) && !both.Has(near)).Distinct()];
        }

        // They lie three steps apart: on the way between them, beside either.
        if (aroundThree[index1].Contains(index2))
        {
            return GetCellAroundIndex(index1).And(aroundTwo[index2].Mask())
                .Or(GetCellAroundIndex(index2).And(aroundTwo[index1].Mask())).And(add);
        }

        return [];

        List<int> Possible(List<int> points)
        {
            points = points.And(emptyCellsIndex);
            return composition != -1 && !points.Contains(composition) ? [] : points;
        }
    }

    /// <summary>The places where a new material would enlarge the last composition in a chain of five.</summary>
    public static List<int> GetUpgradeComboPosition(List<int> emptyCellsIndex, List<int> addMaterialIndexs, ComboComposeInfo composeInfo)
    {
        var points = GetComposePoint(composeInfo.combo1.indexs).And(GetComposePoint(composeInfo.combo2.indexs))
            .And(GetComposePoint(composeInfo.combo3.indexs)).And(GetComposePoint(composeInfo.combo4.indexs));
        return [.. points.SelectMany(point =>
            GetUpgradeCompositionIndexs(emptyCellsIndex, addMaterialIndexs, composeInfo.combo5.indexs, point)).Distinct()];
    }

    private static List<int> Around((int A, int B) pair) => GetTwoCellAroundIndex(pair.A, pair.B);

    private static List<int> Between(int a, int b) => GetCellAroundIndex(a).And(aroundMask[b]);

    private static List<int> SinglesOf(List<int> indexs, List<(int A, int B)> pairs) =>
        indexs.FindAll(index => !pairs.Exists(pair => pair.A == index || pair.B == index));

    /// <param name="distance">One less than the steps between the two of a pair: 0 for neighbours.</param>
    private static List<(int A, int B)> PairsOf(List<int> indexs, int distance = 0)
    {
        ulong group = indexs.Mask();
        ulong paired = 0;
        var pairs = new List<(int A, int B)>();
        if (RingsOf(distance) is not { } rings)
            return pairs;

        foreach (int a in indexs)
        {
            foreach (int b in rings[a])
            {
                if (!group.Has(b))
                    continue;

                // This leaves out all further partners of a, not only b. It is meant so: what counts as a pair decides where new materials
                // come.
                if (paired.Has(b))
                    break;

                pairs.Add((a, b));
                paired |= 1UL << a;
            }
        }

        return pairs;
    }
}
