using Engine;
using Gallery;
using GameScene;
using KVX;
using static GameTypeEnum;

namespace Game.Tests.Hall.Levels;

/// <summary>The lessons inside levels, and that none of them keeps a player from playing.</summary>
public sealed class LessonTests : PopupStage
{
    private static GuideController Lesson => GuideController.Instance;

    /// <summary>A taught move brings no new materials only if it composes, and those could lie where the next one goes.</summary>
    [Theory]
    [InlineData(NormalLevel, 2)]
    [InlineData(GameAdvancedLevel, 12)]
    public void Each_taught_move_composes_and_the_first_visitors_order_lies_there_then(GameTypeEnum type, int levels)
    {
        for (int level = 1; level <= levels; level++)
        {
            HallLevelSamples.Level(type, level);
            var steps = new GameGuideHelper(level, null);
            string map = type == NormalLevel ? ResourceManager.LoadLevelMapText(level) : ResourceManager.LoadGameAdvancedMap(level);
            var around = new PlainLevel { StepsLeft = 25 };
            var grid = HexGrid.MakePlain(ObjectJson.Read<LevelMapData>(map)!, around);
            for (; !steps.IsGuideEnd(); steps.UpdateGuideStep())
            {
                var row = (GameGuideStepInfo)steps.GetGuideInfo(steps.GetGuideStep())!;
                Assert.Equal(steps.GetGuideStep(), row.step);
                Assert.NotEmpty(row.lines);
                if (row.needOprate != LessonTask.Tap) continue;
                int before = grid.cells.Count(cell => cell.GetCellType(0) != 0);
                bool isMove = HexCell.previousSelected != null;
                grid.Tap(row.clickPosition);
                Assert.True(isMove ? grid.cells.Count(cell => cell.GetCellType(0) != 0) < before : HexCell.previousSelected != null,
                    $"Step {row.step} of {type} {level} does nothing");
            }
        }
    }
}
