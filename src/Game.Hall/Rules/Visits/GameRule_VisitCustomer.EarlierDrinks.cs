using System.Globalization;
using ClientDefine;
using KVX;
using QVFW;

namespace GameRuleSpace;

// The drinks of the visitors in older versions of the plan. A drink is named by its materials, with a digit for each. Every day some
// passers-by get a special drink, which contains more than coffee, water and milk.
public static partial class GameRule_VisitCustomer
{
    private const int HighestPlainCup = 3;

    private static readonly string[] specialMaterials = [.. Enum.GetValues<ZodiziMaterialType>()
        .Except([ZodiziMaterialType.Zodizi, ZodiziMaterialType.Water, ZodiziMaterialType.Milk]).Select(material => $"{(int)material}")];

    /// <param name="zodiziLvs">The cup level of each visitor; those who get a special drink may get a larger cup.</param>
    [PublicAPI]
    public static string GetZodiziKind2(List<VisitCustomerInfo> pCustomerList, int nextDay, ref string zodiziLvs)
    {
        _ClassifyZodizi(out var normal, out var special);
        _CreateVisitorZodizi2(pCustomerList, normal, out var chosen);
        return ServeSpecials(chosen, special, nextDay, ref zodiziLvs);
    }

    /// <summary>The drinks for a fixed number of passers-by. Any more passers-by get none.</summary>
    [PublicAPI]
    public static string GetZodiziKind(int pNormalCustomerNum, List<VisitCustomerInfo> pCustomerList, int nextDay, ref string zodiziLvs)
    {
        _ClassifyZodizi(out var normal, out var special);
        _CreateVisitorZodizi(pNormalCustomerNum, normal, pCustomerList, out var chosen);
        return ServeSpecials(chosen, special, nextDay, ref zodiziLvs);
    }

    /// <summary>The drinks that the shop serves at its level.</summary>
    [PublicAPI]
    public static void _ClassifyZodizi(out List<string> pNormalZodiziList, out List<string> pSpecialZodiziList)
    {
        var served = Records.ZodiziEditData!.datas.Where(drink => drink.level <= Records.PlayerData!.shopLevel)
            .ToLookup(drink => Array.Exists(specialMaterials, drink.material.Contains), drink => drink.material);
        pNormalZodiziList = [.. served[false]];
        pSpecialZodiziList = [.. served[true]];
    }

    [PublicAPI]
    public static void _CreateVisitorZodizi2(
        List<VisitCustomerInfo> pCustomerList, List<string> normalZodiziList, out List<(bool IsPasserby, string Kind)> pZodiziList) =>
        _CreateVisitorZodizi(pCustomerList.Count, normalZodiziList, pCustomerList, out pZodiziList);

    [PublicAPI]
    public static void _CreateVisitorZodizi(int pNormalCustomerNum, List<string> normalZodiziList,
        List<VisitCustomerInfo> pCustomerList, out List<(bool IsPasserby, string Kind)> pZodiziList)
    {
        pZodiziList = [];
        foreach (var visitor in pCustomerList)
        {
            switch ((RoleType)visitor.role!.role_type)
            {
                case RoleType.Story:
                    string liked = _GetStoryRoleZodizi(visitor);
                    pZodiziList.Add((false, liked.Length > 0 ? liked : "0"));
                    break;
                case RoleType.Passerby when pNormalCustomerNum-- > 0:
                    pZodiziList.Add((true, normalZodiziList.Count > 0 ? Function.AnyOf(normalZodiziList) : "0"));
                    break;
            }
        }
    }

    /// <summary>The drink that belongs to a visitor's story, or else the role's favourite; "" when there is neither.</summary>
    [PublicAPI]
    public static string _GetStoryRoleZodizi(VisitCustomerInfo pVisitor) =>
        pVisitor.stories is [var story, ..] && story.zodizi_type.Trim() is { Length: > 0 } kind
            ? kind
            : ThisFunction.SplitComma(pVisitor.role!.like_addition_drink).FirstOrDefault() ?? "";

    /// <summary>Gives special drinks to some passers-by, first to those with large cups.</summary>
    /// <returns>The new cup levels.</returns>
    [PublicAPI]
    public static List<string> _GetUnlockedSpecialZodizi(
        string pZodiziLvs, int nextDay, List<string> pSpecialZodiziList, List<(bool IsPasserby, string Kind)> pSelZodiziList)
    {
        List<string> levels = [.. pZodiziLvs.Trim().Split(' ')];
        var passersby = Enumerable.Range(0, Math.Min(levels.Count, pSelZodiziList.Count)).Where(i => pSelZodiziList[i].IsPasserby)
            .Select(i => (Place: i, Level: Cell.Number(levels[i]))).ToLookup(visitor => visitor.Level > HighestPlainCup);
        List<(int Place, int Level)> demanding = [.. passersby[true]], plain = [.. passersby[false]];
        int target = demanding.Count == 0 ? HighestPlainCup + 1 : (int)Function.Math.Round(demanding.Average(visitor => visitor.Level));
        int number = nextDay switch
        {
            < 11 => 1,
            <= 20 => Function.GetRandomNum(1, 2),
            <= 30 => Function.GetRandomNum(1, 3),
            _ => Function.GetRandomNum(2, 3),
        };
        List<(int Place, int Level)> served = [.. demanding.OrderBy(visitor => Math.Abs(target - visitor.Level)).Take(number)];
        served.AddRange(DrawPlaces(number - served.Count, plain.Count).Select(place => plain[place]));

        int[] kinds = DrawPlaces(number, pSpecialZodiziList.Count);
        for (int i = 0; i < served.Count; i++)
        {
            // When the menu has too few special drinks, the same one is served again.
            pSelZodiziList[served[i].Place] = (true, pSpecialZodiziList[kinds[i % kinds.Length]]);
            if (served[i].Level <= HighestPlainCup)
                levels[served[i].Place] = target.ToString(CultureInfo.InvariantCulture);
        }

        return levels;
    }

    [PublicAPI]
    private static string ServeSpecials(List<(bool IsPasserby, string Kind)> chosen, List<string> special, int nextDay, ref string levels)
    {
        if (special.Count > 0)
            levels = string.Concat(_GetUnlockedSpecialZodizi(levels, nextDay, special, chosen).Select(level => level + " "));

        return string.Join(' ', chosen.Select(drink => drink.Kind));
    }
}
