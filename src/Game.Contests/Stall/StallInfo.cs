using Engine;
using Gloabal;

namespace StallMatchScene;

/// <summary>A floor of the tower.</summary>
public class StallInfo
{
    public int level; // 0 where the tower has no floor
    public string name = "";
    public long income; // an hour

    /// <summary>The three things that the floor's guests ask for: of each its kind, and the id of the label that counts.</summary>
    public RequireType matchLabel1RequireType;
    public int matchLabel1;
    public RequireType matchLabel2RequireType;
    public int matchLabel2;
    public RequireType matchLabel3RequireType;
    public int matchLabel3;

    public int power; // that a duel costs
    public List<StallPlayerInfo> stallPlayerInfoList = [];

    public RequireType RequireTypeOf(int slot) =>
        slot switch { 0 => matchLabel1RequireType, 1 => matchLabel2RequireType, _ => matchLabel3RequireType };

    public int LabelOf(int slot) => slot switch { 0 => matchLabel1, 1 => matchLabel2, _ => matchLabel3 };
}

/// <summary>A stall and who holds it.</summary>
public class StallPlayerInfo
{
    public int level;
    public int index; // 0 to 2 on the lower floor in play, 3 to 5 on the upper
    public string playerId = "";
    public string playerName = "";
    public string timeString = "";
    public int time; // seconds that the stall has been held
    public Picture? headImage;
    public float headImageScale;
    public float headImageOffsetY;
    public bool isSelf;
    public int score;
    public long income; // earned since the stall was taken
}
