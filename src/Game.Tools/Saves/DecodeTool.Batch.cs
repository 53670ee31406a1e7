using Engine;
using KVX;
using QVFW;
using Bean = HttpEntity.GameDataBean;

// The newest saves of many players at once.
public sealed partial class DecodeTool
{
    private const string Newest = "newest";

    /// <summary>Fetches the save of each player that the list names, and leaves it decoded in a folder of theirs.</summary>
    internal void DownDecodeTT()
    {
        string folder = ToolSettings.Current.DownloadFolder;
        JsonTree? list = null;
        SharpZipExtension.Try("The list of players cannot be read: ",
            () => list = JsonText.ReadTree(File.ReadAllText(Path.Combine(folder, "plist.json")).Trim()));

        foreach (string user in list?.Names ?? [])
        {
            // The number becomes part of paths.
            if (!IsNumber(user, out _))
            {
                Log.Error($"{user} : {NoNumber}");
                continue;
            }

            Server.Request_DownGameData(
                SaveCopy.Ask(user, Newest, Nonce), reply => Keep(folder, user, reply), error => Log.Error($"{user} 失败 : {error}"));
        }
    }

    private static void Keep(string folder, string user, string? reply)
    {
        if (JsonText.Read<Bean>(reply) is not { } save || (save.data_zip ?? save.game_zip) == null)
        {
            Log.Error(user + "DB Error");
            return;
        }

        bool isKept = SharpZipExtension.Try($"{user} 失败 : ", () =>
        {
            Unpack(save.data_zip, folders[0]);
            Unpack(save.game_zip, folders[1]);
        });
        if (isKept)
            Log.Error("OK  ===> " + user);

        void Unpack(string? code, SaveFolder part)
        {
            if (string.IsNullOrEmpty(code))
                return;

            byte[] archive = EncodingExtensions.FromBase62(code);
            File.WriteAllBytes(Path.Combine(folder, $"log{user}{part.Letter}.log"), archive);
            string target = Path.Combine(folder, user, part.Name);
            var entries = FolderArchive.ReadAll(archive);
            bool isSave = part.Markers.Any(entries.ContainsKey);
            foreach (var (path, data) in entries)
            {
                string file = Path.Combine(target, path);
                if (data == null)
                {
                    Directory.CreateDirectory(file);
                    continue;
                }

                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                bool isProtected = isSave && Path.GetExtension(path) is ".json" or ".cache" or ".txt";
                File.WriteAllBytes(file, isProtected ? Decode(file, data) : data);
            }
        }
    }

    /// <summary>What isn't protected comes back as it is.</summary>
    private static byte[] Decode(string file, byte[] data)
    {
        string text = System.Text.Encoding.UTF8.GetString(data);
        byte[]? decoded = null;
        if (text.IndexOf('|') is > 0 and var bar
            && SharpZipExtension.Try($"{file}: ", () => decoded = EncodingExtensions.FromBase62(text[..bar])))
        {
            return decoded!;
        }

        Log.Error($"ERR3===>{file.Replace('\\', '/')} ===> {text}");
        return data;
    }
}
