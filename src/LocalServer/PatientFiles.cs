using System.Text;
using Engine;

namespace LocalServer;

/// <summary>
/// The server's files. What the disk won't take stays in memory, is answered from there, and is tried again with each request. So a
/// full disk doesn't keep the player out of the game. Callable from any thread: the clock notes the time beside the requests.
/// </summary>
internal sealed class PatientFiles(PlayerFiles files, string folder)
{
    private readonly Lock gate = new();
    private readonly Dictionary<string, byte[]> waiting = [];

    public byte[]? Read(string name)
    {
        lock (gate)
        {
            return waiting.GetValueOrDefault(name) ?? files.Read(folder + name);
        }
    }

    public string? ReadText(string name)
    {
        lock (gate)
        {
            return waiting.TryGetValue(name, out byte[]? text) ? Encoding.UTF8.GetString(text) : files.ReadText(folder + name);
        }
    }

    /// <summary>Lasting writes wait for the disk, so that no power cut can take them.</summary>
    public void Write(string name, byte[] data, bool isLasting)
    {
        lock (gate)
        {
            waiting[name] = data;
            if (TryWrite(name, isLasting))
                waiting.Remove(name);
        }
    }

    /// <summary>Tries again to write what the disk hasn't taken.</summary>
    public void WriteWaiting()
    {
        lock (gate)
        {
            foreach (string name in waiting.Keys.ToList())
            {
                if (!TryWrite(name, isLasting: true))
                    return;

                waiting.Remove(name);
            }
        }
    }

    /// <returns>False when another program holds the file, which stays.</returns>
    public bool Delete(string name)
    {
        lock (gate)
        {
            waiting.Remove(name);
            try
            {
                files.Delete(folder + name);
                return true;
            }
            catch (IOException failure)
            {
                Log.Warn($"The local server's {name} stays: {failure.Message}");
                return false;
            }
        }
    }

    /// <summary>All files of a folder whose names begin so.</summary>
    public List<string> List(string place, string beginning)
    {
        lock (gate)
        {
            string start = $"{place}/{beginning}";
            var stored = files.List(folder + place).Select(path => path[folder.Length..]);
            return [.. stored.Union(waiting.Keys).Where(name => name.StartsWith(start, StringComparison.Ordinal))];
        }
    }

    private bool TryWrite(string name, bool isLasting)
    {
        try
        {
            if (isLasting)
                files.Write(folder + name, waiting[name]);
            else
                files.WriteSoon(folder + name, waiting[name]);

            return true;
        }
        catch (PlayerFilesException failure)
        {
            Log.Warn($"The local server's {name} waits in memory: {failure.Message}");
            return false;
        }
    }
}
