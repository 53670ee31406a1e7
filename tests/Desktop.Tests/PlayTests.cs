using System.Diagnostics;
using SkiaSharp;
using static Desktop.Tests.VirtualScreen;

namespace Desktop.Tests;

public sealed class PlayTests : IDisposable
{
    private const int Width = 720, Height = 1280;

    private static readonly SKColor button = new(0xfffab150), card = new(0xfffbe6c8), sheet = new(0xfffff6e6);

    private readonly string data = Directory.CreateTempSubdirectory("catcafe").FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);

    /// <summary>
    /// A new player reads the street's sign, agrees, shows his papers, with the name typed in pinyin, and enters the cafe.
    /// </summary>
    [WindowFact]
    public void TheProgramIsPlayedInAWindow()
    {
        using var screen = new VirtualScreen(Width, Height);
        using var pinyin = new Pinyin(screen, data);
        string sound = Path.Combine(data, "sound");
        using var game = screen.Start(
            "dotnet", [Path.Combine(AppContext.BaseDirectory, "CatCafe.dll")],
            [("CATCAFE_DATA", data), ("CATCAFE_CONTENT", ContentCopy.In(data, ("AntiAddictionOn", true))),
            ("SDL_AUDIO_DRIVER", "disk"), ("SDL_AUDIO_DISK_OUTPUT_FILE", sound), .. Pinyin.ForPrograms]);
        try
        {
            screen.WaitFor("the street", picture => HasMuchToSee(picture) && Shows(picture, 200, 1000, button), game).Dispose();
            screen.TapUntilAnswered(91, 1108, reach: 12, game);
            screen.Tap(360, 1010);
            screen.WaitFor("the question for papers", picture => Shows(picture, 90, 720, card), game).Dispose();
            screen.TapUntilAnswered(413, 543, reach: 50, game);
            ComposeName(screen, game);
            screen.TapUntilAnswered(413, 637, reach: 50, game);
            screen.Do("type", "--delay", "60", "110105194912310038");

            // The input method passes the digits on one by one, and a hand that is faster than that would tap before the last.
            screen.WaitFor("the last digit", HasLastDigit, game).Dispose();
            screen.Tap(360, 783);

            // The way in may be over between two looks.
            screen.WaitFor("the welcome in the cafe", picture => Shows(picture, 460, 1000, sheet) && Shows(picture, 620, 835, sheet), game)
                .Dispose();
            Assert.True(File.ReadAllBytes(sound).ContainsAnyExcept((byte)0), "The program is silent");
        }
        finally
        {
            game.Kill();
        }
    }

    /// <summary>Not each machine has the locale that it names, and not each locale has the letters that SDL expects.</summary>
    [WindowTheory]
    [InlineData("C.UTF-8")]
    [InlineData("C")]
    [InlineData("zh_CN.GB18030")]
    [InlineData("xx_YY.UTF-8")]
    public void InAnyLocaleChineseCanBeTypedAlsoAfterTheInputMethodRestarts(string locale)
    {
        const int FieldX = 360, FirstField = 267, SecondField = 187, Reach = 50, DigitsLeft = 295;
        using var screen = new VirtualScreen(Width, Height);
        using var game = screen.Start(
            "dotnet", [Path.Combine(AppContext.BaseDirectory, "CatCafe.dll"), "DecodeTool"],
            [("CATCAFE_DATA", data), .. Pinyin.In(locale)]);
        try
        {
            using (new Pinyin(screen, data))
            {
                screen.WaitFor("the fields", HasMuchToSee, game).Dispose();
                screen.TapUntilAnswered(FieldX, FirstField, Reach, game);
                screen.Do("type", "--delay", "60", "mao");
                screen.Do("windowfocus", "0");
            }

            // The window was behind others when the input method ended, and comes forward without it.
            screen.Do("search", "--onlyvisible", "--name", ".", "windowfocus");
            Assert.Equal(DoorBell.Answer.InFront, DoorBell.Ring(data));
            using (new Pinyin(screen, data))
            {
                screen.Do("type", "--delay", "60", "mao");
                screen.TapUntilAnswered(FieldX, SecondField, Reach, game);
                screen.Do("type", "--delay", "60", "xiaomao 8");
                screen.WaitFor("a cat's name and a digit", now => HasInk(now, DigitsLeft), game).Dispose();

                // The letters themselves would be longer, and some of them may still be on their way.
                screen.Do("sleep", "1");
                using var all = screen.Look();
                Assert.False(HasInk(all, DigitsLeft + 30));
            }
        }
        finally
        {
            game.Kill();
        }

        static bool HasInk(SKBitmap picture, int left) =>
            Enumerable.Range(SecondField - 8, 16).Any(y => Enumerable.Range(left, 10).Any(x => picture.GetPixel(x, y).Blue < 100));
    }

    [WindowFact]
    public void TheClickThatBringsTheWindowForwardAlsoTicksTheBox()
    {
        using var screen = new VirtualScreen(Width, Height);
        using var game = screen.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "CatCafe.dll")], ("CATCAFE_DATA", data));
        try
        {
            screen.WaitFor("the street", picture => HasMuchToSee(picture) && Shows(picture, 200, 1000, button), game).Dispose();
            screen.Do("windowfocus", "0", "mousemove", "91", "1108", "sleep", "0.5");
            screen.Do("search", "--onlyvisible", "--name", ".", "windowfocus", "mousedown", "1", "sleep", "0.1", "mouseup", "1");
            screen.WaitFor("the green tick", HasTick, game).Dispose();
        }
        finally
        {
            game.Kill();
        }

        static bool HasTick(SKBitmap picture) =>
            Enumerable.Range(80, 24).Any(x => picture.GetPixel(x, 1108) is var at && at.Green > at.Red + 20);
    }

    [WindowFact]
    public void OnALowMonitorTheWayInIsStillToBeSeen()
    {
        using var screen = new VirtualScreen(1366, 768);
        using var game = screen.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "CatCafe.dll")], ("CATCAFE_DATA", data));
        try
        {
            screen.WaitFor("the button", picture => Shows(picture, 610, 590, button) && Shows(picture, 755, 590, button), game).Dispose();
        }
        finally
        {
            game.Kill();
        }
    }

    [WindowFact]
    public void ASecondGameOnOneFolderSaysSoAndAKilledOneLeavesNoLock()
    {
        using var screen = new VirtualScreen(Width, Height);
        using var first = screen.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "CatCafe.dll")], ("CATCAFE_DATA", data));
        try
        {
            screen.WaitFor("the street", HasMuchToSee, first).Dispose();
            var (code, said) = RunWithoutDisplay();
            Assert.Equal(2, code);
            Assert.Contains("已经在运行", said);

        }
        finally
        {
            first.Kill();
        }

        first.WaitForExit();
        using var free = FolderLock.Take(data);
        Assert.NotNull(free);
    }

    /// <summary>As when the other one doesn't answer any more.</summary>
    [WindowFact]
    public void WhereTheFirstGameCannotComeForwardABoxSpeaksOfIt()
    {
        using var screen = new VirtualScreen(Width, Height);
        using var first = FolderLock.Take(data);
        using var second = screen.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "CatCafe.dll")], ("CATCAFE_DATA", data));
        screen.WaitFor("the box", picture => Shows(picture, 74, 560, sheet) && Shows(picture, 480, 704, button), second).Dispose();
        screen.Tap(553, 704);
        Assert.True(second.WaitForExit(10_000));
        Assert.Equal(2, second.ExitCode);
    }

    [WindowFact]
    public void WhatEndsTheProgramIsLoggedWithItsTrace()
    {
        var (code, said) = RunWithoutDisplay();
        Assert.Equal(1, code);
        Assert.Contains("显卡驱动", said);
        Assert.Contains("at Desktop.GraphicsContext", File.ReadAllText(Path.Combine(data, "log.txt")));
    }

    /// <summary>Neither a window nor a message box can open, so the program ends at once and only prints what it has to say.</summary>
    private (int Code, string Said) RunWithoutDisplay()
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "CatCafe.dll")])
        {
            RedirectStandardError = true
        };
        start.Environment["CATCAFE_DATA"] = data;
        start.Environment["SDL_VIDEO_DRIVER"] = "none";
        start.Environment["DISPLAY"] = "";
        using var game = Process.Start(start)!;
        string said = game.StandardError.ReadToEnd();
        game.WaitForExit();
        return (game.ExitCode, said);
    }

    /// <summary>Leaves a further word half composed: were it to go on in the next field, it would eat the first digit there.</summary>
    private static void ComposeName(VirtualScreen screen, Process game)
    {
        screen.Do("type", "--delay", "60", "wangxiaomi");
        screen.WaitFor("the name being composed", picture => IsUnderlined(picture, 226, 296), game).Dispose();
        screen.Do("type", "--delay", "60", " maomi");
        screen.WaitFor("the next word behind the finished name",
            picture => IsUnderlined(picture, 308, 350) && !IsUnderlined(picture, 226, 296), game)
            .Dispose();
    }

    private static bool IsUnderlined(SKBitmap picture, int left, int right) =>
        Enumerable.Range(572, 12).Any(y => Enumerable.Range(left, right - left).All(x => picture.GetPixel(x, y).Blue < 160));

    /// <summary>Looks between the places where the caret stands before and behind that digit.</summary>
    private static bool HasLastDigit(SKBitmap picture) =>
        Enumerable.Range(650, 16).Any(y => Enumerable.Range(493, 8).Any(x => picture.GetPixel(x, y).Blue < 160));

    // An empty window, or one with a message only, has few colours.
    private static bool HasMuchToSee(SKBitmap picture)
    {
        var colors = new HashSet<SKColor>();
        for (int y = 0; y < picture.Height; y += 8)
            for (int x = 0; x < picture.Width; x += 8)
                colors.Add(picture.GetPixel(x, y));

        return colors.Count > 300;
    }
}
