using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>Every ball made so far, and those that roll to the gathering point. Balls are reused, never destroyed.</summary>
internal sealed class BallPool(SceneObject holder)
{
    private const float RollStep = 0.5f;

    private readonly List<ball> ballsPool = [];
    private readonly List<ball> needMoveBall = [];

    public ball this[int index] => ballsPool[index];

    public void Fill(int count, Vector3 at)
    {
        while (ballsPool.Count < count)
        {
            var made = holder.World.Templates.Make(ProConst.Prefabs + "ball", holder);
            ballsPool.Add(made.Get<ball>()!);
            made.Name = $"{ballsPool.Count}";
            made.Position = at;
        }
    }

    public void SendHome(ball landed) => needMoveBall.Add(landed);

    /// <summary>Stops the first balls where they are and sends them home.</summary>
    public void Recall(int count)
    {
        needMoveBall.Clear();
        needMoveBall.AddRange(ballsPool.Take(count));
        needMoveBall.ForEach(one => one.Reset());
    }

    /// <summary>Rolls the balls one step, and returns whether all have arrived.</summary>
    public bool Gather(Vector3 at)
    {
        for (int i = needMoveBall.Count - 1; i >= 0; i--)
        {
            if (needMoveBall[i].Object.StepTowards(at, RollStep))
                needMoveBall.RemoveAt(i);
        }

        return needMoveBall.Count == 0;
    }

    public void PutAway(Vector3 at)
    {
        needMoveBall.Clear();
        foreach (var one in ballsPool)
        {
            one.Reset();
            one.Object.ActiveSelf = false;
            one.Object.Position = at;
        }
    }
}
