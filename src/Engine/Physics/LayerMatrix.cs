/*
 * Keeps a bit mask for each layer, in which bit b of mask a tells whether the two touch; a real
 * change flips both mirrored bits before listeners hear of it.
 */
namespace Engine;

/// <summary>Says which of the 32 layers touch one another. At first all do.</summary>
public sealed class LayerMatrix
{
    public const int Count = 32;

    private readonly uint[] masks = new uint[Count];

    public LayerMatrix() => Array.Fill(masks, uint.MaxValue);

    internal event Action? Changed;

    public bool Touch(int a, int b) => (masks[a] & (1u << b)) != 0;

    public void SetTouch(int a, int b, bool touch)
    {
        if (Touch(a, b) == touch)
            return;

        masks[a] ^= 1u << b;
        // For a layer with itself, a second flip would undo the first.
        if (a != b)
            masks[b] ^= 1u << a;

        Changed?.Invoke();
    }

    internal uint MaskOf(int layer) => masks[layer];
}
