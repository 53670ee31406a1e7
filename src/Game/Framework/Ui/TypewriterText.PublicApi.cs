namespace QVFW;

public abstract partial class TypewriterText<T>
{
    /// <summary>How long it takes to type a text.</summary>
    [PublicAPI]
    public static float GetTextAniamteTime(string? text) => (text?.Length ?? 0) * LetterTime;
}
