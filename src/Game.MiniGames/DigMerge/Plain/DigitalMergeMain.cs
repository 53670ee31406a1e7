using System.Collections;
using Engine;
using MiniGames.Merge;

namespace DigMergeScene;

/// <summary>The board of the plain digit merge.</summary>
public sealed class DigitalMergeMain : MergeBoard<DigitalMergeMain, PlusOneRules>
{
    private const int LongestChain = 1000;

    /// <summary>The last part of the pause before a merge, in which its group stands out.</summary>
    private const float GlowTime = 0.2f;

    public Template removeTiliAnimation { get; set; } = null!;

    protected override MergeGame Game { get; } = new DigMergeGame();

    private DigMergeDataProxy digMergeDataProxy => (DigMergeDataProxy)Game.Run;

    public override void AddNumber(int id)
    {
        if (Rules.IsOver)
        {
            Run(GameOver());
            return;
        }

        if (isplay)
            return;

        isplay = true;
        Rules.Raise(id);
        ShowHp();
        Show(id);
        PlayRemoveHp(Blocks.kuai[id]);
        Blocks.Press(id);
        Run(autoH(0.55f));
    }

    /// <summary>Goes on with a lost run, with all hearts.</summary>
    public void AddHealth()
    {
        Pause = Cat.IsWorried = false;
        Rules.EditHP(PlusOneRules.FullHp);
        digMergeDataProxy.ResetHp();
    }

    public override void RestartLevel()
    {
        digMergeDataProxy.ResetHp();
        base.RestartLevel();
    }

    protected override PlusOneRules NewRules() => new(World.Random);

    protected override void InitBoard()
    {
        base.InitBoard();
        Run(autoH(0.2f));
    }

    protected override void Paint(Sprite ground, WorldText label, int number)
    {
        int style = StyleOf(number);
        ground.Source = kuaiBg + style;
        label.Text = $"{number}";
        label.Tint = Game.Companion.HexToColorByIndex(style);
    }

    /// <summary>Merges, fills up and gives a heart back for as long as there are groups.</summary>
    private IEnumerator autoH(float delay)
    {
        isplay = true;
        int merges = 0;
        float pause = delay;
        while (merges < LongestChain && Rules.GetConnect() is [_, ..] group)
        {
            yield return Wait.Seconds(pause - GlowTime);
            group.ForEach(Blocks.Glow);
            if (merges > 0)
                CountAloud(merges + 1, group[0]);

            yield return Wait.Seconds(GlowTime);
            Ac_HeCheng(group, merges);
            merges++;
            yield return UntilRefill;
            ShowNew(Rules.Addk());
            Rules.EditHP(1);
            ShowHp();
            pause = PauseAfterRefill;
        }

        if (merges > 0)
            yield return AfterRefill;

        isplay = false;
        Run(GameOver());
    }

    private void CountAloud(int merges, int cell) => HexBlocks.Pop(addExpAnimation, Blocks.hex_px[cell], "chain", "addScore", 2.2f)
        .GetBelow<WorldText>()!.Text = $"{merges}连击";

    private void ShowHp()
    {
        Cat.IsWorried = Rules.Hp <= 1;
        digMergeDataProxy.UpdateHp(Rules.Hp);
    }

    private void PlayRemoveHp(SceneObject par) => HexBlocks.Pop(removeTiliAnimation, par, "removeTili", "remove", 1.4f);
}
