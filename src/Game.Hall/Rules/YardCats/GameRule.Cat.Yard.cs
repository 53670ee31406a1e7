using ClientDefine;
using GameRuleSpace;

public static partial class GameRule
{
    // The rules that the yard calls. All times are those of the food clock, which GameRule_Cat explains.
    public static partial class Cat
    {
        /// <inheritdoc cref="GameRule_Cat._NeedFirtShowCollection1"/>
        public static string GetCollectionId(string catId) => GameRule_Cat._NeedFirtShowCollection1(catId);

        private static CatToyPlace PlaceOf(string placeId) => (CatToyPlace)QVFW.Cell.Number(placeId);
    }
}
