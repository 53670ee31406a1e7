using Engine;

namespace Davo3VScene;

/// <summary>The cats' treasure hunt: a lawn with prizes, each of which is dug up once.</summary>
public sealed class CatTreasureUIForm : LotteryDialog<CatTreasureUIFormMediator>
{
    public CatTreasure CatTreasure { get; set; } = null!;

    public Text money { get; set; } = null!;

    public Text timeText { get; set; } = null!;
}
