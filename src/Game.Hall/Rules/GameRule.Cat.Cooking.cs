using ClientDefine.Editor;
using KVX;
using static ClientDefine.Store;

/// <summary>What the yard's pan makes of two materials.</summary>
public static partial class GameRule
{
    public static partial class Cat
    {
        public const int CookingVegetable = 0, CookingFish = 1;

        /// <summary>
        /// What two materials make in the pan: an empty result when no recipe fits, and null when there aren't two materials.
        /// </summary>
        /// <param name="materials">Each "0,id" for a vegetable or "1,id" for a fish.</param>
        /// <param name="extraChance">Changes nothing at present.</param>
        public static CatPanOwnedInfo? CalculateCookingData(string?[] materials, int extraChance, int count) =>
            materials is [{ } first, { } second] ? _CalculateCookingData([first, second], count) : null;

        /// <summary>The same for two materials that are sure to be there.</summary>
        public static CatPanOwnedInfo _CalculateCookingData(string[] materials, int count)
        {
            if (RecipeOf(materials) is not { } recipe)
                return new();
            if (recipe.foodid is "" or "0")
                return _CalculateCookingCatSnackData(new(), materials, 0, count);

            int weight = WeightOf([.. materials.Select(_GetMaterialData)]);
            return new() { foodId1 = recipe.foodid, foodCount1 = count * weight, cookingRuleId = recipe.id };
        }

        /// <summary>
        /// Makes the snacks of a recipe, also when the recipe makes other food. Without a recipe the result doesn't change.
        /// </summary>
        public static CatPanOwnedInfo _CalculateCookingCatSnackData(CatPanOwnedInfo result, string[] materials, int extraChance, int count)
        {
            if (RecipeOf(materials) is not { } recipe)
                return result;

            result.foodId1 = "";
            result.foodCount1 = 0;
            result.foodId2 = recipe.snackId;
            result.foodCount2 = count;
            result.cookingRuleId = recipe.id;
            return result;
        }

        public static CookingMaterialData _GetMaterialData(string material) => ThisFunction.SplitComma(material) switch
        {
            ["0", var id] when Util.GetListDataById(id, ResourceManager.Instance.VegetableEditData?.datas) is { } row =>
                new() { type = CookingVegetable, code = id, level = row.quality, weight = 1 },
            ["1", var id] when Util.GetListDataById(id, ResourceManager.Instance.FishEditData?.datas) is { } row =>
                new() { type = CookingFish, code = id, level = row.fishLevel, weight = row.weight },
            _ => new(),
        };

        private static CookingProperty? RecipeOf(string[] materials) => ResourceManager.Instance.CookingEditData?.datas.Find(row =>
            (row.materials1 == materials[0] && row.materials2 == materials[1])
                || (row.materials1 == materials[1] && row.materials2 == materials[0]));

        /// <summary>The amount of food. Only fish count; vegetables just add taste.</summary>
        private static int WeightOf(CookingMaterialData[] materials)
        {
            var fishes = materials.Where(material => material.type == CookingFish).ToList();
            return fishes.Count == 0 ? 1 : (int)Math.Ceiling(fishes.Average(fish => fish.weight));
        }
    }
}
