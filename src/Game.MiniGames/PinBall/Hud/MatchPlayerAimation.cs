using System.Collections;
using System.Numerics;
using Engine;

namespace PinBallScene;

/// <summary>The rival's name: question marks during the search, then a name that pops out.</summary>
public sealed class MatchPlayerAimation : Component
{
    /// <summary>How large the found name springs up. With more it would reach over the ball beside it.</summary>
    private const float Pop = 1.2f;

    private int index;

    public string[] aiName { get; set; } = ["?", "??", "???"];

    public void Play()
    {
        StopRoutines();
        Run(AnimationName());
    }

    public void Stop()
    {
        StopRoutines();
        var lastaiName = GameMgr.Instance.dictAiName;
        Show(lastaiName.Count > 0 ? lastaiName[World.Random.Next(lastaiName.Count)] : "神秘店长");
        Object.ScaleTo(new Vector3(Pop, Pop, 1), 0.3f).Ease(Ease.OutElastic);
        After(0.5f, () => Object.ScaleTo(1, 0.3f).Ease(Ease.OutExpo));
    }

    private IEnumerator AnimationName()
    {
        while (true)
        {
            Show(aiName[index]);
            index = (index + 1) % aiName.Length;
            yield return Wait.Seconds(0.3f);
        }
    }

    private void Show(string name) => Get<Text>()!.Text = "对手：" + name;
}
