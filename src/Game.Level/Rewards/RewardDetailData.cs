using System.Numerics;
using Engine;

namespace LevelScene;

public class RewardDetailData
{
    public string name = "";
    public string descrition = "";
    public Vector2 position;
    public Picture? icon;
}
