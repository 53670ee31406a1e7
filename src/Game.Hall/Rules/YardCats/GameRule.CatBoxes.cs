using GameRuleSpace;
using KVX;
using KVX.Define;
using static ClientDefine.Store;
using static KVX.ResourceManager;

/// <summary>The boxes of the bag, the masters and the pet shop.</summary>
public static partial class GameRule
{
    public static partial class Cat
    {
        internal const int FoodInBox = 1, SnacksInBox = 2;

        /// <inheritdoc cref="GameRule_Cat.OpenBox4"/>
        public static void OpenBagBox4(int count) => GameRule_Cat.OpenBox4(count);

        public static void OpenMasterBox(int grade, int count) => GameRule_Cat.OpenMasterBox(grade, count);

        /// <summary>Draws the contents of the pet shop's box: some food and some snacks, but never of the simplest kind.</summary>
        public static void _CalculateBoxData(List<PetShopBoxData> box)
        {
            Add(FoodInBox, Instance.CatFoodEditData?.datas);
            Add(SnacksInBox, Instance.CatSnacksEditData?.datas);

            void Add(int type, IReadOnlyList<BaseProperty>? rows)
            {
                if (rows is not { Count: > 1 })
                    return;

                box.Add(
                    new() { type = type, code = rows[Function.GetRandomNum(1, rows.Count - 1)].id, count = Function.GetRandomNum(1, 2) });
            }
        }

        public static void _SaveBoxData(List<PetShopBoxData> box) =>
            box.ForEach(entry => Review.Reward.OfPetShopBox(entry.type, entry.code!, entry.count).Give());

        /// <summary>Opens the pet shop's box: draws its contents and puts them into the bag.</summary>
        internal static List<PetShopBoxData> OpenPetShopBox()
        {
            List<PetShopBoxData> box = [];
            _CalculateBoxData(box);
            _SaveBoxData(box);
            return box;
        }
    }
}
