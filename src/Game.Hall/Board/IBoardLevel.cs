using System.Numerics;

namespace GameScene;

/// <summary>What the board needs to know of its level. By default that is an empty board with unlimited steps.</summary>
public interface IBoardLevel
{
    GameTypeEnum Type => GameTypeEnum.NormalLevel;

    int Number => 1;

    bool IsPlaying => true;

    /// <summary>The saved board when the player continues a level, else null.</summary>
    Map? Left => null;

    /// <summary>How many moves the visitor at the board still waits for.</summary>
    int StepsLeft => int.MaxValue;

    /// <summary>The level of the drink that this visitor wants.</summary>
    int DrinkLevel => 0;

    /// <summary>
    /// What the present visitor and the later ones still want from the board, where that is known from the start of the level.
    /// </summary>
    IReadOnlyList<(int Kind, int Level)> Wanted => [];

    /// <summary>Whether something outside the board blocks taps on it: a lesson, a drink that is being made, or the level's end.</summary>
    bool KeepsTapsOut => false;

    /// <summary>
    /// How the player has fared: levels won in a row, or lost in a row as a negative number, and how many of the latest levels were lost.
    /// </summary>
    (int Streak, int Recent) Failures => default;

    /// <summary>The special materials that the drink still needs.</summary>
    IReadOnlyList<int> NeededMaterials => [];

    /// <summary>Whether the drink wants a material.</summary>
    bool IsNeeded(int type, int level) => false;

    /// <summary>Puts a material into the drink, if it is needed. Returns 1 when it is taken, 2 when that completes the drink.</summary>
    int PutIntoCup(HexCell cell) => 0;

    /// <summary>Whether all materials for the visitor's drink lie on the board, so that the player can serve it.</summary>
    bool IsOrderReady => false;

    void TakeStep(int step) { }

    /// <summary>Hears of each move, once the board has come to rest after it.</summary>
    void EndMove(bool isComposition) { }

    /// <summary>Where in the world the player has seen a new material before it comes. The default if nowhere.</summary>
    Vector3 ComesFrom(EffectCellInfo material) => default;

    /// <summary>Whether the player can get more steps before the level is lost because of missing steps.</summary>
    bool CanOfferSteps => false;

    /// <summary>Lets the visitor wait for more moves. Returns the number of added moves.</summary>
    int AddSteps(int steps) => 0;

    /// <summary>Shows what the next step brings.</summary>
    void ShowNext(List<EffectCellInfo> materials) { }

    /// <param name="isMove">Whether to save the visitor's steps too, which only change with a move.</param>
    void Save(bool isMove) { }

    /// <param name="cause">As <see cref="LossCheck"/> numbers the causes.</param>
    void Fail(int cause) { }
}
