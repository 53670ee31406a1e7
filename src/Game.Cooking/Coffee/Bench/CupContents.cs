namespace CookingScene.Coffee;

public enum Liquid
{
    None = 0,
    Espresso = 1,
    Water = 2,
    Milk = 3,
}

/// <summary>What is in the cup, and what else it takes.</summary>
public sealed class CupContents
{
    private const int LaterLiquid = 10;
    private const int CreamCode = 100;
    private const int ToppingCode = 1000;

    /// <summary>The first liquid in the ones, all later ones in the tens, cream in the hundreds and its topping in the thousands.</summary>
    public int CupAddId { get; private set; }

    /// <summary>Whether the chocolate was used.</summary>
    public bool add204 { get; private set; }

    /// <summary>Whether the caramel was used.</summary>
    public bool add205 { get; private set; }

    /// <summary>Whether espresso came on top of espresso or into a full cup. Then the cup takes no more water, milk or art.</summary>
    public bool HasExtraEspresso { get; private set; }

    public bool HasIce { get; private set; }

    /// <summary>Whether there is nothing to drink in it yet. It may hold ice or a sauce.</summary>
    public bool IsEmpty => CupAddId == 0;

    public bool IsFull => CupAddId >= LaterLiquid;

    public bool HasCream => CupAddId > CreamCode;

    /// <summary>The liquid, while there is just one.</summary>
    public Liquid Only => IsFull ? Liquid.None : (Liquid)CupAddId;

    /// <summary>Espresso and milk, in either order.</summary>
    public bool IsLatte => CupAddId is (int)Liquid.Espresso + (LaterLiquid * (int)Liquid.Milk)
        or (int)Liquid.Milk + (LaterLiquid * (int)Liquid.Espresso);

    public bool Takes(BenchTool tool) => tool switch
    {
        BenchTool.IceScoop => !HasCream,
        BenchTool.Kettle => !IsFull && Only != Liquid.Water,
        BenchTool.MilkJug => !IsFull && Only != Liquid.Milk,
        BenchTool.Chocolate => HasCream ? CupAddId < ToppingCode : !add204,
        BenchTool.Caramel => !HasCream && !add205,
        BenchTool.Cream or BenchTool.Straw => IsFull && !HasCream,
        BenchTool.Spoon => HasCream,
        _ => false,
    };

    /// <summary>The tens never run over, or a tenth espresso would count as cream.</summary>
    public void Pour(Liquid liquid)
    {
        HasExtraEspresso |= liquid == Liquid.Espresso && (IsFull || Only == Liquid.Espresso);
        if (IsEmpty)
            CupAddId = (int)liquid;
        else if ((CupAddId / LaterLiquid % 10) + (int)liquid < 10)
            CupAddId += LaterLiquid * (int)liquid;
    }

    public void AddChocolate()
    {
        add204 = true;
        if (HasCream)
            CupAddId += ToppingCode;
    }

    public void AddIce() => HasIce = true;

    public void AddCaramel() => add205 = true;

    public void AddCream() => CupAddId += CreamCode;
}
