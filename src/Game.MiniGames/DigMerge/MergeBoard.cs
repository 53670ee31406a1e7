using System.Collections;
using System.Numerics;
using Engine;
using QVFW;

namespace MiniGames.Merge;

/// <summary>The root of a digit merge: it takes the taps, and plays out what the rules do with them.</summary>
public abstract partial class MergeBoard<TSelf, TRules> : SingletonMono<TSelf>, IMergeBoard
    where TSelf : MergeBoard<TSelf, TRules>, new() where TRules : MergeRules
{
    private const int Styles = 10;

    /// <summary>From the refill to the next merge.</summary>
    protected const float PauseAfterRefill = 0.3f;

    protected static readonly Wait UntilRefill = Wait.Seconds(0.5f);
    protected static readonly Wait AfterRefill = Wait.Seconds(PauseAfterRefill);

    private float partOfSecond;

    private Phase phase;

    private enum Phase
    {
        Running,

        /// <summary>The run is over, and its result is about to be shown.</summary>
        Ending,

        /// <summary>The next run's board is on its way.</summary>
        Restarting,
    }

    /// <summary>A question that the player was asked meanwhile outlasts a restart.</summary>
    public bool Pause
    {
        get => field || phase == Phase.Restarting;
        set;
    }

    /// <summary>Set while a tap is played out; further taps are ignored meanwhile.</summary>
    [NotASetting]
    public bool isplay { get; protected set; }

    [NotASetting]
    public TRules Rules { get; private set; } = null!;

    [NotASetting]
    public HexBlocks Blocks { get; private set; } = null!;

    public SceneObject board { get; set; } = null!;

    public Template hex_w { get; set; } = null!;

    public Template k_pfb { get; set; } = null!;

    public Template addExpAnimation { get; set; } = null!;

    /// <summary>The folder of the blocks' backgrounds, which are called by their styles.</summary>
    public string kuaiBg { get; set; } = "";

    /// <summary>From column to column and from row to row.</summary>
    public Vector2 Pitch { get; set; }

    public Particles Sparks { get; set; } = null!;

    public Onlooker Cat => field ??= Object.GetBelow<Onlooker>()!;

    protected abstract MergeGame Game { get; }

    public virtual void StartGame()
    {
        InitBoard();
        Game.Audio.PlayMusic(MusicType.Bg);
    }

    public virtual void RestartLevel()
    {
        StopRoutines();
        foreach (var child in board.Children)
            child.Destroy();

        isplay = true;
        Pause = false;
        phase = Phase.Restarting;
        Game.Run.ResetScore();
        Game.Audio.PlayMusic(MusicType.Bg);
        Run(DelayRestart());
    }

    /// <summary>Called when the player taps a cell.</summary>
    public abstract void AddNumber(int id);

    protected static int StyleOf(int number) => number < 1 ? 1 : (number - 1) % Styles;

    protected abstract TRules NewRules();

    protected abstract void Paint(Sprite ground, WorldText label, int number);

    /// <summary>Begins a run on a new board.</summary>
    protected virtual void InitBoard()
    {
        Rules = NewRules();
        Blocks = new HexBlocks(board, hex_w, k_pfb, Pitch);
        Game.Companion.playTime = 0;
        partOfSecond = 0;
        isplay = false;
        phase = Phase.Running;
        Cat.IsWorried = false;
        foreach (int cell in HexGrid.Cells)
            Show(cell);
    }

    protected override void Created()
    {
        World.Seed((int)World.Time.Date.Ticks);
        board ??= Object.Need("board");
    }

    protected override void Tick()
    {
        if (Pause || Rules == null)
            return;

        if (PlayClock.Count(ref partOfSecond, World.Time.Delta))
            Game.Companion.playTime++;
        if (HexBlocks.IndexOf(GameView.Pressed(World)) is not { } cell)
            return;

        AddNumber(cell);
        Game.Audio.PlayMusic(MusicType.Click);
    }

    protected void ShowNew(IEnumerable<int> cells)
    {
        foreach (int cell in cells)
        {
            Show(cell);
            Blocks.Grow(cell);
        }
    }

    protected void Show(int cell) =>
        Paint(Blocks.kuai[cell].Need<Sprite>("bg"), Blocks.kuai[cell].Need<WorldText>("bg/text"), Rules.knumber[cell]);

    /// <summary>Merges a group and lets the rest fall.</summary>
    /// <param name="link">How many merges of the same chain came before; each sounds a little higher.</param>
    protected void Ac_HeCheng(List<int> list, int link = 0)
    {
        var (hexNum, hexScore) = Rules.Merge(list);
        EditExp(hexScore);
        Show(hexNum);
        Blocks.Swell(hexNum);

        foreach (int cell in list)
        {
            Sparks.Object.Position = Blocks.hex_px[cell].Position;
            Sparks.Emit(5);
            if (cell != hexNum)
                Blocks.Shrink(cell);
        }

        Cat.Cheer();
        Game.Audio.PlayMusic(MusicType.Hecheng, MathF.Pow(2, Math.Min(link, 6) / 6f));
        Run(Ac_XiaLuo(hexNum, hexScore));
    }

    /// <summary>The fall, with the points of a merge over the cell where its number ends up.</summary>
    protected IEnumerator Ac_XiaLuo(int hexNum = -1, ulong hexScore = 0)
    {
        int end = hexNum;
        foreach (var (from, to) in Rules.Fall())
        {
            Blocks.Drop(from, to);
            if (from == hexNum)
                end = to;
        }

        if (end >= 0)
            Run(DelayPlayAddExp(hexScore, Blocks.hex_px[end], 0.35f));

        yield return Wait.Seconds(0.38f);

        foreach (int cell in HexGrid.Cells)
        {
            Blocks.Settle(cell, Rules.knumber[cell] == HexGrid.Empty);
            Show(cell);
        }
    }

    /// <summary>Ends the run if the rules say so.</summary>
    protected IEnumerator GameOver()
    {
        if (phase == Phase.Ending || !Rules.IsOver)
            yield break;

        phase = Phase.Ending;

        // Now, as the player may leave before the result is shown.
        Game.CountForTasks();
        Pause = Cat.IsWorried = true;
        yield return Wait.Seconds(1);
        phase = Phase.Running;

        // The player may have come back from the leave prompt meanwhile.
        Pause = true;
        Facade.GetInstance().SendCommand(MergeNotify.COMMAND_ShowFinishUI);
        Game.Audio.PlayMusic(MusicType.Fail);
    }

    private void EditExp(ulong s)
    {
        Game.Run.UpdateScore(s);
        Game.Saved.SaveTotalScore(s);
        Game.Saved.SaveDayMaxScore(Game.Run.Record.score);
        Game.Run.UpdateHistroy(Rules.Exp);
    }

    private IEnumerator DelayRestart()
    {
        yield return Wait.Seconds(1);
        InitBoard();
    }

    private IEnumerator DelayPlayAddExp(ulong score, SceneObject par, float dut)
    {
        yield return Wait.Seconds(dut);
        PlayAddExp(score, par);
    }

    private void PlayAddExp(ulong score, SceneObject par) =>
        HexBlocks.Pop(addExpAnimation, par, "addScore", "addScore", 1).GetBelow<WorldText>()!.Text = $"+{score}";
}
