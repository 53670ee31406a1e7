using System.Text;
using ClientDefine.Editor;
using Engine;
using KVX;

namespace LocalServer;

/// <summary>The back office, which all features share: the clock, the tables, what is written down, and who is who.</summary>
internal sealed class Back
{
    private const string Folder = "LocalServer/";

    /// <summary>Where a damaged record is kept, as an empty one takes its place.</summary>
    public const string Damaged = "damaged/";

    private readonly ContentIndex content;
    private readonly PatientFiles files;
    private readonly TownClock clock;
    private readonly IHostClock machine;

    public Back(NetSettings settings, ContentIndex content, PlayerFiles files, IHostClock clock)
    {
        Settings = settings;
        this.content = content;
        this.files = new PatientFiles(files, Folder);
        machine = clock;
        this.clock = new TownClock(clock, this, files);
        Players = new Players(this);
        Town = new Town(this);
        Circles = new Circles(this);
        Guilds = new Guilds(this);
    }

    public NetSettings Settings { get; }

    public Players Players { get; }

    public Town Town { get; }

    public Circles Circles { get; }

    public Guilds Guilds { get; }

    /// <summary>Features that write to players add their letters here.</summary>
    public List<Func<Player, IEnumerable<Mail>>> Senders { get; } = [];

    public PictureLibrary Pictures => content.Pictures;

    /// <summary>The date and time of day by which the player's days go.</summary>
    public DateTimeOffset Date => clock.Now;

    /// <summary>The number of the player's day.</summary>
    public long Today => (long)(Date.Date - DateTime.UnixEpoch).TotalDays;

    public long Now => clock.Now.ToUnixTimeSeconds();

    /// <summary>The date and time of day of a moment.</summary>
    public DateTimeOffset DateOf(long time) => machine.Zone.At(time);

    /// <summary>When a day begins. Days on which the clocks are changed last 23 or 25 hours.</summary>
    public long Midnight(DateTime day) => machine.Zone.When(day).ToUnixTimeSeconds();

    /// <inheritdoc cref="Midnight(DateTime)"/>
    /// <param name="day">The number of a day, like <see cref="Today"/>.</param>
    public long Midnight(long day) => Midnight(DateTime.UnixEpoch.AddDays(day));

    public List<T> ReadTable<T>(string path) => content.ReadJson<EditorData<T>>(path)?.datas ?? [];

    public string ReadText(string path) => content.ReadText(path) ?? "";

    /// <summary>What was written down under a name; a new record where there is none.</summary>
    public T Load<T>(string name) where T : new()
    {
        try
        {
            var record = files.ReadText(name + ".json") is { } text ? ObjectJson.Read<T>(text) ?? new T() : new T();
            if (QVFW.RecordCheck.Mend(record) is { } member)
                Log.Error($"The local server's {name} had an unusable {member}");

            return record;
        }
        catch (JsonTextException damage)
        {
            Log.Error($"The local server's {name} are damaged and begin anew", damage);
            WriteFile($"{Damaged}{name}.json", ReadFile(name + ".json")!);
            return new T();
        }
    }

    /// <summary>The files of a folder whose names begin so, for <see cref="DeleteFile"/>.</summary>
    public List<string> ListFiles(string place, string beginning) => files.List(place, beginning);

    /// <summary>A file that isn't a record, such as a picture.</summary>
    public byte[]? ReadFile(string name) => files.Read(name);

    /// <inheritdoc cref="PatientFiles.Delete"/>
    public bool DeleteFile(string name) => files.Delete(name);

    public void WriteFile(string name, byte[] data) => files.Write(name, data, isLasting: false);

    public void Save(string name, object record) =>
        files.Write(name + ".json", Encoding.UTF8.GetBytes(ObjectJson.Write(record)), isLasting: true);

    /// <summary>To be called at the end of the game, as nobody may have asked for the time lately.</summary>
    public void NoteTime() => clock.Note();

    /// <summary>Makes up for what a full disk didn't take.</summary>
    public void WriteWaiting() => files.WriteWaiting();
}
