using System.Collections;

namespace GameScene;

/// <summary>What the board asks of the level in which it lies. By default that is an empty board with unlimited steps.</summary>
public interface IBoardLevel
{
    GameTypeEnum Type => GameTypeEnum.NormalLevel;

    int Number => 1;

    bool IsPlaying => true;

    /// <summary>The board as it was left, if the level goes on from there.</summary>
    Map? Left => null;

    /// <summary>How many moves the visitor at the board still waits for.</summary>
    int StepsLeft => int.MaxValue;

    /// <summary>The level of the drink that this visitor wants.</summary>
    int DrinkLevel => 0;

    /// <summary>Whether something beside the board keeps taps from it.</summary>
    bool KeepsTapsOut => false;

    /// <summary>Levels won in a row, or lost as a negative number, and how often the latest levels were lost.</summary>
    (int Streak, int Recent) Failures => default;

    /// <summary>The special materials that the drink still needs.</summary>
    IReadOnlyList<int> NeededMaterials => [];

    /// <summary>Whether the drink wants a material.</summary>
    bool IsNeeded(int type, int level) => false;

    /// <summary>Offers a material to the drink: 1 when it is taken, 2 when that completes the drink.</summary>
    int PutIntoCup(HexCell cell) => 0;

    /// <summary>Serves the visitor if all that their drink needs lies on the board. Null when something is missing.</summary>
    IEnumerator? ServeIfComplete() => null;

    void TakeStep(int step) { }

    /// <summary>Whether the player may get more steps before the level is lost for want of them.</summary>
    bool CanOfferSteps => false;

    /// <summary>Lets the visitor wait longer. Answers by how many moves.</summary>
    int AddSteps(int steps) => 0;

    void ShowNext(List<EffectCellInfo> materials) { }

    /// <param name="isMove">Keeps also how long the visitor waits, which nothing but a move changes.</param>
    void Save(bool isMove) { }

    void Fail(int cause) { }
}
