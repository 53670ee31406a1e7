using ClientDefine.Editor;
using QVFW;
using static CustomerManager;

/// <summary>The customers' special wishes: "0#300000000,000000001" means more sugar in all cups, and to take away.</summary>
public static class OrderWishes
{
    private const string Packaging = "000000001";

    /// <summary>What a wish asks for, in the place of an ingredient or tool.</summary>
    internal const int Less = 1, More = 3, None = 6, Plenty = 8;

    /// <summary>The places in a wish that have rules of their own.</summary>
    internal const int SugarPlace = 0, IcePlace = 1, SpoonPlace = 6, StrawPlace = 7, PackagingPlace = 8;

    /// <summary>The types of wishes: those that anybody may have, and those of takeouts.</summary>
    private const int OfAll = 1, OfTakeouts = 2;

    private static Random Random => Engine.World.Current.Random;

    extension(CustomerManager manager)
    {
        /// <summary>Draws what a customer wishes. At least half of them wish nothing, or only to take the cups away.</summary>
        public string MakeCustomerDemands(
            string zodiziCategory, List<CupSizeEnum> cupSizes, OrderOfZodizi order,
            RoleEditorProperty customer, int shopLevel, GameTypeEnum levelCategory)
        {
            bool isTakeout = levelCategory == GameTypeEnum.CookingLevel;
            string drink = zodiziCategory.Split(',')[0];
            string formula = OrderCodes.RowOf(drink)?.formula ?? "";
            manager.demandPro = 50;

            List<string> wishes = [];
            if (manager.isHasDemandOfTaste())
            {
                var possible = manager.demandCategory
                    .FindAll(wish => wish.type == OfAll
                        ? wish.unlockLevel <= shopLevel && Suits(wish.id, drink, formula)
                        : wish.type == OfTakeouts && isTakeout);
                for (int taste = 0; taste < PackagingPlace; taste++)
                {
                    int liking = OrderCodes.Digit(customer.likeTaste, taste);
                    if (liking == 0 && !isTakeout)
                        continue;

                    wishes.AddRange(
                        possible.Select(wish => wish.id).Where(wish => IsWished(wish, taste, liking, drink, order.zodiziCup1, isTakeout)));
                }
            }

            List<string> chosen = wishes.Count > 0 ? [OrderCodes.Any(wishes)] : [];
            int packaging = OrderCodes.Digit(customer.likeTaste, PackagingPlace);
            bool wantsPackaging = packaging == More || (packaging == 0 && Random.Next(100) < manager.packPro);
            if (isTakeout || (chosen.Count == 0 && wantsPackaging))
                chosen.Add(Packaging);

            return "0#" + string.Join(',', chosen);
        }

        public bool isHasDemandOfTaste() => Random.Next(100) < manager.demandPro;

        /// <summary>Changes an order's cups as its customer wishes.</summary>
        public void AddDemandInOrder(OrderOfZodizi order)
        {
            string[] parts = order.DemandString.Split('#');
            int type = Cell.Number(parts[0]);
            for (int i = 0; i < order.zodiziCup.Count; i++)
            {
                var cup = order.zodiziCup[i];
                bool isMeant = type switch { 0 => true, 1 => i == 0, 2 => i > 0, _ => (int)cup.cupSize == type - 2 };
                if (isMeant)
                    Array.ForEach(ThisFunction.SplitComma(parts[1]), wish => manager.AddDemandInZodiziCup(cup, wish));
            }
        }
    }

    // A wish doesn't suit when it changes an ingredient that the drink doesn't have, or asks for more where there is plenty.
    private static bool Suits(string wish, string drink, string formula)
    {
        for (int k = 0; k < SpoonPlace; k++)
        {
            int change = OrderCodes.Digit(wish, k);
            int amount = OrderCodes.Digit(formula, k + 1);
            if (change != 0 && OrderCodes.Digit(drink, k + 1) == 0)
                return false;
            if ((change == More && amount > 5) || (change == Less && amount < 5))
                return false;
        }

        return true;
    }

    private static bool IsWished(string wish, int taste, int liking, string drink, ZodiziCup cup, bool isTakeout)
    {
        int change = OrderCodes.Digit(wish, taste);
        bool hasSugar = OrderCodes.Digit(drink, 1) != 0;
        return taste switch
        {
            SugarPlace => change switch
            {
                Less => hasSugar && (isTakeout || liking is 1 or 2 or 3),
                More => hasSugar && (isTakeout || liking is 4 or 5),
                Plenty => isTakeout && !hasSugar,
                None => isTakeout && hasSugar,
                _ => false,
            },
            IcePlace when change == None => isTakeout && cup.iceNum > 0,
            SpoonPlace => isTakeout && change == More && cup.spoonNum > 0,
            StrawPlace => isTakeout && change == More && cup.strawNum > 0,
            _ => change > 0 && (isTakeout || change == liking),
        };
    }
}
