using static ClientDefine.Store;

namespace KVX;

public partial class ResourceManager
{
    public partial class GameStore
    {
        /// <summary>A cat that shows up in the yard for the first time.</summary>
        [PublicAPI]
        public static void AddNewAppearCat(string pCatId)
        {
            var yard = Instance.PlayerCatData!;
            if (!yard.appearCats.Exists(cat => cat.id == pCatId))
            {
                yard.appearCats.Add(new CatAppearInfo { id = pCatId });
                Instance.SavePlayerCatData();
            }
        }

        /// <summary>The first cat at a place of the yard; an empty record when there is none.</summary>
        [PublicAPI]
        public static CatPointInfo GetPlaceCatPoint(string pPlaceId) =>
            Util.GetListDataById(pPlaceId, Instance.PlayerCatData!.places)?.cats.FirstOrDefault() ?? default;

        /// <summary>Changes the first cat at a place, if one is there.</summary>
        [PublicAPI]
        public static void SavePlaceCatPoint(string pPlaceId, CatPointInfo pCatPoint)
        {
            if (Util.GetListDataById(pPlaceId, Instance.PlayerCatData!.places) is { cats: { Count: > 0 } cats })
            {
                cats[0] = pCatPoint;
                Instance.SavePlayerCatData();
            }
        }

        [PublicAPI]
        public static void SaveCatBasin(List<string> pFoodIdList)
        {
            Instance.PlayerCatData!.basinFood = Function.String.ComposeComma(pFoodIdList);
            Instance.SavePlayerCatData();
        }

        [PublicAPI]
        public static List<string> GetCatBasin() => [.. ThisFunction.SplitComma(Instance.PlayerCatData!.basinFood)];
    }
}
