/*
 * Runs an Xvfb server and works it through command-line programs, xdotool for the hand and xwd for
 * the eye. The constructor learns the display's number, and Start hands it to the programs started
 * afterwards. Run waits for a program's end and throws if it failed; Do and Look are built on it.
 * TapUntilAnswered and WaitFor look repeatedly, and fail early when the watched program has ended.
 * A bitmap from Look or WaitFor belongs to the caller, who disposes it.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Desktop.Tests;

/// <summary>An X server without a monitor, with a hand that moves its pointer and an eye on its picture.</summary>
internal sealed class VirtualScreen : IDisposable
{
    private readonly Process server;

    public VirtualScreen(int width, int height)
    {
        // With "-displayfd 1" the server picks a free display itself and writes its number to the
        // standard output once it is ready. Reading that line is therefore also the wait for the
        // start, and screens of several tests don't collide.
        server = Start("Xvfb", ["-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-nolisten", "tcp"]);
        Display = ":" + (server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb did not start"));
    }

    public string Display { get; }

    public Process Start(string program, IEnumerable<string> arguments, params (string Name, string Value)[] environment)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        // The server is still null while the constructor starts Xvfb itself, when there is no
        // display to name yet.
        if (server != null)
            start.Environment["DISPLAY"] = Display;
        // These come after DISPLAY, so a caller's value wins.
        foreach (var (name, value) in environment)
            start.Environment[name] = value;

        return Process.Start(start) ?? throw new InvalidOperationException($"{program} did not start");
    }

    /// <summary>Real events, as from a mouse and a keyboard.</summary>
    public void Do(params string[] actions) => Run("xdotool", actions);

    public void Tap(int x, int y) => Do("mousemove", $"{x}", $"{y}", "sleep", "0.05", "mousedown", "1", "sleep", "0.08", "mouseup", "1");

    public void Drag(SKPointI from, SKPointI to) => Do(
        "mousemove", $"{from.X}", $"{from.Y}", "sleep", "0.05", "mousedown", "1", "sleep", "0.08",
        "mousemove", $"{to.X}", $"{to.Y}", "sleep", "0.08", "mouseup", "1");

    /// <summary>Taps a field or box until it looks different there. On a busy machine a tap can come before it stands still.</summary>
    public void TapUntilAnswered(int x, int y, int reach, Process program)
    {
        // All tries are compared with this one picture, so a late answer to an earlier tap counts
        // as well.
        using var before = Look();
        for (int tries = 0; tries < 10; tries++)
        {
            Tap(x, y);
            for (int looks = 0; looks < 20; looks++)
            {
                using var now = Look();
                if (Differ(before, now, x, y, reach))
                    return;

                if (program.HasExited)
                    Assert.Fail($"The program ended: {program.StandardError.ReadToEnd()}");
            }
        }

        throw new TimeoutException($"Nothing answered at {x}, {y}");
    }

    public static bool Shows(SKBitmap picture, int x, int y, SKColor wanted)
    {
        // Each channel may be off by 11 at most: 239 passes for a wanted 250, and 238 doesn't.
        const int near = 12;
        var seen = picture.GetPixel(x, y);
        int[] differences = [seen.Red - wanted.Red, seen.Green - wanted.Green, seen.Blue - wanted.Blue];
        return differences.All(difference => Math.Abs(difference) < near);
    }

    /// <summary>
    /// Compares a square around the point, 25 by 25 pixels for a reach of 12. The point has to lie
    /// at least that far from the picture's edges.
    /// </summary>
    private static bool Differ(SKBitmap a, SKBitmap b, int x, int y, int reach)
    {
        for (int dx = -reach; dx <= reach; dx++)
            for (int dy = -reach; dy <= reach; dy++)
                if (a.GetPixel(x + dx, y + dy) != b.GetPixel(x + dx, y + dy))
                    return true;

        return false;
    }

    /// <summary>What stands on the screen, in the format of xwd: a header of 32-bit numbers, colours, then the rows.</summary>
    public SKBitmap Look()
    {
        byte[] dump = Run("xwd", ["-root", "-silent"]);

        // Counts in numbers and not in bytes: number 4 begins at byte 16.
        int Number(int index) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(index * 4));

        int headerSize = Number(0);
        int width = Number(4);
        int height = Number(5);
        int rowBytes = Number(12);
        int colors = Number(19);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));

        // A pixel has four bytes, but three where the window leaves a part of the screen free.
        byte[] pixels = new byte[width * height * 4];
        // Bits to bytes: 32 give a step of 4, and 24 a step of 3.
        int step = Number(11) / 8;
        // Only three bytes of each pixel are copied below, so the fourth, its alpha, stays at 255.
        pixels.AsSpan().Fill(byte.MaxValue);

        // The rows begin behind the header and 12 bytes for each colour. They are rowBytes apart,
        // which may be more than the pixels fill, so the place can't be reckoned from the width.
        for (int row = 0; row < height; row++)
            for (int x = 0; x < width; x++)
                dump.AsSpan(headerSize + colors * 12 + row * rowBytes + x * step, 3).CopyTo(pixels.AsSpan((row * width + x) * 4));

        pixels.CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }

    /// <summary>Looks again and again until the picture is as wanted.</summary>
    public SKBitmap WaitFor(string what, Func<SKBitmap, bool> wanted, Process program, int seconds = 30)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds;)
        {
            var picture = Look();
            if (wanted(picture))
                return picture;

            picture.Dispose();
            // Also the pause between two looks, of at most 100 ms.
            if (program.WaitForExit(100))
                Assert.Fail($"The program ended while the test waited for {what}: {program.StandardError.ReadToEnd()}");
        }

        throw new TimeoutException($"{what} did not appear in {seconds} seconds");
    }

    public void Dispose()
    {
        server.Kill();
        server.Dispose();
    }

    private byte[] Run(string program, IEnumerable<string> arguments)
    {
        using var process = Start(program, arguments);
        using var output = new MemoryStream();
        // Reads everything before waiting: a program whose pipe is full would stand still, and the
        // wait would not end.
        process.StandardOutput.BaseStream.CopyTo(output);
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new InvalidOperationException($"{program}: {process.StandardError.ReadToEnd()}");

        return output.ToArray();
    }
}
