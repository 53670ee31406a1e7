/*
 * Plays out a tap on the bomb variant's board, one move at a time. AddNumber closes the isplay
 * gate and starts pop for a bomb or autoH for a number. Both let the rules change the numbers,
 * wait for the fall, show the refill and finish in EndMove, which opens the gate again.
 */
using System.Collections;
using System.Numerics;
using Engine;
using MiniGames.Merge;

namespace DigMergeTntScene;

/// <summary>The board of the digit merge with bombs.</summary>
public sealed class DigitalMergeTntMain : MergeBoard<DigitalMergeTntMain, BombRules>
{
    private const float OneDigit = 132, TwoDigits = 110;

    public string TNTimg { get; set; } = "";

    public Template tntEffect { get; set; } = null!;

    protected override MergeGame Game { get; } = new DigMergeTntGame();

    public override void AddNumber(int id)
    {
        if (isplay)
            return;

        isplay = true;
        Blocks.Press(id);
        Rules.Click_Id = id;
        Run(Rules.knumber[id] == HexGrid.Bomb ? pop(id) : autoH(0.15f));
    }

    /// <summary>Goes on with a lost run, with that many new bombs.</summary>
    public void AddRandomTnt(int count)
    {
        // GameOver left both set when it ended the run; Tick takes no taps until Pause is cleared.
        Pause = Cat.IsWorried = false;
        ShowNew(Rules.PlaceBombs(count));
    }

    protected override BombRules NewRules() => new(World.Random);

    protected override void Paint(Sprite ground, WorldText label, int number)
    {
        bool isBomb = number == HexGrid.Bomb;
        // For example, 12 gets style (12 - 1) % 10 = 1 and the smaller font.
        ground.Source = isBomb ? TNTimg : kuaiBg + StyleOf(number);
        label.Text = isBomb ? "" : $"{number}";
        label.FontSize = number < 10 ? OneDigit : TwoDigits;
    }

    private IEnumerator autoH(float delay)
    {
        // Without a group nothing merges or refills, and the move ends at once.
        if (Rules.GetConnect() is [_, ..] group)
        {
            yield return Wait.Seconds(delay);
            Ac_HeCheng(group);
            // These 0.5 s outlast the fall's 0.38 s, which ends by settling the cells. Settling
            // later would cut off the growth of the new blocks.
            yield return UntilRefill;
            ShowNew(Rules.Addk());
            yield return AfterRefill;
        }

        EndMove();
    }

    private IEnumerator pop(int id)
    {
        foreach (int cell in Rules.Blast(id))
        {
            Blocks.Shrink(cell);
            ShowTntEffect(Blocks.kuai[cell]);
        }

        Game.Audio.PlayMusic(MusicType.Tnt);
        board.ShakePosition(new Vector3(0.16f, 0.16f, 0), 0.14f);
        Run(Ac_XiaLuo());
        yield return UntilRefill;
        ShowNew(Rules.TNTAddk());
        yield return AfterRefill;
        EndMove();
    }

    private void EndMove()
    {
        isplay = false;
        Run(GameOver());
    }

    private void ShowTntEffect(SceneObject block)
    {
        // Hangs on the board, not on the block, whose shrinking would shrink the effect too.
        var holder = new SceneObject("tnt_" + block.Name, board) { LocalPosition = block.LocalPosition };
        tntEffect.Make(holder);
        DestroyEffect(holder);
    }

    private static void DestroyEffect(SceneObject holder) => holder.Destroy(afterSeconds: 1);
}
