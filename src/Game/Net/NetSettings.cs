using Engine;
using QVFW;

namespace KVX;

/// <summary>What the game and its server have agreed on: addresses, and the words that go into signatures.</summary>
public sealed class NetSettings
{
    private const string Path = "Config/Net";

    private static readonly PerWorld<NetSettings> Known = new(() => TableReader.Read<NetSettings>(Path) ?? new NetSettings());

    public static NetSettings Current
    {
        get => Known.Value;
        set => Known.Value = value;
    }

    /// <summary>The built-in list of hosts: "V0" is its version, "R0" to "R9" are addresses.</summary>
    public Dictionary<string, string> Hosts = [];

    /// <summary>Serves where the list has no usable address.</summary>
    public string FallbackHost = "";

    public string RobotPictures = "";
    public float TimeoutSeconds = 30;

    /// <summary>Two words each, before and between or around what is signed.</summary>
    public string[] RequestWords = ["", ""];
    public string[] ReplyWords = ["", ""];
    public string[] LoginWords = ["", ""];
    public string[] TimeWords = ["", ""];
    public string[] RecordWords = ["", ""];

    public string CardNumberSuffix = "";

    internal TimeSpan Timeout => TimeSpan.FromSeconds(TimeoutSeconds);

    /// <summary>Signs the two fields of a request, in the order in which they are sent.</summary>
    public string SignRequest(string data, string time) => Common.Md5Sum($"{RequestWords[0]}+{RequestWords[1]}+{data}+{time}");

    public string SignReply(string data, string time) => Common.Md5Sum($"{ReplyWords[0]}+{ReplyWords[1]}+{data}+{time}");
}
