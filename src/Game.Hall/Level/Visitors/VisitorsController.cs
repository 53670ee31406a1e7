using System.Collections;
using System.Numerics;
using Engine;
using GameScene;
using KVX;

/// <summary>The visitors of a level's day: first those at the board, one after another, then those at the counter.</summary>
public sealed partial class VisitorsController : SingletonMonoScene<VisitorsController>
{
    /// <summary>The day's quality before anything was made.</summary>
    public static int BasicQuality { get; set; } = 100;

    /// <summary>What an extra step costs at first.</summary>
    public static float BasicCost { get; set; }

    /// <summary>The visitor at the counter.</summary>
    public VisitorController? cookVisitor { get; private set; }

    public List<CookVisitorInfo> cookCustomerList { get; } = [];

    /// <summary>The orders of the whole plan, also of those who don't come.</summary>
    public List<CustomerManager.OrderOfZodizi> orders { get; } = [];

    public List<GameVisitorInfo> gameCustomerList { get; } = [];

    /// <summary>Begins the day.</summary>
    public IEnumerator InitVisitorAsync(float delay)
    {
        yield return Wait.Seconds(delay);
    }

    /// <summary>Goes on after a visitor at the board was served: with the next one, or at the counter.</summary>
    public IEnumerator ShowNextGameVisitor(float time)
    {
        yield return Wait.Seconds(time);
    }

    /// <summary>Sends the visitor at the counter away and brings the next one, or wins the day.</summary>
    public IEnumerator ShowNextCookVisitor(float time)
    {
        yield return Wait.Seconds(time);
    }

    /// <summary>Notes that the visitor at the board was served. True after the last one.</summary>
    public bool UpdateGameVisitor() => true;

    /// <summary>Notes that the visitor at the counter has gone. True after the last one.</summary>
    public bool UpdateCookVisitor() => true;

    /// <summary>Answers the visitor's place in the day, or -1 when nobody is left.</summary>
    public int ShowGameVisitor() => -1;

    /// <inheritdoc cref="ShowGameVisitor"/>
    public int ShowCookVisitor(bool isFirstOne) => -1;
}
