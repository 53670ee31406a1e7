/*
 * Checks the aids for building and trying out levels: the panel that jumps to a typed level, and
 * the grid components that place child objects. The grids do their work when a template carrying
 * them is cloned into the world, so the third child's position shows where a new row or column
 * begins.
 */
using System.Numerics;
using BounceBallScene;
using Engine;
using Gallery;

namespace Game.MiniGames.Tests.BounceBall;

public sealed class DeveloperAidTests
{
    [Fact]
    public void The_panel_starts_the_level_that_is_typed_in_place_of_the_running_one()
    {
        using var stage = new GameStage("BounceBallScene", level: 3);
        BounceBallSamples.DeveloperHud();
        stage.World.Advance(0.1);
        UIMgr.Instance.levelShow.Text = "201";
        // A number out of range gives level 1, neither 201 nor the 3 that the stage was opened
        // with.
        Assert.Equal(1, Main.Instance.CurLevel);
        UIMgr.Instance.levelShow.Text = "77";
        stage.Hub.TapSeen("Start", 0.5);
        Assert.Contains("第77关", stage.Hub.Words);
        // Blocks left over from the replaced level would make the scene hold more children than
        // the new map has.
        Assert.Equal(MapMgr.Instance.MapKuais.Count, Main.Instance.Object.Need("Map").Children.Count);
    }

    [Fact]
    public void The_grids_lay_out_their_children()
    {
        using var game = new BareGame(GameContent.Index, "BounceBallScene");

        SceneObject ThirdChildOf<T>(Action<T> setUp) where T : Component, new()
        {
            var template = game.World.Templates.Get("BounceBallScene/Prefabs/point")!;
            for (int i = 0; i < 3; i++)
                _ = new SceneObject("cell", template);

            // Takes the changed template out of the store, so that the next call starts from one
            // without these cells and this grid. The local reference still serves for the clone.
            game.World.Templates.Forget("BounceBallScene/Prefabs/point");
            setUp(template.Add<T>());
            return template.Clone(null).Children[2];
        }

        // Three cells make a grid two wide, so the third starts the second row, one down. With the
        // vertical axis it starts the second column instead.
        Assert.Equal(-Vector3.UnitY, ThirdChildOf<mjtool_ObjGrid>(grid => grid.AutoGrid = true).Position);
        Assert.Equal(Vector3.UnitX, ThirdChildOf<mjtool_ObjGrid>(grid =>
        {
            grid.AutoGrid = true;
            grid.StartAxis = Axis.Vertical;
        }).Position);
        var numbered = ThirdChildOf<CatGameScene.Grid>(grid => grid.distanceY = 2);
        Assert.Equal("3", numbered.Name);
        Assert.Equal(new Vector3(0, 2, 0), numbered.Position);
    }
}
