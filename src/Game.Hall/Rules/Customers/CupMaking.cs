using KVX;
using QVFW;
using static CustomerManager;

/// <summary>Makes the cups of an order: the drink's formula, changed by the customer's wishes.</summary>
public static class CupMaking
{
    /// <summary>The number of a tool for which the customer asks. One that the drink needs anyway has 1.</summary>
    internal const int Asked = 2;

    extension(CustomerManager manager)
    {
        /// <summary>Fills a cup as a formula says.</summary>
        /// <param name="cofClasss">
        /// The formula: "1200000" is a drink of category 1 with two portions of sugar, see <see cref="OrderCodes"/>.
        /// </param>
        /// <param name="cofName">The drink's code.</param>
        public ZodiziCup MakeZodiziWithFormula(string cofClasss, string cofName)
        {
            var cup = new ZodiziCup
            {
                zodiziName = cofName,
                sugarNum = OrderCodes.Digit(cofClasss, 1),
                iceNum = OrderCodes.Digit(cofClasss, 2),
                teaNum = OrderCodes.Digit(cofClasss, 3),
                chocolateNum = OrderCodes.Digit(cofClasss, 4),
                iceCreamNum = OrderCodes.Digit(cofClasss, 5),
                caramelNum = OrderCodes.Digit(cofClasss, 6),
            };
            manager.MakeSolutionInZodizi(ref cup, OrderCodes.Digit(cofClasss, 0));
            return cup;
        }

        /// <summary>Pours coffee, water and milk.</summary>
        /// <param name="grade">The category of the drink, which says how much of each.</param>
        public void MakeSolutionInZodizi(ref ZodiziCup zodiziCup, int grade)
        {
            string parts = manager.ZodiziToZodiziIndex2(grade);
            zodiziCup.zodiziNum = OrderCodes.Digit(parts, 0);
            zodiziCup.waterNum = OrderCodes.Digit(parts, 1);
            zodiziCup.milkNum = OrderCodes.Digit(parts, 2);
        }

        /// <summary>Applies one wish to a cup. The wish has a digit for each ingredient, then for spoon, straw and packaging.</summary>
        public void AddDemandInZodiziCup(ZodiziCup zodiziCup, string DemandNum)
        {
            if (DemandNum.Length == 0)
                return;

            zodiziCup.sugarNum = Wished(zodiziCup.sugarNum, 0);
            zodiziCup.iceNum = Wished(zodiziCup.iceNum, 1);
            zodiziCup.teaNum = Wished(zodiziCup.teaNum, 2);
            zodiziCup.chocolateNum = Wished(zodiziCup.chocolateNum, 3);
            zodiziCup.iceCreamNum = Wished(zodiziCup.iceCreamNum, 4);
            zodiziCup.caramelNum = Wished(zodiziCup.caramelNum, 5);
            if (OrderCodes.Digit(DemandNum, OrderWishes.SpoonPlace) != 0)
                zodiziCup.spoonNum = Asked;
            if (OrderCodes.Digit(DemandNum, OrderWishes.StrawPlace) != 0)
                zodiziCup.strawNum = Asked;

            if (OrderCodes.Digit(DemandNum, OrderWishes.PackagingPlace) != 0)
            {
                zodiziCup.packaged = true;
                zodiziCup.cupMaterialNum = CupDescriptions.Paper;
            }
            else
            {
                var demands = ResourceManager.Instance.DemandCategoryEditData!.datas;
                zodiziCup.zodiziDemand = Util.GetListDataById(DemandNum, demands)?.name ?? "";
            }

            float Wished(float amount, int place) => manager.GetZodiziOfTAfterD(amount, OrderCodes.Digit(DemandNum, place));
        }

        /// <summary>An amount as a wish changes it: halved, raised by half, none, or plenty.</summary>
        public float GetZodiziOfTAfterD(float extraNum, float demandNum) => demandNum switch
        {
            OrderWishes.Less => extraNum * 0.5f,
            OrderWishes.More => extraNum * 1.5f,
            OrderWishes.None => 0,
            OrderWishes.Plenty => 5,
            _ => extraNum,
        };

        /// <summary>The cup that a wish is for: 0 for all, 1 for the only or the first one, 2 for one among others.</summary>
        /// <param name="demandOrOfCupSize">Its size, or 0 for all.</param>
        public int GetCupPointTo(string cupComNum, string cupOrientation, out int demandOrOfCupSize)
        {
            var sizes = manager.GetCupSizeOCupComNum(Cell.Number(cupComNum));
            int type = Cell.Number(cupOrientation);
            demandOrOfCupSize = type switch
            {
                < 1 => 0,
                1 => (int)sizes[0],
                2 => (int)sizes[^1],
                _ => type - 2,
            };
            if (type <= 2)
                return Math.Max(type, 0);

            // The wish is for the cups of a size. Among larger ones, the size has to be said.
            int size = demandOrOfCupSize;
            return sizes.Exists(cup => (int)cup > size) ? 2 : 1;
        }
    }
}
