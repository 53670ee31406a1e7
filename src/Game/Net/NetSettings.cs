using Engine;

namespace KVX;

/// <summary>What the game and its server have agreed on: addresses, and the words that go into signatures.</summary>
public sealed class NetSettings
{
    private const string Path = "Config/Net";

    private static readonly PerWorld<NetSettings> known = new(() => From(World.Current.Content));

    public static NetSettings Current
    {
        get => known.Value;
        set => known.Value = value;
    }

    /// <summary>The built-in list of hosts: "V0" is its version, "R0" to "R9" are addresses.</summary>
    public Dictionary<string, string> Hosts = [];

    /// <summary>Serves where the list has no usable address.</summary>
    public string FallbackHost = "";

    public string RobotPictures = "";

    /// <summary>Where the second link leads; nowhere as long as it is empty.</summary>
    public string LinkAddress = "";

    public float TimeoutSeconds = 30;

    /// <summary>Two words each, before and between or around what is signed.</summary>
    public string[] RequestWords = ["", ""];
    public string[] ReplyWords = ["", ""];
    public string[] LoginWords = ["", ""];
    public string[] TimeWords = ["", ""];
    public string[] RecordWords = ["", ""];

    /// <summary>Mark an uploaded save as a copy for the support: its sign, and what stands for the nonce.</summary>
    public string[] PaymentWords = ["", ""];
    public string[] SupportWords = ["", ""];

    /// <summary>One word each.</summary>
    public string OrderWord = "";
    public string CardNumberSuffix = "";

    internal TimeSpan Timeout => TimeSpan.FromSeconds(TimeoutSeconds);

    public static NetSettings From(ContentIndex content) => content.ReadJson<NetSettings>(Path);

    /// <summary>Signs the two fields of a request, in the order in which they are sent.</summary>
    public string SignRequest(string data, string time) => Common.Md5Sum($"{RequestWords[0]}+{RequestWords[1]}+{data}+{time}");

    public string SignReply(string data, string time) => Common.Md5Sum($"{ReplyWords[0]}+{ReplyWords[1]}+{data}+{time}");

    /// <summary>The server's proof that an order is paid.</summary>
    public string SignOrder(string orderId, string nonce) => Common.Md5Sum($"{orderId}+{OrderWord}+{nonce}");

    /// <summary>The server's proof that it prepared an order for a wallet. It must not pass for one that the order is paid.</summary>
    public string SignPreparedOrder(string orderId, string nonce) => Common.Md5Sum($"{OrderWord}+{orderId}+{nonce}");

    /// <summary>Goes with an identity card that is to be checked.</summary>
    public string SignCard(string cardNumber) => Common.Md5Sum(cardNumber + CardNumberSuffix);
}
