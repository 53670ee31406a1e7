using QVFW;

namespace ServerTestScene;

/// <summary>What is asked of the server, and how often. The developer writes this file.</summary>
[Serializable]
public class ServerTestData
{
    /// <summary>How many ask at the same time.</summary>
    public int threadNum;

    /// <summary>How often each of them asks, one request after the other.</summary>
    public int times;

    public string url = "";

    /// <summary>The text that is signed and sent.</summary>
    public string param = "";
}

public sealed class ServerTestProxy() : FileDataProxy<ServerTestData>("data/ServerTest.json");
