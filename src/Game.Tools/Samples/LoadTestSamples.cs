using Engine;
using QVFW;
using ServerTestScene;

namespace Gallery;

/// <summary>Settings for the load test, which ask the local server alone.</summary>
public static class LoadTestSamples
{
    public static void AskForTime() => Ask(threadNum: 20, times: 50);

    public static void Ask(int threadNum, int times) => ZRK_Files.Write("data/ServerTest.json", ObjectJson.Write(new ServerTestData
    {
        threadNum = threadNum,
        times = times,
        url = HttpManager.URL_ZODIZI_SERVER + "index/Doevent/getTimestamp.html",
        param = "{}",
    }));
}
