using ClientDefine;
using static ClientDefine.Store;

namespace Modules;

/// <summary>What the shared code needs of the older hall, whose records and requests it holds but whose rules it can't name.</summary>
public interface IHall
{
    static IHall Instance { get; } = GameModule.All.OfType<IHall>().Single();

    IRobotFriends Robots { get; }

    void MakeStatistics(AchievementType type, int count);

    void AddCatFood(PlayerCat4 record, int count);

    void CheckTemporaryGoods();

    void TakeCertification(bool isFirst);

    void ShowExplainShitDialog();

    /// <summary>Whether the player has come into the hub from the hall's house, and will want to go back there.</summary>
    bool IsPlayerFromHouse { get; }

    /// <summary>Leaves the hub for the hall's house.</summary>
    void ReturnToHouse();

    /// <summary>Ends the game after all who want to know of it have been told.</summary>
    void Quit();

    /// <summary>Begins a level without its scene.</summary>
    void StartLevel(GameTypeEnum type, int number);
}
