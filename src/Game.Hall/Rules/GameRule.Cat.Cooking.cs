using KVX;
using static ClientDefine.Store;

public static partial class GameRule
{
    public static partial class Cat
    {
        public const int CookingVegetable = 0, CookingFish = 1;

        /// <summary>What two materials make in the pan: nothing when no recipe has them, and null when they aren't two.</summary>
        /// <param name="materials">Each "0,id" for a vegetable or "1,id" for a fish.</param>
        public static CatPanOwnedInfo? CalculateCookingData(string?[] materials, int count)
        {
            if (materials is not [{ } first, { } second]) return null;
            var recipe = ResourceManager.Instance.CookingEditData?.datas.Find(row =>
                (row.materials1 == first && row.materials2 == second) || (row.materials1 == second && row.materials2 == first));
            if (recipe == null) return new();
            if (recipe.foodid is "" or "0") return new() { foodId2 = recipe.snackId, foodCount2 = count, cookingRuleId = recipe.id };
            // Vegetables only add taste: the fish decide how much food there is.
            var fishes = new[] { first, second }.Select(_GetMaterialData).Where(material => material.type == CookingFish).ToList();
            int weight = fishes.Count == 0 ? 1 : (int)Math.Ceiling(fishes.Average(fish => fish.weight));
            return new() { foodId1 = recipe.foodid, foodCount1 = count * weight, cookingRuleId = recipe.id };
        }

        public static CookingMaterialData _GetMaterialData(string material) => ThisFunction.SplitComma(material) switch
        {
            ["0", var id] when Util.GetListDataById(id, ResourceManager.Instance.VegetableEditData?.datas) is { } row =>
                new() { type = CookingVegetable, code = id, level = row.quality, weight = 1 },
            ["1", var id] when Util.GetListDataById(id, ResourceManager.Instance.FishEditData?.datas) is { } row =>
                new() { type = CookingFish, code = id, level = row.fishLevel, weight = row.weight },
            _ => new(),
        };
    }
}
