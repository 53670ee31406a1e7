using System.Diagnostics;
using System.Numerics;
using Engine;
using Gallery;
using LevelScene;
using SkiaSharp;
using static Desktop.Tests.VirtualScreen;

namespace Desktop.Tests;

/// <summary>The program in a window, with a player who knows nothing but what is on the screen.</summary>
public sealed class LevelWindowTests : IDisposable
{
    private const int Level = 7, Side = 9, CellSize = 74;

    private static readonly SKColor start = new(0xfffab150), sheet = new(0xfffff6e6), panel = new(0xfffbe6c8), lawn = new(0xffb4df94);

    private readonly string data = Directory.CreateTempSubdirectory("catcafe").FullName;
    private readonly VirtualScreen screen = new(720, 1280);
    private readonly Random random = new(1);
    private Process game = null!;

    public void Dispose()
    {
        game?.Kill();
        game?.WaitForExit();
        screen.Dispose();
        Directory.Delete(data, recursive: true);
    }

    [WindowFact]
    public void ALevelIsWonWithThePointerAndTheWayLeadsBackToTheCafe()
    {
        MakePlayer();
        string content = ContentCopy.In(data, ("GuideOn", false), ("NetOn", false));

        // A short level that even a careless player wins, on a board without obstacles.
        ContentCopy.Change(content, "LevelScene/Config/Map1LevelSource.json", "(?<=Score\": \")\\d+(?=\")", "90");
        ContentCopy.Change(content, "LevelScene/Config/Map1LevelSource.json", "(?<=\"step\": )\\d+", "25");
        ContentCopy.Change(content, $"MatchLevel/{Level}.json", "(?<=\"(need|maps)\": ?\")[^\"]*", "");
        game = screen.Start(
            "dotnet", [Path.Combine(AppContext.BaseDirectory, "CatCafe.dll")], ("CATCAFE_DATA", data), ("CATCAFE_CONTENT", content));

        screen.WaitFor("the street", picture => Shows(picture, 200, 1000, start), game).Dispose();
        screen.TapUntilAnswered(91, 1108, reach: 12, game);
        screen.Tap(360, 1010);
        Until("the map", IsMap, _ => screen.Tap(85, 1215));
        Until("the chapter", IsChapter, _ => screen.Tap(147, 1025));
        Until("the preparation", picture => Shows(picture, 70, 560, sheet) || Shows(picture, 80, 560, panel), _ => screen.Tap(133, 610));
        Until("the cards", picture => Shows(picture, 20, 900, panel), _ => screen.Tap(360, 1021));
        Until("the board", _ => Saved("LevelSelect.json").Split("\"id\"").Length > 3, _ => screen.Tap(360, 688));
        Until("the win", _ => IsWon(), Swap, seconds: 180);
        Until("the chapter again", IsChapter, _ => screen.Tap(507, 900));
        Until("the cafe", picture => Shows(picture, 30, 1195, start), picture =>
        {
            if (IsChapter(picture) || IsMap(picture))
                screen.Tap(56, 56);
        });

        Assert.Contains("\"power\":{\"displayValue\":55}", Saved("../PlayerData.json"));
    }

    private static bool IsMap(SKBitmap picture) => Shows(picture, 8, 1275, lawn);

    private static bool IsChapter(SKBitmap picture) => Shows(picture, 150, 1260, sheet);

    private static SKPointI PlaceOf((int X, int Y) cell) => new(360 + ((cell.X - 4) * CellSize), 1156 - (cell.Y * CellSize));

    /// <summary>The mean colour of the middle of a cell.</summary>
    private static Vector3 ColourOf(SKBitmap picture, (int X, int Y) cell)
    {
        var middle = PlaceOf(cell);
        var sum = Vector3.Zero;
        for (int i = 0; i < 81; i++)
        {
            var pixel = picture.GetPixel(middle.X + (4 * ((i % 9) - 4)), middle.Y + (4 * ((i / 9) - 4)));
            sum += new Vector3(pixel.Red, pixel.Green, pixel.Blue);
        }

        return sum / 81;
    }

    /// <summary>Drags a piece beside two that look like it. A swap that was misjudged costs nothing.</summary>
    private void Swap(SKBitmap picture)
    {
        var cells = Enumerable.Range(0, Side * Side).Select(i => (X: i % Side, Y: i / Side)).ToDictionary(
            cell => cell, cell => ColourOf(picture, cell));
        (int X, int Y)[] ways = [(1, 0), (-1, 0), (0, 1), (0, -1)];
        var swaps = (from piece in cells.Keys
                     from way in ways
                     let to = (X: piece.X + way.X, Y: piece.Y + way.Y)
                     from line in ways
                     where cells.ContainsKey(to) && !IsLike(piece, to)
                        && IsLike(piece, (to.X + line.X, to.Y + line.Y)) && IsLike(piece, (to.X + (2 * line.X), to.Y + (2 * line.Y)))
                     select (piece, to)).ToList();
        var (source, target) = swaps.Count > 0 ? swaps[random.Next(swaps.Count)] : ((4, 4), (4, 5));
        screen.Drag(PlaceOf(source), PlaceOf(target));

        bool IsLike((int, int) one, (int, int) other) =>
            one != other && cells.TryGetValue(other, out var colour) && (colour - cells[one]).Length() < 14;
    }

    /// <summary>Tries something again and again, as a tap that comes too early is lost.</summary>
    private void Until(string what, Func<SKBitmap, bool> hasCome, Action<SKBitmap> attempt, int seconds = 40) =>
        screen.WaitFor(what, picture =>
        {
            if (hasCome(picture))
                return true;

            attempt(picture);
            game.WaitForExit(600);
            return false;
        }, game, seconds).Dispose();

    private string Saved(string file) =>
        Path.Combine(data, "GameData/Level", file) is var path && File.Exists(path) ? File.ReadAllText(path) : "";

    private bool IsWon() => ObjectJson.Read<LevelDataArchive>(Saved("1/1-1.json"))!.levelList
        .Exists(level => level is { smallLevel: Level, finishState: FinishLevelState.Win });

    private void MakePlayer()
    {
        var files = new DiskPlayerFiles(data);
        using var world = new World(ContentIndex.Locate(), new ManualClock { Now = new SystemClock().Now })
        {
            Platform = new PlatformServices(files, new Device(files, () => 0)),
        };
        Samples.MakePlayer(8);
        LevelSamples.Advance(1, wins: Level - 1);
        KVX.Rule.ShopUnlock.CheckUnlock(false);
        Facade.GetInstance().InstanceProxy<Davo3VScene.OwnedSignInDataProxy>().Save();
        ProxyCollection.userProxy.Save();
        QVFW.ZRK_Files.Flush();
    }
}
