using Davo3VScene;

namespace KVX.Rule;

/// <summary>Cats that are fed play in the yard, and leave the dried fish that they catch there beside their toys.</summary>
public static class FedCats
{
    /// <summary>
    /// For a unit of food. A unit from the larger bags costs a little less, so feeding pays, and a larger basin pays more.
    /// </summary>
    public const int DriedFish = 4;

    /// <summary>Whether fish lie beside the toys. The first few the cats keep for themselves.</summary>
    public static bool HaveLeftFish => Income.data!.FishIncome > Calculate.GetHungupFishIncome() / 2;

    private static IncomeDataProxy Income => ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>();

    /// <summary>Puts the catch of some eaten food into the box of fish. Without a toy to catch them with, there is none.</summary>
    public static void Catch(int eatenUnits)
    {
        if (eatenUnits < 1 || !CalculateIncome.UseTOY())
            return;

        Income.data!.FishIncome += (long)eatenUnits * DriedFish;
        Income.Save();
    }
}
