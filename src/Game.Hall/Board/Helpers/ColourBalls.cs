using ClientDefine;
using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>
/// The colour balls that a cat lays. Each tap turns one to its next colour, which stands for a material. With the next move all that show a
/// colour burst, and turn the materials beside them into theirs.
/// </summary>
internal sealed class ColourBalls(HexGrid grid)
{
    private static readonly MaterialEnum[] colours = [ColorBall, ColorBallZodizi, ColorBallWater, ColorBallMilk];

    public static bool IsBall(HexCell cell) => colours.Contains(HexCellCommonMethod.TypeOf(cell));

    /// <summary>Turns a ball to its next colour.</summary>
    public void Turn(HexCell ball)
    {
        grid.PlaySound(SoundAudioEnum.Material_ColorBallTapSound);
        int at = Array.IndexOf(colours, HexCellCommonMethod.TypeOf(ball));
        if (at < 0)
            return;

        int next = (int)colours[(at + 1) % colours.Length];
        ball.ChangeCellType(next);
        ball.SetCellType(next);
    }

    /// <summary>Lets all balls burst that show a colour. Returns the places whose material has changed.</summary>
    public List<HexCell> BurstAll()
    {
        var coloured = new List<HexCell>();
        foreach (var ball in grid.cells.Where(place => place.IsOnMap && MaterialOf(place.GetCellType(0)) != None))
        {
            int type = ball.GetCellType(0);
            ball.BombColorBall();
            ball.RemoveMaterial();
            coloured.AddRange(HexGridCommonMethod.AddCellsNoRepeat(ColourAround(ball, type), coloured, null));
            grid.CountForTasks(AchievementType.Count_Game_Skill_4);
        }

        return coloured;
    }

    /// <summary>Turns the materials beside a bursting ball into the one of the ball's colour. Returns the places that changed.</summary>
    public List<HexCell> ColourAround(HexCell ball, int ballType)
    {
        int material = (int)MaterialOf(ballType);
        var coloured = grid.Beside(ball).FindAll(near => HexCellCommonMethod.IsBasic(near)
            && near.GetCellType(0) != material && near.GetCellEffectType() == 0 && MapEffectCommonMethod.IsCanUpdateCell4Clear(near));
        foreach (var near in coloured)
        {
            int level = near.GetCellLevel(0);
            near.SetCellType(material);
            near.SetCellLevel(level);
            near.ColoredBallShake(ball.Place);
        }

        return coloured;
    }

    private static MaterialEnum MaterialOf(int ballType) => (MaterialEnum)ballType switch
    {
        ColorBallZodizi => MaterialEnum.Zodizi,
        ColorBallWater => Water,
        ColorBallMilk => Milk,
        _ => None,
    };
}
