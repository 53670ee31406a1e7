using Engine;

namespace LocalServer;

/// <summary>
/// The answers of all features. A feature whose files can't be read, as another program holds them, stops no other: it is missing, and is
/// tried again when somebody asks for something that nobody else answers. Its records are never written meanwhile.
/// </summary>
internal sealed class Features(Back back)
{
    private readonly AnswerBook answers = new();
    private readonly List<Type> missing =
        [.. typeof(Feature).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract)];

    /// <summary>Finds an answer; null where no feature has it.</summary>
    /// <exception cref="IOException">A missing feature may have it.</exception>
    public T? Find<T>(Func<AnswerBook, T?> find) where T : class
    {
        if (find(answers) is { } known)
            return known;

        missing.RemoveAll(TryAdd);
        return find(answers) ?? (missing.Count == 0 ? null
            : throw new IOException($"{string.Join(", ", missing.Select(type => type.Name))} can't answer yet"));
    }

    private bool TryAdd(Type feature)
    {
        int senders = back.Senders.Count;
        try
        {
            answers.Add(Feature.Make(feature, back));
            return true;
        }
        catch (Exception fault)
        {
            Log.Error($"The local server goes on without {feature.Name}", fault);
            back.Senders.RemoveRange(senders, back.Senders.Count - senders);
            return false;
        }
    }
}
