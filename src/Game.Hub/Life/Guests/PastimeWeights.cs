using static CustomerState;

namespace Davo3VScene;

/// <summary>How likely guests are to choose each pastime of the open shop before they leave.</summary>
public sealed class PastimeWeights
{
    private const int Tempting = 10;

    private readonly OrderedDictionary<CustomerState, int> weights = [];

    public IEnumerable<CustomerState> Kinds => weights.Keys;

    /// <summary>Whether somebody plays the piano. Other guests like to listen then.</summary>
    public bool IsPianoHeard
    {
        get => this[LookPiano] > 0;
        set => this[LookPiano] = value ? Tempting : 0;
    }

    /// <summary>The weight of a pastime. A negative one is switched off for the time being.</summary>
    public int this[CustomerState kind]
    {
        get => weights.GetValueOrDefault(kind);
        set => weights[kind] = value;
    }

    /// <summary>Sets the kinds that the shop has, each with the weight 0.</summary>
    public void SetCustActionProData(IEnumerable<CustomerState> kinds)
    {
        weights.Clear();
        foreach (var kind in kinds)
            weights[kind] = 0;
    }

    public void Offer(CustomerState kind) => this[kind] = Tempting;

    /// <summary>Switches a kind off or on again without forgetting its weight.</summary>
    public void Allow(CustomerState kind, bool isAllowed)
    {
        if (this[kind] != 0)
            this[kind] = Math.Abs(this[kind]) * (isAllowed ? 1 : -1);
    }

    /// <summary>Draws a kind by its weight; <see cref="None"/> when all are 0.</summary>
    public CustomerState GetRandomCustomerEvent(Random random)
    {
        var tempting = weights.Where(kind => kind.Value > 0).ToList();
        int drawn = random.Next(tempting.Sum(kind => kind.Value));
        foreach (var (kind, weight) in tempting)
        {
            if (drawn < weight)
                return kind;

            drawn -= weight;
        }

        return None;
    }
}
