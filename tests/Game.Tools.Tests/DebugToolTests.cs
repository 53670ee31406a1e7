/*
 * Drives the DebugTools scene through a ServerStage and checks its separate helpers: a converter
 * of old source files to UTF-8, a camera that writes pictures, buttons that move or hide objects,
 * and labels drawn over the scene. xUnit creates a new instance for each test, so a test starts
 * with its own stage and can't see the notices, files or errors of another.
 */
using System.Text;
using Engine;

namespace Game.Tools.Tests;

public sealed class DebugToolTests : IDisposable
{
    private readonly ServerStage stage = new("DebugTools", () => { });

    private World World => stage.World;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Old_sources_are_rewritten_once_and_what_cannot_be_read_stays()
    {
        // The text needs characters outside ASCII, as plain ASCII has the same bytes in GB18030
        // and UTF-8 and a conversion would not show.
        const string Text = "// 猫咪小馆";
        byte[] unreadable = [0xFF, 0xFF, 0x80];
        // .NET doesn't offer GB18030 by default; without this provider GetEncoding would throw.
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        byte[] old = Encoding.GetEncoding("gb18030").GetBytes(Text);
        string root = Directory.CreateTempSubdirectory("sources").FullName;
        string cat = Path.Combine(root, "inner", "Cat.cs"), other = Path.Combine(root, "other.json"), note = Path.Combine(root, "note.txt");
        try
        {
            stage.Press("btn_do");
            Directory.CreateDirectory(Path.Combine(root, "inner"));
            File.WriteAllBytes(cat, old);
            File.WriteAllBytes(note, old);
            stage.Type("Canvas/code/folder", root);
            stage.Press("btn_do");
            // The second press meets a file that is already UTF-8. Converting it as GB18030 again
            // would garble it and fail the comparison below.
            stage.Press("btn_do");
            Assert.Equal(Encoding.UTF8.GetBytes(Text), File.ReadAllBytes(cat));
            // The .txt file held the same bytes as Cat.cs, yet it stays as it was.
            Assert.Equal(old, File.ReadAllBytes(note));
            File.WriteAllBytes(other, unreadable);
            stage.Press("btn_do");
            Assert.Equal(unreadable, File.ReadAllBytes(other));
            stage.Type("Canvas/code/folder", root + "/missing");
            stage.Press("btn_do");
            Assert.Equal(
                ["提示: 全路径空", "提示: 干完了", "提示: 干完了", "提示: 干完了，1个文件无法识别，没有改动", "提示: 转换中断，详情见日志"],
                stage.Notices);
        }
        finally
        {
            Directory.Delete(root, recursive: true);
        }
    }

    [Fact]
    public void A_camera_saves_a_new_picture_each_time_that_it_is_switched_on()
    {
        var capture = World.Find("camera")!.Add<CameraCapture>();
        // Adding the component has already saved one picture. The size is set while it is off, so
        // the second picture, files[1], is the one that must be 160 by 230.
        capture.IsOn = false;
        capture.width = 160;
        capture.height = 230;
        capture.IsOn = true;
        var files = stage.Files.List("截图输出");
        Assert.Equal(2, files.Count);
        using var picture = Texture.Decode(stage.Files.Read(files[1])!)!;
        Assert.Equal(160, picture.Width);
        Assert.Equal(230, picture.Height);
        // This object has no camera to capture from, which gives the one expected error.
        new SceneObject("blind").Add<CameraCapture>();
        Assert.Single(stage.Errors);
    }

    [Fact]
    public void Buttons_slide_the_object_and_hide_their_panel()
    {
        var panel = World.Find("Canvas/panel")!;
        var cat = World.Find("Canvas/cat")!;
        stage.Press("move1");
        stage.Press("move4");
        World.Advance(10);
        Assert.Equal(22, cat.LocalPosition.X, 0.01);
        stage.Press("hide");
        Assert.False(panel.ActiveSelf);
        // This button is a direct child of Canvas and not of the panel, so it can bring the panel
        // back.
        stage.Press("Canvas/hide");
        Assert.True(panel.ActiveSelf);

        var scenes = GameSceneManager_backup.Instance;
        Assert.Null(World.Find("story"));
        scenes.ShowStoryScene(null);
        Assert.Null(World.Find("play"));
        Assert.NotNull(World.Find("story"));
    }

    [Fact]
    public void Labels_and_buttons_lie_over_everything_while_they_are_told()
    {
        var rate = World.FindAny<FrameRateManager>()!;
        var camera = World.Find("camera")!.Get<Camera>()!;
        // At the 60 frames per second shown below, thirty ticks make half a second.
        for (int i = 0; i < 30; i++)
        {
            World.Tick();
            World.Renderer.Capture(camera, 9, 16).Dispose();
        }

        Assert.Equal("60.00", rate.label);
        Assert.Equal("60.00", stage.TextOf("FrameRateManager GUI/Label"));
        Assert.NotNull(World.Find("TestCase GUI/Button"));
        rate.IsOn = false;
        Assert.Null(World.Find("FrameRateManager GUI"));
        rate.Object.DestroyNow();
        World.Tick();
        Assert.Null(World.Find("TestCase GUI"));
        Assert.Empty(stage.Errors);
    }
}
