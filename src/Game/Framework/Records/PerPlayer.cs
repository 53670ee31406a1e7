using Engine;

namespace KVX.Rule;

/// <summary>A static value that begins anew with each player, as <see cref="PerWorld{T}"/> does with each world.</summary>
public sealed class PerPlayer<T>(Func<T> first)
{
    private readonly PerWorld<(int Player, T Value)> kept = new(() => (PlayerChange.Count, first()));

    public T Value
    {
        get
        {
            if (kept.Value.Player != PlayerChange.Count)
                Value = first();

            return kept.Value.Value;
        }
        set => kept.Value = (PlayerChange.Count, value);
    }
}
