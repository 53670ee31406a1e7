namespace LocalServer;

/// <summary>What neighbours have said in the chats lately. Nobody begins with the same words again before two weeks have passed.</summary>
internal sealed class TalkDiary(Back back)
{
    /// <summary>Two weeks, in seconds.</summary>
    public const long Pause = 14 * Feature.Day;

    private const string Name = "talks";

    /// <summary>When each sentence was said last, in Unix seconds.</summary>
    private readonly Dictionary<string, long> said = back.Load<Dictionary<string, long>>(Name);

    public bool IsNew(string words, long time) => !said.TryGetValue(words, out long last) || time >= last + Pause;

    public long LastTimeOf(string words) => said.GetValueOrDefault(words);

    /// <summary>Remembers a sentence. <see cref="Save"/> writes it down once all of a talk have been chosen.</summary>
    public void Note(string words, long time)
    {
        foreach (string old in said.Keys.Where(known => IsNew(known, time)).ToList())
            said.Remove(old);

        said[words] = time;
    }

    public void Save() => back.Save(Name, said);
}
