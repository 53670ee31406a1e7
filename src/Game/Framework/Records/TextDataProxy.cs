using System.Diagnostics.CodeAnalysis;

namespace QVFW;

/// <summary>A text that comes with the game and that the subclass takes apart.</summary>
public class TextDataProxy<T> : BaseProxy where T : class
{
    [AllowNull]
    public T data
    {
        get => (Data as T)!;
        set => Data = value;
    }
}
