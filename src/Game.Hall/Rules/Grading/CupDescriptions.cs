using GameScene;
using static CustomerManager;

/// <summary>All cups of an order, or all cups that were served.</summary>
public sealed record CupsDescription(int Count, List<CupDescription> Cups);

/// <summary>Describes ordered and served cups in the same form, so that they can be compared.</summary>
public static class CupDescriptions
{
    /// <summary>What cups are made of.</summary>
    internal const int China = 1, Glass = 2, Paper = 3;

    extension(CustomerManager manager)
    {
        public CupsDescription OrderToCorrcetZodizi(OrderOfZodizi order) =>
            new(order.zodiziCupNum, order.zodiziCup.ConvertAll(CupDescription.Of));

        /// <param name="playerFoodInfo">The cups, sorted as the order has them.</param>
        public CupsDescription Arrange(ReceiveFoodInfo playerFoodInfo, OrderOfZodizi order) =>
            new(playerFoodInfo.cupInfos.Count, playerFoodInfo.cupInfos.ConvertAll(served =>
            {
                var cup = manager.GetZodiziOfH(served.cupInfo, served.cupType, order, out float volume);
                return CupDescription.Of(cup) with { Volume = volume, Contents = served.cupInfo };
            }));

        /// <summary>Describes a served cup. Its drink's code follows from its contents, and its category is that of the order.</summary>
        /// <param name="cupSize">The kind of cup, a <see cref="CookingToolEnum"/>.</param>
        public ZodiziCup GetZodiziOfH(string? cupInfo, int cupSize, OrderOfZodizi order, out float cupVolume)
        {
            var cup = new ZodiziCup();
            (cup.cupSize, cup.cupMaterialNum) = KindOf((CookingToolEnum)cupSize);
            cupVolume = 0;

            char[] code = [order.zodiziCup1.zodiziName is { Length: > 0 } ordered ? ordered[0] : '0', .. "000000"];
            foreach (var (tool, amount) in CupContents.Read(cupInfo))
            {
                switch (tool)
                {
                    case CookingToolEnum.WhiteSugar:
                        cup.sugarNum += amount;
                        code[1] = '1';
                        break;
                    case CookingToolEnum.IceCube:
                        cup.iceNum += amount;
                        code[2] = '1';
                        break;
                    case CookingToolEnum.Tea:
                        cup.teaNum += amount;
                        code[3] = '1';
                        break;
                    case CookingToolEnum.Chocolate:
                        cup.chocolateNum += amount;
                        code[4] = '1';
                        break;
                    case CookingToolEnum.Icecream:
                        cup.iceCreamNum += amount;
                        code[5] = '1';
                        break;
                    case CookingToolEnum.Caramel:
                        cup.caramelNum += amount;
                        code[6] = '1';
                        break;
                    case CookingToolEnum.Straw:
                        cup.strawNum += (int)amount;
                        break;
                    case CookingToolEnum.PlasticSpoon:
                        cup.spoonNum += (int)amount;
                        break;
                    case CookingToolEnum.SteelSpoon:
                        cup.stickNum += (int)amount;
                        break;
                    case CookingToolEnum.Zodizi:
                        cupVolume += amount;
                        break;
                }
            }

            cup.zodiziName = new string(code);
            return cup;
        }
    }

    private static (CupSizeEnum Size, int Material) KindOf(CookingToolEnum cup) => cup switch
    {
        CookingToolEnum.Cup1 => (CupSizeEnum.Small, China),
        CookingToolEnum.Cup2 => (CupSizeEnum.Large, China),
        CookingToolEnum.GlassCup1 => (CupSizeEnum.Medium, Glass),
        CookingToolEnum.GlassCup2 => (CupSizeEnum.Venti, Glass),
        >= CookingToolEnum.PaperCup1 and <= CookingToolEnum.PaperCup4 => (CupSizeEnum.Small + (cup - CookingToolEnum.PaperCup1), Paper),
        _ => (CupSizeEnum.None, 0),
    };
}
